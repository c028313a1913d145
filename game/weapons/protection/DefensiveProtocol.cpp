#include "DefensiveProtocol.h"

COMPONENT(DefensiveProtocol);

void DefensiveProtocol::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(tankDefensiveProtocolTemplate, damageDecreasePercent, levelRoundCount);
}

void DefensiveProtocol::SetDefenseProtocolOnTank() {
    Protection(TankOwner->tankDefensiveProtocol, tankDefensiveProtocolTemplate)
        .SetTankDefensiveProtocolOn(*TankOwner, Level().RoundNumber(), OfLevel(levelRoundCount), damageDecreasePercent);
}
