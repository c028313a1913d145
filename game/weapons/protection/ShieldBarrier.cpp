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
    const LevelSettings& level = OfLevel(levelSettings);
    Protection(TankOwner->tankShieldBarrier, tankShieldBarrierTemplate)
        .SetShieldBarrier(*TankOwner, Level().RoundNumber(), level.roundCount,
                          level.shieldBarrierHealthPointsProtection, level.barrierRadius, WeaponLevel());
}
