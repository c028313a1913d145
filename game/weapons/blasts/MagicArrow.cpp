/*
 * Picks effects and a crater radius by level, then on impact hides the weapon and explodes on a
 * timer. The routine owns the ending: it adds the last bang and only then marks the weapon for
 * destruction.
 */
#include "MagicArrow.h"

#include "WeaponCamera.h"
#include "WeaponSeconds.h"

COMPONENT(MagicArrow);

void MagicArrow::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(explosionDelay, damageApplyCounter, secondLevelTerrainDestroyRadius, firstLevelActivateEffect,
           secondLevelActivateEffect, firstLevelExplodeEffect, secondLevelExplodeEffect);
}

void MagicArrow::WeaponLevelActivity() {
    WeaponGeneral::WeaponLevelActivity();
    const bool isGrown = WeaponLevel() >= 2;
    onActivateEffect = isGrown ? secondLevelActivateEffect : firstLevelActivateEffect;
    onExplodeEffect = isGrown ? secondLevelExplodeEffect : firstLevelExplodeEffect;
    if (isGrown) {
        // Level 1 leaves the radius as it is.
        terrainDestroyRadius = secondLevelTerrainDestroyRadius;
    }
}

void MagicArrow::PhysicActivity() {
    WeaponGeneral::PhysicActivity();
    ShakeCamera(CameraShakeType::EasyShake);
    StartRoutine(CreateBlackHole());
}

Routine MagicArrow::CreateBlackHole() {
    constexpr float DELAY_OF_LAST = 0.2f;
    // Vanish clears the effects, so it has to come before the activation effect is played.
    Vanish();
    PlayEffectHere(onActivateEffect);
    for (int i = 0; i < damageApplyCounter; ++i) {
        // The wait comes first, so the five default explosions fall at 0.4 to 2.0 weapon seconds.
        co_await WeaponSeconds(explosionDelay);
        ExplosionActions();
    }
    co_await Seconds(DELAY_OF_LAST);
    UniqueLevelActivity();
    SetIsNeedDestroy(true);
    ShakeCamera(CameraShakeType::MediumShake);
}

void MagicArrow::UniqueLevelActivity() {
    constexpr int LAST_LEVEL = 5;
    // Level 5 still gets the bang; level 6 ends without it.
    if (WeaponLevel() <= LAST_LEVEL) {
        PlayEffectHere(onExplodeEffect);
        IncreaseDecreaseTerrain();
        ExplosionActions();
    }
}
