#include <gtest/gtest.h>

#include "Camera.h"
#include "EvenFont.h"
#include "FormattedText.h"
#include "Retina.h"
#include "SceneObject.h"
#include "Screen.h"
#include "SpriteTextGeomGen.h"
#include "World.h"

namespace {

class SpriteTextTest : public testing::Test {
protected:
    // The settings keep a pointer to the font, which is declared before them and so outlives them.
    SpriteTextTest() { data.font = &font; }

    // The text stays in the shared settings, so a FormattedText made from them afterwards shows
    // the same string.
    std::string Formatted(const std::string& text) {
        data.text = text;
        return FormattedText(data).text.ToString();
    }

    World world;
    EvenFont font;
    SpriteTextMeshData data;
};

std::string Colors(const std::string& source) {
    const SpriteColoredText text(source);
    std::string colors = text.ToString();
    // The end position is included because a command may stand after the last letter, as the 7 in
    // "a^3b^cF00Fc^7" does at 3.
    for (int i = 0; i <= text.Length(); ++i) {
        if (const SpriteColoredText::ColorCommand* const command = text.CommandAt(i)) {
            const Color32 top = command->topColor, bottom = command->bottomColor;
            colors += fmt::format(" {}:{:02X}{:02X}{:02X}{:02X}", i, top.r, top.g, top.b, top.a);
            colors += command->textureGradient ? fmt::format("#{}", *command->textureGradient) : "";
            colors +=
                top == bottom ? "" : fmt::format("/{:02X}{:02X}{:02X}{:02X}", bottom.r, bottom.g, bottom.b, bottom.a);
        }
    }
    return colors;
}

}  // namespace

TEST(SpriteColoredText, TakesColoursOutOfTheText) {
    // Expected strings hold the bare text, then position:RRGGBBAA, a pattern after # and a bottom
    // colour after / if it differs from the top. A small c or g takes one digit for a channel, a
    // capital one two, so F00F is FF0000FF. Missing or unreadable digits give FF00FFFF. A new
    // colour keeps the pattern and a new pattern keeps the colour. A doubled caret leaves one
    // caret in the text.
    const std::pair<const char*, const char*> CASES[] = {
        {"plain", "plain"},
        {"<color=rgb(255;0;0)>A</color>B", "AB 0:FF0000FF 1:FFFFFFFF"},
        {"a<color=hex(0a;FF;80)>b", "ab 0:FFFFFFFF 1:0AFF80FF"},
        {"a<color=flt(1;0.5;0)>b", "ab 0:FFFFFFFF 1:FF8000FF"},
        {"a<b", "ab 0:FFFFFFFF"},
        {"<color=rgb(1;2)>a", "a 0:FFFFFFFF"},
        {"<color=rgb>a", "a 0:FFFFFFFF"},
        {"^cF00FA^^^xB^", "A^xB 0:FF0000FF"},
        {"你^C00FF0080好", "你好 1:00FF0080"},
        {"^gF00F00FFA", "A 0:FF0000FF/0000FFFF"},
        {"^c12", " 0:FF00FFFF"},
        {"a^3b^cF00Fc^7", "abc 1:FFFFFFFF#3 2:FF0000FF#3 3:FF0000FF#7"},
        {"^G00000000zz000000A", "A 0:FF00FFFF"},
    };
    for (const auto& [source, expected] : CASES) {
        EXPECT_EQ(Colors(source), expected) << source;
    }
}

TEST_F(SpriteTextTest, GroupsAndShortensNumbers) {
    EXPECT_EQ(Formatted("12345 of 1234567, 100"), "12 345 of 1 234 567, 100");
    data.disableNumberGrouping = true;
    EXPECT_EQ(Formatted("12345"), "12345");
    data.useShortNumbers = true;
    // Grouping is still off here. One decimal is kept, and dropped when it is zero: 12345 becomes
    // 12.3k, 2000000 becomes 2M.
    EXPECT_EQ(Formatted("12345 2000000"), "12.3k 2M");
}

TEST_F(SpriteTextTest, ShowsPlainTextAsItIsWritten) {
    data.isPlain = true;
    for (const std::string name : {"^cF00F<b>12345", "<color=rgb(255;0;0)>Ann</color>", "你好^"}) {
        EXPECT_EQ(Formatted(name), name);
        EXPECT_FALSE(FormattedText(data).text.CommandAt(0)) << name;
    }
}

TEST_F(SpriteTextTest, FitsItsBox) {
    struct Case {
        LineBreakMode mode;
        std::string text;
        float length, height;
        std::string shown;
        float scale;
    };
    // A height of 0 sets no limit. Grouping comes before measuring: ten digits become 13
    // characters, 130 wide, hence 50 / 130. The smaller scale wins: 100 x 20 in 50 x 5 gives 0.25,
    // not 0.5. A word counts with the space after it, so "aa bb " needs 60 and breaks at 50. A
    // grouped number stays whole even when it is wider than the box, and a comma may not begin a
    // line, so the character before it moves down too.
    for (const Case& c : std::vector<Case>{
             {LineBreakMode::ScaleDown, "0123456789", 50, 0, "0 123 456 789", 50 / 130.0f},
             {LineBreakMode::ScaleDown, "xxxxx", 50, 10, "xxxxx", 0.5f},
             {LineBreakMode::ScaleDown, "xxxxxxxxxx", 50, 5, "xxxxxxxxxx", 0.25f},
             {LineBreakMode::DoNothing, "xxxxx", 20, 0, "xxxxx", 1},
             {LineBreakMode::ThreeDots, "abcdefgh", 60, 0, "abc...", 1},
             {LineBreakMode::LineBreak, "aa bb cc", 60, 0, "aa bb\ncc", 1},
             {LineBreakMode::LineBreak, "aa bb cc", 50, 0, "aa\nbb cc", 1},
             {LineBreakMode::LineBreak, "long 1234567 x", 60, 0, "long\n1 234 567\nx", 1},
             {LineBreakMode::LineBreak, "aa\nbb cc", 60, 0, "aa\nbb cc", 1},
             {LineBreakMode::LineBreak, "你的坦克，好了", 40, 0, "你的坦\n克，好了", 1},
             {LineBreakMode::LineBreak, "aa bb cc", 60, 20, "aa bb\ncc", 0.5f},
         }) {
        data.breakMode = c.mode;
        data.maxTextLength = c.length;
        data.maxTextHeight = c.height;
        EXPECT_EQ(Formatted(c.text), c.shown);
        EXPECT_FLOAT_EQ(FormattedText(data).lineBreakScale, c.scale) << c.text;
    }
}

