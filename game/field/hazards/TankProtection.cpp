/*
 * Counts the rounds of a protection, keeps it upright and shows its effects; derived classes start
 * it through Begin, and a round past the last one leads through Expire to their End.
 */
#include "TankProtection.h"

#include "IBattle.h"
#include "Tank.h"
#include "WeaponSound.h"

void TankProtection::OnEnable() { Listen(IBattle::OnRoundChanged, &TankProtection::Level_OnRoundChanged); }

void TankProtection::LateUpdate() { GetTransform().SetRotation(RotationFromAngles(Vector3(0.0f))); }

void TankProtection::Begin(Tank& owner, int startRound, int roundCount, WeaponEffectType effectType) {
    OwnerTank = &owner;
    // Started in round 5 for 2 rounds, it still covers round 7 and expires when round 8 begins.
    lastRound = startRound + roundCount;
    if (!effect) {
        effect = WeaponEffect().PlayWeaponEffect(effectType, &GetTransform(), Position());
    }
}

void TankProtection::End() {
    // The effect member is emptied here because the object may still be updated until the frame
    // ends.
    WeaponEffect().PlayOnTerrain(WeaponEffectType::OnExplosion, Position());
    ::WeaponEffect::MoveEffectAndDestroy(std::exchange(effect, nullptr));
    Destroy(&Owner());
}

void TankProtection::ShowHit(WeaponEffectType effectType) const {
    WeaponEffect().PlayOnTerrain(effectType, Position());
    if (const WeaponSound* const sound = Get<WeaponSound>()) {
        sound->Play(WeaponSoundType::OnCollision, Position());
    }
}

void TankProtection::Level_OnRoundChanged(int round) {
    if (round > lastRound) {
        Expire();
    }
}
