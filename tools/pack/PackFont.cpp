#include <glib.h>

#include <algorithm>
#include <set>

#include "AtlasPages.h"
#include "Files.h"
#include "FontFace.h"
#include "PackJob.h"

namespace {

void AddCharacters(const std::string& text, std::set<char32_t>& characters) {
    if (g_utf8_validate(text.data(), gssize(text.size()), nullptr)) {
        for (const char* c = text.c_str(); *c; c = g_utf8_next_char(c)) {
            characters.insert(g_utf8_get_char(c));
        }
    }
}

std::set<char32_t> CharactersOf(PackJob& job) {
    std::set<char32_t> characters;
    for (char32_t c = ' '; c <= '~'; c++) {
        characters.insert(c);
    }
    AddCharacters(job.definition["characters"].AsText(), characters);
    for (const std::filesystem::path& file : job.Files("texts", "*")) {
        AddCharacters(ReadFile(file).value_or(""), characters);
    }
    characters.erase(characters.begin(), characters.find(' '));
    characters.erase(0xFEFF);  // a mark at the start of some files
    return characters;
}

struct Letter {
    char32_t character;
    FontFace::Glyph glyph;
    float scale;  // how much larger it is shown than it is drawn
};

}  // namespace

void PackFont(PackJob& job) {
    const int size = int(job.definition["size"].AsInteger(96));
    const int padding = int(job.definition["padding"].AsInteger(8));
    const float outline = job.definition["outline"]["width"].AsNumber() * size;
    const uint32_t color = ToColor(job.definition["outline"]["color"]);

    // Each character comes from the first face that has it.
    std::set<char32_t> left = CharactersOf(job);
    std::vector<Letter> letters;
    Value::List kerning;
    float ascent = 0, lineHeight = 0;
    for (const Value& entry : job.definition["faces"].AsList()) {
        const int faceSize = int(entry["size"].AsInteger(size));
        const float scale = float(size) / faceSize;
        try {
            const FontFace face(entry["family"].AsText(), entry["style"].AsText(), faceSize);
            std::vector<char32_t> latin;
            std::erase_if(left, [&](char32_t character) {
                if (!face.Has(character)) {
                    return false;
                }
                letters.push_back({character, face.Draw(character, {outline / scale, color}), scale});
                if (character < 0x250) {
                    latin.push_back(character);
                }
                return true;
            });
            for (const FontFace::Kerning& pair : face.KerningAmong(latin)) {
                kerning.push_back(Value::List{int64_t(pair.left), int64_t(pair.right), Rounded(pair.shift * scale)});
            }
            if (lineHeight == 0) {
                ascent = face.Ascent() * scale;
                lineHeight = face.LineHeight() * scale;
            }
        } catch (const std::exception& error) {
            job.Fault("{}", error.what());
        }
    }
    for (const char32_t character : left) {
        job.Fault("no face has the character U+{:04X}", uint32_t(character));
    }

    std::vector<PixelArea> areas;
    for (const Letter& letter : letters) {
        areas.push_back({0, 0, letter.glyph.picture.Width(), letter.glyph.picture.Height()});
    }
    const AtlasPages atlas(areas, padding);
    std::vector<Picture> pictures;
    for (const PixelArea& page : atlas.pages) {
        pictures.emplace_back(page.width, page.height);
    }
    Value::List glyphs;
    const float spacing = job.definition["spacing"].AsNumber() * size;
    for (size_t i = 0; i < letters.size(); i++) {
        const auto& [character, glyph, scale] = letters[i];
        const AtlasPages::Place& place = atlas.places[i];
        pictures[place.page].Put(glyph.picture, place.x, place.y);
        glyphs.push_back(Value::Members{
            {"code", int64_t(character)},
            {"page", place.page},
            {"pixels", Value::List{place.x, place.y, areas[i].width, areas[i].height}},
            {"size", Rounded(Vector2(areas[i].width, areas[i].height) * scale)},
            {"center", Rounded(glyph.center * scale)},
            {"advance", Rounded(glyph.advance * scale + spacing)},
        });
    }
    Value::List pages;
    for (const Picture& picture : pictures) {
        pages.push_back(job.SavePage(picture, pages.empty() ? "" : fmt::format("-{}", pages.size() + 1)));
    }
    job.SaveTable(Value::Members{{"size", size},
                                 {"ascent", Rounded(ascent)},
                                 {"lineHeight", Rounded(lineHeight)},
                                 {"pages", pages},
                                 {"glyphs", glyphs},
                                 {"kerning", kerning}});
}
