/*
 * Writes a small source folder, packs it and reads the output back as tables and pixels. SetUp
 * supplies one drawing, and each test adds the descriptions of atlases, images, fonts or templates
 * that it needs. Pack creates a new packer each time, so whatever a second run knows about the
 * first lies in the folders. Table, Find and PixelAt then look into the result, while the returned
 * faults and jobsDone tell what the run itself did.
 */
#include "ContentPacker.h"

#include <gtest/gtest.h>

#include <bit>

#include "Files.h"
#include "Image.h"
#include "TemporaryFolder.h"

namespace fs = std::filesystem;

namespace {

// The hull is moved by (100, 50), so its rectangle covers 80 to 120 across and 20 to 40 down in
// the drawing. The circle has no fill: it gives a place and no pixels.
constexpr const char* TANK = R"svg(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 100">
  <g id="hull" transform="translate(100 50)">
    <rect x="-20" y="-30" width="40" height="20" fill="#FF0000"/>
    <circle id="muzzle" cx="20" cy="-25" r="0.1" fill="none"/>
  </g>
  <g id="shadow"><rect x="10" y="90" width="30" height="4" fill-opacity="0.5"/></g>
</svg>)svg";

class ContentPackerTest : public testing::Test {
protected:
    void SetUp() override { Write("drawings/tank.svg", TANK); }

    void Write(const fs::path& path, const std::string& text) { WriteFileSafely(folder / "source" / path, text); }
    std::vector<std::string> Pack() {
        ContentPacker packer(folder / "source", folder / "output");
        const auto faults = packer.Run();
        // Holds the count of the latest run, not a sum over several.
        jobsDone = packer.JobsDone();
        return faults;
    }
    Value Table(const std::string& name) {
        std::string error;
        // A missing file is read as empty text and the parse error is dropped, so the fault shows
        // in the check on the content.
        return ParseJson(ReadFile(folder / "output" / (name + ".json")).value_or(""), error);
    }
    // Gives the first entry whose key has the wanted value, or a null value if there is none; the
    // font test relies on the latter.
    static Value Find(const Value& list, std::string_view key, const Value& wanted) {
        for (const Value& entry : list.AsList()) {
            if (entry[key] == wanted) {
                return entry;
            }
        }
        return {};
    }
    // 0xAABBGGRR, premultiplied
    uint32_t PixelAt(const std::string& texture, int64_t x, int64_t y) {
        // A missing or unreadable picture also gives 0, the same as a transparent pixel, so the
        // tests check for a colour in the same picture too.
        const auto image = Image::Decode(ReadFile(folder / "output" / (texture + ".picture")).value_or(""));
        return image ? std::bit_cast<uint32_t>(image->At(int(x), int(y))) : 0;
    }

    // The framework creates a new fixture for each test, so each starts with folders of its own.
    const TemporaryFolder folder;
    int jobsDone = 0;
};

Value Numbers(std::initializer_list<double> numbers) { return Value::List(numbers.begin(), numbers.end()); }

TEST_F(ContentPackerTest, SpritesKeepTheirPlacesAndMarks) {
    // The star takes both groups of the drawing, hull and shadow. At 2 pixels per unit the hull is
    // 80 x 40 pixels.
    Write("atlases/tank.json", R"({ "pixelsPerUnit": 2, "drawings": { "tank.svg": ["*"] } })");
    EXPECT_EQ(Pack(), std::vector<std::string>{});

    const Value atlas = Table("atlases/tank");
    ASSERT_EQ(atlas["sprites"].AsList().size(), 2u);
    const Value hull = Find(atlas["sprites"], "name", "hull");
    // One transparent pixel lies around the 40 x 20 units.
    EXPECT_EQ(hull["size"], Numbers({41, 21}));
    // Places count from the origin of the group with y upwards: the rectangle from -30 to -10 has
    // its centre at 20, and the muzzle at -25 comes out as 25.
    EXPECT_EQ(hull["center"], Numbers({0, 20}));
    EXPECT_EQ(hull["marks"]["muzzle"], Numbers({20, 25}));

    const Value::List& pixels = hull["pixels"].AsList();
    const std::string texture = atlas["pages"].AsList()[0]["texture"].AsText();
    // The corner of the sprite within its page, margin included. Red therefore begins one pixel
    // further in and ends at 80 and 40; 81 and 41 are margin again.
    const int64_t x = pixels[0].AsInteger(), y = pixels[1].AsInteger();
    EXPECT_EQ(PixelAt(texture, x, y), 0u);
    EXPECT_EQ(PixelAt(texture, x + 1, y + 1), 0xFF0000FFu);
    EXPECT_EQ(PixelAt(texture, x + 80, y + 40), 0xFF0000FFu);
    EXPECT_EQ(PixelAt(texture, x + 81, y + 41), 0u);
}

