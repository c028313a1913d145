#include "AudioManager.h"
#include "EffectManager.h"
#include "GUIDamageInfo.h"
#include "IBattle.h"
#include "IBattleCamera.h"
#include "IGameScreen.h"
#include "ParticleSystem.h"
#include "Retina.h"
#include "Scheduler.h"
#include "Tank.h"
#include "TankInfo.h"
#include "WebsocketsManager.h"

namespace {

void Play(SceneObject& effect, bool isPlaying) {
    for (ParticleSystem* particles : effect.GetAllInChildren<ParticleSystem>(true)) {
        if (isPlaying) {
            particles->Play();
        } else {
            particles->Stop();
        }
    }
}

void PlayAll(const std::vector<Ref<SceneObject>>& effects, bool isPlaying) {
    for (SceneObject* effect : effects) {
        if (effect) {
            Play(*effect, isPlaying);
        }
    }
}

void Stop(const std::vector<Ref<SceneObject>>& effects) { PlayAll(effects, false); }

// All begin together, and end one after the other, save for the first.
void PlaySpaced(Object* owner, const std::vector<Ref<SceneObject>>& effects, float spacing) {
    for (size_t i = 0; i < effects.size(); ++i) {
        Play(*effects[i], true);
        if (i > 0) {
            Scheduler::CallMethodWithDelay(
                owner,
                [effect = effects[i]] {
                    if (effect) {
                        Play(*effect, false);
                    }
                },
                static_cast<float>(i) * spacing);
        }
    }
}

}  // namespace

void Tank::CreateDamageEffects() {
    const auto create = [this](std::vector<Ref<SceneObject>>& effects, EffectType type) {
        for (const SceneObject* point : effectsPoints) {
            // The body's own up points down.
            SceneObject* const effect = point ? EffectManager::Instance()->PlayEffectWith(
                                                    type, effectsRoot, -point->GetTransform().LocalPosition())
                                              : nullptr;
            if (effect) {
                effects.push_back(effect);
            }
        }
    };
    create(fireEffects, EffectType::TankCollisionFireSmall);
    create(smokeEffects, EffectType::TankCollisionSmokeSmall);
    create(acidEffects, EffectType::TankAcid);
}

int Tank::MaxHealthPoints() {
    const size_t level = static_cast<size_t>(CurrentTankLevel());
    return level < healthPointsByLevel.size()
               ? static_cast<int>(hpMultiplier * static_cast<float>(healthPointsByLevel[level]))
               : 0;
}

int Tank::HealthPoints() {
    healthPoints = std::clamp(healthPoints, 0, MaxHealthPoints());
    return healthPoints;
}

void Tank::SetHealthPoints(int value) { ChangeHealthPoints(value, false); }

