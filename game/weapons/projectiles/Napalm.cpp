/*
 * Weapons that mostly share one impact: Napalm explodes, stops the physics, lays a decal, swaps
 * its flight effects for something left on the ground, and asks for destruction. Most subclasses
 * that change the impact run that first and then add frost, a terrain change or a shake.
 * Frostblast is the other way round, with its crater, row and frost done before the shared impact.
 * NapalmStrikeDevide takes no part in this: it derives from WeaponGeneral and just sets a point
 * below its start.
 */
#include "Napalm.h"

#include "Tank.h"
#include "TerrainManager.h"
#include "WeaponCamera.h"
#include "WeaponDamage.h"
#include "WeaponType.h"

COMPONENT(Napalm);
COMPONENT(AcidStrikeEmpty);
COMPONENT(BlizzardEmpty);
COMPONENT(IceSplitterEmpty);
COMPONENT(Fireworks);
COMPONENT(SmokeScreenEmpty);
COMPONENT(Frostblast);
COMPONENT(NapalmStrikeDevide);

void Napalm::CollisionActivity(const CollisionInfo& collision) {
    WeaponGeneral::CollisionActivity(collision);
    ExplosionActions();
    IsDisablePhysic = true;
    TerrainManager::Instance()->AddDecalWithType(CollidePosition, decalType, decalScale);
    if (::WeaponEffect* const effect = WeaponEffect()) {
        // The old effects go first, so that the hit effect played below is not cleared with them.
        // Without a WeaponEffect nothing is left on the ground either.
        effect->ClearEffects();
        CreateWeaponOnTerrain(CollidePosition);
        PlayEffectHere(WeaponEffectType::OnHit);
        mustNotCameraFollow = true;
    }
    // A tank that was struck directly takes this hit besides the explosion above.
    if (collision.Type == CollideObjectType::Tank && WeaponDamage()) {
        WeaponDamage()->Hit(collision.Tank);
    }
    SetIsNeedDestroy(true);
}

// A tank thaws when a turn begins, unless there is ice below it.
void Napalm::FreezeAround() {
    if (!WeaponDamage()) {
        return;
    }
    const DamageInfo& blow = WeaponDamage()->GetDamageInfo();
    // Must come before the loop, which picks tanks by their frozen state. A tank that was frozen
    // already gets ice too if it is in reach; with a radius of 100, one at 99 does and one at 100
    // does not.
    Level().Freeze(blow, FreezeType::CantMove);
    for (const Tank* tank : Level().Tanks()) {
        if (tank->IsFrozenCantMove() && Length(tank->Position() - blow.position) < blow.radius) {
            CreateWeaponOnTerrain(tank->Position());
        }
    }
}

void AcidStrikeEmpty::StartMovingAction() {
    Napalm::StartMovingAction();
    ShakeCamera(CameraShakeType::EasyShake);
}

void BlizzardEmpty::CollisionActivity(const CollisionInfo& collision) {
    Napalm::CollisionActivity(collision);
    FreezeAround();
}

void IceSplitterEmpty::CollisionActivity(const CollisionInfo& collision) {
    BlizzardEmpty::CollisionActivity(collision);
    IncreaseDecreaseTerrain();
}

void Fireworks::CollisionActivity(const CollisionInfo& collision) {
    Napalm::CollisionActivity(collision);
    ShakeCamera(CameraShakeType::EasyShake);
}

void Frostblast::Describe(Fields& fields) {
    Napalm::Describe(fields);
    FIELDS(distanceeBetweenAdditionalEffect, explosionEffect, levelTerrainDestroyRadius, levelAdditionalEffectCount);
}

void Frostblast::WeaponLevelActivity() {
    Napalm::WeaponLevelActivity();
    // The collision works with these three picks; until then the effect is None and the row has 0
    // pieces.
    explosionEffect.Apply(WeaponLevel(), onExplosionEffect);
    levelTerrainDestroyRadius.Apply(WeaponLevel(), terrainDestroyRadius);
    levelAdditionalEffectCount.Apply(WeaponLevel(), additionalEffectCount);
}

void Frostblast::CollisionActivity(const CollisionInfo& collision) {
    IncreaseDecreaseTerrain(CollidePosition, terrainDestroyRadius, BezierPlatformType::MediumExplodeCrater);
    ExplosionActions();
    LayRow(CollidePosition, additionalEffectCount, distanceeBetweenAdditionalEffect);
    if (WeaponDamage()) {
        // FreezeAround measures its reach from the damage position, so this has to be set before
        // it.
        WeaponDamage()->SetDamagePosition(Position());
    }
    // The type decides, not the class: with another type the crater and the row remain, but no
    // tank is frozen here.
    if (weaponType == WeaponType::Frostblast) {
        FreezeAround();
    }
    PlayEffectHere(onExplosionEffect);
    Napalm::CollisionActivity(collision);
}

void NapalmStrikeDevide::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(activateHeight, spawnOffsetActivateY);
}

void NapalmStrikeDevide::StartMovingAction() {
    // With the default fields child 1 gets a point 1000 below its start, and child 3 one 1040
    // below (1000 + 20 * 2).
    ExpectAt(Position() - Vector3(0, activateHeight + spawnOffsetActivateY * static_cast<float>(DivideNumber - 1), 0));
    WeaponGeneral::StartMovingAction();
}
