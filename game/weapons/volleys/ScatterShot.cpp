/*
 * Repeats the base's division as often as the weapon level allows, from a routine that starts once
 * and destroys the weapon at its end.
 */
#include "ScatterShot.h"

#include "Emission.h"
#include "LevelBands.h"
#include "WeaponCamera.h"
#include "WeaponSeconds.h"

COMPONENT(ScatterShot);

void ScatterShot::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(secondLevelActivationCount, fourthLevelActivationCount, delayBetweenActivations);
}

void ScatterShot::WeaponLevelActivity() {
    WeaponGeneral::WeaponLevelActivity();
    LevelBands<int>{1, secondLevelActivationCount, fourthLevelActivationCount}.Apply(WeaponLevel(), activationCount);
}

void ScatterShot::DivideExplosionActivity() {
    if (!std::exchange(isActive, true)) {
        ShakeCamera(CameraShakeType::EasyShake);
        StartRoutine(ActivationRoutine());
    }
}

Routine ScatterShot::ActivationRoutine() {
    constexpr float FASTER = 0.05f;
    for (int i = 0; i < activationCount; ++i) {
        // The base is called directly, since the override does nothing once isActive is set.
        WeaponGeneral::DivideExplosionActivity();
        co_await WeaponSeconds(delayBetweenActivations);
        if (Emission()) {
            // Raised after each round, so three rounds fire at +0, +0.05 and +0.1.
            Emission()->newVelocityRatio += FASTER;
        }
    }
    SetIsNeedDestroy(true);
}
