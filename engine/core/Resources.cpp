/*
 * Loads files into assets and owns them in one store for the whole program. Load looks up the path
 * and type, and on a miss tries the extensions of the type's loader, lets it create the asset and
 * then finish it. Assets in JSON get their fields in that last step through AssetReader, whose
 * Find leads back to Load. A type's loader has to be added before its first asset is loaded; until
 * then Load returns null.
 */
#include "Resources.h"

#include <unordered_map>

#include "Files.h"
#include "Log.h"

namespace {

// The type counts too: one path may be loaded both as text and as another type, giving two assets.
struct Key {
    std::string path;
    std::type_index type;

    bool operator==(const Key&) const = default;
};

struct KeyHash {
    size_t operator()(const Key& key) const { return std::hash<std::string>()(key.path) * 31 + key.type.hash_code(); }
};

struct Store {
    std::filesystem::path folder = "content";
    std::unordered_map<std::type_index, Resources::Loader> loaders;
    std::unordered_map<Key, std::unique_ptr<Object>, KeyHash> assets;

    Store() {
        // The empty extension comes last and lets a path name its whole file, such as "notes.md".
        loaders[typeid(TextAsset)] = {{".txt", ".csv", ".json", ".tsv", ""},
                                      [](const std::filesystem::path& file) -> std::unique_ptr<Object> {
                                          std::optional<std::string> text = ReadFile(file);
                                          if (!text) {
                                              return nullptr;
                                          }
                                          auto asset = std::make_unique<TextAsset>();
                                          asset->text = std::move(*text);
                                          return asset;
                                      }};
    }
};

// Never destroyed: when the program ends, assets may still look for others.
Store& Content() {
    static Store* const store = new Store();
    return *store;
}

}  // namespace

void Resources::SetFolder(const std::filesystem::path& folder) { Content().folder = folder; }

const std::filesystem::path& Resources::Folder() { return Content().folder; }

void Resources::AddLoader(const std::type_info& type, Loader loader) { Content().loaders[type] = std::move(loader); }

Object* Resources::Load(const std::string& path, const std::type_info& type) {
    Store& store = Content();
    const Key key{path, type};
    // This also finds an asset whose finish is still running, so two that refer to each other
    // don't load forever.
    if (const auto known = store.assets.find(key); known != store.assets.end()) {
        return known->second.get();
    }
    const auto loader = store.loaders.find(type);
    if (loader == store.loaders.end() || path.empty()) {
        return nullptr;
    }
    // The first extension with a file decides; if creating from it fails, the others aren't tried.
    // A miss isn't remembered, so the next call looks at the disk again.
    for (const std::string& extension : loader->second.extensions) {
        const std::filesystem::path file = store.folder / (path + extension);
        std::error_code ignored;
        if (!std::filesystem::is_regular_file(file, ignored)) {
            continue;
        }
        // Empty until the asset is created: one that starts from itself finds nothing, instead of never ending.
        std::unique_ptr<Object>& place = store.assets[key];
        // create may load other assets meanwhile; place stays valid, as an unordered_map doesn't
        // move its elements when it grows.
        place = loader->second.create(file);
        if (!place) {
            store.assets.erase(key);
            return nullptr;
        }
        Object* const asset = place.get();
        if (Asset* const named = dynamic_cast<Asset*>(asset)) {
            named->name = path;
        }
        if (loader->second.finish) {
            loader->second.finish(*asset, file);
        }
        return asset;
    }
    return nullptr;
}

bool Resources::Unload(Object* asset) {
    auto& assets = Content().assets;
    for (auto entry = assets.begin(); entry != assets.end(); ++entry) {
        if (entry->second.get() == asset) {
            // Taken out first, so that the object is destroyed only after its entry is gone and
            // its destructor can use the store.
            const std::unique_ptr<Object> last = std::move(entry->second);
            assets.erase(entry);
            return true;
        }
    }
    return false;
}

// The store is already empty when the first asset is destroyed, so a destructor that asks for
// others meets no half-cleared map.
void Resources::UnloadAll() { const auto last = std::exchange(Content().assets, {}); }

void Resources::ReadAsset(const std::filesystem::path& file, const ClassFields& fields, void* asset) {
    const Value members = ReadJsonFile(file);
    // When the file can't be read or parsed, the asset keeps the values it was created with.
    if (!members.IsNull()) {
        AssetReader reader;
        reader.source = file.string();
        fields.Read(asset, members, reader);
    }
}

Object* AssetReader::Find(const std::string& reference, const Wanted& wanted) {
    return Resources::Load(reference, wanted.type);
}

Value ReadJsonFile(const std::filesystem::path& file) {
    const std::optional<std::string> text = ReadFile(file);
    if (!text) {
        Log::Error("{} can't be read", file.string());
        return {};
    }
    std::string error;
    Value value = ParseJson(*text, error);
    if (!error.empty()) {
        Log::Error("{}: {}", file.string(), error);
    }
    return value;
}
