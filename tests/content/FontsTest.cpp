/*
 * Draws letters with each of the game's fonts and looks at the pixels, sizes and log messages that
 * result. Glyphs are made when they are first asked for and go onto pages, each with its own
 * material, so the tests check that new pages leave old glyphs intact and reach labels already
 * drawn. Unknown and invisible characters are tried as well.
 */
#include <gtest/gtest.h>

#include "Batch.h"
#include "Folders.h"
#include "FormattedText.h"
#include "Resources.h"
#include "SceneObject.h"
#include "SpriteTextMesh.h"
#include "World.h"

namespace {

class FontsTest : public testing::TestWithParam<const char*> {
protected:
    void SetUp() override { Resources::SetFolder(BuiltContentFolder()); }
    void TearDown() override { Resources::UnloadAll(); }

    World world;
};

// What is drawn of a letter, in pixels that can be seen.
int InkOf(SpriteFont& font, char32_t letter) {
    const SpriteFont::Glyph* const glyph = font.GlyphOf(letter);
    // A letter without a glyph has no material, so the loops don't run and its ink is 0.
    Material* const material = glyph ? font.MaterialOf(glyph->page) : nullptr;
    int ink = 0;
    for (int y = 0; material && y < static_cast<int>(glyph->pixels.height); ++y) {
        for (int x = 0; x < static_cast<int>(glyph->pixels.width); ++x) {
            const Color32 pixel = material->texture->Pixels().At(static_cast<int>(glyph->pixels.x) + x,
                                                                 static_cast<int>(glyph->pixels.y) + y);
            // Faint edges, with red at 200 or below, don't count as ink.
            ink += pixel.r > 200 ? 1 : 0;
        }
    }
    return ink;
}

}  // namespace

// Names of players and prices of shops hold whatever they like.
TEST_P(FontsTest, ShowsLettersThatNoTextForesaw) {
    SpriteFont& font = *Resources::Load<SpriteFont>(std::string("fonts/") + GetParam());
    const LogCapture log;
    const float height = font.GlyphOf(U'H')->size.y;
    for (const char32_t letter : std::u32string_view(U"éüñßŁЖяіїΩ€£¥₽₹₺₴“—龘靐龍韩")) {
        EXPECT_GT(InkOf(font, letter), 50) << "U+" << std::hex << static_cast<uint32_t>(letter);
        // Letters missing from the font's own design may look different, but twice the height of
        // its H would break a line.
        EXPECT_LT(font.GlyphOf(letter)->size.y, 2 * height);
        EXPECT_GT(font.GlyphOf(letter)->advance, 0);
    }
    EXPECT_EQ(log.messages, std::vector<std::string>());

    // So many that they need further pages; those that came first stay as they are.
    const int ink = InkOf(font, U'Ж');
    // The 60 letters from 0x5200 to 0x523B must add at least one page, and the ink of the earlier
    // letter must be the same before and after.
    const size_t pages = font.pages.size();
    for (char32_t letter = 0x5200; letter < 0x5200 + 60; ++letter) {
        font.GlyphOf(letter);
    }
    EXPECT_GT(font.pages.size(), pages);
    EXPECT_EQ(InkOf(font, U'Ж'), ink);
    EXPECT_GT(InkOf(font, 0x5200 + 59), 50);
}

// Their page is younger than what the label has shown before.
TEST_P(FontsTest, ALabelThatWasDrawnShowsThemToo) {
    SpriteTextMesh* const label = SceneObject::Create("Label")->Add<SpriteTextMesh>();
    label->font = Resources::Load<SpriteFont>(std::string("fonts/") + GetParam());
    Batch batch;
    // The second text brings letters that the first had no need of, so the label must take up
    // materials for pages added after its first drawing.
    for (const char* const text : {"Hello", "Жанна"}) {
        label->text = text;
        label->Draw(batch);
    }
    for (size_t page = 0; page < label->font->pages.size(); ++page) {
        EXPECT_EQ(label->SharedMaterial(page), label->font->MaterialOf(static_cast<int>(page)));
    }
}

TEST_P(FontsTest, AnUnknownCharacterIsABoxAndAMarkIsNothing) {
    SpriteFont& font = *Resources::Load<SpriteFont>(std::string("fonts/") + GetParam());
    const LogCapture log;
    EXPECT_GT(InkOf(font, 0x1F9FF), 50);
    // InkOf has already asked for this glyph once. Asking again must not log a second message.
    font.GlyphOf(0x1F9FF);
    EXPECT_EQ(log.messages.size(), 1u);

    SpriteTextMeshData data;
    data.font = &font;
    data.text = "Hello";
    const float width = FormattedText(data).bounds.Size().x;
    // The three bytes are U+200B, a space of no width, in UTF-8. Neither it nor the carriage
    // return may widen the text, or the width would differ from that of plain "Hello".
    data.text = "Hel\xE2\x80\x8Blo\r";
    EXPECT_EQ(FormattedText(data).bounds.Size().x, width);
}

// The font's name becomes part of the test's name, where GoogleTest takes letters and digits but
// no spaces.
INSTANTIATE_TEST_SUITE_P(Fonts, FontsTest, testing::Values("Title", "Label", "Plain"),
                         [](const auto& test) { return std::string(test.param); });
