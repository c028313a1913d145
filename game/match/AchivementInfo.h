#pragma once

#include "DamageInfo.h"

class Mine;
class Tank;
class WeaponGeneral;
struct WeaponOnTerrainInfo;

// What happened to a tank; the others are achievements, which list their numbers in content.
enum class AchivementType {
    None = 0,
    TankHealthPointsChanged = 1,
    TankDeath = 2,
    BattleMaster = 3,
    Weaponsmith = 4,
    ChestMaster = 5,
    DamageDealer = 6,
    DeadEye = 7,
};

// One blow that a tank took.
struct AchivementInfo {
    AchivementType type = AchivementType::None;
    Tank* damagedTank = nullptr;
    int damageHealthPoints = 0;
    DamageInfo damageInfo;
    WeaponGeneral* weapon = nullptr;
    const WeaponOnTerrainInfo* terrainWeaponInfo = nullptr;
    Mine* mine = nullptr;
};
