#include "TankAim.h"

#include <algorithm>

float AllowedAimAngle(float angle, float bodyAngle) {
    const float lowest = bodyAngle - 190;
    const float highest = bodyAngle + 10;
    if (angle > lowest - 80 && angle <= lowest) {
        return lowest;
    }
    if (angle >= lowest - 170 && angle <= lowest - 80) {
        return std::min(angle + 360, highest);
    }
    if (angle > highest) {
        return angle <= highest + 80 ? highest : lowest;
    }
    return angle;
}
