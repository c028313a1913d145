#pragma once

#include <cstdint>
#include <filesystem>
#include <vector>

#include "Image.h"

// A rectangle of whole pixels, y downwards.
struct PixelArea {
    int x = 0, y = 0, width = 0, height = 0;

    bool IsEmpty() const { return width <= 0 || height <= 0; }
    PixelArea Grown(int border) const { return {x - border, y - border, width + 2 * border, height + 2 * border}; }
    bool operator==(const PixelArea&) const = default;
};

// Pixels with premultiplied alpha, rows from the top. Each is 0xAARRGGBB, as cairo draws them.
class Picture {
public:
    Picture() = default;
    Picture(int width, int height) : width(width), height(height), pixels(static_cast<size_t>(width) * height) {}
    explicit Picture(const Image& image);  // premultiplied as well

    int Width() const { return width; }
    int Height() const { return height; }
    bool IsEmpty() const { return pixels.empty(); }
    uint32_t* Pixels() { return pixels.data(); }
    uint32_t& At(int x, int y) { return pixels[static_cast<size_t>(y) * width + x]; }
    uint32_t At(int x, int y) const { return pixels[static_cast<size_t>(y) * width + x]; }

    // The smallest area outside of which everything is transparent.
    PixelArea DrawnArea() const;
    // May reach beyond the edges: what lies there is transparent.
    Picture Cut(const PixelArea& area) const;
    // The copy's outermost pixels are repeated `border` times around it, so that its edges stay hard when it is scaled.
    void Put(const Picture& other, int x, int y, int border = 0);
    // Keeps the shape, in one colour (0xRRGGBB).
    void Silhouette(uint32_t color);
    // Gives all bright colours the hue of this one (0xRRGGBB); ink, white and grey stay.
    void Repaint(uint32_t color);

    bool operator==(const Picture&) const = default;

    void Save(const std::filesystem::path& file) const;

private:
    int width = 0, height = 0;
    std::vector<uint32_t> pixels;
};
