#pragma once

#include "DamageBase.h"

class WeaponGeneral;

// Deals the blows of a weapon.
class WeaponDamage : public DamageBase {
public:
    void Describe(Fields& fields);

    static inline Event<> OnExplosion;

    bool isExplosion = true;
    bool isHit = false;

    virtual void Explode(bool isWithShake, bool isWithTaptic);
    void Hit(Tank* damagedTank);
    void SetDamagePosition(Vector3 position) { damageInfo.position = position; }

    // The share of an explosion that reaches a place: 1 near its centre, 0 at its radius.
    static float AddExplodeForce(Vector3 position, const DamageInfo& explosion);

private:
    WeaponGeneral* Weapon() const;
    // Puts in whose blow it is, and where.
    void Sign(Vector3 position);
    Vector3 LastCollision() const;

    bool hasDealtBlow = false;
};
