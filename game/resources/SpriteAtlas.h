#pragma once

#include "Material.h"

// Textures that many pictures share. They are loaded when something is first drawn from them, and stay until
// ResetPlatformData.
class SpriteAtlas : public Asset {
public:
    struct Page {
        static void Describe(Fields<Page>& fields);
        std::string texture;
        Vector2 size{0.0f};  // in pixels
    };

    static void Describe(Fields<SpriteAtlas>& fields);
    ~SpriteAtlas() override;

    std::vector<Page> pages;
    bool textureLoadAsync = false;  // doesn't wait for the textures, but shows them once they are there

    // Loads the textures if need be.
    Material* MaterialOf(int page);
    // Texture coordinates of a part of a page, given in pixels from the upper left corner.
    Rect ToUV(int page, const Rect& pixels) const;

    bool IsInitialized() const { return !materialInsts.empty(); }
    void ResetPlatformData();

private:
    std::vector<Ref<Texture>> textureInsts;
    std::vector<std::unique_ptr<Material>> materialInsts;  // one a page
};
