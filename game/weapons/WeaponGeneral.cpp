#include "WeaponGeneral.h"

#include "ArrayExtention.h"
#include "AutoActivation.h"
#include "ContentManager.h"
#include "Emission.h"
#include "Tank.h"
#include "WeaponActivation.h"
#include "WeaponDamage.h"
#include "WeaponLevels.h"

COMPONENT(WeaponGeneral);

void WeaponGeneral::Describe(Fields& fields) {
    FIELDS(weaponType, actionType, deltaTimeMultiple, decalType, decalScale, terrainDestroyRadius, bezierCraterType,
           musntPlayShotTankAnimation, mustNotCameraFollow, layrMaskForCheckingCollision);
}

::MovementsPhysics* WeaponGeneral::MovementsPhysics() const { return movementsPhysics.Of(*this); }
::Emission* WeaponGeneral::Emission() const { return emission.Of(*this); }
::WeaponEffect* WeaponGeneral::WeaponEffect() const { return weaponEffect.Of(*this); }
::WeaponDamage* WeaponGeneral::WeaponDamage() const { return weaponDamage.Of(*this); }
::WeaponSound* WeaponGeneral::WeaponSound() const { return weaponSound.Of(*this); }
::WeaponLevelUpgradeSettings* WeaponGeneral::WeaponLevelUpgradeSettings() const { return levelSettings.Of(*this); }

void WeaponGeneral::Arm(Tank& owner, int level, const std::string& parentId) {
    SetWeaponLevel(level);
    TankOwner = &owner;
    Reset();
    CreateWeaponId(parentId);
    IsWeaponFromTank = true;
}

void WeaponGeneral::SetWeaponLevel(int value) {
    if (const ::WeaponLevelUpgradeSettings* const settings = WeaponLevelUpgradeSettings()) {
        weaponLevel = std::clamp(value, 1, std::max(settings->LevelCount(), 1));
        settings->SetWeaponForLevel(*this, weaponLevel);
    } else if (::Emission* const emitter = Emission()) {
        emitter->AddDefaultEmittedObjectTemplate();
    }
}

void WeaponGeneral::SetMaxAvaliableLevel() {
    const ::WeaponLevelUpgradeSettings* const settings = WeaponLevelUpgradeSettings();
    SetWeaponLevel(settings ? settings->LevelCount() : 1);
}

void WeaponGeneral::CreateWeaponId(const std::string& parentId) {
    WeaponId = DivideNumber == 0 ? parentId : parentId + ";" + std::to_string(DivideNumber);
}

void WeaponGeneral::Reset() {
    if (::MovementsPhysics* const flight = MovementsPhysics()) {
        flight->Reset();
    }
}

std::string WeaponGeneral::WeaponName() const {
    const GUIWeapon* const descriptor = ContentManager::Instance()->GetWeaponByType(weaponType);
    return descriptor ? descriptor->weaponName : "";
}

std::string WeaponGeneral::IconSpriteName() const {
    const GUIWeapon* const descriptor = ContentManager::Instance()->GetWeaponByType(weaponType);
    return descriptor ? descriptor->weaponIconName : "";
}

WeaponFlyType WeaponGeneral::FlyType() const {
    const ::MovementsPhysics* const flight = MovementsPhysics();
    return flight ? flight->weaponFlyType : WeaponFlyType::PhysicalArc;
}

float WeaponGeneral::MaxVelocity() const {
    const ::MovementsPhysics* const flight = MovementsPhysics();
    return flight ? flight->maxVelocity : 0.0f;
}

void WeaponGeneral::SetStartMoveParametrs(float velocityAngle, float windVelocity, float velocity,
                                          float velocityRatio) {
    if (::MovementsPhysics* const flight = MovementsPhysics()) {
        flight->SetStartMoveParametrs(velocityAngle, windVelocity, velocity, velocityRatio);
    }
}

