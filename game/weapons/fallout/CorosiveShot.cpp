/*
 * Explodes repeatedly where it hit, then leaves a row of other weapons. The impact starts a
 * coroutine whose rounds are set by damageApplyCounter, and Finish marks the weapon for
 * destruction and lays the row. Rupture has its own coroutine, which blasts before it waits and
 * picks its effects at random.
 */
#include "CorosiveShot.h"

#include "Random.h"

COMPONENT(CorosiveShot);
COMPONENT(Rupture);

void CorosiveShot::Describe(Fields& fields) {
    FalloutWeapon::Describe(fields);
    FIELDS(coroosionDelay, damageApplyCounter, distanceeBetweenAdditionalEffect, additionalEffectCount, levelSetting,
           destroyDelay);
}

void CorosiveShot::WeaponLevelActivity() {
    FalloutWeapon::WeaponLevelActivity();
    // Level 1 reads entry 0. Level 0 would wrap round to a huge index, fail the check below and
    // keep the present counter, as a level beyond the list does.
    const size_t index = static_cast<size_t>(WeaponLevel()) - 1;
    damageApplyCounter = index < levelSetting.size() ? levelSetting[index].explosionsCount : damageApplyCounter;
}

void CorosiveShot::PhysicActivity() {
    FalloutWeapon::PhysicActivity();
    // Not one of the counted rounds: a damageApplyCounter of 3 makes three more explosions after
    // this one.
    ExplosionActions();
    if (WeaponEffect()) {
        WeaponEffect()->ClearEffects();
    }
    StartRoutine(CorrosiveAction());
}

Routine CorosiveShot::CorrosiveAction() {
    PlayEffectHere(WeaponEffectType::OnActivate);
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
    LayRow(additionalEffectCount, distanceeBetweenAdditionalEffect);
}

Routine Rupture::CorrosiveAction() {
    constexpr WeaponEffectType BLASTS[] = {WeaponEffectType::AdditionalEffect, WeaponEffectType::SecondAdditionalEffect,
                                           WeaponEffectType::ThirdAdditionalEffect};
    GetTransform().SetLocalScale(Vector3(0.0f));
    for (int i = 0; i < damageApplyCounter; ++i) {
        ExplosionActions();
        // The 3 is the number of entries in BLASTS; change both together.
        PlayEffectHere(BLASTS[Random::Range(0, 3)]);
        co_await Seconds(coroosionDelay);
    }
    co_await Seconds(destroyDelay);
    Finish();
}
