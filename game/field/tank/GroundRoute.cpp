/*
 * Walks along numbered ground points: Follow spends a distance and returns the place reached,
 * Reach adds up the x covered.
 */
#include "GroundRoute.h"

GroundRoute::Step GroundRoute::Follow(Vector2 position, float distance, int next,
                                      const std::function<void(int)>& onPoint) const {
    const int side = distance > 0 ? 1 : -1;
    float left = std::abs(distance);
    Vector2 from = position;
    Vector2 to = pointAt(next);
    for (float length = Length(to - from); left >= length; length = Length(to - from)) {
        left -= length;
        onPoint(next);
        from = pointAt(next);  // which may be lower now
        next += side;
        to = pointAt(next);
        // A length of 0 uses up nothing, so repeated points would keep the loop running.
        if (to == from) {
            break;
        }
    }
    return {from + Normalized(to - from) * left, from};
}

float GroundRoute::Reach(Vector2 position, float distance, int next, int side, int lastPoint) const {
    float width = 0;
    // The last stretch counts whole: flat stretches of 6 and a distance of 10 give 12.
    while (distance >= 0 && next >= 1 && next <= lastPoint) {
        const Vector2 to = pointAt(next);
        width += std::abs(to.x - position.x);
        distance -= Length(to - position);
        position = to;
        next += side;
    }
    return width;
}
