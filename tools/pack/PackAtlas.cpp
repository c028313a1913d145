/*
 * Turns the drawn sprites of a definition into textures and a table that tells where each sprite
 * lies. PackAtlas lays out the different pictures on shared pages, copies them there and then
 * writes an entry for each sprite; sprites, twins, areas and places belong together by index.
 * PackImages skips the layout and gives each sprite a page of its own. In both tables a sprite
 * names its page by the position in the list of pages.
 */
#include <algorithm>

#include "AtlasPages.h"
#include "PackedSprite.h"

namespace {

// Borders, repeats and marks are written only when there are some, so a reader has to take a
// missing key as none.
Value Entry(const PackedSprite& sprite, const AtlasPages::Place& place) {
    Value entry = Value::Members{
        {"name", sprite.name},
        {"page", place.page},
        {"pixels", Value::List{place.x, place.y, sprite.picture.Width(), sprite.picture.Height()}},
        {"size", Rounded(sprite.size)},
        {"center", Rounded(sprite.center)},
    };
    if (!sprite.borders.IsNull()) {
        entry.Set("borders", sprite.borders);
    }
    if (sprite.isRepeating) {
        entry.Set("repeats", true);
    }
    if (!sprite.marks.empty()) {
        Value marks = Value::Members{};
        for (const auto& [name, place] : sprite.marks) {
            marks.Set(name, Rounded(place));
        }
        entry.Set("marks", marks);
    }
    return entry;
}

// For each sprite the first one with the same picture: both can lie in the same place.
std::vector<size_t> Twins(const std::vector<PackedSprite>& sprites) {
    std::vector<size_t> result;
    for (const PackedSprite& sprite : sprites) {
        const auto isTwin = [&](const PackedSprite& other) { return other.picture == sprite.picture; };
        // A sprite equals itself, so the search succeeds at its own index at the latest. Pictures
        // A, B, A give 0, 1, 0.
        result.push_back(std::find_if(sprites.begin(), sprites.end(), isTwin) - sprites.begin());
    }
    return result;
}

}  // namespace

void PackAtlas(PackJob& job) {
    const int padding = static_cast<int>(job.definition["padding"].AsInteger(8));
    const std::vector<PackedSprite> sprites = DrawSprites(job);
    const std::vector<size_t> twins = Twins(sprites);
    std::vector<PixelArea> areas;
    for (const PackedSprite& sprite : sprites) {
        // Before the push the number of areas is the index of this sprite. A twin gets an empty
        // area rather than none, or the places would no longer match the sprites.
        const bool isNew = twins[areas.size()] == areas.size();
        areas.push_back(isNew ? PixelArea{0, 0, sprite.picture.Width(), sprite.picture.Height()} : PixelArea{});
        if (std::max(areas.back().width, areas.back().height) + padding > AtlasPages::MAX_SIZE) {
            job.Fault("\"{}\" is larger than a page and gets cut", sprite.name);
        }
    }
    const AtlasPages atlas(areas, padding);

    Value::List pages, entries;
    for (size_t page = 0; page < atlas.pages.size(); ++page) {
        Picture picture(atlas.pages[page].width, atlas.pages[page].height);
        for (size_t i = 0; i < sprites.size(); ++i) {
            // Only the first of several equal pictures is copied; the others point to its place.
            if (twins[i] == i && atlas.places[i].page == static_cast<int>(page)) {
                // Hard edges are repeated into half of the padding: with a padding of 8, 4 pixels
                // on each side.
                picture.Put(sprites[i].picture, atlas.places[i].x, atlas.places[i].y,
                            sprites[i].hasHardEdges ? padding / 2 : 0);
            }
        }
        // The first page has no ending, the next ones are "-2", "-3" and so on.
        pages.push_back(job.SavePage(picture, page == 0 ? "" : fmt::format("-{}", page + 1)));
    }
    for (size_t i = 0; i < sprites.size(); ++i) {
        // A twin shares page and pixels with the first one but keeps its own name, size, center
        // and marks.
        entries.push_back(Entry(sprites[i], atlas.places[twins[i]]));
    }
    job.SaveTable(Value::Members{{"pages", pages}, {"sprites", entries}});
}

void PackImages(PackJob& job) {
    Value::List pages, entries;
    for (const PackedSprite& sprite : DrawSprites(job)) {
        // The entry has to come before the page is added: until then the number of pages is the
        // index of the new one.
        entries.push_back(Entry(sprite, {static_cast<int>(pages.size()), 0, 0}));
        pages.push_back(job.SavePage(sprite.picture, "-" + sprite.name));
    }
    job.SaveTable(Value::Members{{"pages", pages}, {"sprites", entries}});
}
