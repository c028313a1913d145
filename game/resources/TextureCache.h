#pragma once

#include <functional>

#include "Texture.h"

enum class TextureDataSource { WWW = 1, Resources = 2, StreamingAssets = 3 };

// One texture for each path, shared by all who ask for it. The first who asks decides where it comes from.
class TextureCache {
public:
    using Callback = std::function<void(Texture*)>;

    // None for one of a server that wasn't loaded before.
    static Texture* LoadTexture(const std::string& path, TextureDataSource source, bool mipmaps);
    // All who wait get it, or none when there is no such picture; at once when it is there.
    static void LoadTextureAsync(const std::string& path, TextureDataSource source, bool mipmaps, Callback action);
    // Those who still wait hear nothing.
    static void UnloadTexture(const std::string& path);
};
