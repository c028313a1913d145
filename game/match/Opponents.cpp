/*
 * Lists the settings of the computer opponents for Fields, with the error range of each round as
 * an entry of its own.
 */
#include "Opponents.h"

#include "WeaponType.h"

COMPONENT(Opponents);

void AIRoundParameters::Describe(Fields& fields) { FIELDS(round, minMultiplyer, maxMultiplyer); }

void Opponents::Describe(Fields& fields) {
    FIELDS(placeholderTankNicknames, aiPositionError, aiATLPositionError, aiAngleError, aiATLAngleError, aiParameters,
           minPlayerHPBeforeAINotMiss, minAICurrencyWhenMustMiss, disabledForAIWeapons);
}
