#include "ColorStrike.h"

#include "CustomDebug.h"
#include "TrailRenderer.h"
#include "TweenRotation.h"
#include "TweenScale.h"
#include "WeaponDamage.h"

COMPONENT(ColorStrike);

void ColorStrike::LevelSettings::Describe(Fields& fields) { FIELDS(level, maxDamage); }

void ColorStrike::Describe(Fields& fields) {
    WeaponGeneralCollision::Describe(fields);
    FIELDS(tweenScale, tweenRotation, scaleDuration, maxTrailScale, timeDamageMultiplier, damageMultiplyingDelta,
           levelSettings);
}

void ColorStrike::WeaponLevelActivity() {
    WeaponGeneralCollision::WeaponLevelActivity();
    if (const LevelSettings* const own = OfLevel(levelSettings)) {
        maxDamageValue = own->maxDamage;
    }
}

void ColorStrike::StartMovingAction() {
    WeaponGeneralCollision::StartMovingAction();
    if (tweenScale) {
        tweenScale->duration = scaleDuration;
        tweenScale->SetEnabled(true);
    }
    if (tweenRotation) {
        tweenRotation->SetEnabled(true);
    }
    const SceneObject* const trail = WeaponEffect() ? WeaponEffect()->Trail() : nullptr;
    trailRenderer = trail ? trail->GetInChildren<TrailRenderer>(true) : nullptr;
    trailWidth = trailRenderer ? trailRenderer->width : 0.0f;
    isScaleEnabled = true;
    StartRoutine(DamageMultiplying());
}

void ColorStrike::UpdateWeapon(float deltaTime) {
    WeaponGeneralCollision::UpdateWeapon(deltaTime);
    if (isScaleEnabled && !IsNeedDestroy()) {
        WidenTrail(deltaTime);
    }
}

void ColorStrike::WidenTrail(float deltaTime) {
    isScaleEnabled = scaleTime < scaleDuration;
    if (trailRenderer) {
        trailRenderer->width = trailWidth * maxTrailScale * (isScaleEnabled ? scaleTime / scaleDuration : 1.0f);
    }
    scaleTime += deltaTime;
}

// Another weapon will draw the same trail.
void ColorStrike::BeforeDestroyActions() {
    WeaponGeneralCollision::BeforeDestroyActions();
    if (trailRenderer) {
        trailRenderer->width = trailWidth;
    }
}

Routine ColorStrike::DamageMultiplying() {
    ::WeaponDamage* const damage = WeaponDamage();
    while (damage && tweenScale && tweenScale->IsEnabled() &&
           damage->GetDamageInfo().explosionDamage < maxDamageValue) {
        co_await Seconds(damageMultiplyingDelta);
        CustomDebug::Log("Increasing Damage");
        DamageInfo info = damage->GetDamageInfo();
        info.explosionDamage = std::clamp(info.explosionDamage * timeDamageMultiplier, 0.0f, maxDamageValue);
        damage->SetDamageInfo(info);
    }
}