TEST_F(SpriteTextTest, FillsItsBoxEvenWithNothing) {
    data.maxTextLength = 100;
    data.maxTextHeight = 100;
    data.shouldScaleInCellSize = true;
    data.text = "xx";
    // The text may grow as well as shrink: 20 x 20 in a box of 100 x 100 gives 5.
    EXPECT_FLOAT_EQ(FormattedText(data).lineBreakScale, 5);
    data.text = "";
    data.scale = Vector3(0.0f);
    // Empty text at zero scale has no size to divide the box by, so the scale must come out as 1.
    EXPECT_FLOAT_EQ(FormattedText(data).lineBreakScale, 1);
}

TEST_F(SpriteTextTest, PlacesItsLinesByTheAnchor) {
    data.text = "xxxx\nxx";
    data.anchor = TextAnchor::UpperRight;
    const FormattedText formatted(data);
    EXPECT_EQ(formatted.bounds.Min(), Vector3(-40, -40, 0));
    EXPECT_EQ(formatted.bounds.Max(), Vector3(0, 0, 0));
    const SpriteTextGeomGen::Geometry geometry = SpriteTextGeomGen(data).SetTextMeshGeom(formatted.text);
    // Six letters with four corners each; the line break adds no quad.
    ASSERT_EQ(geometry.vertices.size(), 24u);
    // Around the pen on the base line, 15 below the top.
    EXPECT_EQ(geometry.vertices[0], Vector3(-44, -9, 0));
    // This is the lower right corner of the fifth letter. The second line is 20 wide and starts at
    // x = -20 with its base at -35; half of 8 x 12 gives -20 + 4 and -35 - 6.
    EXPECT_EQ(geometry.vertices[19], Vector3(-16, -41, 0));
}

TEST_F(SpriteTextTest, CountsSpacingAndPairs) {
    Retina::Set(true);
    data.text = "AVA";
    EXPECT_EQ(FormattedText(data).bounds.Size().x, 26);
    data.spacing = 1;
    // With Retina set, a spacing of 1 adds 2 to each of the three letters: 26 + 6 = 32.
    EXPECT_EQ(FormattedText(data).bounds.Size().x, 32);
    data.size = 40;
    EXPECT_EQ(FormattedText(data).bounds.Size(), Vector3(64, 40, 0));
}

TEST_F(SpriteTextTest, FollowsItsSettingsAndItsCell) {
    SpriteTextMesh* const label = SceneObject::Create("Label")->Add<SpriteTextMesh>();
    EXPECT_EQ(label->CurrentMeshBounds().Size(), Vector3(0.0f));
    label->font = &font;
    label->text = "xx";
    EXPECT_EQ(label->CurrentMeshBounds().Size(), Vector3(20, 20, 0));
    label->text = "xxx";
    EXPECT_EQ(label->CurrentMeshBounds().Size(), Vector3(30, 20, 0));
    label->GetTransform().SetLocalPosition({7, 8, 9});
    label->RepositionForCell({GUILayouterType::Horizontal, AnchorType::Left, {0, 0, 15, 100}});
    // The label goes to the left edge of a cell 15 wide, at 0 - 15 / 2, and keeps its y and z. Its
    // 30 x 20 shrinks by half to fit.
    EXPECT_EQ(label->Position(), Vector3(-7.5f, 8, 9));
    EXPECT_EQ(label->CurrentMeshBounds().Size(), Vector3(15, 10, 0));
    EXPECT_EQ(label->anchor, TextAnchor::MiddleLeft);
}

TEST_F(SpriteTextTest, LaysPatternsOverItsLetters) {
    data.text = "a ^2b";
    data.textureGradient = 1;
    font.gradientCount = 4;
    // Four patterns share the texture side by side. Pattern 1 starts at 1 / 4, and pattern 2, set
    // by the markup for the last letter, ends at 3 / 4.
    const auto patterns = SpriteTextGeomGen(data).SetTextMeshGeom(FormattedText(data).text).uv2;
    EXPECT_EQ(patterns.front(), Vector2(0.25f, 1)) << "the upper left corner of the first letter";
    EXPECT_EQ(patterns.back(), Vector2(0.75f, 0)) << "the lower right corner of the last one";
}

TEST_F(SpriteTextTest, CanHaveAsManyPixelsAsItsLetters) {
    SceneObject::Create("Camera")->Add<Camera>()->orthographicSize = static_cast<float>(Screen::Height());
    SpriteTextMesh* const label = SceneObject::Create("Label")->Add<SpriteTextMesh>();
    label->font = &font;
    label->size = 80;
    label->text = "x";
    label->MakePixelPerfect();
    // The font's own size counts, not the 80 set above: 10 x 20 pixels make 20 x 40 units.
    EXPECT_EQ(label->CurrentMeshBounds().Size(), Vector3(20, 40, 0)) << "a pixel is 2 units large";
}
