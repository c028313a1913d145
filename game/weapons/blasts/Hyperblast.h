#pragma once

#include "LevelBands.h"
#include "WeaponGeneral.h"

// Opens a black hole where it hits, which tears at everything again and again, and leaves with a bang.
class Hyperblast : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    int damageApplyCounter = 1;        // explosions
    float explosionDelay = 0.4f;       // weapon seconds between two of them
    float explosionSoundDelay = 0.4f;  // seconds from the last one to the end
    LevelBands<WeaponEffectType> explosionEffect;
    LevelBands<float> levelTerrainDestroyRadius{2.5f, 3.0f, 3.5f};

protected:
    void StartMovingAction() override;
    void CollisionActivity(const CollisionInfo& collision) override;
    void PhysicActivity() override;
    void WeaponLevelActivity() override;

private:
    Routine CreateBlackHole();

    WeaponEffectType onExplosionEffect = WeaponEffectType::None;
};
