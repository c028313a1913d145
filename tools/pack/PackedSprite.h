#pragma once

#include <map>
#include <string>
#include <vector>

#include "PackJob.h"
#include "Picture.h"

// A group of a drawing on its way into a texture. Sizes and places in units of the drawing, y upwards, from the origin.
struct PackedSprite {
    std::string name;
    Picture picture;
    Vector2 size{0.0f};
    Vector2 center{0.0f};
    std::map<std::string, Vector2> marks;
    Value borders;              // left, right, top, bottom; only when it is made to be stretched
    bool hasHardEdges = false;  // its edges meet those of other pieces
    bool isRepeating = false;   // its right edge meets its left one
};

// All sprites that the definition of an atlas names. What is missing becomes a pink chequer of the same name.
std::vector<PackedSprite> DrawSprites(PackJob& job);
