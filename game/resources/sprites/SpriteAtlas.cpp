#include "SpriteAtlas.h"

#include <algorithm>

#include "TextureManager.h"

void SpriteAtlas::Page::Describe(Fields& fields) { FIELDS(texture, size); }

void SpriteAtlas::Describe(Fields& fields) { FIELDS(pages, textureLoadAsync); }

SpriteAtlas::~SpriteAtlas() { ResetPlatformData(); }

SpriteAtlas::Page* SpriteAtlas::PageAt(int page) {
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
        const int width = static_cast<int>(one->size.x), height = static_cast<int>(one->size.y);
        Texture* const texture = textureLoadAsync ? TextureManager::LoadTextureAsync(one->texture, true, width, height)
                                                  : TextureManager::LoadTexture(one->texture, true);
        texture->isPremultiplied = true;
        one->materialInst = std::make_shared<Material>(texture);
    }
    return one->materialInst.get();
}

Rect SpriteAtlas::ToUV(int page, const Rect& pixels) const {
    const size_t index = static_cast<size_t>(page);
    const Vector2 size = index < pages.size() ? pages[index].size : Vector2(1.0f);
    return {pixels.x / size.x, 1 - pixels.Top() / size.y, pixels.width / size.x, pixels.height / size.y};
}

bool SpriteAtlas::IsInitialized() const {
    return std::any_of(pages.begin(), pages.end(), [](const Page& page) { return page.materialInst != nullptr; });
}

void SpriteAtlas::ResetPlatformData() {
    for (Page& page : pages) {
        if (page.materialInst) {
            TextureManager::UnloadTexture(page.materialInst->texture);
        }
        page.materialInst.reset();
    }
}
