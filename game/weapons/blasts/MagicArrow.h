#pragma once

#include "WeaponGeneral.h"

// Vanishes where it hits, and lets a row of explosions come out of nothing. All but the highest level end with a
// larger one.
class MagicArrow : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    float explosionDelay = 0.4f;  // weapon seconds
    int damageApplyCounter = 5;
    float secondLevelTerrainDestroyRadius = 4;  // from level 2 on, as below
    WeaponEffectType firstLevelActivateEffect = WeaponEffectType::None;
    WeaponEffectType secondLevelActivateEffect = WeaponEffectType::None;
    WeaponEffectType firstLevelExplodeEffect = WeaponEffectType::None;
    WeaponEffectType secondLevelExplodeEffect = WeaponEffectType::None;

protected:
    void PhysicActivity() override;
    void WeaponLevelActivity() override;

private:
    Routine CreateBlackHole();
    // The last bang.
    void UniqueLevelActivity();

    WeaponEffectType onActivateEffect = WeaponEffectType::None;
    WeaponEffectType onExplodeEffect = WeaponEffectType::None;
};
