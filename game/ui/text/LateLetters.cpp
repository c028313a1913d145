/*
 * Draws single letters on demand and packs their pictures into pages of its own, which it appends
 * to the atlas. Draw makes the glyph, Place finds room for the picture row by row, and AddPage
 * starts an empty page when there is none or the last is full. The position of the next letter is
 * kept between calls and refers to the last page only.
 */
#include "LateLetters.h"

#include "Log.h"

// Some dozens of letters; pages are sent to the graphics card as a whole.
static constexpr int PAGE_SIZE = 512;
static constexpr int PADDING = 8;  // as between the packed ones: texts are drawn small

SpriteFont::Glyph LateLetters::Draw(char32_t code, SpriteAtlas& atlas) {
    const LetterDrawer::Letter letter = drawer.Draw(code);
    if (letter.face < 0) {
        Log::Warning("No typeface has the character U+{:04X}", static_cast<uint32_t>(code));
    }
    SpriteFont::Glyph glyph;
    glyph.code = static_cast<int>(code);
    glyph.advance = letter.advance;
    // A letter without a picture, such as a space, keeps size 0 and still moves the pen by its
    // advance.
    if (!letter.picture.IsEmpty()) {
        glyph.pixels = Place(letter.picture, atlas);
        // Read after Place, which may have added the page.
        glyph.page = static_cast<int>(atlas.pages.size()) - 1;
        glyph.size = letter.size;
        glyph.center = letter.center;
    }
    return glyph;
}

Rect LateLetters::Place(const Image& picture, SpriteAtlas& atlas) {
    // At left 480 a picture 40 wide would end at 520, beyond 512, and starts a new row. This comes
    // before the check of the height, which needs the new top.
    if (left + picture.width > PAGE_SIZE) {
        left = 0;
        top += rowHeight + PADDING;
        rowHeight = 0;
    }
    if (textures.empty() || top + picture.height > PAGE_SIZE) {
        AddPage(atlas);
    }
    // A picture larger than a whole page is cut to it, so the copy stays within the page.
    const int width = std::min(picture.width, PAGE_SIZE), height = std::min(picture.height, PAGE_SIZE);
    Image& page = textures.back()->ChangePixels();
    for (int y = 0; y < height; ++y) {
        std::copy_n(&picture.At(0, y), width, &page.At(left, top + y));
    }
    const Vector2 place(left, top), size(width, height);
    left += width + PADDING;
    rowHeight = std::max(rowHeight, height);
    return {place.x, place.y, size.x, size.y};
}

void LateLetters::AddPage(SpriteAtlas& atlas) {
    // `textures` owns the page and the material gets a bare pointer. Held by unique_ptr, a texture
    // keeps its address when the vector grows.
    textures.push_back(std::make_unique<Texture>(PAGE_SIZE, PAGE_SIZE));
    textures.back()->isPremultiplied = true;
    SpriteAtlas::Page& page = atlas.pages.emplace_back();
    page.size = Vector2(PAGE_SIZE);
    page.materialInst = std::make_shared<Material>(textures.back().get());
    left = top = rowHeight = 0;
}
