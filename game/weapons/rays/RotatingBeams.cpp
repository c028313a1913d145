/*
 * Beams that turn with a rotation tween. StartBeams stores their ends and plays the look,
 * StartRotation sets the tween going, and each update casts a ray from the weapon towards every
 * end. The ends move with the tween, so no angle is kept here; before StartBeams the list is empty
 * and nothing is hit. SpinnerShotEmpty starts both at launch and ends by a timer, while
 * DeadZoneEmpty starts them on its collision and ends when the tween finishes.
 */
#include "RotatingBeams.h"

#include "Beam.h"
#include "Scheduler.h"
#include "TweenRotation.h"
#include "WeaponCamera.h"

COMPONENT(SpinnerShot);
COMPONENT(SpinnerShotEmpty);
COMPONENT(DeadZoneEmpty);

void RotatingBeams::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(speedPerAngle);
}

void RotatingBeams::UpdateWeapon(float deltaTime) {
    WeaponGeneral::UpdateWeapon(deltaTime);
    RayHit();
}

void RotatingBeams::RayHit() {
    for (const Transform* end : raydirections) {
        if (!end) {
            continue;
        }
        // The direction is read from where the end is now, and the length comes from the subclass:
        // a fixed one for SpinnerShotEmpty, the distance to the end for DeadZoneEmpty.
        const std::vector<TankOnBeam> met = TanksAlong(Position(), AngleTo(end->Position()), LengthTo(*end));
        if (!met.empty()) {
            HitWithBeam(*this, met.front());
        }
    }
}

void RotatingBeams::StartBeams(std::vector<Ref<Transform>> ends, WeaponEffectType look, float lookAngle) {
    raydirections = std::move(ends);
    IsDisablePhysic = true;
    GetTransform().SetAngle(0);
    StopAudio(WeaponSoundType::OnFly, GetTransform());
    PlayAudio(WeaponSoundType::IdleSound, GetTransform());
    if (::WeaponEffect* const effect = WeaponEffect()) {
        // Played under the transform that the tween turns, not under the weapon, so that the
        // picture turns with the rays.
        idleEffect = effect->PlayWeaponEffect(look, &TweenRotation().TargetTransform(), Position());
    }
    if (idleEffect) {
        idleEffect->GetTransform().SetLocalAngle(lookAngle);
    }
}

void RotatingBeams::StartRotation(float endAngle, bool isReversed) {
    ::TweenRotation& sweep = TweenRotation();
    // The sweep begins at whatever angle the target has now, so a caller that wants another start
    // must set it before this call.
    sweep.beginRotation = sweep.CurrentRotation();
    sweep.endRotation = {sweep.beginRotation.x, sweep.beginRotation.y, endAngle};
    // The time follows the angle, so the speed stays the same: from 0 to 180 at 0.1 takes 18
    // seconds, and so does 180 to 0.
    sweep.duration = std::abs(endAngle - sweep.beginRotation.z) * speedPerAngle;
    sweep.SetReversed(isReversed);
    sweep.ResetTween();
    sweep.SetEnabled(true);
}

void RotatingBeams::BeforeDestroyActions() {
    StopAudio(WeaponSoundType::IdleSound, GetTransform());
    if (::WeaponEffect* const effect = WeaponEffect()) {
        effect->LetGo(idleEffect);
    }
}

void SpinnerShot::CollisionActivity(const CollisionInfo& collision) {
    WeaponGeneral::CollisionActivity(collision);
    ShakeCamera(CameraShakeType::MediumShake);
}

void SpinnerShotEmpty::Describe(Fields& fields) {
    RotatingBeams::Describe(fields);
    FIELDS(raycastScale, rotationTime, rayDirection, idleEffectType);
}

void SpinnerShotEmpty::StartMovingAction() {
    constexpr float FULL_TURN = 360;
    RotatingBeams::StartMovingAction();
    std::vector<Ref<Transform>> ends;
    WeaponEffectType look{};
    rayDirection.Apply(WeaponLevel(), ends);
    idleEffectType.Apply(WeaponLevel(), look);
    StartBeams(ends, look, 0);
    StartRotation(FULL_TURN, true);
    // The timer alone ends it, wherever the beams point by then.
    Scheduler::CallMethodWithDelay(
        this, [this] { OnSpinnerShotEnd(); }, rotationTime);
}

void SpinnerShotEmpty::OnSpinnerShotEnd() {
    ExplosionActions();
    SetIsNeedDestroy(true);
}

void DeadZoneEmpty::Describe(Fields& fields) {
    RotatingBeams::Describe(fields);
    FIELDS(startRotationAngle, rotationAngle, isReversed, rayDirection);
}

// Whatever its triggers want: it ends with its sweep.
void DeadZoneEmpty::CollisionActivity(const CollisionInfo& collision) {
    constexpr float SIDEWAYS = 90;  // its look hangs down
    RotatingBeams::CollisionActivity(collision);
    SetIsNeedDestroy(false);
    if (::WeaponEffect* const effect = WeaponEffect()) {
        // Before StartBeams, which plays the idle effect that has to stay.
        effect->ClearEffects();
    }
    StartBeams({rayDirection}, WeaponEffectType::IdleEffect, SIDEWAYS);
    // StartRotation takes its beginning from the current rotation, so this comes first. With the
    // defaults the range is 0 to 180, and being reversed it is swept from 180 down to 0.
    TweenRotation().SetCurrentRotation({0, 0, startRotationAngle});
    StartRotation(rotationAngle, isReversed);
    TweenRotation().SetOnFinishedDelegate([this] { SetIsNeedDestroy(true); });
    ShakeCamera(CameraShakeType::EasyShake);
}
