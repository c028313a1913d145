/*
 * Lowers the damage its tank takes while the rounds last, hides its effect where it would betray
 * an enemy, and detaches itself from the tank before the base code removes it.
 */
#include "TankDefensiveProtocol.h"

#include "Tank.h"

COMPONENT(TankDefensiveProtocol);

void TankDefensiveProtocol::SetTankDefensiveProtocolOn(Tank& tankOwner, int startRound, int roundCount,
                                                       float damageDecreasePercent) {
    DamageDecreasePercent = damageDecreasePercent;
    Begin(tankOwner, startRound, roundCount, WeaponEffectType::AdditionalEffect);
}

float TankDefensiveProtocol::Soften(float amount) const {
    ShowHit(WeaponEffectType::OnHit);
    // With 30 percent, a blow of 200 leaves 200 * 70 / 100 = 140.
    return amount * (100 - DamageDecreasePercent) / 100;
}

// It must not give away an enemy in the smoke.
void TankDefensiveProtocol::LateUpdate() {
    TankProtection::LateUpdate();
    if (!OwnerTank || !OwnerTank->IsAlive()) {
        // A dead or vanished owner ends it at once, whatever rounds are left.
        End();
    } else if (effect) {
        effect->SetActive(!OwnerTank->IsInSmoke() || OwnerTank->IsPlayerTank());
    }
}

void TankDefensiveProtocol::End() {
    if (OwnerTank) {
        OwnerTank->tankDefensiveProtocol = nullptr;
    }
    TankProtection::End();
}
