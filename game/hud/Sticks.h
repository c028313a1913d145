#pragma once

#include <vector>

#include "Math.h"
#include "TankEngine.h"

// What drags on the sticks of a battle screen mean. All lengths share one unit.

// No longer than the limit.
Vector2 Shortened(Vector2 way, float limit);

// Only a push of some length drives to the right; all others drive to the left.
MovingState DriveDirection(Vector2 drag, float shortestToRight);

// The aim is a way from the middle of the stick: its direction is that of the barrel, its length the power. A drag goes
// on from the aim that it finds.
class AimStick {
public:
    struct Step {
        Vector2 stretch{0.0f};  // the aim
        Vector2 drag{0.0f};     // from where the finger came down
        float time = 0;
    };

    float reach = 1;  // the length of full power
    float lag = 0;    // the last seconds of a drag don't count: a finger that leaves shakes the aim

    void Begin(Vector2 formerStretch) { start = formerStretch; }
    Step Drag(Vector2 drag, float now);
    // The aim to keep: the last one that is older than the lag, be it of an earlier drag.
    Step Release(float now);
    void Forget() { settled = {}, recent.clear(); }

    float Power(Vector2 stretch) const { return std::min(Length(stretch) / reach, 1.0f); }

private:
    Vector2 start{0.0f};
    Step settled;
    std::vector<Step> recent;
};
