/*
 * Keeps a tank's health and handles what changes it: blows, repairs, forced values and an effect
 * that clings over rounds. Blows and repairs reach ChangeHealthPoints through SetHealthPoints; a
 * forced change goes there directly and does not raise OnHealthDecided. A clinging effect is
 * stored first, armed by a change of round, and then handed to the battle as a hit.
 */
#include "AudioManager.h"
#include "IBattle.h"
#include "IBattleCamera.h"
#include "IGameScreen.h"
#include "Scheduler.h"
#include "Tank.h"
#include "TankInfo.h"

int Tank::MaxHealthPoints() {
    // A negative level becomes a huge index and so also gives 0. Fractions are dropped: 130 points
    // times 1.15 give 149.
    const size_t level = static_cast<size_t>(CurrentTankLevel());
    return level < healthPointsByLevel.size()
               ? static_cast<int>(hpMultiplier * static_cast<float>(healthPointsByLevel[level]))
               : 0;
}

int Tank::HealthPoints() {
    // Reading also writes: when the maximum has fallen, the stored value is cut to it here,
    // without raising an event.
    healthPoints = std::clamp(healthPoints, 0, MaxHealthPoints());
    return healthPoints;
}

void Tank::SetHealthPoints(int value) { ChangeHealthPoints(value, false); }

// Where others decide, only their word counts.
void Tank::ChangeHealthPoints(int value, bool isForced) {
    const int health = std::clamp(value, 0, MaxHealthPoints());
    if (health == healthPoints) {
        return;
    }
    // When neither forced nor decided here, healthPoints keeps its old value, and the ratio below
    // is the old one too.
    const bool isOurs = isForced || IBattle::IsDecidedHere();
    if (isOurs) {
        healthPoints = health;
        // This can only clear the flag: health above zero does so, zero leaves it alone.
        IsDeathKnown &= health == 0;
    }
    if (isOurs && !isForced) {
        OnHealthDecided(this);
    }
    const float ratio = HealthRatio();
    damageEffects.ShowHealth(ratio, decayTimeSmokeEffect, decayTimeFireEffect);
    if (isOurs) {
        if (::TankInfo* const info = TankInfo()) {
            info->SetHealthRatio(ratio);
        }
        OnHealthChanged(IsRightTank, ratio);
    }
    if (healthPoints == 0) {
        Engine()->OnExplosion();
    }
}

float Tank::HealthRatio() {
    const int maximum = MaxHealthPoints();
    return maximum > 0 ? static_cast<float>(healthPoints) / static_cast<float>(maximum) : 0.0f;
}

void Tank::ChangeForciblyHealthPoints(int value) {
    // Noted before the change, so that TankDeathFinish follows only a step from alive to dead, not
    // another zero.
    const bool wasAlive = IsAlive();
    ChangeHealthPoints(value, true);
    if (wasAlive && !IsAlive()) {
        IBattle::Current()->TankDeathFinish(this);
    }
}

int Tank::ApplyLuck(int damage) {
    const LevelType type = IBattle::Current()->GetLevelType();
    if (damage < 1 || (type != LevelType::VsAILevel && type != LevelType::LevelTournament)) {
        return damage;
    }
    const float draw = Random::Value();
    return IsAI() ? luck.DamageToComputer(damage, HealthPoints(), MaxHealthPoints(), draw)
                  : luck.DamageToPlayer(damage, HealthPoints(), MaxHealthPoints(), draw);
}

int Tank::ApplyHit(int damage, const DamageInfo& damageInfo) {
    IBattle& battle = *IBattle::Current();
    const int before = HealthPoints();
    const bool isFullHealth = before == MaxHealthPoints();
    // Luck must come before the health changes, as it weighs what the blow would leave. The result
    // is not cut to the health left: 50 against 30 points is counted and returned as 50.
    damage = ApplyLuck(damage);
    SetHealthPoints(before - damage);
    if (damage >= 1) {
        if (!IsPlayerTank() && battle.PlayerTank()) {
            battle.PlayerTank()->DamageCount += static_cast<float>(damage);
            OnEnemyDamaged(static_cast<float>(damage), battle.RoundNumber() == 1 && isFullHealth);
        }
        StartRoutine(DamageRoutine(damageInfo.ownerTank, damage, true));
    }
    Engine()->OnExplosion();
    return damage;
}

