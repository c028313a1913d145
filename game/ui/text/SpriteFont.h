#pragma once

#include <unordered_map>

#include "ShortRef.h"
#include "SpriteAtlas.h"

// The letters of a typeface as pictures, white on a dark outline. All lengths hold for a text of `size` units.
class SpriteFont : public SpriteAtlas {
public:
    // Where content keeps fonts: see ShortRef.
    static constexpr const char* FOLDERS[] = {"fonts/"};

    struct Glyph {
        void Describe(Fields& fields);
        int code = 0;
        int page = 0;
        Rect pixels;  // on its page, from the upper left corner
        Vector2 size{0.0f};
        Vector2 center{0.0f};  // from the pen on the base line
        float advance = 0;
    };

    void Describe(Fields& fields);

    float size = 1;
    float lineHeight = 1;
    float ascent = 1;  // from the top of a line to its base line

    // The first glyph for an unknown character; none only in a font without any.
    const Glyph* GlyphOf(char32_t code) const;
    float KerningOf(char32_t left, char32_t right) const;

private:
    const Glyph* Find(char32_t code) const;

    std::vector<Glyph> glyphs;
    std::vector<Vector3> kerning;  // left code, right code, shift
    // Made when they are first asked.
    mutable std::unordered_map<char32_t, const Glyph*> glyphsByCode;
    mutable std::unordered_map<uint64_t, float> kerningByPair;
};
