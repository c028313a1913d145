#pragma once

#include "Component.h"

enum class AnimationType {
    None = 0,
    TankDeath = 1,
    TankIdle = 2,
    TankMove = 3,
    TankShot = 4,
    TankStop = 5,
    PreDeath = 6,
    Aim = 7,
    TankStopBack = 8,
};

// Moves the drawing of a tank. Its barrel follows the aim through the animation "aiming", which leads from straight
// down to straight up; without one, the bone of the slot "muzzle_1" turns.
class TankSkeletonAnimation : public Component {
public:
    // Over what the skeleton does by itself.
    void EnableAnimation(bool loop, AnimationType type);
    // Degrees, as the drawing sees it: 0 is ahead.
    float RotateBarrelBone() const { return rotateBarrelBone; }
    void SetRotateBarrelBone(float value);

protected:
    void OnEnable() override { SetRotateBarrelBone(rotateBarrelBone); }

private:
    float rotateBarrelBone = 0;
};
