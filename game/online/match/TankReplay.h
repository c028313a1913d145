#pragma once

#include "Math.h"

class Tank;

// Brings a tank to where another device says it is, so that both go on alike.
class TankReplay {
public:
    // Neither drives, tilts nor falls.
    static bool IsAtRest(const Tank& tank);
    // Stops it, and ends its tilting at once.
    static void Settle(Tank& tank);
    static void Place(Tank& tank, const Vector3& position, const Quaternion& rotation);

    // A tank smooths the ground that it drives over. Of another device's tank only the places are known in which it
    // turned and stopped: so on all devices the points from one place to the next are smoothed in their order.
    void BeginWay(const Tank& tank);
    void SmoothWayTo(const Tank& tank, int routIndex);
    // Whether it can have driven there since.
    bool IsOnWay(const Tank& tank, Vector3 position) const;

private:
    struct Way {
        int smoothedRoutIndex = 0;
        float left = 0, right = 0;  // its ends
    };

    std::map<const Tank*, Way> ways;
};
