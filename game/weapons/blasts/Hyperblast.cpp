/*
 * Picks its effect and crater radius by level, and on impact starts a routine that hides the
 * weapon, explodes repeatedly and changes the terrain once. The routine itself ends the weapon,
 * after its last sound and shake.
 */
#include "Hyperblast.h"

#include "WeaponCamera.h"
#include "WeaponSeconds.h"

COMPONENT(Hyperblast);

void Hyperblast::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(damageApplyCounter, explosionDelay, explosionSoundDelay, explosionEffect, levelTerrainDestroyRadius);
}

void Hyperblast::StartMovingAction() {
    WeaponGeneral::StartMovingAction();
    Spin(VelocityAngle());
}

void Hyperblast::WeaponLevelActivity() {
    WeaponGeneral::WeaponLevelActivity();
    explosionEffect.Apply(WeaponLevel(), onExplosionEffect);
    levelTerrainDestroyRadius.Apply(WeaponLevel(), terrainDestroyRadius);
}

void Hyperblast::CollisionActivity(const CollisionInfo& collision) {
    WeaponGeneral::CollisionActivity(collision);
    ShakeCamera(CameraShakeType::MediumShake);
}

void Hyperblast::PhysicActivity() {
    WeaponGeneral::PhysicActivity();
    StartRoutine(CreateBlackHole());
}

Routine Hyperblast::CreateBlackHole() {
    PlayEffectHere(onExplosionEffect);
    Vanish();
    for (int i = 0; i < damageApplyCounter; ++i) {
        // No wait before the first explosion: three of them at the default delay come at 0, 0.4
        // and 0.8 weapon seconds.
        if (i > 0) {
            co_await WeaponSeconds(explosionDelay);
        }
        ExplosionActions();
    }
    IncreaseDecreaseTerrain();
    // Plain seconds from here on, unlike the weapon seconds between the explosions.
    co_await Seconds(explosionSoundDelay);
    PlayAudio(WeaponSoundType::AdditionalSound);
    ShakeCamera(CameraShakeType::HardShake);
    SetIsNeedDestroy(true);
}
