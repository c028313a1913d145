#pragma once

#include "CameraInfo.h"
#include "Fields.h"

class Tank;
enum class WeaponType;

// The praise or notice that a banner shows.
enum class PositiveFeedbackType {
    None = 0,
    HitDamage = 1,
    Combo = 2,
    Both = 3,
    NoFuel = 4,
    Custom = 5,
    Hit = 6,
    CriticalHit = 7,
    PerfectShot = 8,
    ToughNut = 9,
    DoubleKill = 10,
    TripleKill = 11,
};

// One blow. Designers write it in their own units; it is scaled once before it is dealt.
struct DamageInfo {
    void Describe(Fields& fields);

    Vector3 position{0.0f};
    WeaponType weaponType{};
    Ref<Tank> ownerTank;             // who is credited with it
    float terrainDestroyRadius = 0;  // terrain units
    float force = 0;                 // on loose stones
    float maxForce = 1;              // the share of the radius over which the damage falls off
    float radius = 0;                // reach in world units
    float explosionDamage = 0;
    CameraShakeType cameraShakeType = CameraShakeType::Default;
    bool disableFlyingForTank = false;
    float tankFlyForce = 0;  // a factor; 0 means 1
    float tankFlyRadius = 0;
    float hitDamage = 0;
    float generalDamageTime = 0;
    int32_t damageInfoCount = 1;
    PositiveFeedbackType positiveFeedbackType = PositiveFeedbackType::None;
};