void WeaponGeneral::ChangeMoveParametrs(float velocityAngle, float velocity, float velocityRatio, float acceleration) {
    if (::MovementsPhysics* const flight = MovementsPhysics()) {
        flight->ChangeMoveParametrs(velocityAngle, velocity, velocityRatio, acceleration);
    }
}

float WeaponGeneral::Velocity() const {
    const ::MovementsPhysics* const flight = MovementsPhysics();
    return flight ? Length(flight->VelocityVector) : 0.0f;
}

float WeaponGeneral::VelocityAngle() const {
    const ::MovementsPhysics* const flight = MovementsPhysics();
    return flight ? flight->VelocityAngle() : 0.0f;
}

float WeaponGeneral::WeaponAngle() const {
    const ::MovementsPhysics* const flight = MovementsPhysics();
    return flight ? flight->WeaponAngle() : 0.0f;
}

bool WeaponGeneral::IsSpeedDecrease() const { return WeaponAngle() > 0 && WeaponAngle() < 180; }

void WeaponGeneral::PrepareBeforeShoot() {
    PreviousPosition = Position();
    const std::vector<Tank*>& enemies = Level().EnemyTeam();
    if (enemies.empty()) {
        return;
    }
    for (AutoActivation* rule : AutoActivations()) {
        if (rule->AutoActivationEnabled()) {
            rule->CalculateActivationTime(*this, PreviousPosition, enemies.front()->Position());
        }
    }
}

void WeaponGeneral::UpdateWeapon(float deltaTime) {
    const float step = deltaTime * deltaTimeMultiple;
    if (!IsStartMoving) {
        StartMovingAction();
    }
    PreviousPosition = Position();
    UpdateActivations(step);
    ::MovementsPhysics* const flight = MovementsPhysics();
    if (IsNeedDestroy() || IsDisablePhysic || !flight) {
        return;
    }
    flight->UpdatePosition(step);
    if (!isNeedCheckCollideForMovementPhysicEnable) {
        isNeedCheckCollideForMovementPhysicEnable =
            GetCollidePosition(flight->collideObjectType, MOVEMENT_PHYSIC_ENABLE_COLLIDE_DISTANCE,
                               flight->WeaponAngle())
                .has_value();
    }
    if (isNeedCheckCollideForMovementPhysicEnable) {
        flight->CustomUpdate(PreviousPosition, Position());
    }
}

void WeaponGeneral::StartMovingAction() {
    Transform& transform = GetTransform();
    transform.SetParent(&Level().Host().GetTransform());
    transform.SetLocalScale(Vector3(1.0f));
    Owner().SetActive(true);
    IsStartMoving = true;
    // Before anything can be hit: a muzzle in the ground must not lose the level's damage.
    WeaponLevelActivity();

    ::MovementsPhysics* const flight = MovementsPhysics();
    if (::WeaponEffect* const effect = WeaponEffect()) {
        effect->StartTrail(transform.Rotation(), TrailType());
        const bool isToTheLeft = TankOwner && TankOwner->IsRightTank;
        if (flight && flight->isCheckingFromTank && TankOwner) {
            effect->PlayWeaponShot(TankOwner->barrel->GetTransform(), TankOwner->WeaponSpawnPoint(), 90, isToTheLeft);
        } else {
            effect->PlayWeaponShot(transform, Position(), 0, isToTheLeft);
        }
    }
    PlayAudio(WeaponSoundType::OnShoot);
    PlayAudio(WeaponSoundType::OnFly, transform);
    PlayAnnouncerAudio();
    startPosition = Position();
    if (flight && TankOwner) {
        flight->MovementStart(TankOwner->centerPoint->GetTransform().Position(), Position());
    }
}

