#pragma once

#include <optional>

#include "Math.h"
#include "WorldUnits.h"

// The arithmetic of a projectile's flight, free of any engine type.

// Where the way from `from` to `to` crosses the edge. Each end belongs to one side only, so that a way through the
// common point of two edges, and a way that stops on an edge and goes on from there, crosses exactly once.
std::optional<Vector2> CrossSegments(Vector2 from, Vector2 to, Vector2 edgeStart, Vector2 edgeEnd);

// To a multiple of the interval, to the left or to the right. A number that is one already may move a whole interval.
int RoundOff(int number, int interval, bool isRoundToLeft);

// A flight from launch to launch in closed form: the path doesn't depend on the length of the steps.
struct FlightPath {
    float speed = 0;
    float cosAngle = 1;
    float sinAngle = 0;
    float acceleration = 0;  // along the launch direction
    float gravity = GRAVITY;
    float wind = 0;  // adds to the horizontal speed
    float up = 1;    // -1 turns everything vertical upside down

    Vector2 MoveBetween(float time, float step) const {
        const float meanTime = step * (step + 2 * time) / 2;
        return {step * (wind + speed * cosAngle) + acceleration * cosAngle * meanTime,
                up * (step * speed * sinAngle + (acceleration * sinAngle - gravity) * meanTime)};
    }
};
