#include "Cactus.h"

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
    constexpr float DELAY_SCALE = 0.4f;
    co_await Seconds(delay * DELAY_SCALE);
    isNeedCheckHieght = true;
}

void Cactus::UpdateWeapon(float deltaTime) {
    WeaponGeneralCollision::UpdateWeapon(deltaTime);
    if (!hasDivided && !IsNeedDestroy() && IsNearAnything()) {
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
