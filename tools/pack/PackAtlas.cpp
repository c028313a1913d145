#include <algorithm>

#include "AtlasPages.h"
#include "PackedSprite.h"

namespace {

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

}  // namespace

void PackAtlas(PackJob& job) {
    const int padding = int(job.definition["padding"].AsInteger(4));
    const std::vector<PackedSprite> sprites = DrawSprites(job);
    std::vector<PixelArea> areas;
    for (const PackedSprite& sprite : sprites) {
        areas.push_back({0, 0, sprite.picture.Width(), sprite.picture.Height()});
        if (std::max(areas.back().width, areas.back().height) + padding > AtlasPages::MAX_SIZE) {
            job.Fault("\"{}\" is larger than a page and gets cut", sprite.name);
        }
    }
    const AtlasPages atlas(areas, padding);

    Value::List pages, entries;
    for (size_t page = 0; page < atlas.pages.size(); page++) {
        Picture picture(atlas.pages[page].width, atlas.pages[page].height);
        for (size_t i = 0; i < sprites.size(); i++) {
            if (atlas.places[i].page == int(page)) {
                picture.Put(sprites[i].picture, atlas.places[i].x, atlas.places[i].y,
                            sprites[i].hasHardEdges ? padding / 2 : 0);
            }
        }
        pages.push_back(job.SavePage(picture, page == 0 ? "" : fmt::format("-{}", page + 1)));
    }
    for (size_t i = 0; i < sprites.size(); i++) {
        entries.push_back(Entry(sprites[i], atlas.places[i]));
    }
    job.SaveTable(Value::Members{{"pages", pages}, {"sprites", entries}});
}

void PackImages(PackJob& job) {
    Value::List pages, entries;
    for (const PackedSprite& sprite : DrawSprites(job)) {
        entries.push_back(Entry(sprite, {int(pages.size()), 0, 0}));
        pages.push_back(job.SavePage(sprite.picture, "-" + sprite.name));
    }
    job.SaveTable(Value::Members{{"pages", pages}, {"sprites", entries}});
}
