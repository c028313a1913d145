#pragma once

#include <future>

#include "Image.h"
#include "Resources.h"

// A picture that meshes are covered with. It can be filled, read and resized at any time, also without a display,
// and goes to the graphics card when it is first drawn after a change.
//
// Resources::Load<Texture>("images/canyon-far") finds packed pictures, PNG and JPEG files; a broken one looks like a
// chess board. They are read when they are first drawn, or a little before. On the graphics card they take no memory of
// ours any more; who asks for their pixels then has the file read again.
class Texture : public Asset {
public:
    enum class Filter { Nearest, Smooth, SmoothWithMipMaps };
    static constexpr const char* EXTENSIONS[] = {".picture", ".png", ".jpg"};

    Texture() : Texture(Image()) {}
    Texture(int width, int height) : Texture(Image(width, height)) {}
    explicit Texture(Image image);
    explicit Texture(const std::filesystem::path& file);
    ~Texture() override;

    int Width() const { return Size().width; }
    int Height() const { return Size().height; }

    // Fills this same texture from a PNG or JPEG and takes over its size. False, and unchanged, for a broken picture.
    bool LoadImage(std::string_view file);
    const Image& Pixels() const;
    // For writing; the whole picture is sent again.
    Image& ChangePixels();
    // It will soon be drawn: its file is read beside the game, and sent between two frames.
    void Prefetch() const;

    Filter filter = Filter::SmoothWithMipMaps;
    bool repeats = false;          // beyond 0 to 1; else the edge goes on
    bool isPremultiplied = false;  // the colours are already multiplied by their alpha, as those of packed content

private:
    friend class GraphicsCard;

    // A picture, then copies of it that are each half as large as the one before.
    using Levels = std::vector<Image>;
    static Levels WithSmallerCopies(Image image);
    static Levels Read(const std::filesystem::path& file);

    // Its pixels are to be read, again or for the first time.
    bool IsInFile() const;
    // Beside the game.
    void BeginReading() const;
    // Its pixels may be missing.
    const Image& Size() const;
    // What the graphics card needs. A picture that can be read again is handed over.
    Levels HandOver() const;

    std::filesystem::path file;  // empty once the pixels are our own
    mutable std::future<Levels> reading;
    mutable Levels levels;  // none before the file is read
    unsigned version = 1;   // of the pixels
};
