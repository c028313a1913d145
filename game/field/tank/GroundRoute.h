#pragma once

#include <functional>

#include "Math.h"

// The way of a tank along the points of the ground, free of any engine type.
class GroundRoute {
public:
    struct Step {
        Vector2 position{0.0f};
        Vector2 from{0.0f};  // the direction that the tank tilts to leads from here
    };

    // `pointAt` gives the place of a tank on the ground point of that number.
    explicit GroundRoute(std::function<Vector2(int)> pointAt) : pointAt(std::move(pointAt)) {}

    // Follows the ground for a distance, to the right when it is positive. `next` is the number of the first point
    // ahead; each point that is passed is told first, so that it can be smoothed.
    Step Follow(Vector2 position, float distance, int next, const std::function<void(int)>& onPoint) const;

    // How far it gets to one side, in x, before it has driven that distance.
    float Reach(Vector2 position, float distance, int next, int side, int lastPoint) const;

private:
    std::function<Vector2(int)> pointAt;
};