// The multiplier starts from the designers' values each time: applying a level twice changes nothing.
void WeaponGeneral::WeaponLevelActivity() {
    ::WeaponDamage* const damage = WeaponDamage();
    const ::WeaponLevelUpgradeSettings* const settings = WeaponLevelUpgradeSettings();
    const float multiplier = settings ? settings->DamageMultiplier(weaponLevel) : 0.0f;
    if (!damage || std::abs(multiplier) < 1e-8f) {
        return;
    }
    DamageInfo info = damage->GetDamageInfo();
    info.explosionDamage = multiplier * damage->StartDamageInfo().explosionDamage;
    info.hitDamage = multiplier * damage->StartDamageInfo().hitDamage;
    damage->SetDamageInfo(info);
}

void WeaponGeneral::SetIsNeedDestroy(bool value) {
    if (value && !isNeedDestroy) {
        BeforeDestroyActions();
        if (::WeaponEffect* const effect = WeaponEffect()) {
            effect->ClearEffects();
        }
    }
    isNeedDestroy = value;
}

void WeaponGeneral::OnDestroy() {
    if (::WeaponEffect* const effect = WeaponEffect()) {
        effect->ClearEffects();
    }
}

template <class T>
static std::vector<Ref<T>>& CollectOnce(std::optional<std::vector<Ref<T>>>& list, const SceneObject& object) {
    if (!list) {
        const std::vector<T*> found = object.GetAll<T>();
        list.emplace(found.begin(), found.end());
    }
    return *list;
}

std::vector<Ref<WeaponActivation>>& WeaponGeneral::Activations() { return CollectOnce(activations, Owner()); }
std::vector<Ref<AutoActivation>>& WeaponGeneral::AutoActivations() { return CollectOnce(autoActivations, Owner()); }

void WeaponGeneral::UpdateActivations(float deltaTime) {
    for (WeaponActivation* activation : std::vector(Activations())) {
        if (activation && activation->actionType == actionType) {
            activation->UpdateActivation(deltaTime, *this);
        }
    }
    std::erase_if(Activations(), [&](const Ref<WeaponActivation>& activation) {
        return Contains(removedActivations, activation.Get());
    });
    removedActivations.clear();

    const std::vector<Tank*>& enemies = Level().EnemyTeam();
    if (enemies.empty() || Activations().empty()) {
        return;
    }
    for (AutoActivation* rule : std::vector(AutoActivations())) {
        if (rule->IsNeedActivate(Position(), enemies.front()->Position(), deltaTime) && rule->AutoActivationEnabled()) {
            Activate(Activations().front()->activationType, nullptr);
            std::erase(AutoActivations(), rule);
        }
    }
}

void WeaponGeneral::Activate(WeaponActivationType type, const CollisionInfo* collision) {
    for (WeaponActivation* activation : std::vector(Activations())) {
        activation->Activate(*this, type, collision);
    }
}

void WeaponGeneral::RemoveActivation(WeaponActivation* activation) { removedActivations.push_back(activation); }

void WeaponGeneral::TapActivity() { Activate(WeaponActivationType::Tap, nullptr); }

bool WeaponGeneral::HaveTapActivation() {
    return std::any_of(Activations().begin(), Activations().end(), [](const Ref<WeaponActivation>& activation) {
        return activation->activationType == WeaponActivationType::Tap;
    });
}

void WeaponGeneral::ActivationActivity() {
    PlayEffectHere(WeaponEffectType::OnActivate);
    PlayAudio(WeaponSoundType::OnActivate);
    switch (actionType) {
        case WeaponActionType::None:
            break;
        case WeaponActionType::Divided:
            DivideExplosionActivity();
            break;
        case WeaponActionType::DestroyTerrain:
            DestroyTerrainActivity();
            break;
        case WeaponActionType::Bounces:
            BounceActivity();
            break;
        case WeaponActionType::Physic:
            PhysicActivity();
            break;
        case WeaponActionType::FlagArea:
            AirStrikeActivity();
            break;
        case WeaponActionType::BurstFire:
            BurstFireActivity();
            break;
        case WeaponActionType::Explosion:
            ExplosionActions();
            break;
    }
}
