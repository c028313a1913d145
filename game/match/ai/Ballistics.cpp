#include "Ballistics.h"

#include "FlightGeometry.h"

float SpeedToHit(Vector2 start, Vector2 target, float degrees) {
    const Vector2 way = target - start;
    const float sine = std::sin(degrees * DEGREES_TO_RADIANS);
    const float cosine = std::cos(degrees * DEGREES_TO_RADIANS);
    if (std::abs(sine) < 1e-3f || std::abs(cosine) < 1e-3f) {
        return std::sqrt(Length(way) * GRAVITY);
    }
    const float tangent = sine / cosine;
    const float squaredTime = std::abs((way.x * tangent - way.y) * 2 / GRAVITY);
    return std::abs(way.x) / (std::max(std::sqrt(squaredTime), 1e-3f) * std::abs(cosine));
}

float ReachableBarrelAngle(float degrees, float bodyAngle) {
    const bool isUpright = std::cos(bodyAngle * DEGREES_TO_RADIANS) > 0;
    const float lowest = bodyAngle - (isUpright ? 10.0f : 190.0f);
    const float highest = bodyAngle + (isUpright ? 190.0f : 10.0f);
    // Just below the lowest angle arrives as one near the full circle, too.
    const auto isJustBelow = [lowest](float angle) { return angle >= lowest - 90 && angle <= lowest; };
    return isJustBelow(degrees) || isJustBelow(degrees - 360) ? lowest : std::min(degrees, highest);
}
