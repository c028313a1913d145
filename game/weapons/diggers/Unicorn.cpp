/*
 * Leaps from landing to landing, cutting the terrain and exploding at each, until the last one
 * adds a collapse sound and ends it. BounceActivity drives this and keeps the count in
 * currentBounce, which IsLastBounce reads.
 */
#include "Unicorn.h"

#include "AudioManager.h"
#include "TerrainManager.h"
#include "WeaponDamage.h"

COMPONENT(Unicorn);

void Unicorn::Describe(Fields& fields) {
    MegaDigger::Describe(fields);
    FIELDS(craterDepth, shell);
}

void Unicorn::UpdateWeapon(float deltaTime) {
    MegaDigger::UpdateWeapon(deltaTime);
    if (shell) {
        StandUpright(*shell);
    }
}

void Unicorn::CollisionActivity(const CollisionInfo& collision) {
    // Calls Bounce directly, past any version that MegaDigger may have.
    Bounce::CollisionActivity(collision);
    MovementsPhysics()->weaponFlyType = WeaponFlyType::PhysicalArc;
}

void Unicorn::BounceActivity() {
    const bool isLast = IsLastBounce();
    if (!isLast) {
        Relaunch();
    }
    if (!isLast && currentBounce == 0 && ParentWeapon) {
        ParentWeapon->SetIsNeedDestroy(true);  // it has arrived
    }
    DestroyTerrain();
    ExplosionActions();
    // Counted only after ExplosionActions, which asks IsLastBounce for its effect. With a
    // bounceCount of 3, counting earlier would show the final effect at the second landing
    // already.
    ++currentBounce;
    if (isLast) {
        AudioManager::Instance()->PlayAudioWithKey("WeaponExplosion_UNICORN_COLLAPSE", Position());
        SetIsNeedDestroy(true);
    }
}

void Unicorn::DestroyTerrain() {
    TerrainManager::Instance()->DecreaseTerrain(CollidePosition, terrainDestroyRadius, decalType, decalScale,
                                                bezierCraterType, craterDepth, true);
}

void Unicorn::ExplosionActions() {
    if (WeaponDamage()) {
        WeaponDamage()->Explode(true, true);
    }
    PlayEffectHere(IsLastBounce() ? WeaponEffectType::OnExplosion : WeaponEffectType::OnCollision);
}
