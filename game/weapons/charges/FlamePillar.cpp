/*
 * A pillar of flame announced by a dron from above. PhysicActivity creates the dron and starts two
 * timers, one for the flame and one for the division; the end clears away flame and dron.
 */
#include "FlamePillar.h"

#include "Scheduler.h"

COMPONENT(FlamePillar);

void FlamePillar::Describe(Fields& fields) {
    Sinkhole::Describe(fields);
    FIELDS(divideStartDelay, effectStartDelay, dronTemplate, explosionEffect);
}

void FlamePillar::WeaponLevelActivity() {
    Sinkhole::WeaponLevelActivity();
    explosionEffect.Apply(WeaponLevel(), onExplosionEffect);
}

void FlamePillar::PhysicActivity() {
    constexpr Vector3 ABOVE(0, 5000, 0);
    WeaponGeneral::PhysicActivity();
    dron = CreateWeapon(dronTemplate, Position() + ABOVE, -90);
    // Both delays count from this moment, so their values alone decide which comes first.
    Scheduler::CallMethodWithDelay(
        this,
        [this] {
            flameEffect = WeaponEffect() ? WeaponEffect()->PlayOnTerrain(onExplosionEffect, Position()) : nullptr;
        },
        effectStartDelay);
    Scheduler::CallMethodWithDelay(
        this, [this] { StartRoutine(Divide(false)); }, divideStartDelay);
}

void FlamePillar::BeforeDestroyActions() {
    constexpr float TIME_TO_LEAVE = 0.5f;
    ::WeaponEffect::MoveEffectAndDestroy(flameEffect);
    if (dron) {
        // The timer belongs to the dron and holds its own reference, because this weapon is about
        // to go and the dron outlasts it by half a second.
        Scheduler::CallMethodWithDelay(
            dron, [dron = dron] { dron->SetIsNeedDestroy(true); }, TIME_TO_LEAVE);
    }
}