TEST_F(ContentPackerTest, RepeatingImagesMeetAtTheirEnds) {
    Write("images/strip.json",
          R"({ "repeats": true, "area": [0, -50, 100, 100], "drawings": { "tank.svg": ["hull"] } })");
    EXPECT_EQ(Pack(), std::vector<std::string>{});

    const Value strip = Table("images/strip")["sprites"].AsList().at(0);
    // Four transparent pixels stay above and below it.
    EXPECT_EQ(strip["size"], Numbers({100, 28}));
    // The half that reaches out at the left comes in at the right.
    EXPECT_EQ(PixelAt("images/strip-hull", 19, 10), 0xFF0000FFu);
    // The rectangle reaches from -20 to 20 around the left end, so it fills 0 to 20 and, carried
    // round, 80 to 100. The middle stays empty.
    EXPECT_EQ(PixelAt("images/strip-hull", 50, 10), 0u);
    EXPECT_EQ(PixelAt("images/strip-hull", 80, 10), 0xFF0000FFu);
}

TEST_F(ContentPackerTest, AFaultNamesItsPlaceAndCostsNothingElse) {
    Write("atlases/tank.json", R"({ "drawings": { "tank.svg": ["turret", "hull"], "gone.svg": ["wheel"] } })");
    Write("atlases/broken.json", "{ \"drawings\": ");
    const std::vector<std::string> faults = Pack();

    ASSERT_EQ(faults.size(), 3u);
    for (const std::vector<std::string>& words : {std::vector<std::string>{"broken.json"},
                                                  {"atlases/tank.json", "drawings/tank.svg", "turret"},
                                                  {"atlases/tank.json", "drawings/gone.svg"}}) {
        // The words of a set have to stand together in one message; found in different messages
        // they don't count.
        EXPECT_TRUE(std::any_of(faults.begin(), faults.end(), [&](const std::string& fault) {
            return std::all_of(words.begin(), words.end(),
                               [&](const auto& word) { return fault.find(word) != std::string::npos; });
        })) << words.back();
    }
    // Three names were asked for and three entries are listed, although two of them couldn't be
    // drawn.
    EXPECT_EQ(Table("atlases/tank")["sprites"].AsList().size(), 3u);
    EXPECT_EQ(Pack().size(), 3u) << "the message comes again until the fault is mended";
}

TEST_F(ContentPackerTest, OnlyWhatChangedIsPackedAgain) {
    Write("atlases/tank.json", R"({ "drawings": { "tank.svg": ["hull"] } })");
    Write("atlases/old.json", R"({ "drawings": { "tank.svg": ["shadow"] } })");
    Write("templates/Tank.json", "{}");
    Pack();
    // The two atlases count as jobs; the template is copied as well but isn't counted.
    EXPECT_EQ(jobsDone, 2);
    EXPECT_TRUE(fs::exists(folder / "output/templates/Tank.json"));
    Pack();
    EXPECT_EQ(jobsDone, 0);

    // As if the machine had stopped while it was copied.
    fs::resize_file(folder / "output/templates/Tank.json", 1);
    // The source is unchanged, so the packer has to notice the cut copy by looking at the output.
    Pack();
    EXPECT_EQ(ReadFile(folder / "output/templates/Tank.json"), "{}");

    fs::remove(folder / "source/atlases/old.json");
    fs::remove(folder / "source/templates/Tank.json");
    // The added remark changes the file but not the picture, and that is enough to pack again. Of
    // the two atlases just one is left, so one job is expected.
    Write("drawings/tank.svg", std::string(TANK) + "<!-- new -->");
    Pack();
    EXPECT_EQ(jobsDone, 1);
    EXPECT_FALSE(fs::exists(folder / "output/atlases/old.png"));
    EXPECT_FALSE(fs::exists(folder / "output/templates/Tank.json"));
}

TEST_F(ContentPackerTest, FontsHoldWhatTheTextsUse) {
    Write("texts/Texts.csv", "ui.fire=开火=Fire");
    Write("fonts/Title.json", R"({
        "size": 96, "outline": { "width": 0.1, "color": "#2A2140" },
        "faces": [{ "family": "Dosis", "style": "ExtraBold" },
                  { "family": "Noto Sans CJK SC", "style": "Bold", "size": 48 }] })");
    EXPECT_EQ(Pack(), std::vector<std::string>{});

    const Value font = Table("fonts/Title");
    // 0x706B is the second character of the Chinese text, so it must be in the font. 0x8FDB occurs
    // in no text and must be missing.
    const Value chinese = Find(font["glyphs"], "code", 0x706B);
    // A Chinese character is as wide as its font size: drawn at 48 and scaled to the 96 of the
    // font, it advances by 96.
    EXPECT_NEAR(chinese["advance"].AsNumber(), 96, 1) << "drawn at half the size, shown at the full one";
    EXPECT_TRUE(Find(font["glyphs"], "code", 0x8FDB).IsNull());
    // A and V move together.
    const Value::List& kerning = font["kerning"].AsList();
    // An entry holds the left character, the right one and the shift between them; a negative
    // shift moves them closer. Neither letter occurs in the text above, yet their pair is
    // expected.
    EXPECT_TRUE(std::any_of(kerning.begin(), kerning.end(), [](const Value& pair) {
        return pair.AsList()[0] == Value('A') && pair.AsList()[1] == Value('V') && pair.AsList()[2].AsNumber() < -1;
    }));
}

}  // namespace
