#pragma once

#include <functional>

#include "Texture.h"

// Loads pictures by their path. There is always a texture to draw with: an empty one when there is no such picture.
class TextureManager {
public:
    static Texture* LoadTexture(const std::string& imagePath, bool doMipMaps);
    // At once a transparent texture of that size, into which the picture comes as soon as it is read. Then `onDone`
    // gets it, or none when there is no such picture.
    static Texture* LoadTextureAsync(const std::string& imagePath, bool doMipMaps, int preloadWidth, int preloadHeight,
                                     std::function<void(Texture*)> onDone = {});
    // The same from a server.
    static Texture* DownloadTexture(const std::string& address, bool doMipMaps,
                                    std::function<void(Texture*)> onDone = {});
    // Destroys it. A picture that is still on its way is forgotten.
    static void UnloadTexture(Texture* texture);

    // The path below the content folder: without an address's beginning, the folders above, and the extension.
    static std::string ConvertToResourcePath(const std::string& imagePath);
};
