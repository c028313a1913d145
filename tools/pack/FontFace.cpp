/*
 * Finds an installed font through fontconfig, draws its letters with FreeType and measures kerning
 * with HarfBuzz. Draw renders a letter twice, as its filled shape and as a stroked border, and
 * blends both into one picture with the white shape on top. KerningAmong shapes letters alone and
 * in pairs, with the same load flags as Draw, so that its distances suit the advances given there.
 * All sizes are in pixels at the size set in the constructor.
 */
#include "FontFace.h"

#include <fontconfig/fontconfig.h>
#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H
#include <hb-ft.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace {

// Without hinting, widths aren't bent to the pixel grid; without embedded bitmaps, there is an
// outline to stroke.
constexpr int LOAD_FLAGS = FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP;

struct FontFile {
    std::string path;
    int index = 0;
};

FontFile FindFile(const std::string& family, const std::string& style) {
    FcConfig* fonts = FcInitLoadConfigAndFonts();
    FcPattern* wanted = FcNameParse(reinterpret_cast<const FcChar8*>((family + ":style=" + style).c_str()));
    FcConfigSubstitute(fonts, wanted, FcMatchPattern);
    FcDefaultSubstitute(wanted);
    FcResult result;
    FcPattern* found = FcFontMatch(fonts, wanted, &result);
    FcPatternDestroy(wanted);
    const auto text = [&](const char* property) {
        FcChar8* value = nullptr;
        const bool isKnown = found && FcPatternGetString(found, property, 0, &value) == FcResultMatch;
        return std::string(isKnown ? reinterpret_cast<const char*>(value) : "");
    };
    FontFile file{text(FC_FILE), 0};
    // Fontconfig answers with the nearest font when the wanted one is missing, so the names are
    // compared. This has to happen before the pattern is destroyed.
    const bool isIt = text(FC_FAMILY) == family && text(FC_STYLE) == style;
    if (found) {
        // A collection holds several faces in one file; this tells which.
        FcPatternGetInteger(found, FC_INDEX, 0, &file.index);
        FcPatternDestroy(found);
    }
    FcConfigDestroy(fonts);
    if (!isIt) {
        throw std::runtime_error("the font " + family + " " + style + " isn't installed");
    }
    return file;
}

void Check(FT_Error error) {
    if (error) {
        throw std::runtime_error("the font is broken");
    }
}

// The covered part of each pixel, and where the picture lies from the pen.
struct Coverage {
    FT_Glyph glyph;

    explicit Coverage(FT_Glyph outline) : glyph(outline) {
        // Replaces the outline by its bitmap and frees the outline, so the caller's pointer must
        // not be used afterwards. The destructor frees the bitmap.
        Check(FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true));
    }
    Coverage(const Coverage&) = delete;
    ~Coverage() { FT_Done_Glyph(glyph); }

    const FT_BitmapGlyphRec_& Bitmap() const { return *reinterpret_cast<FT_BitmapGlyph>(glyph); }
    int Left() const { return Bitmap().left; }
    // FreeType counts upwards from the baseline, this class downwards: a top of 12 becomes -12,
    // and with 15 rows the bottom is 3.
    int Top() const { return -Bitmap().top; }
    int Right() const { return Left() + int(Bitmap().bitmap.width); }
    int Bottom() const { return Top() + int(Bitmap().bitmap.rows); }

    // Zero outside the bitmap lets Draw walk the joint area of two bitmaps of different size.
    uint32_t At(int x, int y) const {
        const bool isInside = x >= Left() && x < Right() && y >= Top() && y < Bottom();
        const FT_Bitmap& bitmap = Bitmap().bitmap;
        return isInside ? bitmap.buffer[(y - Top()) * bitmap.pitch + x - Left()] : 0;
    }
};

// Gives a premultiplied ARGB pixel. The ink gets only what white leaves free: white 128 over full
// black ink leaves 127 for the ink, so alpha is 255 and each channel 128. No channel can exceed
// alpha, so none spills into its neighbour.
uint32_t WhiteOver(uint32_t white, uint32_t ink, uint32_t color) {
    const uint32_t inkLeft = (255 - white) * ink / 255;
    uint32_t pixel = white + inkLeft;
    for (int shift = 16; shift >= 0; shift -= 8) {
        pixel = pixel << 8 | (white + (color >> shift & 255) * inkLeft / 255);
    }
    return pixel;
}

}  // namespace

FontFace::FontFace(const std::string& family, const std::string& style, int size) {
    const FontFile file = FindFile(family, style);
    FT_Library newLibrary;
    Check(FT_Init_FreeType(&newLibrary));
    library.reset(newLibrary, FT_Done_FreeType);
    FT_Face newFace;
    Check(FT_New_Face(newLibrary, file.path.c_str(), file.index, &newFace));
    // The deleter holds the library, which must outlive its faces.
    face.reset(newFace, [library = library](FT_Face face) { FT_Done_Face(face); });
    Check(FT_Set_Pixel_Sizes(newFace, 0, size));
}

