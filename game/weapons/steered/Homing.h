#pragma once

#include "WeaponGeneralCollision.h"

// A projectile that turns towards an enemy once in its flight, and ends at whatever it meets.
class Chaser : public WeaponGeneralCollision {
protected:
    void CollisionActivity(const CollisionInfo& collision) override;
};

// A rocket that turns towards any enemy, and grows with its level.
class Homing : public Chaser {
public:
    void Describe(Fields& fields);

    float secondLevellocalScale = 1.1f;  // for levels 2 and 3
    float secondLevelterrainDestroyRadius = 2;
    float fourthLevellocalScale = 1.2f;  // from level 4 on
    float fourthLevelterrainDestroyRadius = 2.5f;

protected:
    void StartMovingAction() override;
    void PhysicActivity() override;
    void WeaponLevelActivity() override;
};

// One of many that leave together: the camera follows the first.
class RocketSwarm : public Homing {
protected:
    void StartMovingAction() override;
};

// Turns towards the nearest enemy, if one is near enough to smell.
class SplitterBlast : public Chaser {
public:
    void Describe(Fields& fields);

    float TankDetectingDistance = 2000;

protected:
    void PhysicActivity() override;
};
