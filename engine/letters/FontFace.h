#pragma once

#include <memory>

#include "Image.h"

// A typeface at one size. Sizes in pixels, places from the pen on the base line, y upwards. The file is mapped, not
// read: large ones cost no more than the letters that are drawn.
class FontFace {
public:
    struct Outline {
        float width = 0;  // beyond the letter's edge, in pixels
        Color32 color;
    };
    struct Glyph {
        Image picture;  // white, so that it can take any colour, on its outline; premultiplied. Empty for a space
        Vector2 center{0.0f};
        float advance = 0;
    };

    // The index counts the faces in one file. None for a file that isn't there or broken.
    static std::unique_ptr<FontFace> Open(const std::filesystem::path& file, int index, int size);

    bool Has(char32_t character) const;
    // For what it doesn't have, the face's own sign of a missing character.
    Glyph Draw(char32_t character, const Outline& outline) const;
    float Ascent() const;
    float LineHeight() const;

private:
    FontFace() = default;

    std::shared_ptr<struct FT_LibraryRec_> library;
    std::shared_ptr<struct FT_FaceRec_> face;
};
