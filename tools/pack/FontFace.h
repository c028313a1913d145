#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Math.h"
#include "Picture.h"

// An installed font at one size. Sizes in pixels, places from the pen on the base line, y upwards.
class FontFace {
public:
    struct Outline {
        float width = 0;     // beyond the letter's edge, in pixels
        uint32_t color = 0;  // 0xRRGGBB
    };
    struct Glyph {
        Picture picture;  // white, so that it can take any colour, on its outline
        Vector2 center{0.0f};
        float advance = 0;
    };
    struct Kerning {
        char32_t left = 0, right = 0;
        float shift = 0;
    };

    // Throws std::runtime_error when it isn't installed.
    FontFace(const std::string& family, const std::string& style, int size);

    bool Has(char32_t character) const;
    Glyph Draw(char32_t character, const Outline& outline) const;
    std::vector<Kerning> KerningAmong(const std::vector<char32_t>& characters) const;
    float Ascent() const;
    float LineHeight() const;

private:
    std::shared_ptr<struct FT_LibraryRec_> library;
    std::shared_ptr<struct FT_FaceRec_> face;
};
