/*
 * Plays the strike's effect at the height where its clouds appear, then lets a cloud that has
 * stopped hang its load in a row and end after a delay.
 */
#include "CloudsWrath.h"

#include "AudioManager.h"
#include "Scheduler.h"

COMPONENT(CloudsWrath);
COMPONENT(CloudsWrathDevide);

void CloudsWrath::AirStrikeActivity() {
    PlayMarkWeaponSound();
    PlayEffectAt(WeaponEffectType::AdditionalEffect, Position() + Vector3(0, spawnOffsetY, 0));
    Settle();
}

void CloudsWrathDevide::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(distanceBetweenEmittedWeapons, destroyDelay);
}

void CloudsWrathDevide::PhysicActivity() {
    WeaponGeneral::PhysicActivity();
    const std::vector<Ref<WeaponGeneral>> carried = EmittedObjects();
    // Entry 0 hangs alone and each further one twice, turned opposite ways: with three entries and
    // a distance of 500, entry 0 hangs at 0 and entry 1 at -500 and 500.
    for (size_t pair = 0; pair <= carried.size() / 2 && !carried.empty(); ++pair) {
        const Vector3 aside(static_cast<float>(pair) * distanceBetweenEmittedWeapons, 0, 0);
        if (pair > 0) {
            CreateWeapon(carried[pair], 180, Position() - aside);
        }
        CreateWeapon(carried[pair], 0, Position() + aside);
    }
    Scheduler::CallMethodWithDelay(
        this,
        [this] {
            AudioManager::Instance()->PlayAudioWithKey("WeaponAdditionalSound_CLOUD_APPEAR", Position());
            SetIsNeedDestroy(true);
        },
        destroyDelay);
}

void CloudsWrathDevide::CreateWeapon(const WeaponGeneral* original, float newAngle, Vector3 position) {
    if (WeaponGeneral* const weapon = CreateChild(original, position)) {
        weapon->IsDisablePhysic = true;
        weapon->SetStartMoveParametrs(newAngle, 0, 0, 0);
    }
}