// In an online match the master device decides, and forces its word upon the others.
void Tank::ChangeHealthPoints(int value, bool isForced) {
    const int health = std::clamp(value, 0, MaxHealthPoints());
    if (health == healthPoints) {
        return;
    }
    const bool isOurs = isForced || !WebsocketsManager::IsPeer();
    if (isOurs) {
        healthPoints = health;
        if (WebsocketsManager::IsMaster() && !isForced) {
            ReportHealth();
        }
    }
    ShowDamageEffects();
    if (isOurs) {
        const float ratio = HealthRatio();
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

void Tank::ShowDamageEffects() {
    constexpr float BURNS_BELOW = 0.3f;
    constexpr float SMOKES_BELOW = 0.6f;
    const float ratio = HealthRatio();
    if (ratio < BURNS_BELOW) {
        Stop(smokeEffects);
        PlaySpaced(this, fireEffects, decayTimeFireEffect);
    } else if (ratio < SMOKES_BELOW) {
        Stop(fireEffects);
        PlaySpaced(this, smokeEffects, decayTimeSmokeEffect);
    }
}

void Tank::StopDamageEffects() {
    Stop(fireEffects);
    Stop(smokeEffects);
    Stop(acidEffects);
}

void Tank::ChangeForciblyHealthPoints(int value) {
    ChangeHealthPoints(value, true);
    if (value == 0) {
        IBattle::Current()->TankDeathFinish(this);
    }
}

static int PercentOf(float percent, int whole) {
    return static_cast<int>(std::floor(percent * static_cast<float>(whole) * 0.01f));
}

// A computer close to its end may lose it all; a blow that would nearly finish the player may be softened.
int Tank::ApplyLuck(int damage) {
    const LevelType type = IBattle::Current()->GetLevelType();
    if (damage < 1 || (type != LevelType::VsAILevel && type != LevelType::LevelTournament)) {
        return damage;
    }
    const float draw = Random::Value();
    const int left = HealthPoints() - damage;
    if (IsAI()) {
        const int close = PercentOf(percentATLAITankHealth, MaxHealthPoints());
        return left >= 1 && draw < chanceATLAITank && left < close ? HealthPoints() : damage;
    }
    const int close = PercentOf(percentATLPlayerTankHealth, MaxHealthPoints());
    const bool isSoftened = draw < chanceATLPlayerTank && -close < left && left < close;
    return isSoftened ? PercentOf(percentATLPlayerTankDamage, damage) : damage;
}

int Tank::ApplyHit(int damage, const DamageInfo& damageInfo) {
    IBattle& battle = *IBattle::Current();
    const int before = HealthPoints();
    const bool isFullHealth = before == MaxHealthPoints();
    damage = ApplyLuck(damage);
    SetHealthPoints(before - damage);
    if (damage >= 1) {
        if (!IsPlayerTank() && battle.PlayerTank()) {
            battle.PlayerTank()->DamageCount += static_cast<float>(damage);
            OnEnemyDamaged(static_cast<float>(damage), battle.RoundNumber() == 1 && isFullHealth);
        }
        StartRoutine(DamageRoutine(damageInfo, damage, true));
    }
    Engine()->OnExplosion();
    return damage;
}

int Tank::RepairHealth(int health, const DamageInfo& damageInfo) {
    const int before = HealthPoints();
    SetHealthPoints(before + health);
    const int gain = HealthPoints() - before;
    if (gain > 0) {
        AudioManager::Instance()->PlayAudioWithKey("WeaponAdditionalSound_REPAIR", Position());
        StartRoutine(DamageRoutine(damageInfo, gain, false));
    }
    return gain;
}

Routine Tank::DamageRoutine(DamageInfo damageInfo, int points, bool isLoss) {
    const bool wasPlayerTank = IsPlayerTank();
    co_await NextFrame();
    IBattle& battle = *IBattle::Current();
    const bool isPlayersBlow = damageInfo.ownerTank && damageInfo.ownerTank == battle.PlayerTank();
    const Vector3 place = Position() + Vector3(Random::Range(-200.0f, 200.0f), Random::Range(-100.0f, 100.0f), 0);
    if (GUIDamageInfo* const number = Clone(damageInfoTemplate.Get(), GetTransform().Parent(), &place)) {
        const float scale = isPlayersBlow || wasPlayerTank ? 7.5f : 2.5f;
        number->GetTransform().SetLocalScale(Vector3(Retina::IsOn() ? scale : 2 * scale));
        number->ShowDamage(static_cast<float>(points), isLoss);
    }
    if (isPlayersBlow && !IsPlayerTank()) {
        battle.PlayBell();
    }
}

bool Tank::IsAITankRageMode() { return HealthPoints() <= PercentOf(percentATLAITankHealthRage, MaxHealthPoints()); }

bool Tank::IsPlayerTankToughNut() {
    return HealthPoints() <= PercentOf(percentATLPlayerTankHealthToughNut, MaxHealthPoints());
}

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
        PlayAll(acidEffects, true);
    }
}

void Tank::Level_OnRoundChanged(int roundNumber) {
    if (!effectOnTank || roundNumber <= 1) {
        return;
    }
    IGameScreen* const screen = IsAI() ? nullptr : IGameScreen::Current();
    isCheckingOnTankEffectDamage = roundNumber - effectStartRound < effectOnTank->effectOnTerrainRoundCount;
    if (screen) {
        screen->SetActiveHudEffectWithType(WeaponOnTerrainType::Acid, isCheckingOnTankEffectDamage);
    }
    if (!isCheckingOnTankEffectDamage) {
        effectOnTank = nullptr;
        Stop(acidEffects);
    }
}

// What sticks to the tank hurts in each of its places, but in one blow, when its team's turn has begun.
void Tank::ApplyEffectOnTank() {
    if (!isCheckingOnTankEffectDamage || !effectOnTank || !IsTargetingTank()) {
        return;
    }
    constexpr size_t USUAL_PLACES = 3;
    isCheckingOnTankEffectDamage = false;
    const IBattleCamera* const camera = IBattleCamera::Current();
    DamageInfo blow = effectOnTank->weaponOnTankDamageInfo;
    blow.hitDamage *= static_cast<float>(effectsPoints.empty() ? USUAL_PLACES : effectsPoints.size());
    Scheduler::CallMethodWithDelay(
        this, [this, blow, effect = effectOnTank] { IBattle::Current()->ApplyHit(this, blow, nullptr, effect.get()); },
        camera ? camera->FlyToTeamDuration() : 0.0f);
}
