#pragma once

#include "WeaponGeneral.h"

// One of a fan of children: the nearer to its middle, the faster.
class FanChild : public WeaponGeneral {
public:
    void SetStartMoveParametrs(float velocityAngle, float windVelocity, float velocity, float velocityRatio) override;

protected:
    void CollisionActivity(const CollisionInfo& collision) override;

    virtual float SpeedFactor(int steps) const = 0;

    int stepsFromMiddle = 0;  // below 0 left of it, above 0 right of it
};

// Turns down: the middle one straight, the others outwards.
class MagnetsEmpty : public FanChild {
public:
    void Describe(Fields& fields);

    float accelerationAfterActivation = -10;  // for those that brake instead
    float afterActivateAngle = -35;
    float increaseSpeedStep = 0.1f;
    float maxIncreaseSpeedCoef = 1.5f;

protected:
    void PhysicActivity() override;
    void CollisionActivity(const CollisionInfo& collision) override;
    float SpeedFactor(int steps) const override;
};

class ScatterShotEmpty : public MagnetsEmpty {
protected:
    void PhysicActivity() override;
};

// Bends down, and goes on turning until it hits something.
class MiniV : public FanChild {
public:
    void Describe(Fields& fields);

    float stepAngleChange = 7;  // degrees in a sixtieth of a second
    float increaseSpeedStep = 0.1f;

    void UpdateWeapon(float deltaTime) override;

protected:
    void PhysicActivity() override;
    float SpeedFactor(int steps) const override;

private:
    float rotateDirection = 0;
};

// The shot that lets them out.
class MiniVMark : public WeaponGeneral {
protected:
    void DivideExplosionActivity() override;
};
