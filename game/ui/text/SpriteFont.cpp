#include "SpriteFont.h"

static const AssetRegistration LOADABLE([] { Resources::AddJsonLoader<SpriteFont>(); });

void SpriteFont::Glyph::Describe(Fields& fields) { FIELDS(code, page, pixels, size, center, advance); }

void SpriteFont::Describe(Fields& fields) {
    SpriteAtlas::Describe(fields);
    FIELDS(size, lineHeight, ascent, glyphs, kerning);
}

const SpriteFont::Glyph* SpriteFont::Find(char32_t code) const {
    if (glyphsByCode.empty()) {
        for (const Glyph& glyph : glyphs) {
            glyphsByCode.emplace(static_cast<char32_t>(glyph.code), &glyph);
        }
    }
    const auto found = glyphsByCode.find(code);
    return found == glyphsByCode.end() ? nullptr : found->second;
}

const SpriteFont::Glyph* SpriteFont::GlyphOf(char32_t code) const {
    const Glyph* const glyph = Find(code);
    return glyph || glyphs.empty() ? glyph : &glyphs.front();
}

static uint64_t PairOf(char32_t left, char32_t right) { return uint64_t{left} << 32 | right; }

float SpriteFont::KerningOf(char32_t left, char32_t right) const {
    if (kerningByPair.empty()) {
        for (const Vector3& pair : kerning) {
            kerningByPair.emplace(PairOf(static_cast<char32_t>(pair.x), static_cast<char32_t>(pair.y)), pair.z);
        }
    }
    const auto found = kerningByPair.find(PairOf(left, right));
    return found == kerningByPair.end() ? 0.0f : found->second;
}
