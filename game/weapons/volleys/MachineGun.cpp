/*
 * Fires bursts, from the tank or from a turret that stops in the air, and moves or shakes the
 * camera along with them. The turret's division comes in two parts: the first call aims and sets a
 * timer, and the timer does the dividing.
 */
#include "MachineGun.h"

#include "Scheduler.h"
#include "Tank.h"
#include "WeaponCamera.h"

COMPONENT(MachineGun);
COMPONENT(MachineGunEmpty);
COMPONENT(RapidFireEmpty);
COMPONENT(MinigunTurret);

void MachineGun::StartMovingAction() {
    const std::optional<Vector3> target = GetCollidePosition(CollideObjectType::Terrain, FAR, WeaponAngle());
    // Only the player's own shots move the camera, and only when the line of fire meets terrain.
    if (target && TankOwner == Level().PlayerTank()) {
        WatchPlace(*target, 0.6f);
    }
    WeaponGeneral::StartMovingAction();
}

void MachineGunEmpty::CollisionActivity(const CollisionInfo& collision) {
    WeaponGeneralCollision::CollisionActivity(collision);
    if (collision.Tank) {
        ShakeCamera(CameraShakeType::EasyShake);
    }
}

void RapidFireEmpty::StartMovingAction() {
    WeaponGeneralCollision::StartMovingAction();
    ShakeCamera(CameraShakeType::EasyShake);
}

void MinigunTurret::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(startShootDelay, barrelRoot, effectRoot);
}

void MinigunTurret::DivideExplosionActivity() {
    // Later calls end here, so the turret aims and sets its timer once.
    if (std::exchange(isAiming, true)) {
        return;
    }
    const Tank* const enemy = Level().GetAliveEnemy();
    // With no living enemy it goes without firing.
    if (!enemy) {
        SetIsNeedDestroy(true);
        return;
    }
    const float angle = AngleTo(enemy->centerPoint->GetTransform().Position());
    TurnTo(angle, 0, 1);
    StandUpright(GetTransform());
    barrelRoot->GetTransform().SetAngle(angle);
    IsDisablePhysic = true;
    Scheduler::CallMethodWithDelay(
        this,
        [this] {
            PlayEffectAt(WeaponEffectType::AdditionalEffect, effectRoot->GetTransform().Position());
            // Calls the base directly, because the override would return at isAiming.
            WeaponGeneral::DivideExplosionActivity();
        },
        startShootDelay);
}

void MinigunTurret::ChildEmitAction(WeaponGeneral& child) { child.SetPosition(effectRoot->GetTransform().Position()); }
