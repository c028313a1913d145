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

    Image() = default;
    Image(int width, int height, Color32 color = {0, 0, 0, 0});

    bool IsEmpty() const { return pixels.empty(); }
    Color32& At(int x, int y) { return pixels[Index(x, y)]; }
    const Color32& At(int x, int y) const { return pixels[Index(x, y)]; }

    // The same picture half as wide and high, but never less than one pixel.
    Image Halved() const;

    // PNG, JPEG, or what Pack makes. None for a broken picture.
    static std::optional<Image> Decode(std::string_view file);
    std::string EncodePng() const;
    // The form of packed content, decoded more than twice as fast as a PNG.
    std::string Pack() const;

private:
    size_t Index(int x, int y) const {
        return static_cast<size_t>(y) * static_cast<size_t>(width) + static_cast<size_t>(x);
    }
};
