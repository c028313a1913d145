#pragma once

#include "Bounce.h"

// Comes to rest, glows at every tank around it, and sends pairs of rays over the ground to both sides.
class IrradiationDevide : public BallBounce {
public:
    void Describe(Fields& fields);

    float distanceBetweenEmittedWeapons = 50;
    float emittDelay = 0;          // seconds between two pairs
    float startEmissionDelay = 0;  // seconds at rest before the first one
    float tankDetectRadius = 0;
    float tankHitDelay = 0;  // seconds between two hits

protected:
    void EndBouncing() override { WeaponActivity(); }

private:
    void WeaponActivity();
    void CastCircleRaycast();
    bool EmittRay(const WeaponGeneral* original, float aside, int number);
    Routine ApplyDamage();
    Routine EmittWeapon();

    std::vector<Ref<Tank>> tanksWithPeriodicDamage;
};
