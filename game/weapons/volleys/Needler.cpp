/*
 * Waits a random time after the hit, then explodes, changes the terrain and asks to be destroyed,
 * in that order.
 */
#include "Needler.h"

#include "Scheduler.h"

COMPONENT(Needler);

void Needler::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(explosionStartDelay, explosionEndDelay);
}

void Needler::PhysicActivity() {
    // While physics is disabled, no further explosion is scheduled.
    if (IsDisablePhysic) {
        return;
    }
    WeaponGeneral::PhysicActivity();
    const float delay = Level().MatchRandom().Range(explosionStartDelay, explosionEndDelay);
    Scheduler::CallMethodWithDelay(
        this,
        [this] {
            ExplosionActions();
            IncreaseDecreaseTerrain();
            SetIsNeedDestroy(true);
        },
        delay);
}
