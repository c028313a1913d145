#pragma once

#include "HeavyBlast.h"

// The big one. It stays for a while, so that all can watch it rise.
class Nuke : public HeavyBlast {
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
    void PlayAnnouncerAudio() override;

private:
    WeaponEffectType effectTypeOnExplosion = WeaponEffectType::None;
};
