#pragma once

#include "Material.h"

// Textures that many pictures share. Each is loaded when somebody first needs it, and stays until ResetPlatformData.
class SpriteAtlas : public Asset {
public:
    struct Page {
        void Describe(Fields& fields);
        std::string texture;
        Vector2 size{0.0f};  // in pixels

        std::string path;                        // of the texture in this resolution
        std::shared_ptr<Material> materialInst;  // none until it is loaded
        std::shared_ptr<Texture> placeholder;    // until the texture is there: then copies of the material lack one
    };

    void Describe(Fields& fields);
    ~SpriteAtlas() override;

    std::vector<Page> pages;
    bool textureLoadAsync = false;  // doesn't wait for the textures, but shows them once they are there

    // Something will soon be drawn from this page: begins to read it in the background.
    void Prefetch(int page);
    // Loads the texture if need be. None for an unknown page.
    virtual Material* MaterialOf(int page);
    // Texture coordinates of a part of a page, given in pixels from the upper left corner.
    Rect ToUV(int page, const Rect& pixels) const;

    bool IsInitialized() const;
    void ResetPlatformData();

private:
    Page* PageAt(int page);
};
