/*
 * Lists the settings' fields for Describe and makes the presets for each type of opponent.
 */
#include "AISettings.h"

void AIMoveChance::Describe(Fields& fields) { FIELDS(probability, minTime, maxTime); }

void AISettings::Describe(Fields& fields) {
    FIELDS(Type, defaultCleverness, maxAdjustTime, decreaseAdjustTime, minTimeForTargeting, maxTimeForTargeting,
           ifWasDamaged, ifNotDamaged, ifHasDirectWeapon, ifNoDirectWeapon, ifBadEnv, ifBonus);
}

AISettings AISettings::SetDefaultSettings(AIType type) {
    AISettings settings;
    settings.Type = type;
    // Other types keep the defaults from the header. Easy moves at 45 instead of 75 percent when
    // damaged, and otherwise at 0.
    if (type == AIType::Easy) {
        settings.defaultCleverness = 5;
        settings.ifWasDamaged.probability = 45;
        settings.ifNotDamaged.probability = 0;
    }
    return settings;
}
