/*
 * Registers the settings of the computer opponent and its move chances with Fields, and builds the
 * starting settings for a given type.
 */
#include "AISettings.h"

void AIMoveChance::Describe(Fields<AIMoveChance>& fields) {
    fields.Add("probability", &AIMoveChance::probability);
    fields.Add("minTime", &AIMoveChance::minTime);
    fields.Add("maxTime", &AIMoveChance::maxTime);
}

void AISettings::Describe(Fields<AISettings>& fields) {
    // Written with a capital like the member itself, unlike the other names here.
    fields.Add("Type", &AISettings::Type);
    fields.Add("defaultCleverness", &AISettings::defaultCleverness);
    fields.Add("maxAdjustTime", &AISettings::maxAdjustTime);
    fields.Add("decreaseAdjustTime", &AISettings::decreaseAdjustTime);
    fields.Add("minTimeForTargeting", &AISettings::minTimeForTargeting);
    fields.Add("maxTimeForTargeting", &AISettings::maxTimeForTargeting);
    fields.Add("ifWasDamaged", &AISettings::ifWasDamaged);
    fields.Add("ifNotDamaged", &AISettings::ifNotDamaged);
    fields.Add("ifHasDirectWeapon", &AISettings::ifHasDirectWeapon);
    fields.Add("ifNoDirectWeapon", &AISettings::ifNoDirectWeapon);
    fields.Add("ifBadEnv", &AISettings::ifBadEnv);
    fields.Add("ifBonus", &AISettings::ifBonus);
}

// Returns a new value and changes no settings that exist already. Only Easy gets numbers of its
// own: cleverness 5, and a probability of 45 after damage against 0 without. Other types keep the
// defaults of the members and differ just in Type.
AISettings AISettings::SetDefaultSettings(AIType type) {
    AISettings settings;
    settings.Type = type;
    if (type == AIType::Easy) {
        settings.defaultCleverness = 5;
        settings.ifWasDamaged.probability = 45;
        settings.ifNotDamaged.probability = 0;
    }
    return settings;
}
