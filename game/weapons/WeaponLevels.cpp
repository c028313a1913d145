#include "WeaponLevels.h"

#include "Emission.h"
#include "WeaponGeneral.h"

COMPONENT(WeaponLevelUpgradeSettings);

void WeaponSpawnObjects::Describe(Fields& fields) { FIELDS(spawnWeapon, spawnWeaponCount); }

void WeaponLevelSettings::Describe(Fields& fields) { FIELDS(weaponSpawnObjects, damageMultiplier); }

void WeaponLevelUpgradeSettings::Describe(Fields& fields) { FIELDS(weaponLevelSettings); }

float WeaponLevelUpgradeSettings::DamageMultiplier(int level) const {
    return level >= 1 && level <= LevelCount() ? weaponLevelSettings[static_cast<size_t>(level - 1)].damageMultiplier
                                               : 0.0f;
}

void WeaponLevelUpgradeSettings::SetWeaponForLevel(WeaponGeneral& weapon, int level) const {
    Emission* const emission = weapon.Emission();
    if (!emission || level < 1 || level > LevelCount()) {
        return;
    }
    emission->EmittedObjects.clear();
    for (const WeaponSpawnObjects& spawn : weaponLevelSettings[static_cast<size_t>(level - 1)].weaponSpawnObjects) {
        emission->AddEmittedObjectTemplate(spawn.spawnWeapon, spawn.spawnWeaponCount);
    }
}
