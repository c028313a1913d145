#pragma once

#include "WeaponGeneral.h"

// Unwraps itself into a spiral of explosions.
class SweetBomb : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    float startSpawnAngle = 0;
    float startSpawnDistance = 300;
    float spawnDistanceDelta = 100;
    float spawnTimeDelta = 0.2f;

protected:
    void StartMovingAction() override;
    void PhysicActivity() override;

private:
    Routine SpawnExplosions(float spawnAngleDelta);
};

// One of them: the later, the larger.
class SweetBombEmpty : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    float explosionSizeDecreaseCoeff = 10;

protected:
    void ExplosionActions() override;
};

// Sticks where it hits, and goes off a little later; nobody knows when.
class Needler : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    float explosionStartDelay = 0.5f;
    float explosionEndDelay = 1;

protected:
    void PhysicActivity() override;
};
