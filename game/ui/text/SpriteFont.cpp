/*
 * Looks up glyphs and kerning for single characters through maps that are filled from the loaded
 * lists on first use. A character that the list lacks is drawn by LateLetters, which may add a
 * page to this very atlas, and is then kept like a packed one.
 */
#include "SpriteFont.h"

#include "LateLetters.h"

static const AssetRegistration LOADABLE([] { Resources::AddJsonLoader<SpriteFont>(); });

void SpriteFont::Glyph::Describe(Fields& fields) { FIELDS(code, page, pixels, size, center, advance); }

void SpriteFont::Describe(Fields& fields) {
    SpriteAtlas::Describe(fields);
    FIELDS(size, lineHeight, ascent, gradientTexture, gradientCount, glyphs, kerning, letterStyle);
}

// Defined here because the header only declares LateLetters, and unique_ptr needs the whole type
// to delete it.
SpriteFont::SpriteFont() = default;
SpriteFont::~SpriteFont() = default;

Material* SpriteFont::MaterialOf(int page) {
    Material* const material = SpriteAtlas::MaterialOf(page);
    if (material) {
        // Set at each request, so pages that were added later get the patterns too.
        material->secondTexture = gradientTexture;
    }
    return material;
}

// Marks that only steer how a text is written.
static bool IsUnseen(char32_t code) {
    static constexpr std::pair<char32_t, char32_t> RANGES[] = {{0x00, 0x1F},     {0x7F, 0x9F},     {0xAD, 0xAD},
                                                               {0x200B, 0x200F}, {0x2028, 0x202E}, {0x2060, 0x206F},
                                                               {0xFE00, 0xFE0F}, {0xFEFF, 0xFEFF}};
    return std::ranges::any_of(RANGES,
                               [code](const auto& range) { return range.first <= code && code <= range.second; });
}

const SpriteFont::Glyph* SpriteFont::GlyphOf(char32_t code) {
    // Has to happen before a late letter is stored, since the map would no longer be empty and the
    // packed glyphs would be left out.
    if (glyphsByCode.empty()) {
        for (const Glyph& glyph : glyphs) {
            glyphsByCode.emplace(static_cast<char32_t>(glyph.code), glyph);
        }
    }
    // Before the check for unseen marks, whose first range contains the tab.
    if (code == NO_BREAK_SPACE || code == U'\t') {
        code = U' ';
    }
    if (const auto known = glyphsByCode.find(code); known != glyphsByCode.end()) {
        return &known->second;
    }
    if (IsUnseen(code)) {
        return nullptr;
    }
    if (!lateLetters) {
        lateLetters = std::make_unique<LateLetters>(letterStyle);
    }
    // Stored even if no typeface has the character, so each is drawn only once. Pointers to
    // elements of an unordered_map survive its growth, so glyphs handed out earlier stay valid.
    return &glyphsByCode.emplace(code, lateLetters->Draw(code, *this)).first->second;
}

static uint64_t PairOf(char32_t left, char32_t right) { return uint64_t{left} << 32 | right; }

float SpriteFont::KerningOf(char32_t left, char32_t right) const {
    if (kerningByPair.empty()) {
        // The codes come as floats, which hold whole numbers up to 2^24 exactly, more than Unicode
        // needs.
        for (const Vector3& pair : kerning) {
            kerningByPair.emplace(PairOf(static_cast<char32_t>(pair.x), static_cast<char32_t>(pair.y)), pair.z);
        }
    }
    const auto found = kerningByPair.find(PairOf(left, right));
    return found == kerningByPair.end() ? 0.0f : found->second;
}
