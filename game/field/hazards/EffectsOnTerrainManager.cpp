/*
 * Lets what lies on the ground act on tanks and mines. AddWeapon writes records into tables that
 * belong to the current ground. When a targeting state begins, UpdateWeaponsOnTerrain goes through
 * the tanks: ActOn reads the places below a tank, deals blows or repairs and returns the kinds it
 * met, from which UpdateTank sets smoke, freezing and, for the player, the screen. Explosions
 * reach mines by way of SetOffMines, and a new round makes old records run out.
 */
#include "EffectsOnTerrainManager.h"

#include "ArrayExtention.h"
#include "IBattle.h"
#include "IGameScreen.h"
#include "Mine.h"
#include "Tank.h"
#include "TankShieldBarrier.h"
#include "TerrainManager.h"

COMPONENT(EffectsOnTerrainManager);

void EffectsOnTerrainManager::Describe(Fields& fields) { FIELDS(routDistanceForCheck, WeaponOnTerrainTypes); }

void EffectsOnTerrainManager::OnEnable() {
    Listen(IBattle::OnLevelStateChanged, &EffectsOnTerrainManager::Level_OnLevelStateChanged);
    Listen(IBattle::OnRoundChanged, &EffectsOnTerrainManager::Level_OnRoundChanged);
    Listen(IBattle::OnExplode, &EffectsOnTerrainManager::Level_OnExplode);
}

// Each battle has its own ground, which may have more points than the last one, and has none before it starts.
EffectTables& EffectsOnTerrainManager::Tables() {
    TerrainBase* const current = TerrainManager::Instance()->CurrentTerrain();
    const int pointCount = current ? current->GetGround().SurfaceCount() : 0;
    // A different ground, or the same one with another number of points, begins with empty tables,
    // as old indices would no longer fit.
    if (current != terrain || pointCount != tables.PointCount()) {
        terrain = current;
        tables = EffectTables(pointCount);
    }
    return tables;
}

// Smoke and repairs leave a fire burning below them.
void EffectsOnTerrainManager::AddWeapon(Vector3 position, const EffectTables::Effect& info) {
    const bool isReplacing = Contains(WeaponOnTerrainTypes, info->weaponOnTerrainType);
    // Called before terrain is used below, because it is Tables() that brings that member up to
    // date. A battle must have its ground by now.
    EffectTables& current = Tables();
    current.Lay(terrain->SurfaceIndex(position.x), info,
                isReplacing ? WeaponOnTerrainTypes : std::vector<WeaponOnTerrainType>());
}

std::vector<EffectTables::Effect> EffectsOnTerrainManager::Effects() {
    std::vector<EffectTables::Effect> effects;
    for (const WeaponOnTerrainType row : EffectTables::KINDS) {
        for (const EffectTables::Effect& effect : Tables().Between(row, 0, Tables().PointCount())) {
            // A record fills many places in its row; comparing the pointers keeps only the first.
            if (effect && !Contains(effects, effect)) {
                effects.push_back(effect);
            }
        }
    }
    return effects;
}

// Only the records are dropped here. EffectOnTerrain hears the same event and removes its picture
// itself, and either may come first.
void EffectsOnTerrainManager::Level_OnRoundChanged(int round) { Tables().EndRound(round); }

void EffectsOnTerrainManager::Level_OnLevelStateChanged(LevelState newState, LevelState) {
    if (IsTargetingState(newState)) {
        RemoveExplodedMine();
        UpdateWeaponsOnTerrain(RoundActivationType::InEndRound);
    }
}

class EffectsOnTerrainManager::Surroundings {
public:
    // One bit for each kind, at the position of its enum value, so adding a kind twice changes
    // nothing.
    void Add(WeaponOnTerrainType kind) { kinds |= 1u << static_cast<unsigned>(kind); }
    bool Has(WeaponOnTerrainType kind) const { return (kinds >> static_cast<unsigned>(kind)) & 1u; }
    bool Hurt() const {
        return Has(WeaponOnTerrainType::Acid) || Has(WeaponOnTerrainType::Radiation) || Has(WeaponOnTerrainType::Flame);
    }

private:
    unsigned kinds = 0;
};

void EffectsOnTerrainManager::UpdateWeaponsOnTerrain(RoundActivationType activation) {
    std::erase_if(tankShieldBarriers, [](const Ref<TankShieldBarrier>& barrier) { return !barrier; });
    for (Tank* tank : IBattle::Current()->Tanks()) {
        UpdateTank(*tank, activation);
    }
}

void EffectsOnTerrainManager::UpdateTank(Tank& tank, RoundActivationType activation) {
    // A tank that isn't alive gets empty surroundings, which clears the smoke, the freezing and
    // the marks of the place where it stood.
    const Surroundings around = tank.IsAlive() ? ActOn(tank, activation) : Surroundings();
    const bool isCovered = IsTankUnderShieldBarier(tank) != nullptr;
    tank.IsOnDamagedTerrainEffect = around.Hurt();
    tank.SetIsInSmoke(around.Has(WeaponOnTerrainType::Smoke));
    if (!around.Has(WeaponOnTerrainType::Ice)) {
        tank.UnFreeze(FreezeType::DecreaseSpeed);
        tank.UnFreeze(FreezeType::CantMove);
    } else if (!isCovered) {
        tank.Freeze(FreezeType::DecreaseSpeed);
    }
    if (tank.IsPlayerTank()) {
        Show(around, isCovered, tank.IsUnderEffect());
    }
}

