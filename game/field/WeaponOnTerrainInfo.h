#pragma once

#include <string>

#include "DamageInfo.h"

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
    WeaponType weaponType{};
    DamageInfo weaponOnTankDamageInfo;
    int32_t effectOnTerrainRoundCount = 0;
};