int Tank::RepairHealth(int health, const DamageInfo& damageInfo) {
    const int before = HealthPoints();
    SetHealthPoints(before + health);
    // What was really added: 30 points on 90 of 100 give 10. A full tank gains 0 and stays silent.
    const int gain = HealthPoints() - before;
    if (gain > 0) {
        AudioManager::Instance()->PlayAudioWithKey("WeaponAdditionalSound_REPAIR", Position());
        StartRoutine(DamageRoutine(damageInfo.ownerTank, gain, false));
    }
    return gain;
}

Routine Tank::DamageRoutine(Ref<Tank> attacker, int points, bool isLoss) {
    // Taken before the wait, while the bell below asks again a frame later, when the answer may
    // differ.
    const bool wasPlayerTank = IsPlayerTank();
    co_await NextFrame();
    IBattle& battle = *IBattle::Current();
    const bool isPlayersBlow = attacker && attacker == battle.PlayerTank();
    ShowDamage(points, isLoss, isPlayersBlow || wasPlayerTank);
    if (isPlayersBlow && !IsPlayerTank()) {
        battle.PlayBell();
    }
}

bool Tank::IsAITankRageMode() { return luck.IsInRage(HealthPoints(), MaxHealthPoints()); }
bool Tank::IsPlayerTankToughNut() { return luck.IsToughNut(HealthPoints(), MaxHealthPoints()); }

void Tank::SetIsInSmoke(bool value) {
    if (std::exchange(isInSmoke, value) != value && !IsPlayerTank() && TankInfo()) {
        TankInfo()->Owner().SetActive(!value && IsAlive());
    }
}

// A second dose in the same round keeps the first one.
void Tank::EnableEffectOnTank(const std::shared_ptr<WeaponOnTerrainInfo>& weaponInfo) {
    const int round = IBattle::Current()->RoundNumber();
    if (effectOnTank && effectStartRound == round) {
        return;
    }
    effectStartRound = round;
    effectOnTank = weaponInfo;
    if (weaponInfo->weaponOnTerrainType == WeaponOnTerrainType::Acid) {
        damageEffects.ShowAcid(true);
    }
}

void Tank::Level_OnRoundChanged(int roundNumber) {
    if (!effectOnTank || roundNumber <= 1) {
        return;
    }
    // An effect of 2 rounds caught in round 3 is armed in round 4 (1 < 2) and removed in round 5
    // (2 < 2 fails).
    isCheckingOnTankEffectDamage = roundNumber - effectStartRound < effectOnTank->effectOnTerrainRoundCount;
    if (IGameScreen* const screen = !IsAI() && !IsDrivenElsewhere ? IGameScreen::Current() : nullptr) {
        screen->SetActiveHudEffectWithType(WeaponOnTerrainType::Acid, isCheckingOnTankEffectDamage);
    }
    if (!isCheckingOnTankEffectDamage) {
        effectOnTank = nullptr;
        damageEffects.ShowAcid(false);
    }
}

// What sticks to the tank hurts in each of its places, but in one blow, when its team's turn has begun.
void Tank::ApplyEffectOnTank() {
    if (!isCheckingOnTankEffectDamage || !effectOnTank || !IsTargetingTank()) {
        return;
    }
    constexpr size_t USUAL_PLACES = 3;
    // Cleared at once, so that another call before the next round brings no second blow.
    isCheckingOnTankEffectDamage = false;
    const IBattleCamera* const camera = IBattleCamera::Current();
    DamageInfo blow = effectOnTank->weaponOnTankDamageInfo;
    blow.hitDamage *= static_cast<float>(effectsPoints.empty() ? USUAL_PLACES : effectsPoints.size());
    // The lambda holds its own copies of blow and effect, so clearing effectOnTank during the
    // delay does not disturb the hit.
    Scheduler::CallMethodWithDelay(
        this, [this, blow, effect = effectOnTank] { IBattle::Current()->ApplyHit(this, blow, nullptr, effect.get()); },
        camera ? camera->FlyToTeamDuration() : 0.0f);
}
