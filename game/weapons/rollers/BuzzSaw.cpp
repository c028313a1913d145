/*
 * Holds rollers that change how the common roller treats tanks and when it starts. The saw empties
 * the base's two tank hooks, which would otherwise end it, and deals its damage in
 * CollisionActivity instead. The wall and the freezing kind build on that by calling the parent's
 * CollisionActivity first, while FlameBall keeps the base's collisions and divides at its start.
 */
#include "BuzzSaw.h"

#include "ArrayExtention.h"
#include "Emission.h"
#include "Tank.h"
#include "TerrainManager.h"
#include "WeaponDamage.h"

COMPONENT(BuzzSaw);
COMPONENT(FlameWall);
COMPONENT(Frostbite);
COMPONENT(FlameBall);

void BuzzSaw::Describe(Fields& fields) {
    HeavyRoller::Describe(fields);
    FIELDS(additionalEffect);
}

void BuzzSaw::PhysicActivity() {
    HeavyRoller::PhysicActivity();
    // Comes after the base call, which decides IsMoveLeft.
    SetTrailAngle();
}

void BuzzSaw::SetTrailAngle() {
    if (additionalEffect && IsMoveLeft) {
        additionalEffect->GetTransform().SetLocalAngles({0, 180, 0});
    }
}

void BuzzSaw::BeforeDestroyActions() {
    HeavyRoller::BeforeDestroyActions();
    ::WeaponEffect::MoveEffectAndDestroy(std::exchange(additionalEffect, nullptr));
}

void BuzzSaw::CollisionActivity(const CollisionInfo& collision) {
    HeavyRoller::CollisionActivity(collision);
    const Ref<Tank> tank(collision.Tank);
    // Contacts without a tank, or with one already listed, stop here, so they bring neither effect
    // nor damage.
    if (!tank || Contains(damagetTanks, tank)) {
        return;
    }
    damagetTanks.push_back(tank);
    PlayEffectAt(WeaponEffectType::OnHit, tank->Position());
    if (WeaponDamage()) {
        WeaponDamage()->Hit(tank);
    }
}

void BuzzSaw::ExplosionActions() {
    HeavyRoller::ExplosionActions();
    PlayAudio(WeaponSoundType::OnExplosion);
}

void FlameWall::PhysicActivity() { StartRolling(WeaponActionType::Divided); }

void FlameWall::CollisionActivity(const CollisionInfo& collision) {
    BuzzSaw::CollisionActivity(collision);
    // Reached on repeated contacts too, because the early return above leaves only BuzzSaw's own
    // method.
    TerrainManager::Instance()->AddDecalWithType(CollidePosition, decalType, decalScale);
}

void Frostbite::CollisionActivity(const CollisionInfo& collision) {
    FlameWall::CollisionActivity(collision);
    // Damage comes once per tank, but the freeze depends on its present state, so a thawed tank
    // can be frozen again.
    if (collision.Tank && !collision.Tank->IsFrozenCantMove()) {
        collision.Tank->Freeze(FreezeType::CantMove);
        CreateWeaponOnTerrain(collision.Tank->Position());
    }
}

void FlameBall::Describe(Fields& fields) {
    HeavyRoller::Describe(fields);
    FIELDS(fourthLevelTerrainDestriyRadius);
}

void FlameBall::WeaponLevelActivity() {
    constexpr int FIRST_LARGE_LEVEL = 4;
    HeavyRoller::WeaponLevelActivity();
    if (WeaponLevel() >= FIRST_LARGE_LEVEL) {
        terrainDestroyRadius = fourthLevelTerrainDestriyRadius;
    }
}

void FlameBall::ActivateOnStart() {
    HeavyRoller::ActivateOnStart();
    if (Emission()) {
        Emission()->Divide(*this);
    }
}
