/*
 * Trims, copies, recolours and saves pictures in memory. All of it relies on premultiplied alpha:
 * a transparent pixel is 0 as a whole, and no colour channel exceeds the alpha. Sprites usually
 * pass through DrawnArea and Cut, then perhaps Silhouette or Repaint, and Put brings them onto a
 * page. Save hands the channels on as they are, still premultiplied.
 */
#include "Picture.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <stdexcept>

// The other constructor makes room for all pixels first, so the conversion can write straight into
// them.
Picture::Picture(const Image& image) : Picture(image.width, image.height) {
    std::transform(image.pixels.begin(), image.pixels.end(), pixels.begin(), [](const Color32& pixel) {
        return uint32_t(pixel.a) << 24 | uint32_t(pixel.r) << 16 | uint32_t(pixel.g) << 8 | pixel.b;
    });
}

PixelArea Picture::DrawnArea() const {
    // The bounds start inside out, so the first drawn pixel sets them all. If right is still -1 at
    // the end, nothing was drawn and the area is empty.
    int left = width, top = height, right = -1, bottom = -1;
    for (int y = 0; y < height; ++y) {
        const uint32_t* row = &pixels[static_cast<size_t>(y) * width];
        const uint32_t* end = row + width;
        const uint32_t* first = std::find_if(row, end, [](uint32_t pixel) { return pixel != 0; });
        if (first == end) {
            continue;
        }
        const uint32_t* last = end - 1;
        // Needs no check for the start of the row, since a drawn pixel was found in it above.
        while (*last == 0) {
            --last;
        }
        left = std::min(left, static_cast<int>(first - row));
        right = std::max(right, static_cast<int>(last - row));
        top = std::min(top, y);
        bottom = y;
    }
    return right < 0 ? PixelArea{} : PixelArea{left, top, right - left + 1, bottom - top + 1};
}

Picture Picture::Cut(const PixelArea& area) const {
    Picture result(area.width, area.height);
    // Only the overlap is copied; the rest of the result stays transparent. Cutting (-1, -1, 6, 6)
    // from a picture of 4 by 4 copies columns 0 to 3 to columns 1 to 4, which leaves a rim of one
    // pixel. Without an overlap left < right fails and nothing is copied.
    const int left = std::max(area.x, 0), right = std::min(area.x + area.width, width);
    for (int y = std::max(area.y, 0); y < std::min(area.y + area.height, height) && left < right; ++y) {
        std::copy_n(&pixels[static_cast<size_t>(y) * width + left], right - left,
                    &result.At(left - area.x, y - area.y));
    }
    return result;
}

// Replaces the pixels below instead of blending, and leaves out what falls outside this picture.
// Places in the border are clamped to the nearest pixel of the copy, so column -2 repeats column
// 0; with a border the copy must not be empty.
void Picture::Put(const Picture& other, int x, int y, int border) {
    const int right = std::min(other.width + border, width - x), bottom = std::min(other.height + border, height - y);
    for (int row = std::max(-border, -y); row < bottom; ++row) {
        for (int column = std::max(-border, -x); column < right; ++column) {
            At(x + column, y + row) =
                other.At(std::clamp(column, 0, other.width - 1), std::clamp(row, 0, other.height - 1));
        }
    }
}

static uint32_t Premultiplied(uint32_t color, uint32_t alpha) {
    uint32_t result = alpha;
    for (int shift = 16; shift >= 0; shift -= 8) {
        // Adding 127 rounds to the nearest. The alpha starts at the bottom and three shifts bring
        // it to the top: 0xFF8000 with alpha 128 gives 0x80804000.
        result = result << 8 | ((color >> shift & 255) * alpha + 127) / 255;
    }
    return result;
}

void Picture::Silhouette(uint32_t color) {
    for (uint32_t& pixel : pixels) {
        pixel = Premultiplied(color, pixel >> 24);
    }
}

// Keeps the lowest and the highest channel of each pixel and spreads the three channels between
// them as in the given colour. Results stay between the two, so none can exceed the alpha.
void Picture::Repaint(uint32_t color) {
    const auto channel = [](uint32_t value, int index) { return static_cast<float>(value >> (8 * index) & 255); };
    const auto span = [&](uint32_t value) {
        // Given a list, std::minmax returns copies, so nothing refers to the temporary channels.
        return std::minmax({channel(value, 0), channel(value, 1), channel(value, 2)});
    };
    const auto [darkest, brightest] = span(color);
    for (uint32_t& pixel : pixels) {
        const auto [low, high] = span(pixel);
        // At least 1, as transparent pixels would otherwise divide by zero. Brightness is measured
        // against the alpha because the channels are premultiplied; it counts from 0.35 and fully
        // from 0.5, colourfulness from 0.28 and fully from 0.4.
        const float alpha = std::max(channel(pixel, 3), 1.0f);
        // Both have soft limits: edges are mixed colours.
        const float isColourful = std::clamp(((high - low) / std::max(high, 1.0f) - 0.28f) / 0.12f, 0.0f, 1.0f);
        const float isBright = std::clamp((high / alpha - 0.35f) / 0.15f, 0.0f, 1.0f);
        uint32_t painted = pixel & 0xFF000000;
        for (int i = 0; i < 3; ++i) {
            // For 0xFF8000 green has the share 128 / 255, about 0.5: a pixel with channels from 50
            // to 200 gets 200 red, 125 green and 50 blue if both factors are 1.
            const float share = (channel(color, i) - darkest) / std::max(brightest - darkest, 1.0f);
            const float former = channel(pixel, i);
            const float value = former + (low + share * (high - low) - former) * isColourful * isBright;
            painted |= static_cast<uint32_t>(std::lround(value)) << (8 * i);
        }
        pixel = painted;
    }
}

void Picture::Save(const std::filesystem::path& file) const {
    Image image(width, height);
    std::transform(pixels.begin(), pixels.end(), image.pixels.begin(), [](uint32_t pixel) {
        return Color32(pixel >> 16 & 255, pixel >> 8 & 255, pixel & 255, pixel >> 24);
    });
    std::ofstream stream(file, std::ios::binary);
    stream << image.Pack();
    // Closed before the check, so that an error in writing the last buffered bytes is noticed too.
    stream.close();
    if (!stream) {
        throw std::runtime_error(file.string() + " can't be written");
    }
}
