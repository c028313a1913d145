#pragma once

#include <unordered_map>

#include "ShortRef.h"
#include "SpriteCollectionData.h"

// The letters of a typeface as pictures, white on a dark outline. Lengths hold for a text of `size` units.
class SpriteFont : public Asset {
public:
    // Where content keeps fonts: see ShortRef.
    static constexpr const char* FOLDERS[] = {"fonts/"};

    struct Glyph {
        static void Describe(Fields<Glyph>& fields);
        int code = 0;
        int page = 0;
        Rect pixels;  // on its page, from the upper left corner
        Vector2 size{0.0f};
        Vector2 center{0.0f};  // from the pen on the base line
        float advance = 0;

        Rect uv;
    };

    static void Describe(Fields<SpriteFont>& fields);

    float size = 0;
    float lineHeight = 0;
    float ascent = 0;  // from the top of the line to the base line

    bool Has(char32_t code) const;
    // The first glyph for an unknown character.
    const Glyph& GlyphOf(char32_t code) const;
    float KerningOf(char32_t left, char32_t right) const;
    Material* MaterialOf(int page);
    int PageCount() const { return static_cast<int>(pages.size()); }

private:
    void Finish();

    std::vector<SpriteCollectionData::Page> pages;
    std::vector<Glyph> glyphs;
    std::vector<std::vector<float>> kerning;  // left, right, shift
};
