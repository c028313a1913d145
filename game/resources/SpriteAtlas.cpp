/*
 * Loads the textures on the first call of MaterialOf, for all pages at once, and makes the
 * materials in the order of the pages, so that a page's number finds its material.
 * ResetPlatformData unloads the textures and drops the materials, after which the next MaterialOf
 * loads again. ToUV works from the described sizes alone and needs nothing loaded.
 */
#include "SpriteAtlas.h"

#include "TextureManager.h"

void SpriteAtlas::Page::Describe(Fields<Page>& fields) {
    fields.Add("texture", &Page::texture);
    fields.Add("size", &Page::size);
}

void SpriteAtlas::Describe(Fields<SpriteAtlas>& fields) {
    fields.Add("pages", &SpriteAtlas::pages);
    fields.Add("textureLoadAsync", &SpriteAtlas::textureLoadAsync);
}

SpriteAtlas::~SpriteAtlas() { ResetPlatformData(); }

Material* SpriteAtlas::MaterialOf(int page) {
    if (!IsInitialized()) {
        for (const Page& one : pages) {
            const int width = static_cast<int>(one.size.x), height = static_cast<int>(one.size.y);
            Texture* const texture = textureLoadAsync
                                         ? TextureManager::LoadTextureAsync(one.texture, true, width, height)
                                         : TextureManager::LoadTexture(one.texture, true);
            texture->isPremultiplied = true;
            textureInsts.push_back(texture);
            materialInsts.push_back(std::make_unique<Material>(texture));
        }
    }
    // A negative page turns into a huge index, so the one comparison refuses it too.
    const size_t index = static_cast<size_t>(page);
    return index < materialInsts.size() ? materialInsts[index].get() : nullptr;
}

Rect SpriteAtlas::ToUV(int page, const Rect& pixels) const {
    const size_t index = static_cast<size_t>(page);
    const Vector2 size = index < pages.size() ? pages[index].size : Vector2(1.0f);
    // Pixels count down from above but v counts up: a part whose Top() is 30 on a page 100 high
    // starts at v 0.7.
    return {pixels.x / size.x, 1 - pixels.Top() / size.y, pixels.width / size.x, pixels.height / size.y};
}

void SpriteAtlas::ResetPlatformData() {
    for (const Ref<Texture>& texture : std::exchange(textureInsts, {})) {
        TextureManager::UnloadTexture(texture);
    }
    materialInsts.clear();
}
