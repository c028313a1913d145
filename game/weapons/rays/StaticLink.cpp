/*
 * Passes shocks along a chain of tanks, one jump after another. A collision picks the starting
 * tank, CollisionActivity stores the whole chain in tanksForHit, and only then activates the
 * weapon. PhysicActivity swaps the effects and starts ShockRoutine, which walks that stored chain,
 * so the list has to be filled before the routine runs.
 */
#include "StaticLink.h"

#include "EmissionTile.h"
#include "Tank.h"
#include "WeaponDamage.h"
#include "WeaponSeconds.h"

COMPONENT(StaticLink);

void StaticLink::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(staticLinkActivationRadius, staticLinkDistanceHit, delayBetweenShocks, railGunTime);
}

void StaticLink::CollisionActivity(const CollisionInfo& collision) {
    ExplosionActions();
    PlayEffectAt(WeaponEffectType::OnCollision, CollidePosition);
    // A tank that was struck directly wins; the search runs only when the collision has none.
    Tank* const first = collision.Tank ? collision.Tank.Get() : NearestEnemy();
    if (!first) {
        SetIsNeedDestroy(true);
        return;
    }
    tanksForHit = ChainFrom(*first);
    Activate(WeaponActivationType::Collision, &collision);
}

Tank* StaticLink::NearestEnemy() const {
    Tank* nearest = nullptr;
    // The radius is the first distance to beat, and each find lowers it. With 1000 and tanks at
    // 1000, 600 and 600, the first fails the strict comparison, the second is taken, and the third
    // doesn't replace it. Null means that none was near enough.
    float distance = staticLinkActivationRadius;
    for (Tank* tank : Level().EnemyTeam()) {
        const float away = Length(XY(tank->Position() - Position()));
        if (tank->IsAlive() && away < distance) {
            nearest = tank;
            distance = away;
        }
    }
    return nearest;
}

// All enemies, the nearest first. Wrecks conduct as well.
std::vector<Ref<Tank>> StaticLink::ChainFrom(Tank& first) const {
    constexpr int FIRST_LEVEL_WITH_LINKS = 2;
    constexpr int FIRST_LEVEL_WITH_WAY_BACK = 4;
    std::vector<Ref<Tank>> chain{&first};
    for (Tank* tank : Level().EnemyTeam()) {
        if (tank != &first) {
            chain.emplace_back(tank);
        }
    }
    // The order comes from distance to the weapon alone; being stable, the sort leaves equally
    // distant tanks in the order of insertion.
    std::ranges::stable_sort(chain, {},
                             [this](const Ref<Tank>& tank) { return Length(XY(tank->Position() - Position())); });
    if (WeaponLevel() < FIRST_LEVEL_WITH_LINKS) {
        chain.resize(1);
    } else if (WeaponLevel() >= FIRST_LEVEL_WITH_WAY_BACK) {
        // A chain A, B, C becomes A, B, C, B, A: the last tank isn't repeated. The copy is needed
        // because inserting a vector's own elements may invalidate the iterators being read.
        const std::vector<Ref<Tank>> there = chain;
        chain.insert(chain.end(), there.rbegin() + 1, there.rend());
    }
    return chain;
}

void StaticLink::PhysicActivity() {
    WeaponGeneral::PhysicActivity();
    StopAudio(WeaponSoundType::OnFly, GetTransform());
    if (::WeaponEffect* const effect = WeaponEffect()) {
        effect->ClearEffects();
        effect->PlayWeaponEffect(WeaponEffectType::IdleEffect, &GetTransform(), Position());
    }
    StartRoutine(ShockRoutine());
}

// The first jump that is too far ends the chain.
Routine StaticLink::ShockRoutine() {
    for (size_t i = 1; i < tanksForHit.size(); ++i) {
        co_await WeaponSeconds(delayBetweenShocks);
        Tank* const from = tanksForHit[i - 1];
        Tank* const to = tanksForHit[i];
        // Positions are read after the wait, so tanks that moved meanwhile are measured where they
        // are now.
        if (!from || !to || Length(XY(to->Position() - from->Position())) >= staticLinkDistanceHit) {
            break;
        }
        if (WeaponDamage()) {
            WeaponDamage()->Hit(to);
        }
        DrawLinkEffect(*from, *to);
    }
    // A broken chain, or one of a single tank, waits here as well before the weapon goes.
    co_await WeaponSeconds(railGunTime);
    SetIsNeedDestroy(true);
}

void StaticLink::DrawLinkEffect(Tank& from, Tank& to) {
    if (EmissionTile* const link = Get<EmissionTile>()) {
        const Vector3 start = from.centerPoint->GetTransform().Position();
        const Vector2 way = XY(to.centerPoint->GetTransform().Position() - start);
        link->Emit(GetTransform(), start, Length(way), {0, 0, AngleOf(way)});
    }
    PlayAudio(WeaponSoundType::AdditionalSound, to.GetTransform());
    PlayEffectAt(WeaponEffectType::OnExplosion, to.centerPoint->GetTransform().Position());
}
