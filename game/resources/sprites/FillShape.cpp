#include "FillShape.h"

namespace {

// What a wedge turns around, and the places on the sides of the rectangle where each quarter of a turn begins. The last
// one ends the whole way.
struct Turn {
    Vector2 hub;
    std::vector<Vector2> stops;
};

Turn TurnOf(FillDirection direction) {
    switch (direction) {
        case FillDirection::Radial90:
            return {{0, 0}, {{1, 0}, {0, 1}}};
        case FillDirection::Radial180:
            return {{0, 0.5f}, {{0, 0}, {1, 0.5f}, {0, 1}}};
        default:
            return {{0.5f, 0.5f}, {{0.5f, 1}, {0, 0.5f}, {0.5f, 0}, {1, 0.5f}, {0.5f, 1}}};
    }
}

// The first part of a quarter of a turn. It runs along one side to the corner, then along the next side.
FillShape::Quad Wedge(Vector2 hub, Vector2 begin, Vector2 end, float share) {
    const Vector2 corner = begin + end - hub;
    const float angle = share * PI / 2;
    if (share < 0.5f) {
        const Vector2 reached = Lerp(begin, corner, std::tan(angle));
        return {hub, begin, reached, reached};
    }
    return {hub, begin, corner, Lerp(end, corner, std::tan(PI / 2 - angle))};
}

}  // namespace

std::vector<FillShape::Quad> FillShape::Of(FillDirection direction, float fill, bool invert) {
    if (fill <= 0) {
        return {};
    }
    const float low = invert ? 1 - fill : 0, high = invert ? 1 : fill;
    if (direction == FillDirection::Horizontal) {
        return {{{{low, 0}, {high, 0}, {high, 1}, {low, 1}}}};
    }
    if (direction == FillDirection::Vertical) {
        return {{{{0, low}, {1, low}, {1, high}, {0, high}}}};
    }
    Turn turn = TurnOf(direction);
    if (invert) {
        std::reverse(turn.stops.begin(), turn.stops.end());
    }
    std::vector<Quad> pieces;
    const float way = fill * static_cast<float>(turn.stops.size() - 1);
    for (size_t i = 0; i + 1 < turn.stops.size() && static_cast<float>(i) < way; ++i) {
        pieces.push_back(Wedge(turn.hub, turn.stops[i], turn.stops[i + 1], Clamp01(way - static_cast<float>(i))));
    }
    return pieces;
}
