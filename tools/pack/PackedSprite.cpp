#include "PackedSprite.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "Drawing.h"

namespace {

// What a definition says about some ids of a drawing: the entry's own words before those for the whole atlas.
struct Wishes {
    // Only references: the entry and the definition have to outlive the wishes.
    const Value& entry;
    const Value& atlas;

    const Value& operator[](std::string_view name) const { return entry.Has(name) ? entry[name] : atlas[name]; }
};

std::string Replaced(std::string text, const std::string& from, const std::string& to) {
    if (const size_t at = text.find(from); at != std::string::npos) {
        text.replace(at, from.size(), to);
    }
    return text;
}

std::string NameFor(const Wishes& wishes, const std::string& drawing, const std::string& id) {
    // The pattern "{drawing}/{id}" makes "tank/hull" from the drawing "tank" and the id "hull".
    // Only the first occurrence of each placeholder is replaced.
    const std::string& pattern = wishes["name"].AsText();
    return pattern.empty() ? id : Replaced(Replaced(pattern, "{drawing}", drawing), "{id}", id);
}

PackedSprite StandIn(const std::string& name) {
    constexpr int SIZE = 64;
    PackedSprite sprite{name, Picture(SIZE, SIZE), {SIZE, SIZE}, {0, 0}, {}, {}};
    for (int y = 0; y < SIZE; ++y) {
        for (int x = 0; x < SIZE; ++x) {
            // Squares of 16 pixels: at (20, 5) the sum is 1 + 0, which is odd and so pink. Both
            // colours are opaque, so they are valid with premultiplied alpha.
            sprite.picture.At(x, y) = (x / 16 + y / 16) % 2 ? 0xFFFF00FF : 0xFF2A2140;
        }
    }
    return sprite;
}

// From the group's own coordinates to those of the drawing.
Rect Placed(const Rect& area, const SvgOutline::Group& group) {
    const Vector2 corner = group.Place({area.x, area.y});
    // Takes only the scaling along the two axes. In a group moved to (10, 20) and scaled by 2, the
    // area (1, 1, 5, 5) becomes (12, 22, 10, 10).
    return {corner.x, corner.y, area.width * group.right.x, area.height * group.down.y};
}

PackedSprite DrawSprite(const Drawing& drawing, const std::string& id, const std::string& name, const Wishes& wishes) {
    const float scale = wishes["pixelsPerUnit"].AsNumber(1.0);
    PackedSprite sprite;
    sprite.name = name;
    sprite.borders = wishes["borders"];
    sprite.isRepeating = wishes["repeats"].AsBool();
    sprite.hasHardEdges = sprite.isRepeating || wishes["hardEdges"].AsBool();

    const SvgOutline::Group everything{};
    const SvgOutline::Group* found = drawing.Outline().Find(id);
    // Draw has already refused unknown ids, so the default group serves the empty id, which stands
    // for the whole drawing.
    const SvgOutline::Group& group = found ? *found : everything;
    const bool hasArea = wishes["area"].IsList();
    const Rect area = hasArea ? Placed(ToRect(wishes["area"]), group) : drawing.AreaOf(id);
    sprite.picture = drawing.Draw(id, area, scale, sprite.isRepeating ? area.width : 0);

    PixelArea kept = sprite.picture.DrawnArea();
    // Must come before the edge is added: an empty area grown by 1 would pass for one of 2 by 2
    // pixels.
    if (kept.IsEmpty()) {
        throw std::runtime_error("nothing is drawn");
    }
    if (sprite.isRepeating) {
        // Transparent edges of a band keep its upper row out of the lower one when it is drawn small.
        constexpr int MARGIN = 4;
        const int top = std::max(kept.y - MARGIN, 0);
        const int bottom = std::min(kept.y + kept.height + MARGIN, sprite.picture.Height());
        // The full width stays, or the right edge would no longer meet the left one; only rows are
        // trimmed. Rows 10 to 49 of a picture 52 high become 6 to 51.
        kept = {0, top, sprite.picture.Width(), bottom - top};
    } else if (hasArea) {
        // An area given by the definition is kept whole, transparent parts included, so its size
        // doesn't depend on what is drawn in it.
        kept = {0, 0, sprite.picture.Width(), sprite.picture.Height()};
    } else if (!sprite.hasHardEdges) {
        // A transparent edge stays smooth when the sprite is turned.
        kept = kept.Grown(static_cast<int>(wishes["edge"].AsInteger(1)));
    }
    sprite.picture = sprite.picture.Cut(kept);
    if (wishes["silhouette"].IsText()) {
        sprite.picture.Silhouette(ToColor(wishes["silhouette"]));
    }
    if (wishes["repaint"].IsText()) {
        sprite.picture.Repaint(ToColor(wishes["repaint"]));
    }

    sprite.size = Vector2(kept.width, kept.height) / scale;
    // Kept pixels count from the corner of the area, so they are divided by the scale before they
    // are added. With the area at (100, 50), scale 2 and kept pixels (10, 20, 40, 60) the size is
    // (20, 30) and the middle (115, 75).
    const Vector2 middle = Vector2(area.x, area.y) + Vector2(kept.x, kept.y) / scale + sprite.size / 2.0f;
    // An origin is given in the group's own coordinates; without one it is their zero point. With
    // "middle" the center becomes (0, 0).
    const Vector2 origin = wishes["origin"].AsText() == "middle" ? middle : group.Place(ToVector(wishes["origin"]));
    // The drawing counts y downwards, a sprite upwards: from the origin (100, 100) the place (110,
    // 80) is (10, 20).
    const auto fromOrigin = [&](Vector2 place) { return Vector2(place.x - origin.x, origin.y - place.y); };
    sprite.center = fromOrigin(middle);
    for (const auto& [mark, place] : group.marks) {
        sprite.marks[mark] = fromOrigin(place);
    }
    return sprite;
}

// Path and drawing belong to the file at hand and are set by DrawFile before DrawAll and Draw use
// them, while the sprites add up over all files.
class SpriteDrawer {
public:
    explicit SpriteDrawer(PackJob& job) : job(job) {}

