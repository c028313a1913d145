#pragma once

#include "SpriteFont.h"

// Draws the letters that a font's packed pages lack onto further pages.
class LateLetters {
public:
    explicit LateLetters(const LetterStyle& style) : drawer(style) {}

    // The picture goes onto the last page of the atlas, or onto a new one.
    SpriteFont::Glyph Draw(char32_t code, SpriteAtlas& atlas);

private:
    void AddPage(SpriteAtlas& atlas);
    Rect Place(const Image& picture, SpriteAtlas& atlas);

    LetterDrawer drawer;
    std::vector<std::unique_ptr<Texture>> textures;
    // The next letter stands here, in a row of others.
    int left = 0;
    int top = 0;
    int rowHeight = 0;
};
