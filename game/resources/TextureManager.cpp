/*
 * Turns paths and addresses into textures, from the resources, from a file read on another thread,
 * or from a server. The two asynchronous ways hand out a texture at once, while a routine polls
 * until the data is there, fills that same texture and tells onDone. Textures made here belong to
 * OwnTextures, and UnloadTexture looks there for what Resources doesn't unload.
 * ConvertToResourcePath brings file paths into the form that the resources and the reading thread
 * are given.
 */
#include "TextureManager.h"

#include <future>

#include "AsyncOperationExtension.h"
#include "Files.h"
#include "Log.h"
#include "WebRequest.h"

namespace {

// Those that don't come from the resources. Never destroyed, as the resources themselves.
std::vector<std::unique_ptr<Texture>>& OwnTextures() {
    static auto* const textures = new std::vector<std::unique_ptr<Texture>>();
    return *textures;
}

Texture* NewTexture(int width, int height) {
    return OwnTextures().emplace_back(std::make_unique<Texture>(width, height)).get();
}

void Prepare(Texture& texture, bool doMipMaps) {
    texture.filter = doMipMaps ? Texture::Filter::SmoothWithMipMaps : Texture::Filter::Smooth;
    texture.repeats = false;
}

// Runs beside the game, and touches nothing of it.
std::optional<Image> ReadPicture(const std::filesystem::path& path) {
    // The path comes without its extension, so these are tried in turn. The first file that can be
    // read decides, even when it can't be decoded.
    for (const char* extension : Texture::EXTENSIONS) {
        if (const std::optional<std::string> file = ReadFile(path.string() + extension)) {
            return Image::Decode(*file);
        }
    }
    return std::nullopt;
}

void Tell(const std::function<void(Texture*)>& onDone, Texture* texture, bool isThere, const std::string& name) {
    // There is no warning when the texture was unloaded meanwhile: the picture itself may well
    // have been there.
    if (!isThere && texture) {
        Log::Warning("There is no picture \"{}\"", name);
    }
    if (onDone) {
        onDone(isThere ? texture : nullptr);
    }
}

}  // namespace

Texture* TextureManager::LoadTexture(const std::string& imagePath, bool doMipMaps) {
    const std::string path = ConvertToResourcePath(imagePath);
    Texture* texture = Resources::Load<Texture>(path);
    if (!texture) {
        texture = NewTexture(4, 4);
        // Perhaps its file has another extension.
        const TextAsset* const file = Resources::Load<TextAsset>(path);
        if (!file || !texture->LoadImage(file->text)) {
            Log::Warning("There is no picture \"{}\"", imagePath);
        }
    }
    Prepare(*texture, doMipMaps);
    return texture;
}

Texture* TextureManager::LoadTextureAsync(const std::string& imagePath, bool doMipMaps, int preloadWidth,
                                          int preloadHeight, std::function<void(Texture*)> onDone) {
    const Ref<Texture> texture = NewTexture(preloadWidth, preloadHeight);
    Prepare(*texture, doMipMaps);
    // Both closures need the one future, which can't be copied, hence the shared pointer. Without
    // std::launch::async the work could be deferred, and wait_for would then never report it as
    // ready.
    auto picture = std::make_shared<std::future<std::optional<Image>>>(
        std::async(std::launch::async, ReadPicture, Resources::Folder() / ConvertToResourcePath(imagePath)));
    AsyncOperationExtension::StartRoutine(
        [=] { return picture->wait_for(std::chrono::seconds(0)) == std::future_status::ready; },
        [=] {
            // A future gives its value only once. The texture is filled here and not on the
            // reading thread.
            std::optional<Image> image = picture->get();
            if (texture && image) {
                texture->ChangePixels() = std::move(*image);
                texture->isPremultiplied = true;
            }
            Tell(onDone, texture, image.has_value(), imagePath);
        });
    return texture;
}

Texture* TextureManager::DownloadTexture(const std::string& address, bool doMipMaps,
                                         std::function<void(Texture*)> onDone) {
    const Ref<Texture> texture = NewTexture(4, 4);
    Prepare(*texture, doMipMaps);
    const std::shared_ptr<WebAnswer> answer = WebRequest(address).Send();
    // LoadImage is reached only for a good answer and a texture that still exists; otherwise
    // onDone gets none.
    AsyncOperationExtension::StartRoutine(
        [=] { return answer->isDone; },
        [=] { Tell(onDone, texture, answer->IsGood() && texture && texture->LoadImage(answer->body), address); });
    return texture;
}

void TextureManager::UnloadTexture(Texture* texture) {
    if (!Resources::Unload(texture)) {
        std::erase_if(OwnTextures(), [&](const std::unique_ptr<Texture>& own) { return own.get() == texture; });
    }
}

std::string TextureManager::ConvertToResourcePath(const std::string& imagePath) {
    std::string path = imagePath;
    // The longer beginning comes first, as the shorter one would leave a slash in front.
    for (const std::string beginning : {"file:///", "file://"}) {
        if (path.starts_with(beginning)) {
            path.erase(0, beginning.size());
            break;
        }
    }
    for (const std::string folder : {"StreamingAssets/", "Resources/"}) {
        if (const size_t at = path.find(folder); at != std::string::npos) {
            path.erase(0, at + folder.size());
            break;
        }
    }
    const size_t dot = path.rfind('.');
    return dot == std::string::npos || dot == 0 ? path : path.substr(0, dot);
}
