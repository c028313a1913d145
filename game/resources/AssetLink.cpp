/*
 * Resolves a link's text to a file and loads the asset on first need, into a slot that all copies
 * of the link share. LoadAsync goes through WhenRead, which waits for the file, and then through
 * Load.
 */
#include "AssetLink.h"

#include "AssetStreaming.h"
#include "GUIDMapper.h"
#include "Log.h"
#include "PathUtils.h"
#include "Resources.h"

bool FieldType<AssetLink>::Read(const Value& value, AssetLink& link, FieldReader& reader) {
    link = AssetLink(value.AsText());
    std::error_code ignored;
    // An empty link is valid and names nothing. An unknown identifier gives an empty path, which
    // leaves the folder itself, no regular file, and so an error.
    const bool isThere =
        link.assetGUID.empty() || std::filesystem::is_regular_file(Resources::Folder() / link.FullPath(), ignored);
    return isThere || reader.Error(fmt::format("there is no asset \"{}\"", link.assetGUID));
}

std::string AssetLink::FullPath() const {
    const bool isPath = assetGUID.empty() || assetGUID.find_first_of("/.") != std::string::npos;
    return isPath ? assetGUID : GUIDMapper::GUIDToAssetPath(assetGUID);
}

std::string AssetLink::Name() const {
    const std::string path = PathUtils::RemovePathExtention(FullPath());
    // Without a slash, rfind gives npos, and npos + 1 wraps to 0: the whole text stays.
    return path.substr(path.rfind('/') + 1);
}

Object* AssetLink::Load(const std::type_info& type) {
    if (!IsLoaded()) {
        *loadedAsset = Resources::Load(PathUtils::RemovePathExtention(FullPath()), type);
        if (!IsLoaded()) {
            Log::Warning("The asset \"{}\" can't be loaded", assetGUID);
        }
    }
    return *loadedAsset;
}

// Only the reading is done aside: what the file describes belongs to the scene, and is made in the frame update.
void AssetLink::WhenRead(std::function<void()> callback) const {
    if (IsLoaded()) {
        callback();
    } else {
        // The bytes are dropped; the callback runs even if there were none.
        AssetStreaming::GetBytesAsync(FullPath(), [callback](const auto&) { callback(); });
    }
}

void AssetLink::Unload() {
    if (IsLoaded()) {
        Resources::Unload(*loadedAsset);
    }
}
