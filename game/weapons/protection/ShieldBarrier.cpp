/*
 * Passes the level's rounds, health points and radius to the tank's barrier, together with the
 * current round. A barrier that the tank has already is set anew, not doubled; if OfLevel finds no
 * entry, nothing is raised.
 */
#include "ShieldBarrier.h"

COMPONENT(ShieldBarrier);

void ShieldBarrier::LevelSettings::Describe(Fields& fields) {
    FIELDS(roundCount, barrierRadius, shieldBarrierHealthPointsProtection);
}

void ShieldBarrier::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(tankShieldBarrierTemplate, levelSettings);
}

void ShieldBarrier::SetDefenseProtocolOnTank() {
    if (const LevelSettings* const own = OfLevel(levelSettings)) {
        Protection(TankOwner->tankShieldBarrier, tankShieldBarrierTemplate)
            .SetShieldBarrier(*TankOwner, Level().RoundNumber(), own->roundCount,
                              own->shieldBarrierHealthPointsProtection, own->barrierRadius, WeaponLevel());
    }
}
