/*
 * Takes its explosion effect and crater radius from the weapon level, and does the rest in a
 * single collision: crater, direct hit, explosion, end.
 */
#include "BigShot.h"

#include "WeaponDamage.h"

COMPONENT(BigShot);
COMPONENT(PlasmaBlast);

void BigShot::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(explosionEffect, levelTerrainDestroyRadius);
}

void BigShot::WeaponLevelActivity() {
    WeaponGeneral::WeaponLevelActivity();
    explosionEffect.Apply(WeaponLevel(), onExplosionEffect);
    levelTerrainDestroyRadius.Apply(WeaponLevel(), terrainDestroyRadius);
}

void BigShot::CollisionActivity(const CollisionInfo& collision) {
    WeaponGeneral::CollisionActivity(collision);
    IncreaseDecreaseTerrain();
    // A tank that is struck directly takes this hit in addition to the explosion below.
    if (collision.Type == CollideObjectType::Tank && WeaponDamage()) {
        WeaponDamage()->Hit(collision.Tank);
    }
    ExplosionActions();
    SetIsNeedDestroy(true);
}

void BigShot::ExplosionActions() {
    // Both components are needed: a shell without an effect component does no explosion damage
    // either.
    if (WeaponDamage() && WeaponEffect()) {
        WeaponDamage()->Explode(true, true);
        PlayEffectHere(onExplosionEffect);
    }
}
