/*
 * Gains strength in flight: the trail widens with every update while a coroutine raises the
 * explosion damage step by step. StartMovingAction starts the coroutine and enables the tweens.
 * The damage depends on tweenScale: it stops rising when that tween is missing or disabled, or
 * when the maximum for the level is reached.
 */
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
        // Set before the tween is enabled, so that it runs for the same time as the trail's
        // growth.
        tweenScale->duration = scaleDuration;
        tweenScale->SetEnabled(true);
    }
    if (tweenRotation) {
        tweenRotation->SetEnabled(true);
    }
    StartRoutine(DamageMultiplying());
}

void ColorStrike::UpdateWeapon(float deltaTime) {
    WeaponGeneralCollision::UpdateWeapon(deltaTime);
    SceneObject* const trail = WeaponEffect() ? WeaponEffect()->Trail() : nullptr;
    if (trail && !IsNeedDestroy()) {
        // With a scaleDuration of 2, a scaleTime of 0.5 gives a quarter of maxTrailScale. From 2
        // on the factor stays at the full value.
        WidenTrail(*trail, maxTrailScale * std::min(scaleTime / scaleDuration, 1.0f));
    }
    scaleTime += deltaTime;
}

void ColorStrike::WidenTrail(SceneObject& trail, float factor) {
    trail.GetTransform().SetLocalScale(Vector3(factor));
    for (TrailRenderer* band : trail.GetAllInChildren<TrailRenderer>(true)) {
        band->widthMultiplier = factor;
    }
}

Routine ColorStrike::DamageMultiplying() {
    ::WeaponDamage* const damage = WeaponDamage();
    while (damage && tweenScale && tweenScale->IsEnabled() &&
           damage->GetDamageInfo().explosionDamage < maxDamageValue) {
        // The wait comes first, so a shot that hits within the first interval does its plain
        // damage.
        co_await Seconds(damageMultiplyingDelta);
        CustomDebug::Log("Increasing Damage");
        DamageInfo info = damage->GetDamageInfo();
        // With a multiplier of 1.5 and a maximum of 100, damage of 40 becomes 60, then 90, then
        // 100 instead of 135, which ends the loop.
        info.explosionDamage = std::clamp(info.explosionDamage * timeDamageMultiplier, 0.0f, maxDamageValue);
        damage->SetDamageInfo(info);
    }
}
