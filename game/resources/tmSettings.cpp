/*
 * Finds which resolution of a texture to load by looking for its files on disk, with the current
 * platform tried before the others in their listed order.
 */
#include "tmSettings.h"

#include "Texture.h"

static bool IsThere(const std::string& path) {
    return std::ranges::any_of(Texture::EXTENSIONS, [&](const char* extension) {
        // The path comes without an extension, so the postfix stands before it; one existing file
        // is enough.
        return std::filesystem::exists(Resources::Folder() / (path + extension));
    });
}

std::string tmSettings::PathForPlatform(const std::string& path) {
    const std::vector<tmPlatform>& platforms = Instance()->texturePlatforms;
    const auto current = std::ranges::find(platforms, Instance()->currentPlatform, &tmPlatform::name);
    if (current != platforms.end() && IsThere(path + current->postfix)) {
        return path + current->postfix;
    }
    const auto other =
        std::ranges::find_if(platforms, [&](const tmPlatform& platform) { return IsThere(path + platform.postfix); });
    // When no variant exists the path comes back unchanged, without a check that the plain file is
    // there.
    return other == platforms.end() ? path : path + other->postfix;
}
