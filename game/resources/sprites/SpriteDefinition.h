#pragma once

#include <map>
#include <optional>

#include "SpriteSliceBorders.h"

// One picture of a collection. Sizes and places are in units of the world, from the sprite's origin, y upwards.
struct SpriteDefinition {
    void Describe(Fields& fields);

    std::string name;
    int page = 0;
    Rect pixels;  // on its page, from the upper left corner
    Vector2 size{0.0f};
    Vector2 center{0.0f};
    std::vector<float> borders;            // left, right, top, bottom: what isn't stretched when the sprite is
    bool repeats = false;                  // its edges fit together
    std::map<std::string, Vector2> marks;  // places that the drawing names, such as "muzzle"

    Rect Bounds() const { return {center.x - size.x / 2, center.y - size.y / 2, size.x, size.y}; }
    // Where the origin lies in the picture, as shares of its width and height.
    Vector2 OriginShare() const { return 0.5f - center / size; }
};
