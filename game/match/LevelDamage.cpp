/*
 * Turns explosions and direct hits into lost health, praise, reports and a push. An explosion goes
 * through both teams, then graves, loose objects, bonus boxes and its listeners, while a direct
 * hit concerns one tank. Both pass through TakeBlow, where a barrier may swallow the blow, a
 * protocol may soften it, and the tank takes the rest. TakeBlow also raises the counters of the
 * current shot, and the praise that follows reads them, so it must run first. Reports come after
 * the blow as well, because they tell a wound from a death by the tank's state.
 */
#include "ArrayExtention.h"
#include "AudioManager.h"
#include "Body.h"
#include "BonusManager.h"
#include "DamageCircle.h"
#include "EffectManager.h"
#include "EffectsOnTerrainManager.h"
#include "Grave.h"
#include "IBattleCamera.h"
#include "Level.h"
#include "ObjectsOnTerrainManager.h"
#include "PositiveFeedback.h"
#include "Scheduler.h"
#include "Tank.h"
#include "TankDefensiveProtocol.h"
#include "TankShieldBarrier.h"
#include "TerrainManager.h"
#include "WeaponDamage.h"
#include "WeaponGeneral.h"
#include "WeaponType.h"

// A blow that no tank owns counts at its plain strength.
static float OwnerMultiplier(const DamageInfo& blow) {
    return blow.ownerTank ? blow.ownerTank->damageMultiplier : 1.0f;
}

void Level::Explode(const DamageInfo& explosion, WeaponGeneral* weapon, const WeaponOnTerrainInfo* groundEffect,
                    Mine* mine) {
    DamageCircle::DrawDamageCircle(explosion);
    ExplodeOnTeam(firstTeamTanks, explosion, weapon, groundEffect, mine);
    ExplodeOnTeam(secondTeamTanks, explosion, weapon, groundEffect, mine);
    ExplodeOnGraves(explosion);
    // Whatever lies loose goes first. Mines listen, and may set off further explosions before this one returns.
    ObjectsOnTerrainManager::Instance()->Explode(explosion);
    BonusManager::Instance()->ExplodeBonusBoxes(explosion);
    OnExplode(explosion);
}

void Level::ExplodeOnTeam(const std::vector<Tank*>& team, const DamageInfo& blow, WeaponGeneral* weapon,
                          const WeaponOnTerrainInfo* groundEffect, Mine* mine) {
    constexpr float CRITICAL_SHARE = 0.7f;
    // The test comes before the decrement, so the unsigned index stops at zero and an empty team
    // is skipped.
    for (size_t i = team.size(); i-- > 0;) {
        Tank& tank = *team[i];
        // A tank exactly at the radius is outside. The dead are passed over, so a later blast
        // doesn't report their death again.
        if (!tank.IsAlive() || Length(tank.Position() - blow.position) >= blow.radius) {
            continue;
        }
        const float share = WeaponDamage::AddExplodeForce(tank.Position(), blow);
        // A share of 0.5, a damage of 40 and an owner's multiplier of 1.5 make 30, before any
        // softening.
        const std::optional<int> applied = TakeBlow(tank, share * blow.explosionDamage * OwnerMultiplier(blow), blow);
        // A barrier spares the tank the report and the push as well as the damage.
        if (!applied) {
            continue;
        }
        const bool isPlayersHit = weapon && blow.ownerTank == PlayerTank() && *applied > 0;
        // TakeBlow has already counted this blow, so 2 means the player's second blow to others in
        // this shot. Harm from an effect on the ground earns no combo.
        if (isPlayersHit && !groundEffect && wasHitDamagePlayerTankInRound >= 2) {
            Praise(PositiveFeedbackType::Combo);
        }
        // A direct hit explodes in the same moment, and has earned a better word.
        if (isPlayersHit && weapon->DivideNumber <= 1 && &tank != PlayerTank() && !wasPerfectShot) {
            // A share of 0.8 is critical, while exactly 0.7 is still an ordinary hit.
            Praise(share > CRITICAL_SHARE ? PositiveFeedbackType::CriticalHit : PositiveFeedbackType::Hit);
        }
        ReportHit(tank, *applied, blow, weapon, groundEffect, mine);
        ThrowTank(tank, blow);
    }
}

