/*
 * Holds a picture's pixels, reads them from its file when they are needed and prepares the levels
 * for the graphics card. A texture with a file gives its pixels away in HandOver and keeps only
 * the size, so Pixels may read the file again. One without a file keeps its pixels and hands over
 * copies; ChangePixels turns the first kind into the second.
 */
#include "Texture.h"

#include "Files.h"
#include "GraphicsCard.h"
#include "Log.h"

namespace {

constexpr int STAND_IN_SIZE = 64;

// Pink and black squares: nobody overlooks them.
Image StandIn() {
    Image image(STAND_IN_SIZE, STAND_IN_SIZE);
    for (int y = 0; y < STAND_IN_SIZE; ++y) {
        for (int x = 0; x < STAND_IN_SIZE; ++x) {
            image.At(x, y) = (x / 16 + y / 16) % 2 ? Color32(255, 0, 200) : Color32(0, 0, 0);
        }
    }
    return image;
}

const AssetRegistration LOADABLE([] {
    Resources::AddLoader<Texture>({{std::begin(Texture::EXTENSIONS), std::end(Texture::EXTENSIONS)},
                                   [](const auto& file) { return std::make_unique<Texture>(file); }});
});

}  // namespace

Texture::Texture(Image image) { levels.push_back(std::move(image)); }

Texture::Texture(const std::filesystem::path& file) : isPremultiplied(true), file(file) {}

Texture::~Texture() {
    if (GraphicsCard* const card = GraphicsCard::Current()) {
        card->Forget(*this);
    }
}

Texture::Levels Texture::WithSmallerCopies(Image image) {
    Levels levels;
    levels.push_back(std::move(image));
    while (std::max(levels.back().width, levels.back().height) > 1) {
        levels.push_back(levels.back().Halved());
    }
    return levels;
}

// Runs beside the game, and touches nothing of it. None for a broken picture.
Texture::Levels Texture::Read(const std::filesystem::path& file) {
    std::optional<Image> image = Image::Decode(ReadFile(file).value_or(""));
    return image ? WithSmallerCopies(std::move(*image)) : Levels();
}

bool Texture::IsInFile() const { return !file.empty() && (levels.empty() || levels.front().IsEmpty()); }

void Texture::Prefetch() const {
    GraphicsCard* const card = GraphicsCard::Current();
    if (card && IsInFile()) {
        card->Expect(*this);
    }
}

void Texture::BeginReading() const {
    // The future stays valid until Pixels takes its result, so a second call starts no second
    // reading.
    if (IsInFile() && !reading.valid()) {
        // The path is copied for the thread, which uses nothing else of this texture. Destroying
        // the future waits for the thread to end.
        reading = std::async(std::launch::async, Read, file);
    }
}

const Image& Texture::Size() const { return levels.empty() ? Pixels() : levels.front(); }

const Image& Texture::Pixels() const {
    if (IsInFile()) {
        // Waits if the reading is still under way. get() leaves the future invalid, so a later
        // reading starts afresh.
        levels = reading.valid() ? reading.get() : Read(file);
        if (levels.empty()) {
            Log::Error("{} is no picture that can be read", file.string());
            levels = WithSmallerCopies(StandIn());
        }
    }
    return levels.front();
}

Texture::Levels Texture::HandOver() const {
    if (!file.empty()) {
        Pixels();
        Image size;
        size.width = levels.front().width;
        size.height = levels.front().height;
        return std::exchange(levels, {size});
    }
    Image image = levels.front();
    if (!isPremultiplied) {
        for (Color32& pixel : image.pixels) {
            pixel = Premultiplied(pixel);
        }
    }
    return WithSmallerCopies(std::move(image));
}

bool Texture::LoadImage(std::string_view encoded) {
    std::optional<Image> decoded = Image::Decode(encoded);
    if (!decoded) {
        return false;
    }
    ChangePixels() = std::move(*decoded);
    isPremultiplied = false;
    return true;
}

Image& Texture::ChangePixels() {
    Pixels();
    // The smaller copies no longer match; HandOver makes new ones. If the file weren't cleared,
    // HandOver would give the changed pixels away and a later reading would bring back the old
    // ones.
    levels.resize(1);
    file.clear();
    // Counts calls, not writes: ask again for each later change instead of keeping the reference.
    ++version;
    return levels.front();
}
