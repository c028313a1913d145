#include "TournamentInfo.h"

void TournamentTankInfo::Describe(Fields& fields) {
    FIELDS(tankType, hpMultiplier, damageMultiplier, weaponTypes, aiSettings);
}

void TournamentWaveInfo::Describe(Fields& fields) { FIELDS(tankInfos); }

void TournamentInfo::Describe(Fields& fields) { FIELDS(number, tournamentWaveInfo); }
