#pragma once

#include "WeaponGeneralCollision.h"

// A plain rocket whose bang grows with its level.
class Bazooka : public WeaponGeneralCollision {
public:
    struct LevelSettings {
        void Describe(Fields& fields);

        int level = 0;
        WeaponEffectType explosionEffect = WeaponEffectType::OnExplosion;
    };
    void Describe(Fields& fields);

    std::vector<LevelSettings> levelSettings;  // the first entry is level 1

protected:
    void WeaponLevelActivity() override;
    void ExplosionActions() override;

private:
    WeaponEffectType effectType = WeaponEffectType::OnExplosion;
};
