#pragma once

#include "ProtectionWeapon.h"
#include "TankShieldBarrier.h"

// Raises a dome that takes the blows for whoever stands in it.
class ShieldBarrier : public ProtectionWeapon {
public:
    struct LevelSettings {
        void Describe(Fields& fields);

        int roundCount = 6;
        float barrierRadius = 1000;
        int shieldBarrierHealthPointsProtection = 1000;
    };
    void Describe(Fields& fields);

    Ref<TankShieldBarrier> tankShieldBarrierTemplate;
    std::vector<LevelSettings> levelSettings{{6}, {8}, {8}, {10}, {12}};

protected:
    void SetDefenseProtocolOnTank() override;
};
