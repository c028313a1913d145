#include "Texture.h"

#include <future>
#include <map>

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

// A file as it is now: what was read before it changed is of no use.
using FileState = std::pair<std::filesystem::path, std::filesystem::file_time_type>;
using Prefetches = std::map<FileState, std::future<std::optional<Image>>>;

FileState StateOf(const std::filesystem::path& path) {
    std::error_code ignored;
    return {path, std::filesystem::last_write_time(path, ignored)};
}

// Never destroyed: the program may end while some are still being read.
Prefetches& Prefetched() {
    static Prefetches* const pictures = new Prefetches();
    return *pictures;
}

std::optional<Image> ReadPicture(const std::filesystem::path& path) {
    return Image::Decode(ReadFile(path).value_or(""));
}

std::unique_ptr<Object> LoadTexture(const std::filesystem::path& path) {
    auto prefetched = Prefetched().extract(StateOf(path));
    std::optional<Image> image = prefetched ? prefetched.mapped().get() : ReadPicture(path);
    if (!image) {
        Log::Error("{} is no picture that can be read", path.string());
    }
    auto texture = std::make_unique<Texture>(image ? std::move(*image) : StandIn());
    texture->isPremultiplied = true;
    return texture;
}

constexpr const char* EXTENSIONS[] = {".png", ".jpg"};

const AssetRegistration LOADABLE([] {
    Resources::AddLoader<Texture>({{std::begin(EXTENSIONS), std::end(EXTENSIONS)}, LoadTexture});
});

}  // namespace

void Texture::Prefetch(const std::string& path) {
    for (const char* extension : EXTENSIONS) {
        const std::filesystem::path file = Resources::Folder() / (path + extension);
        std::error_code ignored;
        if (std::filesystem::is_regular_file(file, ignored)) {
            std::future<std::optional<Image>>& picture = Prefetched()[StateOf(file)];
            if (!picture.valid()) {
                picture = std::async(std::launch::async, ReadPicture, file);
            }
            return;
        }
    }
}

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
