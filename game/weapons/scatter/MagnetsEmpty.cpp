/*
 * Steers the children of a divided weapon, and fires such divisions repeatedly. FanChild works out
 * at launch how far a child stands from the middle of its fan, and the derived SpeedFactor turns
 * that into its speed. The same number later chooses the angle at which MagnetsEmpty turns.
 * ScatterShot is the firing side: its routine repeats the base division and destroys the weapon
 * after the last one.
 */
#include "MagnetsEmpty.h"

#include "Emission.h"
#include "LevelBands.h"

COMPONENT(MagnetsEmpty);
COMPONENT(ScatterShotEmpty);
COMPONENT(MiniV);
COMPONENT(MiniVMark);
COMPONENT(ScatterShot);

// Now, because its parent may be gone at its first step.
void FanChild::SetStartMoveParametrs(float velocityAngle, float windVelocity, float velocity, float velocityRatio) {
    const ::Emission* const emitter = ParentWeapon ? ParentWeapon->Emission() : nullptr;
    // Of five emitted children number 3 gets 3 - 2 - 1 = 0, number 1 gets -2 and number 5 gets 2.
    // The cast keeps the arithmetic signed; without it the negative side would be computed in an
    // unsigned type.
    stepsFromMiddle = emitter ? DivideNumber - static_cast<int>(emitter->EmittedObjects.size()) / 2 - 1 : 0;
    const float factor = emitter ? SpeedFactor(std::abs(stepsFromMiddle)) : 1.0f;
    WeaponGeneral::SetStartMoveParametrs(velocityAngle, windVelocity, velocity * factor, velocityRatio * factor);
}

void FanChild::CollisionActivity(const CollisionInfo& collision) {
    WeaponGeneral::CollisionActivity(collision);
    IncreaseDecreaseTerrain();
    ExplosionActions();
    SetIsNeedDestroy(true);
}

void MagnetsEmpty::Describe(Fields& fields) {
    FanChild::Describe(fields);
    FIELDS(accelerationAfterActivation, afterActivateAngle, increaseSpeedStep, maxIncreaseSpeedCoef);
}

float MagnetsEmpty::SpeedFactor(int steps) const {
    // With a maximum of 1.5 and a step of 0.2, the middle child gets 1.5 and one two places away
    // 1.1.
    return maxIncreaseSpeedCoef - increaseSpeedStep * static_cast<float>(steps);
}

void MagnetsEmpty::PhysicActivity() {
    constexpr float SPEED = 0.7f;
    const bool isToTheRight = stepsFromMiddle > 0;
    // The middle one turns straight down and the sides mirror each other: an angle of -60 on the
    // right becomes -120 on the left.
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

float MiniV::SpeedFactor(int steps) const { return 1 - increaseSpeedStep * static_cast<float>(steps); }

void MiniV::PhysicActivity() {
    if (MovementsPhysics()) {
        MovementsPhysics()->weaponFlyType = WeaponFlyType::PhysicalArc;
    }
    // Leftward flight raises the angle and rightward flight lowers it, so both bend downwards. A
    // value other than zero also lets UpdateWeapon begin to turn.
    rotateDirection = DirectionOf(VelocityAngle()).x < 0 ? 1.0f : -1.0f;
    actionType = WeaponActionType::None;
}

void MiniV::UpdateWeapon(float deltaTime) {
    constexpr float STEPS_A_SECOND = 60;
    FanChild::UpdateWeapon(deltaTime);
    if (rotateDirection != 0 && !IsNeedDestroy()) {
        // Scaled to sixtieths of a second: a step of 2 degrees makes 4 in a frame of a thirtieth.
        TurnTo(VelocityAngle() + stepAngleChange * rotateDirection * deltaTime * STEPS_A_SECOND, Velocity(), 0);
    }
}

void MiniVMark::DivideExplosionActivity() {
    WeaponGeneral::DivideExplosionActivity();
    ShakeCamera(CameraShakeType::EasyShake);
}

void ScatterShot::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(secondLevelActivationCount, fourthLevelActivationCount, delayBetweenActivations);
}

void ScatterShot::WeaponLevelActivity() {
    WeaponGeneral::WeaponLevelActivity();
    LevelBands<int>{1, secondLevelActivationCount, fourthLevelActivationCount}.Apply(WeaponLevel(), activationCount);
}

void ScatterShot::DivideExplosionActivity() {
    // The first call sets the flag and starts the routine; later calls do nothing.
    if (!std::exchange(isActive, true)) {
        ShakeCamera(CameraShakeType::EasyShake);
        StartRoutine(ActivationRoutine());
    }
}

Routine ScatterShot::ActivationRoutine() {
    constexpr float DELAY_SCALE = 0.4f;
    constexpr float FASTER = 0.05f;
    for (int i = 0; i < activationCount; ++i) {
        // Calls the base directly, because this class's own override would stop at the flag.
        WeaponGeneral::DivideExplosionActivity();
        co_await Seconds(delayBetweenActivations * DELAY_SCALE);
        if (Emission()) {
            Emission()->newVelocityRatio += FASTER;
        }
    }
    SetIsNeedDestroy(true);
}
