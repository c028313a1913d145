#pragma once

#include "LevelBands.h"
#include "WeaponGeneral.h"

// Bursts on impact, scorches the ground instead of cutting it, and leaves something there.
class Napalm : public WeaponGeneral {
protected:
    void CollisionActivity(const CollisionInfo& collision) override;
    void FreezeAround();
};

class AcidStrikeEmpty : public Napalm {
protected:
    void StartMovingAction() override;
};

// Freezes the tanks in its reach.
class BlizzardEmpty : public Napalm {
protected:
    void CollisionActivity(const CollisionInfo& collision) override;
};

class IceSplitterEmpty : public BlizzardEmpty {
protected:
    void CollisionActivity(const CollisionInfo& collision) override;
};

class Fireworks : public Napalm {
protected:
    void CollisionActivity(const CollisionInfo& collision) override;
};

class SmokeScreenEmpty : public Napalm {};

// A crater, a frost that holds tanks, a second explosion, and patches of ice to both sides.
class Frostblast : public Napalm {
public:
    void Describe(Fields& fields);

    float distanceeBetweenAdditionalEffect = 150;
    LevelBands<WeaponEffectType> explosionEffect;
    LevelBands<float> levelTerrainDestroyRadius{2.5f, 3.0f, 3.5f};
    LevelBands<int> levelAdditionalEffectCount{4, 6, 8};

protected:
    void CollisionActivity(const CollisionInfo& collision) override;
    void WeaponLevelActivity() override;

private:
    WeaponEffectType onExplosionEffect = WeaponEffectType::None;
    int additionalEffectCount = 0;
};

// A falling child that opens some way below its start; the later ones a little lower.
class NapalmStrikeDevide : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    float activateHeight = 1000;
    float spawnOffsetActivateY = 20;

protected:
    void StartMovingAction() override;
};
