#pragma once

#include <memory>
#include <string>

#include "CameraInfo.h"
#include "Fields.h"
#include "WeaponType.h"

class Tank;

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
    WeaponType weaponType = WeaponType::None;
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

enum class CollideObjectType { None = 0, Tank = 1, Terrain = 2, All = 3 };

// A projectile met something.
struct CollisionInfo {
    Vector3 IntersectionPoint{0.0f};
    CollideObjectType Type = CollideObjectType::None;
    Ref<::Tank> Tank;
};

// Scorch marks of craters and explosions.
enum class DecalType {
    None = 0,
    Explosion_1 = 1,
    Explosion_2 = 2,
    Explosion_3 = 3,
    Fire_1 = 4,
    RailGun = 5,
    Frostbite = 6,
    Frostblast = 7,
    Nuke = 8,
    Auger = 9,
    Acid_1 = 10,
    Acid_2 = 11,
    AssaultDrones = 12,
    Lightning = 13,
    Hyperblast = 14,
    Flash = 15,
};

// Kinds of effects that stay on the ground.
enum class WeaponOnTerrainType {
    None = 0,
    Flame = 1,
    Ice = 2,
    Acid = 3,
    Radiation = 4,
    Smoke = 5,
    RepairZone = 6,
    IceAndFlame = 7,
};

// When such an effect acts on the tanks in its reach.
enum class RoundActivationType { None = 0, InEndRound = 1, DuringRound = 2 };

// One effect that stays on the ground, or sticks to a tank.
struct WeaponOnTerrainInfo {
    std::string iconSpriteName;
    WeaponOnTerrainType weaponOnTerrainType = WeaponOnTerrainType::None;
    int32_t startRound = 0;
    int32_t roundsCount = 0;
    int32_t indexLength = 0;  // half of its width, in points of the route
    RoundActivationType roundActivationType = RoundActivationType::None;
    DamageInfo damageInfo;
    WeaponType weaponType = WeaponType::None;
    DamageInfo weaponOnTankDamageInfo;
    int32_t effectOnTerrainRoundCount = 0;
};