// Index 0 is the glyph for missing characters.
bool FontFace::Has(char32_t character) const { return FT_Get_Char_Index(face.get(), character) != 0; }

FontFace::Glyph FontFace::Draw(char32_t character, const Outline& outline) const {
    Check(FT_Load_Char(face.get(), character, LOAD_FLAGS));
    Glyph result;
    // The unhinted advance, in 65536ths of a pixel.
    result.advance = face->glyph->linearHoriAdvance / 65536.0f;

    FT_Glyph shape, border;
    Check(FT_Get_Glyph(face->glyph, &shape));
    // Stroking replaces the glyph, so the border starts from a copy.
    Check(FT_Glyph_Copy(shape, &border));
    FT_Stroker stroker;
    Check(FT_Stroker_New(library.get(), &stroker));
    // The radius is in 64ths of a pixel: a width of 2 gives 128 and reaches 2 pixels to either
    // side of the contour. White later covers the inner side.
    FT_Stroker_Set(stroker, FT_Fixed(outline.width * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    Check(outline.width > 0 ? FT_Glyph_Stroke(&border, stroker, true) : 0);
    FT_Stroker_Done(stroker);

    const Coverage white(shape), ink(border);
    const int left = std::min(white.Left(), ink.Left()), top = std::min(white.Top(), ink.Top());
    const int right = std::max(white.Right(), ink.Right()), bottom = std::max(white.Bottom(), ink.Bottom());
    // A space has no pixels; it keeps an empty picture and its advance.
    if (right > left && bottom > top) {
        result.picture = Picture(right - left, bottom - top);
        for (int y = top; y < bottom; y++) {
            for (int x = left; x < right; x++) {
                const uint32_t cover = outline.width > 0 ? ink.At(x, y) : 0;
                result.picture.At(x - left, y - top) = WhiteOver(white.At(x, y), cover, outline.color);
            }
        }
        if (outline.width > 0) {
            result.picture.FillHoles(outline.color);  // specks that are left inside an "a" or an "8"
        }
    }
    // Measured from the pen, with y upwards: left 1, right 11, top -12 and bottom 2 give (6, 5).
    result.center = {(left + right) / 2.0f, -(top + bottom) / 2.0f};
    return result;
}

std::vector<FontFace::Kerning> FontFace::KerningAmong(const std::vector<char32_t>& characters) const {
    hb_font_t* font = hb_ft_font_create_referenced(face.get());
    hb_ft_font_set_load_flags(font, LOAD_FLAGS);
    hb_buffer_t* buffer = hb_buffer_create();
    const auto width = [&](std::initializer_list<uint32_t> text) {
        hb_buffer_clear_contents(buffer);
        hb_buffer_add_utf32(buffer, text.begin(), int(text.size()), 0, int(text.size()));
        // Sets direction and script from the characters, which shaping needs.
        hb_buffer_guess_segment_properties(buffer);
        // Letters must stay letters: a ligature has no place in a table of pairs.
        const hb_feature_t features[] = {{HB_TAG('l', 'i', 'g', 'a'), 0, 0, HB_FEATURE_GLOBAL_END}};
        hb_shape(font, buffer, features, 1);
        unsigned count;
        const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, &count);
        int sum = 0;
        for (unsigned i = 0; i < count; i++) {
            sum += positions[i].x_advance;
        }
        return sum / 64.0f;
    };

    std::vector<float> widths;
    for (const char32_t character : characters) {
        widths.push_back(width({character}));
    }
    std::vector<Kerning> result;
    for (size_t i = 0; i < characters.size(); i++) {
        for (size_t j = 0; j < characters.size(); j++) {
            // If A is 20 wide, V 19 and both together 36.5, the shift is -2.5. Order matters, so
            // AV and VA are measured separately. The work grows with the square of the count: 100
            // characters take 10,000 pairs.
            const float shift = width({characters[i], characters[j]}) - widths[i] - widths[j];
            // Smaller differences are dropped and don't swell the table.
            if (std::abs(shift) > 0.1f) {
                result.push_back({characters[i], characters[j], shift});
            }
        }
    }
    hb_buffer_destroy(buffer);
    hb_font_destroy(font);
    return result;
}

// FreeType keeps these metrics in 64ths of a pixel: 1216 stands for 19.
float FontFace::Ascent() const { return face->size->metrics.ascender / 64.0f; }
float FontFace::LineHeight() const { return face->size->metrics.height / 64.0f; }
