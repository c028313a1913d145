/*
 * Describes a tournament for Fields in three nested levels: the tournament holds waves, and a wave
 * holds its tanks.
 */
#include "TournamentInfo.h"

#include "TankType.h"
#include "WeaponType.h"

void TournamentTankInfo::Describe(Fields& fields) {
    FIELDS(tankType, hpMultiplier, damageMultiplier, weaponTypes, aiSettings);
}

void TournamentWaveInfo::Describe(Fields& fields) { FIELDS(tankInfos); }

void TournamentInfo::Describe(Fields& fields) { FIELDS(number, tournamentWaveInfo); }
