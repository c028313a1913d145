/*
 * Gives each child of a fan its place relative to the middle and a launch speed that falls with
 * the distance from it. That place is worked out once, at launch, and read again on activation,
 * when the kinds turn, brake or start to bend.
 */
#include "FanChild.h"

#include "Emission.h"
#include "WeaponCamera.h"

COMPONENT(MagnetsEmpty);
COMPONENT(ScatterShotEmpty);
COMPONENT(MiniV);
COMPONENT(MiniVMark);

// Now, because its parent may be gone at its first step.
void FanChild::SetStartMoveParametrs(float velocityAngle, float windVelocity, float velocity, float velocityRatio) {
    const ::Emission* const emitter = ParentWeapon ? ParentWeapon->Emission() : nullptr;
    // Of 5 children, numbers 1 to 5 become -2 to 2. Of 4 they become -2 to 1, so an even fan has
    // one more on the left. The size is cast first, as unsigned arithmetic could not go below 0.
    stepsFromMiddle = emitter ? DivideNumber - static_cast<int>(emitter->EmittedObjects.size()) / 2 - 1 : 0;
    const float factor = emitter ? SpeedFactor(std::abs(stepsFromMiddle)) : 1.0f;
    WeaponGeneral::SetStartMoveParametrs(velocityAngle, windVelocity, velocity * factor, velocityRatio * factor);
}

void FanChild::CollisionActivity(const CollisionInfo& collision) {
    WeaponGeneral::CollisionActivity(collision);
    BlowUp();
}

void MagnetsEmpty::Describe(Fields& fields) {
    FanChild::Describe(fields);
    FIELDS(accelerationAfterActivation, afterActivateAngle, increaseSpeedStep, maxIncreaseSpeedCoef);
}

float MagnetsEmpty::SpeedFactor(int steps) const {
    // With the defaults the middle child gets 1.5 and one two steps away 1.3, on either side.
    return maxIncreaseSpeedCoef - increaseSpeedStep * static_cast<float>(steps);
}

void MagnetsEmpty::PhysicActivity() {
    constexpr float SPEED = 0.7f;
    const bool isToTheRight = stepsFromMiddle > 0;
    // The left angle mirrors the right one about the vertical: -35 on the right becomes -145 on
    // the left.
    TurnTo(stepsFromMiddle == 0 ? -90 : isToTheRight ? afterActivateAngle : -180 - afterActivateAngle, 0, SPEED);
    actionType = WeaponActionType::None;
}

void MagnetsEmpty::CollisionActivity(const CollisionInfo& collision) {
    FanChild::CollisionActivity(collision);
    ShakeCamera(DivideNumber == 1 ? CameraShakeType::EasyShake : CameraShakeType::MediumShake);
}

void ScatterShotEmpty::PhysicActivity() { MovementsPhysics()->Acceleartion = accelerationAfterActivation; }

void MiniV::Describe(Fields& fields) {
    FanChild::Describe(fields);
    FIELDS(stepAngleChange, increaseSpeedStep);
}

// The middle child keeps the full speed; at 0.1 a step, one two steps away gets 0.8.
float MiniV::SpeedFactor(int steps) const { return 1 - increaseSpeedStep * static_cast<float>(steps); }

void MiniV::PhysicActivity() {
    if (MovementsPhysics()) {
        MovementsPhysics()->weaponFlyType = WeaponFlyType::PhysicalArc;
    }
    // Both signs turn the heading downwards: flying left at 180 degrees it grows past 180, flying
    // right at 0 it falls below 0.
    rotateDirection = DirectionOf(VelocityAngle()).x < 0 ? 1.0f : -1.0f;
    actionType = WeaponActionType::None;
}

void MiniV::UpdateWeapon(float deltaTime) {
    FanChild::UpdateWeapon(deltaTime);
    // The direction is 0 until PhysicActivity sets it, so nothing bends before activation.
    if (rotateDirection != 0 && !IsNeedDestroy()) {
        Bend(stepAngleChange * rotateDirection, deltaTime);
    }
}

void MiniVMark::DivideExplosionActivity() {
    WeaponGeneral::DivideExplosionActivity();
    ShakeCamera(CameraShakeType::EasyShake);
}
