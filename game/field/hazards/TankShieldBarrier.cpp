/*
 * Sets up a dome whose look depends on the weapon level and keeps it in the shared
 * tankShieldBarriers list while it stands. SetShieldBarrier has to come first, as it fills the
 * radius, points and hit effect that Covers and ApplyDamage use. Used-up points lead straight to
 * End, while used-up rounds go through Expire first.
 */
#include "TankShieldBarrier.h"

#include "ArrayExtention.h"
#include "EffectsOnTerrainManager.h"
#include "Tank.h"

COMPONENT(TankShieldBarrier);

void TankShieldBarrier::Describe(Fields& fields) {
    FIELDS(smallShieldBarierEffectType, midleShieldBarierEffectType, largeShieldBarierEffectType,
           smallShieldBarierHitEffectType, midleShieldBarierHitEffectType, largeShieldBarierHitEffectType);
}

void TankShieldBarrier::SetShieldBarrier(Tank& tankOwner, int startRound, int roundsCount,
                                         int shieldBarrierHealthPointsProtection, float barrierRadius,
                                         int weaponLevel) {
    ShieldBarrierRadius = barrierRadius;
    ShieldBarrierHealthPointsProtection = shieldBarrierHealthPointsProtection;
    WeaponEffectType effectType = largeShieldBarierEffectType;
    shieldBarrierHitEffectType = largeShieldBarierHitEffectType;
    if (weaponLevel <= 1) {
        effectType = smallShieldBarierEffectType;
        shieldBarrierHitEffectType = smallShieldBarierHitEffectType;
    } else if (weaponLevel <= 3) {
        effectType = midleShieldBarierEffectType;
        shieldBarrierHitEffectType = midleShieldBarierHitEffectType;
    }
    std::vector<Ref<TankShieldBarrier>>& active = EffectsOnTerrainManager::Instance()->tankShieldBarriers;
    // Renewing a dome that still stands must not list it twice.
    if (!Contains(active, this)) {
        active.push_back(this);
    }
    Begin(tankOwner, startRound, roundsCount, effectType);
}

// The last points still take a larger blow whole.
void TankShieldBarrier::ApplyDamage(int damage) {
    ShieldBarrierHealthPointsProtection -= damage;
    ShowHit(shieldBarrierHitEffectType);
    // 50 points and a blow of 80 leave -30, hence the test for zero or less.
    if (ShieldBarrierHealthPointsProtection <= 0) {
        End();
    }
}

// Depth is ignored, and a place exactly on the radius is outside.
bool TankShieldBarrier::Covers(Vector3 place) const { return Length(XY(place - Position())) < ShieldBarrierRadius; }

void TankShieldBarrier::End() {
    // Taken off the list first, since the object itself outlives this call until the frame ends.
    std::erase(EffectsOnTerrainManager::Instance()->tankShieldBarriers, this);
    if (OwnerTank) {
        OwnerTank->tankShieldBarrier = nullptr;
    }
    TankProtection::End();
}

void TankShieldBarrier::Expire() {
    // Only running out of rounds lifts these two freezes; End alone doesn't touch them.
    if (OwnerTank) {
        OwnerTank->UnFreeze(FreezeType::CantMove);
        OwnerTank->UnFreeze(FreezeType::DecreaseSpeed);
    }
    End();
}
