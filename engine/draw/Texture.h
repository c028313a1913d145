#pragma once

#include "Image.h"
#include "Resources.h"

// A picture that meshes are covered with. It can be filled, read and resized at any time, also without a display,
// and goes to the graphics card when it is first drawn after a change.
// Resources::Load<Texture>("images/canyon-far") reads PNG and JPEG files; a broken one looks like a chess board.
class Texture : public Asset {
public:
    enum class Filter { Nearest, Smooth, SmoothWithMipMaps };

    Texture() = default;
    Texture(int width, int height);
    explicit Texture(Image image);
    ~Texture() override;

    // Begins to read a picture in the background, so that it is there when Resources are asked for it.
    static void Prefetch(const std::string& path);

    int Width() const { return image.width; }
    int Height() const { return image.height; }

    // Fills this same texture from a PNG or JPEG and takes over its size. False, and unchanged, for a broken picture.
    bool LoadImage(std::string_view file);
    const Image& Pixels() const { return image; }
    // For writing; the whole picture is sent again.
    Image& ChangePixels();
    // To a transparent picture of that size.
    void Resize(int width, int height);

    Filter filter = Filter::SmoothWithMipMaps;
    bool repeats = false;          // beyond 0 to 1; else the edge goes on
    bool isPremultiplied = false;  // the colours are already multiplied by their alpha, as those of packed content

private:
    friend class GraphicsCard;

    Image image;
    unsigned version = 1;  // of the pixels
};
