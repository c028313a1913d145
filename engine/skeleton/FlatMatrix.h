#pragma once

#include "Math.h"

// A placement in the x-y plane: scaled, then turned, then moved.
inline Matrix4 FlatMatrix(Vector2 position, float degrees, Vector2 scale) {
    const Vector2 right = DirectionOf(degrees);
    return {{right * scale.x, 0, 0}, {Vector2(-right.y, right.x) * scale.y, 0, 0}, {0, 0, 1, 0}, {position, 0, 1}};
}
