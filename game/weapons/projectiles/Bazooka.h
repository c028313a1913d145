#pragma once

#include "WeaponGeneralCollision.h"

// A plain rocket whose bang grows with its level.
class Bazooka : public WeaponGeneralCollision {
public:
    struct LevelSettings {
        void Describe(Fields& fields);

        int level = 0;  // for the reader: the first entry is level 1
        WeaponEffectType explosionEffect = WeaponEffectType::OnExplosion;
    };
    void Describe(Fields& fields);

    std::vector<LevelSettings> levelSettings;

protected:
    void WeaponLevelActivity() override;
    void ExplosionActions() override;

private:
    WeaponEffectType effectType = WeaponEffectType::OnExplosion;
};
