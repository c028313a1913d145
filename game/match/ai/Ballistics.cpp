/*
 * Solves drag-free flight both ways, for the speed that an angle needs and for the lowest angle
 * that a speed allows.
 */
#include "Ballistics.h"

#include "WorldUnits.h"

float SpeedToHit(Vector2 start, Vector2 target, float degrees) {
    const Vector2 way = target - start;
    const float sine = std::sin(degrees * DEGREES_TO_RADIANS);
    const float cosine = std::cos(degrees * DEGREES_TO_RADIANS);
    if (std::abs(sine) < 1e-3f || std::abs(cosine) < 1e-3f) {
        return std::sqrt(Length(way) * GRAVITY);
    }
    const float tangent = sine / cosine;
    // Squared flight time. On level ground at 45 degrees the speed comes out as the root of
    // distance times GRAVITY.
    const float squaredTime = std::abs((way.x * tangent - way.y) * 2 / GRAVITY);
    return std::abs(way.x) / (std::max(std::sqrt(squaredTime), 1e-3f) * std::abs(cosine));
}

float RaiseToReach(Vector2 way, float degrees, float fullSpeed) {
    const float distance = std::abs(way.x);
    const float square = fullSpeed * fullSpeed;
    const float rest = square * square - GRAVITY * (GRAVITY * distance * distance + 2 * way.y * square);
    const float lowest =
        rest >= 0 ? AngleOf({GRAVITY * distance, square - std::sqrt(rest)}) : 45 + AngleOf({distance, way.y}) / 2;
    // A leftward aim is mirrored, 150 to 30, so that the larger angle is the higher one, and
    // mirrored back at the end.
    const float elevation = std::remainder(way.x < 0 ? 180 - degrees : degrees, 360.0f);
    const float raised = std::max(elevation, lowest);
    return way.x < 0 ? 180 - raised : raised;
}
