#pragma once

#include <functional>
#include <optional>
#include <string>

// Reads files of the content folder as they are, without holding up the game.
class AssetStreaming {
public:
    using Callback = std::function<void(std::optional<std::string> bytes)>;

    // In the background; `callback` gets them in a later frame, or none when there is no such file.
    static void GetBytesAsync(const std::string& path, Callback callback);
};
