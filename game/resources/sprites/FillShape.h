#pragma once

#include <array>
#include <vector>

#include "Math.h"

enum class FillDirection { Horizontal = 0, Vertical = 1, Radial90 = 2, Radial180 = 3, Radial360 = 4 };

// The part of a rectangle that a bar shows.
class FillShape {
public:
    // Corners as shares of the rectangle, from its lower left corner.
    using Quad = std::array<Vector2, 4>;

    // One piece for a straight bar, one for each quarter of a turn that a wedge has begun.
    static std::vector<Quad> Of(FillDirection direction, float fill, bool invert);
};
