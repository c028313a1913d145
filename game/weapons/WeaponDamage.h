#pragma once

#include "DamageInfo.h"
#include "SceneObject.h"

class WeaponGeneral;

// A blow in designers' units, and the same scaled for use.
class DamageBase : public Component {
public:
    void Describe(Fields& fields);

    static constexpr float SCALE = 10;                // of damage
    static constexpr float DAMAGE_SCALE = 3'000'000;  // of the force on stones

    DamageInfo damageInfo;

    const DamageInfo& GetDamageInfo();
    void SetDamageInfo(const DamageInfo& info);
    // Right after the scaling: what every level's multiplier starts from.
    const DamageInfo& StartDamageInfo();
    void InitStartDamageInfo();

protected:
    void Awake() override { InitStartDamageInfo(); }

private:
    DamageInfo startDamageInfo;
    bool wasInitStartDamageInfo = false;
};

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

    // Whose blows these are: the weapon on this object, unless it was told of another one that left it here.
    WeaponGeneral* Weapon() const;
    void SetWeapon(WeaponGeneral* value) { otherWeapon = value; }

    // The share of an explosion that reaches a place: 1 near its centre, 0 at its radius.
    static float AddExplodeForce(Vector3 position, const DamageInfo& explosion);

private:
    // Puts in whose blow it is, and where.
    void Sign(Vector3 position);
    Vector3 LastCollision() const;

    Ref<WeaponGeneral> otherWeapon;
    bool hasDealtBlow = false;
};
