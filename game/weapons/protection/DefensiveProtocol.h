#pragma once

#include "ProtectionWeapon.h"
#include "TankDefensiveProtocol.h"

// Takes some percent off every blow to its tank, for some rounds.
class DefensiveProtocol : public ProtectionWeapon {
public:
    void Describe(Fields& fields);

    Ref<TankDefensiveProtocol> tankDefensiveProtocolTemplate;
    float damageDecreasePercent = 30;
    std::vector<int> levelRoundCount{4, 6, 8, 10, 12};

protected:
    void SetDefenseProtocolOnTank() override;
};