// None when a barrier took it: then it is as if it had never come.
std::optional<int> Level::TakeBlow(Tank& tank, float amount, const DamageInfo& blow) {
    // The barrier is asked first, so what it takes is neither softened nor counted. It loses whole
    // points with the fraction dropped, 12 for 12.9, where the tank's own loss would be rounded to
    // 13.
    if (TankShieldBarrier* const barrier = EffectsOnTerrainManager::Instance()->IsTankUnderShieldBarier(tank)) {
        barrier->ApplyDamage(static_cast<int>(amount));
        return std::nullopt;
    }
    if (const TankDefensiveProtocol* const protocol = tank.tankDefensiveProtocol) {
        amount = protocol->Soften(amount);
    }
    const int applied = tank.ApplyHit(RoundToInt(amount), blow);
    CountHit(tank, applied, blow);
    // Zero is a valid answer and differs from none: the blow reached the tank and was counted,
    // though it took no health.
    return applied;
}

void Level::CountHit(Tank& tank, int applied, const DamageInfo& blow) {
    const bool isMine = &tank == PlayerTank();
    // This must be asked before the counter goes up, since the sound belongs to the first counted
    // blow of a shot. If that one struck the player's own tank or took nothing, the later ones
    // stay silent too.
    if (applied > 0 && wasHitDamageInRound == 0 && !isMine && IsMyShoot() && blow.weaponType != WeaponType::Nuke) {
        AudioManager::Instance()->PlaySingleAudioWithKey("hit");
    }
    // Once set, the mark survives further blows that do no harm.
    wasDamageApplied |= applied > 0 && isMine && !IsMyShoot();
    ++wasHitDamageInRound;
    if (blow.ownerTank == PlayerTank() && !isMine) {
        ++wasHitDamagePlayerTankInRound;
    }
}

void Level::Praise(PositiveFeedbackType type) {
    PositiveFeedback* const banner = CurrentPositiveFeedback();
    if (!banner) {
        return;
    }
    // A combo shows its number, which is the count of the player's blows to others in this shot.
    if (type == PositiveFeedbackType::Combo) {
        banner->StartFeedback(type, wasHitDamagePlayerTankInRound);
    } else {
        banner->StartAnimationFeedback(type);
    }
}

void Level::ReportHit(Tank& tank, int applied, const DamageInfo& blow, WeaponGeneral* weapon,
                      const WeaponOnTerrainInfo* groundEffect, Mine* mine) {
    // The tank has already lost its health here, so a killing blow is reported as a death. The
    // match itself learns of the death through HandOverDeaths.
    OnApplyHit({tank.IsAlive() ? AchivementType::TankHealthPointsChanged : AchivementType::TankDeath, &tank, applied,
                blow, weapon, groundEffect, mine});
}

// Up and away from the explosion.
void Level::ThrowTank(Tank& tank, const DamageInfo& blow) {
    constexpr float REACH = 1000;
    constexpr float EXPLOSION_FORCE = 2'000'000;
    // This reach is separate from the blast radius: a blast with a radius of 1500 harms a tank at
    // 1200 but doesn't throw it.
    const bool isNear = Length(tank.Position() - blow.position) < REACH;
    if (blow.disableFlyingForTank || !isNear || tank.IsFrozenCantMove() || !tank.IsCanAddForce()) {
        return;
    }
    OnTankIsFlyAfterExplode(&tank);
    SetTimeScale(defaultTimeScale);
    // A force of 0 stands for the usual one, while 0.5 halves the impulse to 1,000,000.
    const float force = EXPLOSION_FORCE * (blow.tankFlyForce == 0 ? 1.0f : blow.tankFlyForce);
    // Normalizing leaves the slope and takes away the length, so the impulse is exactly the force:
    // about 0.51 of it sideways and 0.86 upwards. A blast at the tank's own x throws it towards
    // lower x.
    const Vector2 direction(blow.position.x < tank.Position().x ? 1.0f : -1.0f, 1.7f);
    tank.SetIsFlyAfterExplode(true);
    tank.CachedRigidbody()->AddForce(Normalized(direction) * force, Body::ForceMode::Impulse);
}

void Level::ExplodeOnGraves(const DamageInfo& blow) {
    const TerrainBase* const terrain = TerrainManager::Instance()->CurrentTerrain();
    // Going backwards, an erased entry shifts just those already looked at.
    for (size_t i = graves.size(); i-- > 0;) {
        Grave* const grave = graves[i];
        // An empty reference passes this test on purpose: it is dropped from the list below,
        // without an effect.
        if (grave && Length(grave->Position() - blow.position) >= blow.radius) {
            continue;
        }
        graves.erase(graves.begin() + static_cast<std::ptrdiff_t>(i));
        if (!grave) {
            continue;
        }
        if (SceneObject* const effect =
                EffectManager::Instance()->PlayEffectWith(EffectType::DestroyGrave, terrain->effectsRoot, true)) {
            effect->GetTransform().SetPosition(grave->Position());
        }
        Destroy(&grave->Owner());
    }
}

