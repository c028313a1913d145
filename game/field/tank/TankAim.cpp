#include "TankAim.h"

#include <algorithm>
#include <cmath>

float AllowedAimAngle(float angle, float bodyAngle) {
    const float lowest = bodyAngle - 190;
    const float highest = bodyAngle + 10;
    const float upwards = angle - std::floor((angle - lowest) / 360) * 360;  // the same direction, from the lowest on
    return upwards > highest + 80 ? lowest : std::min(upwards, highest);
}
