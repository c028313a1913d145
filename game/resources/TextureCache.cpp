/*
 * Keeps one entry a path, with its texture, the callbacks that wait for it and the number of the
 * current attempt. The first waiting callback starts a load and later ones only join the list;
 * Finish stores the result and calls them all. Finish and UnloadTexture both raise the attempt, so
 * that the answer to an earlier load is unloaded instead of stored. Entries are never erased,
 * which the reference held by a running load depends on.
 */
#include "TextureCache.h"

#include <map>

#include "Log.h"
#include "TextureManager.h"

namespace {

struct Provider {
    TextureDataSource source;
    Ref<Texture> texture;  // once it is loaded
    std::vector<TextureCache::Callback> callbacks;
    int attempt = 0;  // what comes from an earlier one comes too late

    void Finish(Texture* loaded) {
        ++attempt;
        texture = loaded;
        // The list is emptied first, so a callback may ask for a texture again without changing
        // what is being walked through.
        for (const TextureCache::Callback& callback : std::exchange(callbacks, {})) {
            callback(loaded);
        }
    }
};

std::map<std::string, Provider>& Providers() {
    static auto* const providers = new std::map<std::string, Provider>();  // as long as the textures
    return *providers;
}

Provider& ProviderOf(const std::string& path, TextureDataSource source) {
    return Providers().try_emplace(path, Provider{source, {}, {}}).first->second;
}

}  // namespace

Texture* TextureCache::LoadTexture(const std::string& path, TextureDataSource source, bool mipmaps) {
    Provider& provider = ProviderOf(path, source);
    if (!provider.texture && provider.source == TextureDataSource::WWW) {
        Log::Error("The picture {} can't be downloaded at once", path);
    } else if (!provider.texture) {
        provider.Finish(TextureManager::LoadTexture(path, mipmaps));
    }
    return provider.texture;
}

void TextureCache::LoadTextureAsync(const std::string& path, TextureDataSource source, bool mipmaps, Callback action) {
    Provider& provider = ProviderOf(path, source);
    if (provider.texture) {
        action(provider.texture);
        return;
    }
    provider.callbacks.push_back(std::move(action));
    if (provider.callbacks.size() > 1) {
        return;
    }
    const auto onDone = [&provider, attempt = provider.attempt](Texture* texture) {
        // Unloaded while under way, a load begun at attempt 0 finds 1 here and is dropped, even if
        // the path was asked for again meanwhile.
        if (provider.attempt == attempt) {
            provider.Finish(texture);
        } else {
            TextureManager::UnloadTexture(texture);
        }
    };
    if (provider.source == TextureDataSource::WWW) {
        TextureManager::DownloadTexture(path, mipmaps, onDone);
    } else {
        TextureManager::LoadTextureAsync(path, mipmaps, 4, 4, onDone);
    }
}

void TextureCache::UnloadTexture(const std::string& path) {
    const auto known = Providers().find(path);
    if (known != Providers().end()) {
        ++known->second.attempt;
        known->second.callbacks.clear();
        TextureManager::UnloadTexture(known->second.texture);
    }
}
