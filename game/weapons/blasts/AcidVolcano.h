#pragma once

#include "HeavyBlast.h"

// Raises a mountain where it hits, which spits. Its terrainDestroyRadius is below 0.
class AcidVolcano : public HeavyBlast {
public:
    void Describe(Fields& fields);

    struct LevelSettings {
        void Describe(Fields& fields) { FIELDS(level, effectType); }
        int level = 0;  // for the reader: the first entry is level 1
        WeaponEffectType effectType = WeaponEffectType::None;
    };
    std::vector<LevelSettings> levelSettings;

protected:
    void WeaponLevelActivity() override;
    void CollisionActivity(const CollisionInfo& collision) override;

private:
    WeaponEffectType effectType = WeaponEffectType::None;
};
