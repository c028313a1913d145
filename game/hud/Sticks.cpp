/*
 * Turns finger drags into a driving direction or an aim of limited length, with the steps kept
 * until release.
 */
#include "Sticks.h"

Vector2 Shortened(Vector2 way, float limit) {
    const float length = Length(way);
    return length > limit ? way * (limit / length) : way;
}

MovingState DriveDirection(Vector2 drag, float shortestToRight) {
    return drag.x >= 0 && Length(drag) >= shortestToRight ? MovingState::MoveRight : MovingState::MoveLeft;
}

AimStick::Step AimStick::Drag(Vector2 drag, float now) {
    recent.push_back({Shortened(start + drag, reach), drag, now});
    return recent.back();
}

AimStick::Step AimStick::Release(float now) {
    // Steps lie in order of time, so the last match is the newest; without one the earlier aim
    // stays.
    for (const Step& step : recent) {
        if (step.time + lag <= now) {
            settled = step;
        }
    }
    recent.clear();
    return settled;
}
