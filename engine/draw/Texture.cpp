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

std::unique_ptr<Object> LoadTexture(const std::filesystem::path& path) {
    std::optional<Image> image = Image::Decode(ReadFile(path).value_or(""));
    if (!image) {
        Log::Error("{} is no picture that can be read", path.string());
    }
    auto texture = std::make_unique<Texture>(image ? std::move(*image) : StandIn());
    texture->isPremultiplied = true;
    return texture;
}

const AssetRegistration LOADABLE([] { Resources::AddLoader<Texture>({{".png", ".jpg"}, LoadTexture}); });

}  // namespace

Texture::Texture(int width, int height) : image(width, height) {}
Texture::Texture(Image image) : image(std::move(image)) {}

Texture::~Texture() {
    if (GraphicsCard* const card = GraphicsCard::Current()) {
        card->Forget(*this);
    }
}

bool Texture::LoadImage(std::string_view file) {
    std::optional<Image> decoded = Image::Decode(file);
    if (!decoded) {
        return false;
    }
    image = std::move(*decoded);
    isPremultiplied = false;
    ++version;
    return true;
}

Image& Texture::ChangePixels() {
    ++version;
    return image;
}

void Texture::Resize(int width, int height) {
    image = Image(width, height);
    ++version;
}
