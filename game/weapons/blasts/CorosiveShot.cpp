/*
 * Explodes on impact and then again from a routine, which finally marks the weapon for destruction
 * and lays the row. Rupture replaces only that routine and shares the start and the end.
 */
#include "CorosiveShot.h"

#include "Random.h"

COMPONENT(CorosiveShot);
COMPONENT(Rupture);

void CorosiveShot::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(coroosionDelay, damageApplyCounter, distanceeBetweenAdditionalEffect, additionalEffectCount, levelSetting,
           destroyDelay);
}

void CorosiveShot::WeaponLevelActivity() {
    WeaponGeneral::WeaponLevelActivity();
    // Without an entry for the level, the counter keeps its present value.
    if (const ExplosionsCountOnLevel* const own = OfLevel(levelSetting)) {
        damageApplyCounter = own->explosionsCount;
    }
}

void CorosiveShot::PhysicActivity() {
    WeaponGeneral::PhysicActivity();
    ExplosionActions();
    if (WeaponEffect()) {
        WeaponEffect()->ClearEffects();
    }
    StartRoutine(CorrosiveAction());
}

Routine CorosiveShot::CorrosiveAction() {
    PlayEffectHere(WeaponEffectType::OnActivate);
    // With the defaults the explosions come at 0 (from PhysicActivity), 0.5 and 1 second, and the
    // end at 1.2.
    for (int i = 0; i < damageApplyCounter; ++i) {
        co_await Seconds(coroosionDelay);
        ExplosionActions();
        PlayEffectHere(WeaponEffectType::OnActivate);
        PlayAudio(WeaponSoundType::AdditionalSound);
    }
    co_await Seconds(destroyDelay);
    Finish();
}

void CorosiveShot::Finish() {
    SetIsNeedDestroy(true);
    LayRow(CollidePosition, additionalEffectCount, distanceeBetweenAdditionalEffect);
}

Routine Rupture::CorrosiveAction() {
    constexpr WeaponEffectType BLASTS[] = {WeaponEffectType::AdditionalEffect, WeaponEffectType::SecondAdditionalEffect,
                                           WeaponEffectType::ThirdAdditionalEffect};
    GetTransform().SetLocalScale(Vector3(0.0f));
    // Here the wait follows the blast: with the defaults two blasts come 0 and 0.5 seconds after
    // the routine starts, and the end again at 1.2.
    for (int i = 0; i < damageApplyCounter; ++i) {
        ExplosionActions();
        PlayEffectHere(BLASTS[Random::Range(0, 3)]);
        co_await Seconds(coroosionDelay);
    }
    co_await Seconds(destroyDelay);
    Finish();
}
