#pragma once

#include "Fields.h"
#include "FontFace.h"

// How the letters of a font are drawn. All lengths hold for a text of `size` units.
struct LetterStyle {
    void Describe(Fields& fields);

    // A face may be drawn smaller than it is shown.
    struct Face {
        void Describe(Fields& fields);
        std::string file;  // below the content folder
        int index = 0;     // in a file of several
        int size = 0;      // in pixels
    };

    float size = 1;
    float outline = 0;
    Color32 outlineColor;
    float spacing = 0;
    std::vector<Face> faces;  // a letter comes from the first that has it
};

// Draws the letters of a font: those that are packed, and at run time those that nobody foresaw. A face is opened when
// the first letter is looked for in it.
class LetterDrawer {
public:
    struct Letter {
        Image picture;  // premultiplied
        Vector2 size{0.0f};
        Vector2 center{0.0f};  // from the pen on the base line
        float advance = 0;
        int face = -1;  // none has the character
    };

    explicit LetterDrawer(const LetterStyle& style) : style(style) {}

    bool Has(char32_t character) { return FaceOf(character) >= 0; }
    // For a character that no face has, the sign that the last one shows instead: a box, most of the time.
    Letter Draw(char32_t character);
    // Those of the first face; 0 without any.
    float Ascent() { return Measure(&FontFace::Ascent); }
    float LineHeight() { return Measure(&FontFace::LineHeight); }

private:
    const FontFace* FaceAt(size_t index);  // none for a file that can't be used
    int FaceOf(char32_t character);        // -1 when none has it
    float ScaleOf(size_t face) const { return style.size / static_cast<float>(style.faces[face].size); }
    float Measure(float (FontFace::*length)() const);

    LetterStyle style;
    std::vector<std::unique_ptr<FontFace>> faces;  // as many as were needed until now
};
