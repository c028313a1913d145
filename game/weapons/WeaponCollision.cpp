/*
 * Decides what a weapon does where it meets something, and how it marks the ground. StartCollision
 * stores the meeting point, and CollisionActivity goes on from there with effects, sounds, acid
 * and the Collision triggers. The other functions are building blocks for what triggers and kinds
 * do: blows go through the damage component, craters through the terrain manager, and mines or
 * lingering effects through the effect component. They share CollidePosition, which the crater
 * code fills in itself when there has been no collision.
 */
#include "CustomDebug.h"
#include "EffectOnTerrain.h"
#include "IGameScreen.h"
#include "Mine.h"
#include "Tank.h"
#include "TerrainManager.h"
#include "VibrationManager.h"
#include "WeaponDamage.h"
#include "WeaponGeneral.h"

void WeaponGeneral::StartCollision(const CollisionInfo& collision) {
    CollidePosition = collision.IntersectionPoint;
    // The weapon is moved back to the meeting point first, so that sounds, triggers and explosions
    // that use Position() happen there and not where the step ended.
    SetPosition(CollidePosition);
    CollisionActivity(collision);
}

// The kind decides whether this ends its flight. Until something is seen ahead again, no way is tested.
void WeaponGeneral::CollisionActivity(const CollisionInfo& collision) {
    PlayEffectAt(WeaponEffectType::OnCollision, CollidePosition);
    PlayAudio(WeaponSoundType::OnCollision);
    if (collision.Tank) {
        PlayAudio(WeaponSoundType::OnCollissionForTank);
        SplashWithAcid(*collision.Tank);
    }
    Activate(WeaponActivationType::Collision, &collision);
    isNeedCheckCollideForMovementPhysicEnable = false;
}

// What would leave acid on the ground leaves it on the tank as well.
void WeaponGeneral::SplashWithAcid(Tank& tank) const {
    const ::WeaponEffect* const effect = WeaponEffect();
    const SceneObject* const left = effect ? effect->weaponOnTerrainTemplate.Get() : nullptr;
    const EffectOnTerrain* const acid = left ? left->Get<EffectOnTerrain>() : nullptr;
    if (!acid || acid->weaponOnTerrainType != WeaponOnTerrainType::Acid) {
        return;
    }
    // The tank gets the same acid that the ground template describes, in the name of the weapon's
    // owner. The screen effect is for the player's own tank only.
    tank.EnableEffectOnTank(acid->InfoFor(TankOwner, IconSpriteName()));
    if (IGameScreen* const screen = tank.IsPlayerTank() ? IGameScreen::Current() : nullptr) {
        screen->SetActiveHudEffectWithType(WeaponOnTerrainType::Acid, true);
    }
}

// The hit comes before the explosion: once Hit has dealt its blow, the explosion that follows is
// placed at the collision. The weapon isn't ended here; the caller has to do that.
void WeaponGeneral::Burst(const CollisionInfo& collision) {
    if (collision.Type == CollideObjectType::Tank) {
        if (WeaponDamage()) {
            WeaponDamage()->Hit(collision.Tank);
        } else {
            CustomDebug::LogWarning("WEAPON DAMAGE IS NULL");
        }
    }
    IncreaseDecreaseTerrain();
    ExplosionActions();
}

void WeaponGeneral::BlowUp() {
    IncreaseDecreaseTerrain();
    ExplosionActions();
    SetIsNeedDestroy(true);
}

void WeaponGeneral::ExplosionActions() {
    if (::WeaponDamage* const damage = WeaponDamage()) {
        // The effect below belongs to the damage component: a weapon without one shows no
        // explosion, while one whose isExplosion is off still shows it.
        damage->Explode(true, true);
        PlayEffectHere(WeaponEffectType::OnExplosion);
    }
}

void WeaponGeneral::ExplodeHeavily() {
    VibrationManager::PlayVibration(VibrationType::NotificationError);
    if (WeaponDamage()) {
        // The vibration has already been played above, so the explosion is told to do without its
        // own.
        WeaponDamage()->Explode(true, false);
    }
    PlayEffectHere(WeaponEffectType::OnExplosion);
}

void WeaponGeneral::Vanish() {
    if (::WeaponEffect* const effect = WeaponEffect()) {
        effect->ClearEffects();
    }
    // Only the picture shrinks to nothing. IsNeedDestroy stays as it was, so triggers and flight
    // go on until something else ends the weapon.
    GetTransform().SetLocalScale(Vector3(0.0f));
}

void WeaponGeneral::IncreaseDecreaseTerrain() {
    if (terrainDestroyRadius <= 0) {
        return;
    }
    // Zero stands for no collision yet. The place used instead is stored, so later blows that ask
    // for the last collision refer to this crater.
    CollidePosition = CollidePosition == Vector3(0.0f) ? Position() : CollidePosition;
    IncreaseDecreaseTerrain(CollidePosition, terrainDestroyRadius, bezierCraterType);
}

void WeaponGeneral::IncreaseDecreaseTerrain(Vector3 position, float radius, BezierPlatformType craterType) {
    if (radius > 0) {
        TerrainManager::Instance()->DecreaseTerrain(position, radius, decalType, decalScale, craterType, 0, false);
    } else if (radius < 0) {
        // The radius is negated because its sign only chooses the direction: -3 raises the ground
        // with a radius of 3.
        TerrainManager::Instance()->IncreaseTerrain(position, -radius);
    }
}

void WeaponGeneral::CreateWeaponOnTerrain(Vector3 position) {
    ::WeaponEffect* const effect = WeaponEffect();
    SceneObject* const left = effect ? effect->CreateWeaponOnTerrain(position) : nullptr;
    // A mine keeps its owner, type and icon for later, while a lingering effect needs its level
    // set before it is added to the ground for the current round.
    if (Mine* const mine = left ? left->Get<Mine>() : nullptr) {
        mine->TankOwner = TankOwner;
        mine->weaponType = weaponType;
        mine->IconSpriteName = IconSpriteName();
    } else if (EffectOnTerrain* const lingering = left ? left->Get<EffectOnTerrain>() : nullptr) {
        lingering->SetEffectOnTerrainLevel(WeaponLevel());
        lingering->AddWeaponsOnTerrain(TankOwner, IconSpriteName(), Level().RoundNumber());
    }
}

void WeaponGeneral::LayRow(Vector3 middle, int count, float distance) {
    // Whole pairs only: a count of 5 at a distance of 100 gives i = 1 and 2, so four pieces at
    // -200, -100, 100 and 200 from the middle.
    for (int i = 1; i <= count / 2; ++i) {
        const Vector3 aside(static_cast<float>(i) * distance, 0, 0);
        CreateWeaponOnTerrain(middle + aside);
        CreateWeaponOnTerrain(middle - aside);
    }
}
