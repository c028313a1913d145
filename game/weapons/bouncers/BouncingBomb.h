#pragma once

#include "Bounce.h"

// Hops on with the same leap each time, and bangs at each landing; its shell wears off on the way.
class BouncingBomb : public Bounce {
public:
    void Describe(Fields& fields);

    float newVelocity = 0;  // of a hop, metres a second
    float newAngle = 0;     // of a hop to the right
    int FirstLevelBounceCount = 0;
    int SecondLevelBounceCount = 0;  // at levels 2 and 3
    int FourthLevelBounceCount = 0;  // at levels 4 and 5
    int SixthLevelBounceCount = 0;
    float shellScaleCoeff = 1;  // of the shell's size, for each hop
    Ref<Transform> shell;

protected:
    void CollisionActivity(const CollisionInfo& collision) override;
    void Relaunch() override;
    void WeaponLevelActivity() override;

private:
    bool isNewAngleTuned = false;
};
