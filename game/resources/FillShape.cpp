/*
 * Builds the quads that cover the filled part of the unit square. Straight fills give one
 * rectangle, a Radial90 fill one wedge; the others are put together from two halves or four
 * quarters, each made by Sweep and cut by AdjustRadial.
 */
#include "FillShape.h"

std::vector<FillShape::Quad> FillShape::Of(FillDirection direction, float fill, bool invert) {
    if (fill <= 0) {
        return {};
    }
    const float low = invert ? 1 - fill : 0, high = invert ? 1 : fill;
    switch (direction) {
        case FillDirection::Horizontal:
            return {{{{low, 0}, {high, 0}, {high, 1}, {low, 1}}}};
        case FillDirection::Vertical:
            return {{{{0, low}, {1, low}, {1, high}, {0, high}}}};
        case FillDirection::Radial90: {
            Quad corners{{{1, 1}, {1, 0}, {0, 0}, {0, 1}}};
            return AdjustRadial(corners, fill, invert) ? std::vector{corners} : std::vector<Quad>();
        }
        default:
            break;
    }
    const int count = direction == FillDirection::Radial180 ? 2 : 4;
    std::vector<Quad> pieces;
    for (int i = 0; i < count; ++i) {
        Quad corners = Sweep(i, count, invert);
        // Each piece takes its share in turn: with four pieces, fill 0.6 gives 2.4, 1.4, 0.4 and
        // -0.6, so two are whole, the third is cut to 40% and the last dropped. Each turn in Sweep
        // mirrors the corner order, so the cutting side has to alternate too.
        if (AdjustRadial(corners, static_cast<float>(count) * fill - static_cast<float>(i), i % 2 == 0)) {
            for (Vector2& corner : corners) {
                corner = Vector2(1.0f) - corner;
            }
            pieces.push_back(corners);
        }
    }
    return pieces;
}

// The half or quarter that one sweep goes over, from the upper right corner; its own first corner is the hub.
FillShape::Quad FillShape::Sweep(int sweep, int count, bool invert) {
    Quad corners{{{0, 0}, {0, 1}, {1, 1}, {1, 0}}};
    const auto swapped = [](Vector2 corner) { return Vector2(corner.y, corner.x); };
    for (int turn = invert ? sweep : count - 1 - sweep; turn > 0; --turn) {
        // Swapping x and y alone would break the order AdjustRadial relies on, in which corners 0
        // and 1 share an x, and 1 and 2 a y; the shift by one index restores it.
        corners = {swapped(corners[3]), swapped(corners[0]), swapped(corners[1]), swapped(corners[2])};
    }
    if (count == 2) {
        const bool isLower = (sweep == 0) != invert;
        for (size_t i : {1, 2}) {
            // Corners 1 and 2 land on the middle line in both cases: y 0 becomes 0.5 by the first
            // form, y 1 by the second.
            corners[i].y = isLower ? Lerp(0.5f, 1.0f, corners[i].y) : Lerp(1.0f, 0.5f, corners[i].y);
        }
        return corners;
    }
    constexpr float QUARTERS[4][2] = {{0.5f, 0}, {0.5f, 0.5f}, {0, 0.5f}, {0, 0}};
    const float* const quarter = QUARTERS[invert ? 3 - sweep : sweep];
    for (Vector2& corner : corners) {
        corner = Vector2(quarter[0], quarter[1]) + corner * 0.5f;
    }
    return corners;
}

// Cuts a piece down to a wedge. False when nothing of it is left.
bool FillShape::AdjustRadial(Quad& corners, float fill, bool invert) {
    if (fill < 0.001f) {
        return false;
    }
    if (!invert && fill > 0.999f) {
        return true;
    }
    const float angle = (invert ? Clamp01(fill) : 1 - Clamp01(fill)) * PI / 2;
    const float longer = std::max(std::sin(angle), std::cos(angle));
    // Dividing by the longer one carries the cut to the square's edge. It turns about corners[2],
    // which never moves: for Radial90, fill 0.4 without invert gives 54 degrees, x = 1 and y =
    // 0.73, and leaves the triangle (0, 0), (1, 0), (1, 0.73).
    const float x = std::sin(angle) / longer, y = std::cos(angle) / longer;
    if (x > y && !invert) {
        corners[0].y = Lerp(corners[2].y, corners[0].y, y);
        corners[3].y = corners[0].y;
    } else if (y > x && invert) {
        corners[0].x = Lerp(corners[2].x, corners[0].x, x);
        corners[1].x = corners[0].x;
    }
    if (invert) {
        corners[1].y = Lerp(corners[2].y, corners[0].y, y);
    } else {
        corners[3].x = Lerp(corners[2].x, corners[0].x, x);
    }
    return true;
}
