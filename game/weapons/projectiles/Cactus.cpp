/*
 * Probes ahead along its flight, and after a delay also straight down, and divides once when
 * either probe finds something.
 */
#include "Cactus.h"

#include "WeaponSeconds.h"

COMPONENT(Cactus);

void Cactus::Describe(Fields& fields) {
    WeaponGeneralCollision::Describe(fields);
    FIELDS(activateDistanceOnFlyingTrajectory, checkHieghtActivationDelay, activationHieght);
}

void Cactus::StartMovingAction() {
    WeaponGeneralCollision::StartMovingAction();
    StartRoutine(StartCheckingHeightActivationRoutine(checkHieghtActivationDelay));
}

Routine Cactus::StartCheckingHeightActivationRoutine(float delay) {
    // Without this wait the downward probe, 1000 long by default, would find the ground right
    // after a launch.
    co_await WeaponSeconds(delay);
    isNeedCheckHieght = true;
}

void Cactus::UpdateWeapon(float deltaTime) {
    WeaponGeneralCollision::UpdateWeapon(deltaTime);
    if (!hasDivided && !IsNeedDestroy() && IsNearAnything()) {
        // Set before dividing, since the probes would succeed again at the next update.
        hasDivided = true;
        PlayEffectHere(WeaponEffectType::OnActivate);
        DivideExplosionActivity();
    }
}

bool Cactus::IsNearAnything() {
    constexpr float DOWN = -90;
    return (isNeedCheckHieght && GetCollidePosition(CollideObjectType::All, activationHieght, DOWN)) ||
           GetCollidePosition(CollideObjectType::All, activateDistanceOnFlyingTrajectory, WeaponAngle());
}
