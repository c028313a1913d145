#pragma once

#include "Fields.h"

// Easy doesn't look for a better place to stand; FakeUser moves about like a person.
enum class AIType { Default = 0, Easy = 1, FakeUser = 2 };

// How likely a move is, in percent, and how long it takes, in percent of a full tank.
struct AIMoveChance {
    void Describe(Fields& fields);

    float probability = 0;
    float minTime = 0;
    float maxTime = 0;
};

// How one computer opponent plays.
struct AISettings {
    void Describe(Fields& fields);
    static AISettings SetDefaultSettings(AIType type);

    AIType Type = AIType::Default;
    float defaultCleverness = 10;  // percent: that its weapon goes off by itself at the right moment
    float maxAdjustTime = 0.9f;    // seconds of the first short move after a brake
    float decreaseAdjustTime = 0.3f;
    float minTimeForTargeting = 0.1f, maxTimeForTargeting = 0.3f;
    AIMoveChance ifWasDamaged{75, 30, 60};
    AIMoveChance ifNotDamaged{25, 20, 40};
    AIMoveChance ifHasDirectWeapon{40, 30, 50};
    AIMoveChance ifNoDirectWeapon{85, 30, 50};
    AIMoveChance ifBadEnv{100, 20, 30};
    AIMoveChance ifBonus{100, 90, 90};
};
