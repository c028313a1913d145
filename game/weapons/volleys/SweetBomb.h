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
