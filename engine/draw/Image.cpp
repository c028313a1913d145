/*
 * Turns picture files into pixels of four bytes and pixels back into PNG, with stb doing the
 * coding on both ways.
 */
#include "Image.h"

#include <cstring>

#include <stb/stb_image.h>
#include <stb/stb_image_write.h>

Image::Image(int width, int height, Color32 color)
    : width(width), height(height), pixels(static_cast<size_t>(width) * static_cast<size_t>(height), color) {}

std::optional<Image> Image::Decode(std::string_view file) {
    int width = 0, height = 0, parts = 0;
    // The 4 asks for four channels whatever the file has, so the copy below fits; parts only
    // receives the file's own count.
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
    // The encoder hands over bytes through this function, so it appends them instead of replacing
    // what is there.
    const auto append = [](void* to, void* data, int size) {
        static_cast<std::string*>(to)->append(static_cast<const char*>(data), static_cast<size_t>(size));
    };
    stbi_write_png_to_func(append, &file, width, height, 4, pixels.data(), width * 4);
    return file;
}
