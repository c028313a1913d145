/*
 * Sorts weapon types into two groups and looks up what a level gives a weapon. Levels count from 1
 * but the table from 0, so both lookups check the range before they subtract one.
 */
#include "WeaponLevels.h"

#include "ArrayExtention.h"
#include "WeaponGeneral.h"
#include "WeaponType.h"

COMPONENT(WeaponLevelUpgradeSettings);

using enum WeaponType;

bool IsAirStrikeWeapon(WeaponType type) {
    // Static, so the list is built on the first call and kept for later ones.
    static const std::vector TYPES{MineStrike,   AirStrike, SmokeScreen,  Vulcano,     RepairZone, Blizzard,
                                   CactusStrike, Lightning, NapalmStrike, AugerStrike, AcidStrike};
    return Contains(TYPES, type);
}

bool IsUniqueLevelUpgradeWeapon(WeaponType type) {
    static const std::vector TYPES{FlamePillar, Kamikaze,  Railgun,  Armagedon,     Nuke,          RocketSwarm, Beacon,
                                   FlameBeacon, DiscoBall, Wildfire, AssaultDrones, MinigunTurret, CircleShot,  Rain};
    return Contains(TYPES, type);
}

void WeaponSpawnObjects::Describe(Fields& fields) { FIELDS(spawnWeapon, spawnWeaponCount); }

void WeaponLevelSettings::Describe(Fields& fields) { FIELDS(weaponSpawnObjects, damageMultiplier); }

void WeaponLevelUpgradeSettings::Describe(Fields& fields) { FIELDS(weaponLevelSettings); }

float WeaponLevelUpgradeSettings::DamageMultiplier(int level) const {
    // With three entries, level 3 reads index 2, while levels 0 and 4 give 0.
    return level >= 1 && level <= LevelCount() ? weaponLevelSettings[static_cast<size_t>(level - 1)].damageMultiplier
                                               : 0.0f;
}

void WeaponLevelUpgradeSettings::SetWeaponForLevel(WeaponGeneral& weapon, int level) const {
    // A level outside the table must not pass on an empty list, because TakeSpawnObjects answers
    // that with the emitter's default.
    if (level >= 1 && level <= LevelCount()) {
        weapon.TakeSpawnObjects(weaponLevelSettings[static_cast<size_t>(level - 1)].weaponSpawnObjects);
    }
}
