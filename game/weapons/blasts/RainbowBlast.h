#pragma once

#include "WeaponGeneral.h"

// Ends in whatever it hits, and hurts the tanks that stand there for as long as it shines.
class RainbowBlast : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    struct LevelSettings {
        void Describe(Fields& fields) { FIELDS(level, lifeTime, effectType); }
        int level = 0;       // for the reader: the first entry is level 1
        float lifeTime = 0;  // seconds from the hit on
        WeaponEffectType effectType = WeaponEffectType::Trail;
    };

    std::vector<LevelSettings> levelSettings;
    float rayLength = 200;  // of three rays that go on where the flight has ended
    Ref<Transform> leftRayPoint, rightRayPoint, centerRayPoint;
    float hitDelta = 0.1f;  // seconds between two blows

protected:
    void WeaponLevelActivity() override;
    WeaponEffectType TrailType() const override { return settings.effectType; }
    void PhysicActivity() override;

private:
    void CastRays();
    void HitTanks();

    LevelSettings settings;  // of its level
    std::vector<Ref<Tank>> affectedTanks;
};
