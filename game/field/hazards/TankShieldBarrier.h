#pragma once

#include "TankProtection.h"

// A dome round a tank. It takes every blow to whoever stands in it, whole, until its points or its rounds are used up.
class TankShieldBarrier : public TankProtection {
public:
    void Describe(Fields& fields);

    // At level 1, at levels 2 and 3, and from 4 on.
    WeaponEffectType smallShieldBarierEffectType = WeaponEffectType::IdleEffect;
    WeaponEffectType midleShieldBarierEffectType = WeaponEffectType::AdditionalEffect;
    WeaponEffectType largeShieldBarierEffectType = WeaponEffectType::SecondAdditionalEffect;
    WeaponEffectType smallShieldBarierHitEffectType = WeaponEffectType::OnHit;
    WeaponEffectType midleShieldBarierHitEffectType = WeaponEffectType::ThirdAdditionalEffect;
    WeaponEffectType largeShieldBarierHitEffectType = WeaponEffectType::FourthAdditionalEffect;

    float ShieldBarrierRadius = 0;
    int ShieldBarrierHealthPointsProtection = 0;

    // Replaces what was left of an earlier one.
    void SetShieldBarrier(Tank& tankOwner, int startRound, int roundsCount, int shieldBarrierHealthPointsProtection,
                          float barrierRadius, int weaponLevel);
    void ApplyDamage(int damage);
    bool Covers(Vector3 place) const;

protected:
    void End() override;
    void Expire() override;

private:
    WeaponEffectType shieldBarrierHitEffectType = WeaponEffectType::None;
};
