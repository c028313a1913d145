#include "WeaponLevels.h"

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
    if (level >= 1 && level <= LevelCount()) {
        weapon.TakeSpawnObjects(weaponLevelSettings[static_cast<size_t>(level - 1)].weaponSpawnObjects);
    }
}
