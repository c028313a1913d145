#pragma once

#include <vector>

#include "SceneObject.h"

class WeaponGeneral;
enum class WeaponType;

// Whose levels say what falls from the sky, and how many.
bool IsAirStrikeWeapon(WeaponType type);
// Whose levels change something of their own.
bool IsUniqueLevelUpgradeWeapon(WeaponType type);

struct WeaponSpawnObjects {
    void Describe(Fields& fields);

    Ref<WeaponGeneral> spawnWeapon;
    int spawnWeaponCount = 1;
};

// What one level of a weapon splits into, and how hard it hits; a multiplier of 0 changes nothing.
struct WeaponLevelSettings {
    void Describe(Fields& fields);

    std::vector<WeaponSpawnObjects> weaponSpawnObjects;
    float damageMultiplier = 0;
};

// How a weapon grows: the first entry is level 1.
class WeaponLevelUpgradeSettings : public Component {
public:
    void Describe(Fields& fields);

    std::vector<WeaponLevelSettings> weaponLevelSettings;

    int LevelCount() const { return static_cast<int>(weaponLevelSettings.size()); }
    // 0 for a level that the table lacks.
    float DamageMultiplier(int level) const;
    void SetWeaponForLevel(WeaponGeneral& weapon, int level) const;
};
