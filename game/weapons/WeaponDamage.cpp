/*
 * Turns the damage values of a weapon into blows, either an explosion around a place or a hit on
 * one tank. Both start from fresh damage info, sign it with place, weapon type, owner and crater
 * radius, and then hand it on to be dealt. A flag remembers that a blow has been dealt, which
 * changes where later explosions are placed.
 */
#include "WeaponDamage.h"

#include "IBattle.h"
#include "IBattleCamera.h"
#include "Tank.h"
#include "WeaponGeneral.h"

COMPONENT(WeaponDamage);

void WeaponDamage::Describe(Fields& fields) {
    DamageBase::Describe(fields);
    FIELDS(isExplosion, isHit);
}

WeaponGeneral* WeaponDamage::Weapon() const { return Get<WeaponGeneral>(); }

Vector3 WeaponDamage::LastCollision() const {
    const WeaponGeneral* const weapon = Weapon();
    return weapon && weapon->CollidePosition != Vector3(0.0f) ? weapon->CollidePosition : Position();
}

void WeaponDamage::Sign(Vector3 position) {
    damageInfo.position = position;
    hasDealtBlow = true;
    if (const WeaponGeneral* const weapon = Weapon()) {
        damageInfo.weaponType = weapon->weaponType;
        damageInfo.ownerTank = weapon->TankOwner;
        damageInfo.terrainDestroyRadius = weapon->terrainDestroyRadius;
    }
}

// A first explosion may come in the air, long after a bounce; those that follow belong to the place of the hit.
void WeaponDamage::Explode(bool isWithShake, bool isWithTaptic) {
    if (!isExplosion) {
        return;
    }
    InitStartDamageInfo();
    // The place is chosen before Sign sets hasDealtBlow, so a first explosion still counts as the
    // first.
    Sign(hasDealtBlow ? LastCollision() : Position());
    Deal(Weapon(), nullptr, isWithShake, isWithTaptic);
    OnExplosion();
}

void WeaponDamage::Hit(Tank* damagedTank) {
    if (isHit) {
        InitStartDamageInfo();
        Sign(LastCollision());
        IBattle::Current()->ApplyHit(damagedTank, damageInfo, Weapon(), nullptr);
    }
}

// The share is 1 on an inner plateau and falls evenly outside it. With radius 100 and maxForce
// 0.5, a distance of 75 gives 0.25 / 0.5 = 0.5, and 50 or less gives 1.
float WeaponDamage::AddExplodeForce(Vector3 position, const DamageInfo& explosion) {
    const float distance = Length(position - explosion.position);
    if (explosion.radius <= 0 || distance >= explosion.radius) {
        return 0;
    }
    const float plateau = explosion.maxForce > 0 ? explosion.maxForce : 1.0f;
    return std::min((explosion.radius - distance) / explosion.radius, plateau) / plateau;
}
