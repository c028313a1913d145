/*
 * Ball-like weapons with a fuse. The fuse and the last bounce both lead to Destroy, which makes
 * the blast and the crater and asks for removal. Uranium adds glowing ground at its contacts and
 * at its end, and a glow that it carries along.
 */
#include "Grenade.h"

COMPONENT(Grenade);
COMPONENT(Uranium);

void Grenade::Describe(Fields& fields) {
    BallBounce::Describe(fields);
    FIELDS(delayBeforeDestroy);
}

void Grenade::UpdateWeapon(float deltaTime) {
    delayBeforeDestroy -= deltaTime;
    if (delayBeforeDestroy <= 0) {
        Destroy();
    }
    BallBounce::UpdateWeapon(deltaTime);
}

void Grenade::Destroy() {
    ExplosionActions();
    IncreaseDecreaseTerrain();
    SetIsNeedDestroy(true);
}

void Grenade::BeforeDestroyActions() { PlayEffectHere(WeaponEffectType::OnActivate); }

void Uranium::Describe(Fields& fields) {
    Grenade::Describe(fields);
    FIELDS(radiationOnTerrainCount, distanceBetweenRadiation);
}

void Uranium::HandleCollision(const CollisionInfo& collision) {
    // The base goes first, since it sets the CollidePosition that the next line reads.
    Grenade::HandleCollision(collision);
    CreateWeaponOnTerrain(CollidePosition);
}

void Uranium::StartMovingAction() {
    Grenade::StartMovingAction();
    if (::WeaponEffect* const effect = WeaponEffect()) {
        // Kept so that BeforeDestroyActions can let go of it.
        glow = effect->PlayWeaponEffect(WeaponEffectType::AdditionalEffect, &GetTransform(), Position());
    }
}

void Uranium::BeforeDestroyActions() {
    CreateRadiationOnTerrain();
    Grenade::BeforeDestroyActions();
    if (::WeaponEffect* const effect = WeaponEffect()) {
        effect->LetGo(glow);
    }
}

void Uranium::CreateRadiationOnTerrain() {
    // One patch right here, in addition to the row.
    CreateWeaponOnTerrain(Position());
    LayRow(Position(), radiationOnTerrainCount, distanceBetweenRadiation);
}
