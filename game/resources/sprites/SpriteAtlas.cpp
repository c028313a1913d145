/*
 * Loads the textures of an atlas page by page, on demand. The first MaterialOf for a page makes
 * its material and starts the loading; later calls return that same material, whose texture is
 * exchanged when the real one arrives. ResetPlatformData undoes this, after which the next
 * MaterialOf begins anew.
 */
#include "SpriteAtlas.h"

#include <algorithm>

#include "TextureCache.h"
#include "tmSettings.h"

void SpriteAtlas::Page::Describe(Fields& fields) { FIELDS(texture, size); }

void SpriteAtlas::Describe(Fields& fields) { FIELDS(pages, textureLoadAsync); }

SpriteAtlas::~SpriteAtlas() { ResetPlatformData(); }

SpriteAtlas::Page* SpriteAtlas::PageAt(int page) {
    // A negative page becomes a huge index here, so one comparison rejects both ends.
    const size_t index = static_cast<size_t>(page);
    return index < pages.size() ? &pages[index] : nullptr;
}

void SpriteAtlas::Prefetch(int page) {
    if (const Material* const material = MaterialOf(page)) {
        material->texture->Prefetch();
    }
}

Material* SpriteAtlas::MaterialOf(int page) {
    Page* const one = PageAt(page);
    if (!one) {
        return nullptr;
    }
    if (!one->materialInst) {
        one->placeholder = std::make_shared<Texture>(4, 4);
        // Has to exist before the loading starts: `show` writes into it, and without
        // textureLoadAsync that happens within this very call.
        one->materialInst = std::make_shared<Material>(one->placeholder.get());
        one->path = tmSettings::PathForPlatform(one->texture);
        const auto show = [this, page](Texture* texture) {
            if (texture) {
                texture->isPremultiplied = true;
                PageAt(page)->materialInst->texture = texture;
                PageAt(page)->placeholder.reset();
            }
        };
        if (textureLoadAsync) {
            TextureCache::LoadTextureAsync(one->path, TextureDataSource::Resources, true, show);
        } else {
            show(TextureCache::LoadTexture(one->path, TextureDataSource::Resources, true));
        }
    }
    return one->materialInst.get();
}

Rect SpriteAtlas::ToUV(int page, const Rect& pixels) const {
    const size_t index = static_cast<size_t>(page);
    const Vector2 size = index < pages.size() ? pages[index].size : Vector2(1.0f);
    // Pixels count downwards, v upwards: on a page 200 high, y = 50 and height = 50 give v from
    // 0.5 to 0.75.
    return {pixels.x / size.x, 1 - pixels.Top() / size.y, pixels.width / size.x, pixels.height / size.y};
}

bool SpriteAtlas::IsInitialized() const {
    return std::any_of(pages.begin(), pages.end(), [](const Page& page) { return page.materialInst != nullptr; });
}

void SpriteAtlas::ResetPlatformData() {
    for (Page& page : pages) {
        // Only a page with a material has asked for its texture and has a `path`.
        if (page.materialInst) {
            TextureCache::UnloadTexture(page.path);
        }
        page.materialInst.reset();
        page.placeholder.reset();
    }
}
