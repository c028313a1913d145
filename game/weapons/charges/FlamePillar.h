#pragma once

#include "LevelBands.h"
#include "Sinkhole.h"

// Calls a drone, burns where it has landed, and lights a row of flames that doesn't come back.
class FlamePillar : public Sinkhole {
public:
    void Describe(Fields& fields);

    float divideStartDelay = 1;     // seconds from the landing to the first pair
    float effectStartDelay = 0.5f;  // and to its own flame
    Ref<WeaponGeneral> dronTemplate;
    LevelBands<WeaponEffectType> explosionEffect;

protected:
    void WeaponLevelActivity() override;
    void PhysicActivity() override;
    void BeforeDestroyActions() override;

private:
    WeaponEffectType onExplosionEffect = WeaponEffectType::None;
    Ref<WeaponGeneral> dron;
    Ref<SceneObject> flameEffect;
};
