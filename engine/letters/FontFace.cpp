/*
 * Draws single characters with FreeType as white letters, with a coloured outline if that has a
 * width. Open sets up the library, the face and the pixel size. Draw then renders a letter's shape
 * and a stroked copy of it to coverage and blends both into one picture with premultiplied alpha.
 * Positions count from the pen, with y going down until the centre is turned upwards.
 */
#include "FontFace.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <cmath>
#include <utility>

namespace {

// The covered part of each pixel, and where the picture lies from the pen. Takes the shape over.
struct Coverage {
    // Must stay before isDrawn: members are set in this order, and rendering replaces the glyph
    // with a bitmap and frees the old shape. If rendering fails the shape stays, so the destructor
    // frees whichever is there.
    FT_Glyph glyph;
    bool isDrawn;

    explicit Coverage(FT_Glyph shape)
        : glyph(shape), isDrawn(shape && !FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true)) {}
    Coverage(const Coverage&) = delete;
    ~Coverage() { FT_Done_Glyph(glyph); }

    const FT_BitmapGlyphRec_& Bitmap() const { return *reinterpret_cast<FT_BitmapGlyph>(glyph); }
    int Left() const { return Bitmap().left; }
    int Top() const { return -Bitmap().top; }
    int Right() const { return Left() + static_cast<int>(Bitmap().bitmap.width); }
    int Bottom() const { return Top() + static_cast<int>(Bitmap().bitmap.rows); }

    uint32_t At(int x, int y) const {
        const bool isInside = x >= Left() && x < Right() && y >= Top() && y < Bottom();
        const FT_Bitmap& bitmap = Bitmap().bitmap;
        return isInside ? bitmap.buffer[(y - Top()) * bitmap.pitch + x - Left()] : 0;
    }
};

// The result is a separate glyph that the caller must free, null if copying fails. Without a width
// it is a plain copy.
FT_Glyph Stroked(FT_Library library, FT_Glyph shape, float width) {
    FT_Glyph border = nullptr;
    FT_Stroker stroker = nullptr;
    if (!FT_Glyph_Copy(shape, &border) && width > 0 && !FT_Stroker_New(library, &stroker)) {
        // In 64ths of a pixel: a width of 1.5 becomes 96.
        FT_Stroker_Set(stroker, static_cast<FT_Fixed>(width * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND,
                       0);
        FT_Glyph_Stroke(&border, stroker, true);
        FT_Stroker_Done(stroker);
    }
    return border;
}

// White 100 and ink 255 leave 155 for the ink, so alpha is 100 + 155 = 255, and a colour part of
// 51 gives 100 + 31 = 131. The sum can't pass 255.
Color32 WhiteOver(uint32_t white, uint32_t ink, const Color32& color) {
    const uint32_t inkLeft = (255 - white) * ink / 255;
    const auto part = [&](uint32_t of) { return static_cast<uint8_t>(white + of * inkLeft / 255); };
    return {part(color.r), part(color.g), part(color.b), part(255)};
}

// Paints the specks that the outline leaves inside an "a" or an "8": what can't be reached from the edges.
void FillHoles(Image& picture, const Color32& color) {
    std::vector<bool> isOutside(picture.pixels.size());
    std::vector<std::pair<int, int>> next;
    const auto visit = [&](int x, int y) {
        if (x < 0 || y < 0 || x >= picture.width || y >= picture.height) {
            return;
        }
        const size_t i = static_cast<size_t>(&picture.At(x, y) - picture.pixels.data());
        // Marked when it is put on the list, so each pixel enters once. Fully covered pixels stop
        // the search; the soft outer edge is reached and keeps its alpha.
        if (!isOutside[i] && picture.pixels[i].a < 255) {
            isOutside[i] = true;
            next.emplace_back(x, y);
        }
    };
    for (int x = 0; x < picture.width; ++x) {
        visit(x, 0);
        visit(x, picture.height - 1);
    }
    for (int y = 0; y < picture.height; ++y) {
        visit(0, y);
        visit(picture.width - 1, y);
    }
    while (!next.empty()) {
        const auto [x, y] = next.back();
        next.pop_back();
        visit(x - 1, y);
        visit(x + 1, y);
        visit(x, y - 1);
        visit(x, y + 1);
    }
    for (size_t i = 0; i < isOutside.size(); ++i) {
        Color32& pixel = picture.pixels[i];
        if (!isOutside[i]) {
            const int left = 255 - pixel.a;
            const auto filled = [&](int there, int ink) {
                // The colour fills what alpha leaves: with an alpha of 55 and a colour part of 90,
                // (90 * 200 + 127) / 255 adds 71. Full pixels have nothing left and don't change.
                return static_cast<uint8_t>(there + (ink * left + 127) / 255);
            };
            pixel = {filled(pixel.r, color.r), filled(pixel.g, color.g), filled(pixel.b, color.b), 255};
        }
    }
}

}  // namespace

