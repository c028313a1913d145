/*
 * Looks up typefaces through fontconfig and measures their kerning with HarfBuzz. Find fills in a
 * file and its index only when the machine has the very family and style asked for. KerningAmong
 * then opens that file, so it needs a face that was found. The C objects of both libraries are
 * released by hand at the end of each method.
 */
#include "InstalledFace.h"

#include <fontconfig/fontconfig.h>
#include <hb.h>

#include <cmath>

InstalledFace InstalledFace::Find(const std::string& family, const std::string& style) {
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
    InstalledFace face;
    // FcFontMatch answers with the nearest font when the wanted one is missing. Only equal names
    // count as found; otherwise the file stays empty, which is how callers notice.
    if (text(FC_FAMILY) == family && text(FC_STYLE) == style) {
        face.file = text(FC_FILE);
        FcPatternGetInteger(found, FC_INDEX, 0, &face.index);
    }
    if (found) {
        FcPatternDestroy(found);
    }
    FcConfigDestroy(fonts);
    return face;
}

std::vector<InstalledFace::Kerning> InstalledFace::KerningAmong(const std::vector<char32_t>& characters,
                                                                float size) const {
    hb_blob_t* blob = hb_blob_create_from_file(file.c_str());
    hb_face_t* face = hb_face_create(blob, unsigned(index));
    hb_font_t* font = hb_font_create(face);
    // HarfBuzz counts in whole numbers, so a pixel is split into 64 steps; the sum of advances is
    // divided by 64 again below.
    hb_font_set_scale(font, static_cast<int>(size * 64), static_cast<int>(size * 64));
    hb_buffer_t* buffer = hb_buffer_create();
    const auto width = [&](std::initializer_list<uint32_t> text) {
        // One buffer serves all measurements, so the former text and its positions have to go
        // first.
        hb_buffer_clear_contents(buffer);
        hb_buffer_add_utf32(buffer, text.begin(), static_cast<int>(text.size()), 0, static_cast<int>(text.size()));
        hb_buffer_guess_segment_properties(buffer);
        // Letters must stay letters: a ligature has no place in a table of pairs.
        const hb_feature_t features[] = {{HB_TAG('l', 'i', 'g', 'a'), 0, 0, HB_FEATURE_GLOBAL_END}};
        hb_shape(font, buffer, features, 1);
        unsigned count;
        const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, &count);
        int sum = 0;
        for (unsigned i = 0; i < count; ++i) {
            sum += positions[i].x_advance;
        }
        return sum / 64.0f;
    };

    std::vector<float> widths;
    for (const char32_t character : characters) {
        widths.push_back(width({character}));
    }
    std::vector<Kerning> result;
    for (size_t i = 0; i < characters.size(); ++i) {
        for (size_t j = 0; j < characters.size(); ++j) {
            // What the pair is wider than its two letters alone: letters of 60 and 58 pixels that
            // take 112 together give -6. Both orders of a pair are tried, so 200 characters mean
            // 40,000 shapings.
            const float shift = width({characters[i], characters[j]}) - widths[i] - widths[j];
            // Shifts of up to a tenth of a pixel are left out, which keeps the table small.
            if (std::abs(shift) > 0.1f) {
                result.push_back({characters[i], characters[j], shift});
            }
        }
    }
    hb_buffer_destroy(buffer);
    hb_font_destroy(font);
    hb_face_destroy(face);
    hb_blob_destroy(blob);
    return result;
}
