/*
 * Gives the tank's protocol the current round, the number of rounds for this level and the
 * percentage; if OfLevel finds no entry, the tank stays as it was.
 */
#include "DefensiveProtocol.h"

COMPONENT(DefensiveProtocol);

void DefensiveProtocol::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(tankDefensiveProtocolTemplate, damageDecreasePercent, levelRoundCount);
}

void DefensiveProtocol::SetDefenseProtocolOnTank() {
    if (const int* const rounds = OfLevel(levelRoundCount)) {
        Protection(TankOwner->tankDefensiveProtocol, tankDefensiveProtocolTemplate)
            .SetTankDefensiveProtocolOn(*TankOwner, Level().RoundNumber(), *rounds, damageDecreasePercent);
    }
}
