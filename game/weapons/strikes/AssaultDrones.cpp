/*
 * Lets a marker call drones, each of which swings a barrel through an arc while a gun fires from
 * it. The drone hands itself to the gun in ChildEmitAction, and the gun then attaches itself to
 * the barrel when it starts moving. When the gun is about to be destroyed it calls the drone back,
 * and this call sends the drone off, upwards or into a dive depending on level. Bullets take their
 * direction from the weapon that fired them.
 */
#include "AssaultDrones.h"

#include "Scheduler.h"
#include "TweenRotation.h"

COMPONENT(AssaultDrones);
COMPONENT(AssaultDronesFirstDevide);
COMPONENT(AssaultDronesInBarrel);
COMPONENT(AssaultDronesEmpty);

void AssaultDrones::CollisionActivity(const CollisionInfo& collision) {
    Activate(WeaponActivationType::Collision, &collision);
    PlayEffectAt(WeaponEffectType::OnCollision, CollidePosition);
    GetTransform().SetAngle(0);
    PlayMarkWeaponSound();
}

void AssaultDronesFirstDevide::Describe(Fields& fields) {
    WeaponGeneralCollision::Describe(fields);
    FIELDS(startAngle, spreadAngle, actionDuration, activateHeight, barrel, idleEffectRoot, barrelWeaponRoot,
           rotatingObject);
}

void AssaultDronesFirstDevide::StartMovingAction() {
    WeaponGeneralCollision::StartMovingAction();
    if (idleEffectRoot && WeaponEffect()) {
        Transform& root = idleEffectRoot->GetTransform();
        WeaponEffect()->PlayWeaponEffect(WeaponEffectType::IdleEffect, &root, root.Position());
    }
    PlayAudio(WeaponSoundType::IdleSound, GetTransform());
}

void AssaultDronesFirstDevide::UpdateWeapon(float deltaTime) {
    WeaponGeneralCollision::UpdateWeapon(deltaTime);
    GetTransform().SetAngle(0);  // whatever way it flies
    // This ends a drone that climbs away after its work.
    if (Position().y >= StartPosition().y + activateHeight) {
        SetIsNeedDestroy(true);
    }
}

void AssaultDronesFirstDevide::DivideExplosionActivity() {
    WeaponGeneralCollision::DivideExplosionActivity();
    constexpr float FROM_THE_LEFT = 180;
    // The barrel is set to one end of the arc before the first sweep. With startAngle 90 and
    // spreadAngle 60 it goes from 240 to 300 and back to 240 degrees.
    barrel->GetTransform().SetLocalAngle(startAngle - spreadAngle / 2 + FROM_THE_LEFT);
    Sweep(1);
    // The second sweep starts when the first is due to end, each taking half of actionDuration, so
    // 4 seconds means 2 there and 2 back.
    Scheduler::CallMethodWithDelay(
        this, [this] { Sweep(-1); }, actionDuration / 2);
    // The weapon that called the drone is kept until this point and is of no more use once the
    // sweep begins.
    if (ParentWeapon) {
        ParentWeapon->SetIsNeedDestroy(true);
    }
}

void AssaultDronesFirstDevide::Sweep(float side) {
    constexpr float FROM_THE_LEFT = 180;
    const Vector3 end(0, 0, startAngle + side * spreadAngle / 2 + FROM_THE_LEFT);
    TweenRotation::SetRatation(*barrel, end, actionDuration / 2)->ignoreTimeScale = false;
}

void AssaultDronesFirstDevide::ChildEmitAction(WeaponGeneral& emittedWeapon) {
    if (AssaultDronesInBarrel* const gun = dynamic_cast<AssaultDronesInBarrel*>(&emittedWeapon)) {
        // This has to happen before the gun's StartMovingAction; without the link the gun neither
        // joins the barrel nor tells the drone that it has finished.
        gun->ParentAssaultDrone = this;
    }
}

void AssaultDronesFirstDevide::WeaponInBarrelOnDivideFinish() {
    constexpr int FIRST_DIVING_LEVEL = 4;
    StopAudio(WeaponSoundType::IdleSound, GetTransform());
    // Physics has to be on again for either departure to move the drone.
    IsDisablePhysic = false;
    if (WeaponLevel() >= FIRST_DIVING_LEVEL) {
        // Straight down, where CollisionActivity ends it; the lower levels go straight up instead,
        // until activateHeight.
        ChangeMoveParametrs(-90, 0, 0, 10);
        return;
    }
    ChangeMoveParametrs(90, 0, 0, 20);
    mustNotCameraFollow = true;  // it leaves
    if (rotatingObject) {
        rotatingObject->GetTransform().SetAngle(-90);
    }
}

void AssaultDronesFirstDevide::CollisionActivity(const CollisionInfo& collision) {
    WeaponGeneralCollision::CollisionActivity(collision);
    SetIsNeedDestroy(true);
}

void AssaultDronesInBarrel::StartMovingAction() {
    WeaponGeneral::StartMovingAction();
    if (ParentAssaultDrone) {
        Transform& root = ParentAssaultDrone->barrelWeaponRoot->GetTransform();
        // The parent is set first, because the zero position and angle that follow are relative to
        // it and put the gun exactly on the barrel's root.
        GetTransform().SetParent(&root);
        GetTransform().SetLocalPosition(Vector3(0.0f));
        GetTransform().SetLocalAngle(0);
    }
}

// Also when it gets beyond the end of the field.
void AssaultDronesInBarrel::BeforeDestroyActions() {
    if (ParentAssaultDrone) {
        ParentAssaultDrone->WeaponInBarrelOnDivideFinish();
    }
}

void AssaultDronesEmpty::StartMovingAction() {
    WeaponGeneralCollision::StartMovingAction();
    if (ParentWeapon) {
        // Done after the base launch, so the angle of the firing weapon replaces the launch
        // direction. As the barrel swings, successive bullets fan out.
        TurnTo(ParentWeapon->GetTransform().Angle(), 0, 0);
    }
}
