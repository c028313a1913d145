/*
 * Finds the first face of the style that has a character, draws it there and scales its size,
 * place and advance from the face's pixels to the units of the style. Faces are opened in order
 * into a list that runs parallel to the style's, so one index serves both.
 */
#include "LetterDrawer.h"

#include "Log.h"
#include "Resources.h"

void LetterStyle::Face::Describe(Fields& fields) { FIELDS(file, index, size); }

void LetterStyle::Describe(Fields& fields) { FIELDS(size, outline, outlineColor, spacing, faces); }

const FontFace* LetterDrawer::FaceAt(size_t index) {
    while (faces.size() <= index) {
        const LetterStyle::Face& next = style.faces[faces.size()];
        faces.push_back(FontFace::Open(Resources::Folder() / next.file, next.index, next.size));
        // The null stays in the list, so a file that failed is passed over from then on, not
        // opened or reported again.
        if (!faces.back()) {
            Log::Error("{} is no typeface that can be used", next.file);
        }
    }
    return faces[index].get();
}

int LetterDrawer::FaceOf(char32_t character) {
    for (size_t i = 0; i < style.faces.size(); ++i) {
        const FontFace* const face = FaceAt(i);
        if (face && face->Has(character)) {
            return static_cast<int>(i);
        }
    }
    return -1;
}

LetterDrawer::Letter LetterDrawer::Draw(char32_t character) {
    if (style.faces.empty()) {
        return {};
    }
    const int found = FaceOf(character);
    const size_t index = found < 0 ? style.faces.size() - 1 : static_cast<size_t>(found);
    const FontFace* const face = FaceAt(index);
    if (!face) {
        return {};
    }
    // At style size 50 and face size 25 the scale is 2: an outline of 4 units is drawn 2 pixels
    // wide.
    const float scale = ScaleOf(index);
    FontFace::Glyph glyph = face->Draw(character, {style.outline / scale, style.outlineColor});
    const Vector2 pixels(glyph.picture.width, glyph.picture.height);
    return {std::move(glyph.picture), pixels * scale, glyph.center * scale, glyph.advance * scale + style.spacing,
            found};
}

float LetterDrawer::Measure(float (FontFace::*length)() const) {
    const FontFace* const face = style.faces.empty() ? nullptr : FaceAt(0);
    return face ? (face->*length)() * ScaleOf(0) : 0.0f;
}
