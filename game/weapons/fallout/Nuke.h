#pragma once

#include "FalloutWeapon.h"

// The big one. It stays for a while, so that all can watch it rise.
class Nuke : public FalloutWeapon {
public:
    void Describe(Fields& fields);

    WeaponEffectType firstLevelEffect = WeaponEffectType::None;
    WeaponEffectType thirdLevelEffect = WeaponEffectType::None;  // from level 4 on
    float thirdLevelTerrainDestroyRadius = 5;
    int radiationOnTerraiCount = 8;
    float distanceBetweenRadiation = 100;

protected:
    void WeaponLevelActivity() override;
    void CollisionActivity(const CollisionInfo& collision) override;
    void ExplosionActions() override { ExplodeHeavily(); }
    void PlayAnnouncerAudio() override;

private:
    WeaponEffectType effectTypeOnExplosion = WeaponEffectType::None;
};

// Raises a mountain where it hits, which spits.
class AcidVolcano : public FalloutWeapon {
public:
    void Describe(Fields& fields);

    struct LevelSettings {
        void Describe(Fields& fields) { FIELDS(level, effectType); }
        int level = 0;
        WeaponEffectType effectType = WeaponEffectType::None;
    };
    std::vector<LevelSettings> levelSettings;

protected:
    void WeaponLevelActivity() override;
    void CollisionActivity(const CollisionInfo& collision) override;
    void ExplosionActions() override { ExplodeHeavily(); }

private:
    WeaponEffectType effectType = WeaponEffectType::None;
};