void Level::ApplyHit(Tank* damagedTank, const DamageInfo& hit, WeaponGeneral* weapon,
                     const WeaponOnTerrainInfo* groundEffect) {
    if (!damagedTank || !damagedTank->IsAlive()) {
        return;
    }
    Tank& tank = *damagedTank;
    SetTimeScale(defaultTimeScale);
    // The damage is rounded before the protocol softens it and again after: 25 with a multiplier
    // of 1.25 goes in as 31, not 31.25.
    const int damage = RoundToInt(hit.hitDamage * OwnerMultiplier(hit));
    const std::optional<int> applied = TakeBlow(tank, static_cast<float>(damage), hit);
    if (!applied) {
        return;
    }
    if (!groundEffect && weapon && hit.ownerTank == PlayerTank() && *applied > 0) {
        const bool earnsPraise = hit.positiveFeedbackType == PositiveFeedbackType::HitDamage ||
                                 hit.positiveFeedbackType == PositiveFeedbackType::Both || weapon->DivideNumber == 1;
        // A count of 1 means that this is the player's first blow to another tank in this shot.
        // The mark set here keeps ExplodeOnTeam from covering the better word with a plain hit
        // when the same weapon explodes.
        if (wasHitDamagePlayerTankInRound == 1 && earnsPraise) {
            wasPerfectShot = true;
            Praise(PositiveFeedbackType::PerfectShot);
        } else if (wasHitDamagePlayerTankInRound >= 2) {
            Praise(PositiveFeedbackType::Combo);
        }
    }
    ReportHit(tank, *applied, hit, weapon, groundEffect, nullptr);
}

void Level::ApplyHitBeforeTargeting(Tank* damagedTank, const DamageInfo& hit, WeaponGeneral* weapon,
                                    const WeaponOnTerrainInfo* groundEffect) {
    // For a tank outside the current team nothing happens, and the event at the end isn't raised
    // either.
    if (!Contains(CurrentTeam(), damagedTank)) {
        return;
    }
    const IBattleCamera* const camera = IBattleCamera::Current();
    // The blow waits until the camera has reached the team, and the caller's ground effect may be
    // gone by then, so the delayed call holds its own copy.
    const auto effect = groundEffect ? std::make_shared<WeaponOnTerrainInfo>(*groundEffect) : nullptr;
    Scheduler::CallMethodWithDelay(
        this,
        [this, damagedTank, hit, source = Ref<WeaponGeneral>(weapon), effect] {
            // ApplyHit returns quietly if the tank has died meanwhile or a barrier took the blow,
            // so the event follows in these cases too.
            ApplyHit(damagedTank, hit, source, effect.get());
            OnApplyHitBeforeTargeting();
        },
        camera ? camera->FlyToTeamDuration() : 0.0f);
}

void Level::RepairHealth(Tank* tank, const DamageInfo& repair, WeaponGeneral*, const WeaponOnTerrainInfo*) {
    // Here hitDamage is the health to give back, with its fraction dropped. The owner's multiplier
    // and the shot's counters have no part in it.
    tank->RepairHealth(static_cast<int>(repair.hitDamage), repair);
}

void Level::Freeze(const DamageInfo& blow, FreezeType type) {
    for (Tank* tank : tanks) {
        if (tank->IsAlive() && Length(tank->Position() - blow.position) < blow.radius) {
            tank->Freeze(type);
        } else {
            // Whatever type is being applied, tanks that the blow misses lose their slowdown, so a
            // slowdown doesn't outlast the next freezing blow elsewhere.
            tank->UnFreeze(FreezeType::DecreaseSpeed);
        }
    }
}

// Unlike Freeze, this leaves tanks outside the radius as they are.
void Level::UnFreeze(const DamageInfo& blow, FreezeType type) {
    for (Tank* tank : tanks) {
        if (tank->IsAlive() && Length(tank->Position() - blow.position) < blow.radius) {
            tank->UnFreeze(type);
        }
    }
}

// Each further number of a shot rings a higher bell.
void Level::PlayBell() {
    constexpr int BELL_COUNT = 8;
    // The index goes up before the sound, so the first bell is 1. From the eighth on, the same
    // highest bell rings.
    currentBellIndex = std::min(currentBellIndex + 1, BELL_COUNT);
    AudioManager::Instance()->PlayAudioWithKey(fmt::format("DAMAGE_BELL{}", currentBellIndex));
}
