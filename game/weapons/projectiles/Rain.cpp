/*
 * Gives each child its own delay at launch, and when it divides turns it into a cloud that flies
 * level. The division switches physics back on, sets a direct flight, plays the idle effect and
 * widens the camera's view.
 */
#include "Rain.h"

#include "Emission.h"
#include "IBattleCamera.h"

COMPONENT(Rain);

void Rain::Describe(Fields& fields) {
    WeaponGeneralCollision::Describe(fields);
    FIELDS(velocityRatioOnActivation, delayBeforeDivide);
}

void Rain::StartMovingAction() {
    WeaponGeneralCollision::StartMovingAction();
    if (Emission()) {
        // With a delay of 0.5, child 1 waits 0.5 and child 3 waits 1.5, so they open one after
        // another.
        Emission()->delayBeforeDivide = delayBeforeDivide * static_cast<float>(DivideNumber);
    }
}

void Rain::DivideExplosionActivity() {
    WeaponGeneralCollision::DivideExplosionActivity();
    IsDisablePhysic = false;
    if (::MovementsPhysics* const flight = MovementsPhysics()) {
        flight->weaponFlyType = WeaponFlyType::Direct;
        // Only the sign of the sideways speed counts; a shot going straight up or down goes right.
        TurnTo(flight->VelocityVector.x >= 0 ? 360.0f : -180.0f, 0, velocityRatioOnActivation);
    }
    SceneObject* const cloud =
        WeaponEffect() ? WeaponEffect()->PlayWeaponEffect(WeaponEffectType::IdleEffect, &GetTransform(), Position())
                       : nullptr;
    if (cloud) {
        cloud->GetTransform().SetAngle(0);  // upright, wherever it drifts
    }
    ShowAll();
}

void Rain::ShowAll() {
    constexpr float DURATION = 0.2f;
    constexpr float WIDE = 20;
    if (IBattleCamera* const camera = IBattleCamera::Current()) {
        const LevelCameraSettings& settings = camera->LevelSettings();
        // Here maxScale is the lower bound and minScale the upper: bounds 5 and 30 give 20, 5 and
        // 12 give 12, 25 and 40 give 25.
        const float scale = WIDE < settings.maxScale ? settings.maxScale : std::min(WIDE, settings.minScale);
        camera->SetScale({.Duration = DURATION, .NewScale = scale});
    }
}
