/*
 * Measures the terrain below the launch point to find where the weapon will stop, then fires its
 * children from a barrel that turns to each of them. The idle sound runs from the division until
 * AfterDivideAction, so the two must come in pairs.
 */
#include "DiscoBall.h"

#include "Physics.h"
#include "TweenRotation.h"
#include "WeaponType.h"

COMPONENT(DiscoBall);

void DiscoBall::Describe(Fields& fields) {
    WeaponGeneralCollision::Describe(fields);
    FIELDS(distanceForActivation, barrel, barrelTweenDuration, idleEffectRoot, barrelEffectRoot, raycastScale);
}

void DiscoBall::StartMovingAction() {
    WeaponGeneralCollision::StartMovingAction();
    // The distance still missing to the wanted height: at 700, ground 200 below gives 500 up, and
    // ground 900 below gives 200 down. Where the ray finds no terrain the distance counts as 0,
    // which gives the full 700.
    const Vector3 above(0, distanceForActivation - DistanceForTerrain(Position()), 0);
    ExpectAt(Position() + above);
    if (!idleEffectRoot || !WeaponEffect()) {
        return;
    }
    SceneObject* const glow = WeaponEffect()->PlayWeaponEffect(
        WeaponEffectType::IdleEffect, &idleEffectRoot->GetTransform(), idleEffectRoot->GetTransform().Position());
    if (glow && weaponType == WeaponType::FlamePillar) {
        glow->GetTransform().SetLocalAngle(180);
    }
}

float DiscoBall::DistanceForTerrain(Vector3 position) const {
    const std::vector<RayHit> hits = Physics::RaycastAll(XY(position), {0, -1}, raycastScale, LayerMask({"Terrain"}));
    return hits.empty() ? 0.0f : Length(hits.front().point - XY(position));
}

void DiscoBall::DivideExplosionActivity() {
    WeaponGeneralCollision::DivideExplosionActivity();
    PlayAudio(WeaponSoundType::IdleSound, GetTransform());
}

void DiscoBall::ChildEmitAction(WeaponGeneral& child) {
    if (!barrel || !barrelEffectRoot) {
        return;
    }
    Transform& muzzle = barrelEffectRoot->GetTransform();
    SceneObject* const flash = WeaponEffect() ? WeaponEffect()->PlayWeaponEffect(WeaponEffectType::AdditionalEffect,
                                                                                 &muzzle, muzzle.Position())
                                              : nullptr;
    if (flash) {
        flash->GetTransform().SetLocalAngle(180);
        ::WeaponEffect::MoveEffectAndDestroy(flash);
    }
    // The muzzle points left at 0 degrees, so a child that flies right at 0 needs the barrel at
    // 180, and one that flies at -90 needs it at 90.
    TweenRotation::SetRatation(*barrel, {0, 0, child.VelocityAngle() + 180}, barrelTweenDuration)->ignoreTimeScale =
        false;
    // Moves the child from where it was created to the muzzle, and is skipped with the rest when
    // the barrel or its effect root isn't set.
    child.SetPosition(muzzle.Position());
}

void DiscoBall::AfterDivideAction() {
    StopAudio(WeaponSoundType::IdleSound, GetTransform());
    PlayEffectHere(WeaponEffectType::OnExplosion);
}

void DiscoBall::BeforeDestroyActions() {
    WeaponGeneralCollision::BeforeDestroyActions();
    if (weaponType == WeaponType::FlamePillar) {
        PlayEffectHere(WeaponEffectType::OnExplosion);
    }
}