// What hurts does so for each point below the tank, in one blow.
static void Act(Tank& tank, const WeaponOnTerrainInfo& effect, int pointCount) {
    IBattle& battle = *IBattle::Current();
    // Scaled on a copy: the record is shared by the tanks that it reaches and has to keep the
    // damage of a single point.
    DamageInfo blow = effect.damageInfo;
    if (effect.weaponOnTerrainType == WeaponOnTerrainType::RepairZone) {
        battle.RepairHealth(&tank, blow, nullptr, &effect);
    } else if (blow.hitDamage > 0) {
        // A hitDamage of 10 over a run of 4 points makes one blow of 40.
        blow.hitDamage *= static_cast<float>(pointCount);
        battle.ApplyHitBeforeTargeting(&tank, blow, nullptr, &effect);
    }
}

EffectsOnTerrainManager::Surroundings EffectsOnTerrainManager::ActOn(Tank& tank, RoundActivationType activation) {
    const int point = tank.Engine()->CurrentRoutIndex();
    Surroundings around;
    for (const WeaponOnTerrainType row : EffectTables::KINDS) {
        // The last place is left out: at point 50 with a distance of 3, the span holds 47 to 52.
        const std::span<const EffectTables::Effect> below =
            Tables().Between(row, point - routDistanceForCheck, point + routDistanceForCheck);
        // Goes through runs of the same record. Places A A A B and two empty ones give a run of 3,
        // a run of 1 and an empty run that is skipped. The length of a run is the number of points
        // that scales the blow.
        for (auto start = below.begin(), end = start; start != below.end(); start = end) {
            const EffectTables::Effect& effect = *start;
            end = std::find_if(start, below.end(), [&](const EffectTables::Effect& other) { return other != effect; });
            if (!effect) {
                continue;
            }
            const WeaponOnTerrainType kind = KindOf(effect->weaponOnTerrainType, effect->weaponType);
            // Asked before the kind is added, or the first repair zone would count as the second.
            // Overlapping zones thus repair a tank once in a pass.
            const bool isSecondRepair = kind == WeaponOnTerrainType::RepairZone && around.Has(kind);
            around.Add(kind);
            if (kind == WeaponOnTerrainType::Acid) {
                tank.EnableEffectOnTank(effect);
            }
            // Only the blow or repair depends on the activation. The kind is noted and acid sticks
            // in either pass, so that the screen and the state of the tank are right in both.
            if (effect->roundActivationType == activation && !isSecondRepair) {
                Act(tank, *effect, static_cast<int>(end - start));
            }
        }
    }
    return around;
}

void EffectsOnTerrainManager::Show(const Surroundings& around, bool isCovered, bool isUnderAcid) {
    IGameScreen* const screen = IGameScreen::Current();
    if (!screen) {
        return;
    }
    using enum WeaponOnTerrainType;
    screen->SetActiveHudUpperCornerEffect(UpperCornerEffectType::ShieldBarrier, isCovered);
    screen->SetActiveHudHillEffectWithType(RepairZone, around.Has(RepairZone));
    // Below a barrier the harmful kinds aren't shown, while the repair zone, set above, still is.
    if (isCovered) {
        screen->SetActiveHudEffectWithType(None, false);
        return;
    }
    screen->SetActiveHudEffectWithType(Flame, around.Has(Flame));
    screen->SetActiveHudEffectWithType(Radiation, around.Has(Radiation));
    screen->SetActiveHudEffectWithType(Acid, around.Has(Acid) || isUnderAcid);
}

TankShieldBarrier* EffectsOnTerrainManager::IsTankUnderShieldBarier(const Tank& tank) const {
    TankShieldBarrier* covering = nullptr;
    for (TankShieldBarrier* barrier : tankShieldBarriers) {
        if (barrier && barrier->OwnerTank == &tank) {
            return barrier;
        }
        // The search goes on after a barrier that covers the tank, since its own may stand later
        // in the list and comes first in rank.
        if (barrier && barrier->Covers(tank.centerPoint->GetTransform().Position())) {
            covering = barrier;
        }
    }
    return covering;
}

// A mine's own explosion comes here again and sets off the next ones: each is marked before it goes off.
template <class IsReached>
void EffectsOnTerrainManager::SetOffMines(IsReached isReached) {
    // By index, with the size read anew, because a mine that goes off can lead back into this
    // loop. Exploded mines keep their place here and leave the list in RemoveExplodedMine, so
    // nothing shifts below the loop.
    for (size_t i = 0; i < minesOnTerrain.size(); ++i) {
        Mine* const mine = minesOnTerrain[i];
        if (mine && !mine->IsExploded && isReached(*mine)) {
            mine->IsExploded = true;
            mine->ExplodeMine();
        }
    }
}

void EffectsOnTerrainManager::Level_OnExplode(const DamageInfo& explosion) {
    // Measured in the plane, without depth, and strictly: a mine exactly at the radius isn't
    // reached, and a radius of 0 reaches none.
    SetOffMines([&](const Mine& mine) { return Length(XY(mine.Position() - explosion.position)) < explosion.radius; });
}

void EffectsOnTerrainManager::UpdateMines() {
    const IBattle& battle = *IBattle::Current();
    RemoveExplodedMine();
    if (IsTargetingState(battle.CurrentLevelState())) {
        SetOffMines([&](const Mine& mine) {
            return std::ranges::any_of(battle.Tanks(), [&](Tank* tank) {
                return tank->IsAlive() && Length(XY(mine.Position() - tank->Position())) < mine.radius;
            });
        });
    }
}

void EffectsOnTerrainManager::RemoveExplodedMine() {
    std::erase_if(minesOnTerrain, [](const Ref<Mine>& mine) { return !mine || mine->IsExploded; });
}
