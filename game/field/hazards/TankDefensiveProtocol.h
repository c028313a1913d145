#pragma once

#include "TankProtection.h"

// Takes some percent off every blow to its tank, for some rounds.
class TankDefensiveProtocol : public TankProtection {
public:
    float DamageDecreasePercent = 0;

    void SetTankDefensiveProtocolOn(Tank& tankOwner, int startRound, int roundCount, float damageDecreasePercent);

    // What is left of a blow.
    float Soften(float amount) const;

protected:
    void LateUpdate() override;
    void End() override;
};
