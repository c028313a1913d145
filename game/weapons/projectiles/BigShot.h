#pragma once

#include "LevelBands.h"
#include "WeaponGeneral.h"

// The plain shell that every tank has: it cuts a crater, hurts, and ends at its first collision.
class BigShot : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    LevelBands<WeaponEffectType> explosionEffect;
    LevelBands<float> levelTerrainDestroyRadius{2.5f, 3.0f, 3.5f};

protected:
    void CollisionActivity(const CollisionInfo& collision) override;
    void WeaponLevelActivity() override;
    void ExplosionActions() override;

private:
    WeaponEffectType onExplosionEffect = WeaponEffectType::None;
};

class PlasmaBlast : public BigShot {};
