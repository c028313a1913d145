#pragma once

#include <unordered_map>

#include "LetterDrawer.h"
#include "ShortRef.h"
#include "SpriteAtlas.h"

class LateLetters;

// The letters of a typeface as pictures, white on a dark outline. All lengths hold for a text of `size` units. Those
// that our own texts use are packed; others, as in the names of players, are drawn when they are first asked for.
class SpriteFont : public SpriteAtlas {
public:
    // Where content keeps fonts: see ShortRef.
    static constexpr const char* FOLDERS[] = {"fonts/"};
    static constexpr char32_t NO_BREAK_SPACE = 0xA0;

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
    SpriteFont();
    ~SpriteFont() override;

    float size = 1;
    float lineHeight = 1;
    float ascent = 1;  // from the top of a line to its base line

    // Patterns that colour the letters from top to bottom, side by side in one picture.
    Ref<Texture> gradientTexture;
    int gradientCount = 1;

    Material* MaterialOf(int page) override;

    // None for what has neither picture nor width. May add a page.
    const Glyph* GlyphOf(char32_t code);
    float KerningOf(char32_t left, char32_t right) const;

private:
    std::vector<Glyph> glyphs;
    std::vector<Vector3> kerning;  // left code, right code, shift
    LetterStyle letterStyle;
    std::unique_ptr<LateLetters> lateLetters;
    // Made when they are first asked.
    std::unordered_map<char32_t, Glyph> glyphsByCode;
    mutable std::unordered_map<uint64_t, float> kerningByPair;
};
