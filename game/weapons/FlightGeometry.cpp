/*
 * Geometry for finding and rounding hits: one function cuts two segments, the other snaps a whole
 * number to a grid.
 */
#include "FlightGeometry.h"

#include <cstdlib>

static float SideOf(Vector2 point, Vector2 start, Vector2 end) {
    return (point.y - start.y) * (end.x - start.x) - (point.x - start.x) * (end.y - start.y);
}

std::optional<Vector2> CrossSegments(Vector2 from, Vector2 to, Vector2 edgeStart, Vector2 edgeEnd) {
    const float fromSide = SideOf(from, edgeStart, edgeEnd);
    const float toSide = SideOf(to, edgeStart, edgeEnd);
    if ((fromSide > 0) == (toSide > 0) || (SideOf(edgeStart, from, to) > 0) == (SideOf(edgeEnd, from, to) > 0)) {
        return std::nullopt;
    }
    return from + (to - from) * (fromSide / (fromSide - toSide));
}

// With an interval of 10, 23 goes to 20 or 30 and -23 to -30 or -20; 20 to the right gives 30, 20
// to the left stays.
int RoundOff(int number, int interval, bool isRoundToLeft) {
    const int rest = std::abs(number % interval);
    if (isRoundToLeft) {
        return number >= 0 ? number - rest : number - (interval - rest);
    }
    return number >= 0 ? number + (interval - rest) : number + rest;
}
