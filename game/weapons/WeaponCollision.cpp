#include "ArrayExtention.h"
#include "AudioManager.h"
#include "EffectOnTerrain.h"
#include "Emission.h"
#include "IGameScreen.h"
#include "LevelObject.h"
#include "Mine.h"
#include "Physics.h"
#include "Tank.h"
#include "TerrainManager.h"
#include "WeaponActivation.h"
#include "WeaponDamage.h"
#include "WeaponGeneral.h"

void WeaponGeneral::StartCollision(const CollisionInfo& collision) {
    CollidePosition = collision.IntersectionPoint;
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
    tank.EnableEffectOnTank(acid->InfoFor(TankOwner, IconSpriteName()));
    if (IGameScreen* const screen = tank.IsPlayerTank() ? IGameScreen::Current() : nullptr) {
        screen->SetActiveHudEffectWithType(WeaponOnTerrainType::Acid, true);
    }
}

void WeaponGeneral::CreateWeaponOnTerrain(Vector3 position) {
    ::WeaponEffect* const effect = WeaponEffect();
    SceneObject* const left = effect ? effect->CreateWeaponOnTerrain(position) : nullptr;
    if (Mine* const mine = left ? left->Get<Mine>() : nullptr) {
        mine->TankOwner = TankOwner;
        mine->weaponType = weaponType;
        mine->IconSpriteName = IconSpriteName();
    } else if (EffectOnTerrain* const lingering = left ? left->Get<EffectOnTerrain>() : nullptr) {
        lingering->SetEffectOnTerrainLevel(WeaponLevel());
        lingering->AddWeaponsOnTerrain(TankOwner, IconSpriteName(), Level().RoundNumber());
    }
}

void WeaponGeneral::ExplosionActions() {
    if (::WeaponDamage* const damage = WeaponDamage()) {
        damage->Explode(true, true);
        PlayEffectHere(WeaponEffectType::OnExplosion);
    }
}

void WeaponGeneral::DivideExplosionActivity() {
    if (::Emission* const emitter = Emission()) {
        emitter->Divide(*this);
    }
}

void WeaponGeneral::BurstFireActivity() { DivideExplosionActivity(); }

void WeaponGeneral::IncreaseDecreaseTerrain() {
    if (terrainDestroyRadius <= 0) {
        return;
    }
    CollidePosition = CollidePosition == Vector3(0.0f) ? Position() : CollidePosition;
    IncreaseDecreaseTerrain(CollidePosition, terrainDestroyRadius, bezierCraterType);
}

void WeaponGeneral::IncreaseDecreaseTerrain(Vector3 position, float radius, BezierPlatformType craterType) {
    if (radius > 0) {
        TerrainManager::Instance()->DecreaseTerrain(position, radius, decalType, decalScale, craterType, 0, false);
    } else if (radius < 0) {
        TerrainManager::Instance()->IncreaseTerrain(position, -radius);
    }
}

std::optional<Vector3> WeaponGeneral::GetCollidePosition(CollideObjectType type, float rayLength, float angle) {
    if (layrMaskForCheckingCollision == LayerMask() && MovementsPhysics()) {
        layrMaskForCheckingCollision = MovementsPhysics()->LayerMaskForCheckingCollision();
    }
    for (const RayHit& hit :
         Physics::RaycastAll(XY(Position()), DirectionOf(angle), rayLength, layrMaskForCheckingCollision)) {
        const LevelObject* const object = hit.collider->Get<LevelObject>();
        if (!object) {
            continue;
        }
        if (object->collideObjectType == CollideObjectType::Tank) {
            Tank* const tank = hit.collider->GetInParents<Tank>();
            if (tank && !Contains(TanksForCheckingCollide, tank)) {
                TanksForCheckingCollide.push_back(tank);
            }
        }
        if (type == CollideObjectType::All || type == object->collideObjectType) {
            return WithZ(hit.point, Position().z);
        }
    }
    return std::nullopt;
}

float WeaponGeneral::GetCollideNormalAngle(CollideObjectType type, float rayLength, Vector3 position) const {
    constexpr float ABOVE = 100;
    const Vector3 below = position == Vector3(0.0f) ? Position() : position;
    for (const RayHit& hit : Physics::RaycastAll(XY(below) + Vector2(0, ABOVE), {0, -1}, rayLength)) {
        const LevelObject* const object = hit.collider->Get<LevelObject>();
        if (object && (type == CollideObjectType::All || type == object->collideObjectType)) {
            return AngleOf(hit.normal);
        }
    }
    return 0;
}

void WeaponGeneral::PlayEffectAt(WeaponEffectType type, Vector3 position) {
    if (::WeaponEffect* const effect = WeaponEffect()) {
        effect->PlayOnTerrain(type, position);
    }
}

void WeaponGeneral::PlayAudio(WeaponSoundType type) {
    if (const ::WeaponSound* const sound = WeaponSound()) {
        sound->Play(type, Position());
    }
}

void WeaponGeneral::PlayAudio(WeaponSoundType type, Transform& parent) {
    if (const ::WeaponSound* const sound = WeaponSound()) {
        sound->Play(type, parent);
    }
}

void WeaponGeneral::StopAudio(WeaponSoundType type, Transform& parent) {
    if (const ::WeaponSound* const sound = WeaponSound()) {
        sound->Stop(type, parent);
    }
}

// Every other shot of the player is announced in general words.
void WeaponGeneral::PlayAnnouncerAudio() {
    const ::WeaponSound* const sound = WeaponSound();
    if (!sound || !IsWeaponFromTank || TankOwner != Level().PlayerTank()) {
        return;
    }
    const bool isGeneral = Random::Range(0, 10) < 5 || sound->announcerKey.empty();
    AudioManager::Instance()->PlaySingleAudioWithKey(isGeneral ? "fire" : sound->announcerKey);
}
