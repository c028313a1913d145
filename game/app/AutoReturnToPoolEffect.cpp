/*
 * Sends an effect back to its object pool after its time is up. Enabling it may first turn it to
 * the surface it hit and then start the routine that waits, stops the particles, waits again and
 * returns the object.
 */
#include "AutoReturnToPoolEffect.h"

#include "Physics.h"
#include "PoolManager.h"
#include "SceneObjectExtension.h"

COMPONENT(AutoReturnToPoolEffect);

void AutoReturnToPoolEffect::Describe(Fields& fields) {
    FIELDS(isOnStart, lifeTime, particleSystemStopBehavior, beforeMoveToPoolDelay,
           isMustConsiderTerrainNormalForHitEffect);
}

void AutoReturnToPoolEffect::OnEnable() {
    if (isMustConsiderTerrainNormalForHitEffect) {
        TurnToSurface();
    }
    if (isOnStart) {
        StartMoveToPool();
    }
}

void AutoReturnToPoolEffect::TurnToSurface() {
    const Vector2 forward = XY(GetTransform().Right());
    // Starts 100 units behind the effect, so that a surface right at its position is still ahead
    // of the ray.
    const std::optional<RayHit> hit = Physics::Raycast(XY(Position()) - forward * 100.0f, forward, 10000);
    const Vector2 normal = hit ? hit->normal : Vector2(0, 1);
    GetTransform().SetLocalAngle(AngleOf(normal) - 90);
}

void AutoReturnToPoolEffect::StartMoveToPool() {
    if (IsActiveAndEnabled()) {
        StartRoutine(MoveToPool());
    }
}

// Ends with the object's return, whoever returns it.
Routine AutoReturnToPoolEffect::MoveToPool() {
    co_await Seconds(lifeTime);
    StopFX(Owner(), particleSystemStopBehavior == StopBehavior::StopEmittingAndClear);
    // A lifeTime of 2 and a delay of 1 return the object after 3 seconds.
    co_await Seconds(beforeMoveToPoolDelay);
    ObjectPoolHelper::ReturnToPool(&Owner());
}
