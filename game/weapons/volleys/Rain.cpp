/*
 * Turns a falling shot into a slow, level cloud when it divides, and staggers the rain of siblings
 * by their number.
 */
#include "Rain.h"

#include "Emission.h"
#include "WeaponCamera.h"

COMPONENT(Rain);

void Rain::Describe(Fields& fields) {
    WeaponGeneralCollision::Describe(fields);
    FIELDS(velocityRatioOnActivation, delayBeforeDivide);
}

void Rain::StartMovingAction() {
    WeaponGeneralCollision::StartMovingAction();
    if (Emission()) {
        // At 0.1, number 1 waits 0.1 and number 3 waits 0.3.
        Emission()->delayBeforeDivide = delayBeforeDivide * static_cast<float>(DivideNumber);
    }
}

void Rain::DivideExplosionActivity() {
    WeaponGeneralCollision::DivideExplosionActivity();
    // Switched on after the base has divided, as the cloud has to go on moving.
    IsDisablePhysic = false;
    if (::MovementsPhysics* const flight = MovementsPhysics()) {
        flight->weaponFlyType = WeaponFlyType::Direct;
        // Both angles are level: 360 points right and -180 left, so it keeps its side.
        TurnTo(flight->VelocityVector.x >= 0 ? 360.0f : -180.0f, 0, velocityRatioOnActivation);
    }
    SceneObject* const cloud =
        WeaponEffect() ? WeaponEffect()->PlayWeaponEffect(WeaponEffectType::IdleEffect, &GetTransform(), Position())
                       : nullptr;
    if (cloud) {
        cloud->GetTransform().SetAngle(0);  // upright, wherever it drifts
    }
    ShowWideView();
}