std::unique_ptr<FontFace> FontFace::Open(const std::filesystem::path& file, int index, int size) {
    std::unique_ptr<FontFace> opened(new FontFace());
    FT_Library library = nullptr;
    if (FT_Init_FreeType(&library)) {
        return nullptr;
    }
    opened->library.reset(library, FT_Done_FreeType);
    FT_Face face = nullptr;
    if (FT_New_Face(library, file.c_str(), index, &face)) {
        return nullptr;
    }
    // The face holds on to the library, since FreeType must release the face first.
    opened->face.reset(face, [library = opened->library](FT_Face last) { FT_Done_Face(last); });
    return FT_Set_Pixel_Sizes(face, 0, static_cast<FT_UInt>(size)) ? nullptr : std::move(opened);
}

bool FontFace::Has(char32_t character) const { return FT_Get_Char_Index(face.get(), character) != 0; }

FontFace::Glyph FontFace::Draw(char32_t character, const Outline& outline) const {
    Glyph result;
    FT_Glyph shape = nullptr;
    if (FT_Load_Char(face.get(), character, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) ||
        FT_Get_Glyph(face->glyph, &shape)) {
        return result;
    }
    // In 65536ths of a pixel. Set before the drawing, so a space without a picture still moves the
    // pen.
    result.advance = static_cast<float>(face->glyph->linearHoriAdvance) / 65536.0f;

    // ink comes first, because white takes the shape over and replaces it.
    const Coverage ink(Stroked(library.get(), shape, outline.width)), white(shape);
    if (!ink.isDrawn || !white.isDrawn) {
        return result;
    }
    const int left = std::min(white.Left(), ink.Left()), top = std::min(white.Top(), ink.Top());
    const int right = std::max(white.Right(), ink.Right()), bottom = std::max(white.Bottom(), ink.Bottom());
    if (right > left && bottom > top) {
        result.picture = Image(right - left, bottom - top);
        for (int y = top; y < bottom; ++y) {
            for (int x = left; x < right; ++x) {
                // Without a width, ink is the letter itself and mustn't count.
                const uint32_t cover = outline.width > 0 ? ink.At(x, y) : 0;
                result.picture.At(x - left, y - top) = WhiteOver(white.At(x, y), cover, outline.color);
            }
        }
        // Without an outline, the holes in a letter must stay open.
        if (outline.width > 0) {
            FillHoles(result.picture, outline.color);
        }
    }
    // Rows from -20 to 4 give a centre 8 above the baseline.
    result.center = Vector2(left + right, -(top + bottom)) / 2.0f;
    return result;
}

// Both metrics are in 64ths of a pixel: 1280 is 20.
float FontFace::Ascent() const { return static_cast<float>(face->size->metrics.ascender) / 64.0f; }
float FontFace::LineHeight() const { return static_cast<float>(face->size->metrics.height) / 64.0f; }
