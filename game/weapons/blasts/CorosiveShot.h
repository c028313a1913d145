#pragma once

#include "WeaponGeneral.h"

// Goes off again and again in one place, and leaves a row of its poison.
class CorosiveShot : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    struct ExplosionsCountOnLevel {
        void Describe(Fields& fields) { FIELDS(level, explosionsCount); }
        int level = 0;  // for the reader: the first entry is level 1
        int explosionsCount = 0;
    };

    float coroosionDelay = 0.5f;  // seconds between two explosions
    int damageApplyCounter = 2;   // explosions after the first one, unless the level has its own number
    float distanceeBetweenAdditionalEffect = 100;
    int additionalEffectCount = 8;
    std::vector<ExplosionsCountOnLevel> levelSetting;
    float destroyDelay = 0.2f;  // seconds from the last explosion to the end

protected:
    void WeaponLevelActivity() override;
    void PhysicActivity() override;
    virtual Routine CorrosiveAction();

    void Finish();
};

// The same without itself: only its blasts are seen, each another one.
class Rupture : public CorosiveShot {
protected:
    Routine CorrosiveAction() override;
};
