/*
 * Draws the letters that the game's texts need onto pages and writes the table of the font.
 * CharactersOf gathers the characters, LetterDrawer draws each of them and tells the index of the
 * face it came from, and letters, kerning and pages are then handled face by face. That index
 * holds for installed, style.faces, letters and latin alike, so these lists must keep the same
 * order and length. The style names the installed files while letters are drawn and the packed
 * ones when it is written.
 */
#include <glib.h>

#include <algorithm>
#include <map>
#include <set>

#include "AtlasPages.h"
#include "Files.h"
#include "InstalledFace.h"
#include "LetterDrawer.h"
#include "PackJob.h"

namespace {

void AddCharacters(const std::string& text, std::set<char32_t>& characters) {
    // Text that isn't valid UTF-8 is passed over as a whole, because g_utf8_get_char and
    // g_utf8_next_char need valid input.
    if (g_utf8_validate(text.data(), gssize(text.size()), nullptr)) {
        for (const char* c = text.c_str(); *c; c = g_utf8_next_char(c)) {
            characters.insert(g_utf8_get_char(c));
        }
    }
}

std::set<char32_t> CharactersOf(PackJob& job) {
    std::set<char32_t> characters;
    for (char32_t c = ' '; c <= '~'; ++c) {
        characters.insert(c);
    }
    AddCharacters(job.definition["characters"].AsText(), characters);
    // The star also matches slashes here, so files in subfolders count too.
    for (const std::filesystem::path& file : job.Files("texts", "*")) {
        AddCharacters(ReadFile(file).value_or(""), characters);
    }
    // The set is in order, so this drops everything below the space, such as tabs and line breaks.
    // The space itself is certainly there, as the loop above has put it in.
    characters.erase(characters.begin(), characters.find(' '));
    characters.erase(0xFEFF);  // a mark at the start of some files
    return characters;
}

}  // namespace

void PackFont(PackJob& job) {
    const int size = static_cast<int>(job.definition["size"].AsInteger(96));
    const int padding = static_cast<int>(job.definition["padding"].AsInteger(8));

    LetterStyle style;
    style.size = static_cast<float>(size);
    // The width of the outline and the spacing are shares of the size: 0.05 at size 96 makes 4.8
    // pixels.
    style.outline = job.definition["outline"]["width"].AsNumber() * size;
    const uint32_t color = ToColor(job.definition["outline"]["color"]);
    style.outlineColor = Color32(uint8_t(color >> 16), uint8_t(color >> 8), uint8_t(color));
    style.spacing = job.definition["spacing"].AsNumber() * size;
    std::vector<InstalledFace> installed;
    for (const Value& entry : job.definition["faces"].AsList()) {
        const std::string& family = entry["family"].AsText();
        const InstalledFace face = InstalledFace::Find(family, entry["style"].AsText());
        if (face.file.empty()) {
            job.Fault("the font {} {} isn't installed", family, entry["style"].AsText());
            // A missing face enters neither installed nor style.faces, so that their indices still
            // agree.
            continue;
        }
        installed.push_back(face);
        // A face may have a size of its own; without one it takes that of the font.
        style.faces.push_back({face.file, face.index, static_cast<int>(entry["size"].AsInteger(size))});
    }

    LetterDrawer drawer(style);
    std::vector<std::map<char32_t, LetterDrawer::Letter>> letters(installed.size());  // by their face
    std::vector<std::vector<char32_t>> latin(installed.size());
    for (const char32_t character : CharactersOf(job)) {
        LetterDrawer::Letter letter = drawer.Draw(character);
        // A negative face means that none has the character. It is reported and gets no glyph in
        // the table.
        if (letter.face < 0) {
            job.Fault("no face has the character U+{:04X}", uint32_t(character));
            continue;
        }
        // Kerning is measured for every ordered pair, so only characters below U+0250, the Latin
        // ones, take part. 3000 Chinese letters would mean 9 million pairs.
        if (character < 0x250) {
            latin[letter.face].push_back(character);
        }
        letters[letter.face].emplace(character, std::move(letter));
    }
    Value::List kerning;
    // Pairs are formed within one face only; letters of different faces get no kerning.
    for (size_t i = 0; i < installed.size(); ++i) {
        for (const InstalledFace::Kerning& pair : installed[i].KerningAmong(latin[i], style.size)) {
            kerning.push_back(Value::List{int64_t(pair.left), int64_t(pair.right), Rounded(pair.shift)});
        }
    }

    // Each face has pages of its own: who reads English needn't keep thousands of Chinese letters in memory.
    Value::List pages, glyphs;
    for (const auto& lettersOfFace : letters) {
        std::vector<PixelArea> areas;
        for (const auto& [character, letter] : lettersOfFace) {
            areas.push_back({0, 0, letter.picture.width, letter.picture.height});
        }
        const AtlasPages atlas(areas, padding);
        std::vector<Picture> pictures;
        for (const PixelArea& page : atlas.pages) {
            pictures.emplace_back(page.width, page.height);
        }
        // The map is walked in the same order as when the areas were gathered, so the places can
        // be stepped through alongside the letters.
        auto place = atlas.places.begin();
        for (const auto& [character, letter] : lettersOfFace) {
            pictures[place->page].Put(Picture(letter.picture), place->x, place->y);
            // While the letters of a face are listed, `pages` holds only those of the faces before
            // it. With two pages there, page 0 of this face becomes page 2 of the table. The pages
            // of this face must therefore be added after this loop.
            glyphs.push_back(Value::Members{
                {"code", int64_t(character)},
                {"page", int64_t(pages.size()) + place->page},
                {"pixels", Value::List{place->x, place->y, letter.picture.width, letter.picture.height}},
                {"size", Rounded(letter.size)},
                {"center", Rounded(letter.center)},
                {"advance", Rounded(letter.advance)},
            });
            ++place;
        }
        for (const Picture& picture : pictures) {
            // Numbers run on across the faces: only the very first page has no ending, and a
            // second face may start with "-3".
            pages.push_back(job.SavePage(picture, pages.empty() ? "" : fmt::format("-{}", pages.size() + 1)));
        }
    }
    // The game draws further letters with its own copies.
    for (size_t i = 0; i < installed.size(); ++i) {
        // Has to wait until the letters are drawn and the kerning is measured, because a packed
        // path is relative to the content folder and not a file of this machine.
        style.faces[i].file = installed[i].PackedFile();
    }
    job.SaveTable(Value::Members{{"size", size},
                                 {"gradientTexture", job.definition["gradientTexture"]},
                                 {"gradientCount", job.definition["gradientCount"].AsInteger(1)},
                                 {"ascent", Rounded(drawer.Ascent())},
                                 {"lineHeight", Rounded(drawer.LineHeight())},
                                 {"pages", pages},
                                 {"glyphs", glyphs},
                                 {"kerning", kerning},
                                 {"letterStyle", FieldType<LetterStyle>::Write(style)}});
}
