#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Color.h"

// A picture in memory, rows from the top down.
struct Image {
    int width = 0;
    int height = 0;
    std::vector<Color32> pixels;

    Color32& At(int x, int y) {
        return pixels[static_cast<size_t>(y) * static_cast<size_t>(width) + static_cast<size_t>(x)];
    }

    // PNG or JPEG. None for a broken picture.
    static std::optional<Image> Decode(std::string_view file);
    std::string EncodePng() const;
};
