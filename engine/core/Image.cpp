/*
 * Turns pictures in memory into files and back, and shrinks them. Decode looks at the first bytes:
 * a packed file, which Pack writes as a header and zstd-compressed pixels, goes to Unpack, other
 * data to stb. Halved treats each pixel as one 32-bit number.
 */
#include "Image.h"

#include <array>
#include <cstring>

#include <stb/stb_image.h>
#include <stb/stb_image_write.h>
#include <zstd.h>

namespace {

// Stands before the compressed pixels of a packed picture.
struct PackedHeader {
    // Copied to and from files as it lies in memory, 12 bytes with the mark first, so a change of
    // members or their order makes existing packed files unreadable.
    std::array<char, 4> mark{'P', 'I', 'X', '1'};
    int32_t width = 0;
    int32_t height = 0;
};

std::optional<Image> Unpack(std::string_view file) {
    constexpr int LARGEST = 1 << 14;
    PackedHeader header;
    std::memcpy(&header, file.data(), sizeof(header));
    // Checked before the pixels are allocated: a damaged size could otherwise ask for a huge
    // amount of memory.
    if (std::min(header.width, header.height) < 1 || std::max(header.width, header.height) > LARGEST) {
        return std::nullopt;
    }
    Image image(header.width, header.height);
    const size_t size = image.pixels.size() * sizeof(Color32);
    file.remove_prefix(sizeof(header));
    // On failure zstd returns an error code, which, like a short result, differs from the expected
    // size.
    const bool isWhole = ZSTD_decompress(image.pixels.data(), size, file.data(), file.size()) == size;
    return isWhole ? std::optional(std::move(image)) : std::nullopt;
}

}  // namespace

Image::Image(int width, int height, Color32 color)
    : width(width), height(height), pixels(static_cast<size_t>(width) * static_cast<size_t>(height), color) {}

// All four parts at once, each rounded down.
static uint32_t Average(uint32_t a, uint32_t b) { return (a & b) + (((a ^ b) & 0xFEFEFEFEu) >> 1); }

// An odd last column or row is dropped: a width of 5 becomes 2, made from columns 0 to 3. A side
// of one pixel is read twice instead.
Image Image::Halved() const {
    Image half(std::max(width / 2, 1), std::max(height / 2, 1));
    const auto row = [&](int y) { return reinterpret_cast<const uint32_t*>(&At(0, std::min(y, height - 1))); };
    const int right = width > 1 ? 1 : 0;
    for (int y = 0; y < half.height; ++y) {
        const uint32_t* const upper = row(2 * y);
        const uint32_t* const lower = row(2 * y + 1);
        uint32_t* const result = reinterpret_cast<uint32_t*>(&half.At(0, y));
        for (int x = 0; x < half.width; ++x) {
            // Average adds the common bits to half of the differing ones, and its mask keeps bits
            // from sliding into the next part: 5 and 8 give 0 + (12 >> 1) = 6. Rounding down twice
            // can lose a step: 0, 1 over 1, 2 gives 0, though the mean is 1.
            result[x] =
                Average(Average(upper[2 * x], upper[2 * x + right]), Average(lower[2 * x], lower[2 * x + right]));
        }
    }
    return half;
}

std::optional<Image> Image::Decode(std::string_view file) {
    const std::array<char, 4> mark = PackedHeader().mark;
    if (file.size() >= sizeof(PackedHeader) && std::equal(mark.begin(), mark.end(), file.begin())) {
        return Unpack(file);
    }
    int width = 0, height = 0, parts = 0;
    // The last argument asks for four parts per pixel, whatever the file has, to match the layout
    // of pixels.
    stbi_uc* const decoded = stbi_load_from_memory(reinterpret_cast<const stbi_uc*>(file.data()),
                                                   static_cast<int>(file.size()), &width, &height, &parts, 4);
    if (!decoded) {
        return std::nullopt;
    }
    Image image(width, height);
    std::memcpy(static_cast<void*>(image.pixels.data()), decoded, image.pixels.size() * sizeof(Color32));
    stbi_image_free(decoded);
    return image;
}

std::string Image::EncodePng() const {
    std::string file;
    const auto append = [](void* to, void* data, int size) {
        static_cast<std::string*>(to)->append(static_cast<const char*>(data), static_cast<size_t>(size));
    };
    stbi_write_png_to_func(append, &file, width, height, 4, pixels.data(), width * 4);
    return file;
}

std::string Image::Pack() const {
    constexpr int LEVEL = 3;  // higher ones take the build longer and save little
    const PackedHeader header{.width = width, .height = height};
    const size_t size = pixels.size() * sizeof(Color32);
    // Room for the worst case; the resize below cuts it to what zstd used.
    std::string file(sizeof(header) + ZSTD_compressBound(size), '\0');
    std::memcpy(file.data(), &header, sizeof(header));
    char* const packed = file.data() + sizeof(header);
    file.resize(sizeof(header) + ZSTD_compress(packed, file.size() - sizeof(header), pixels.data(), size, LEVEL));
    return file;
}