    std::vector<PackedSprite> sprites;

    void DrawFile(const std::filesystem::path& file, const Value::List& entries) {
        path = file.lexically_relative(job.content).string();
        drawing.reset();
        try {
            drawing.emplace(file);
        } catch (const std::exception& error) {
            job.Fault("{}: {}", path, error.what());
        }
        for (const Value& entry : entries) {
            // An entry is either just an id or an object with an id and wishes of its own.
            const std::string& id = entry.IsText() ? entry.AsText() : entry["id"].AsText();
            const Wishes wishes{entry, job.definition};
            const auto name = [&](const std::string& id) { return NameFor(wishes, file.stem(), id); };
            if (id.find_first_of("*?") == std::string::npos) {
                // A plain id whose name is taken is reported, while a pattern quietly passes over
                // it. Detailed entries therefore belong above a "*" that fetches the rest.
                if (Has(name(id))) {
                    job.Fault("\"{}\" is there twice", name(id));
                } else {
                    Draw(id, name(id), wishes);
                }
            } else if (drawing) {
                DrawAll(id, name, wishes);
            }
        }
    }

private:
    // What an entry above has already described in detail is left out.
    void DrawAll(const std::string& pattern, const auto& name, const Wishes& wishes) {
        const std::vector<std::string> ids = drawing->Find(pattern);
        if (ids.empty()) {
            job.Fault("{}: no group fits \"{}\"", path, pattern);
        }
        for (const std::string& id : ids) {
            // Asked anew for each id, so two ids that lead to the same name give only one sprite.
            if (!Has(name(id))) {
                Draw(id, name(id), wishes);
            }
        }
    }

    void Draw(const std::string& id, const std::string& name, const Wishes& wishes) {
        try {
            if (drawing && !id.empty() && !drawing->Outline().Find(id)) {
                throw std::runtime_error("there is no such group");
            }
            // Whether drawing succeeds or throws, exactly one sprite of this name is added.
            sprites.push_back(drawing ? DrawSprite(*drawing, id, name, wishes) : StandIn(name));
        } catch (const std::exception& error) {
            job.Fault("{}: \"{}\": {}", path, id, error.what());
            sprites.push_back(StandIn(name));
        }
    }

    bool Has(const std::string& name) const {
        return std::any_of(sprites.begin(), sprites.end(), [&](const PackedSprite& s) { return s.name == name; });
    }

    PackJob& job;
    std::string path;
    std::optional<Drawing> drawing;  // none when the file is broken
};

}  // namespace

std::vector<PackedSprite> DrawSprites(PackJob& job) {
    SpriteDrawer drawer(job);
    for (const auto& [pattern, entries] : job.definition["drawings"].AsMembers()) {
        const auto files = job.Files("drawings", pattern);
        if (files.empty()) {
            job.Fault("no drawing fits {}", pattern);
        }
        for (const std::filesystem::path& file : files) {
            drawer.DrawFile(file, entries.AsList());
        }
    }
    // A member isn't moved by itself on return; without std::move all pictures would be copied.
    return std::move(drawer.sprites);
}
