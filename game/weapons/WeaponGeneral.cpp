/*
 * Carries a weapon from the barrel to its end: Arm gives it owner, level and id, the first
 * UpdateWeapon launches it, and each step runs its triggers and then its flight until
 * SetIsNeedDestroy marks it for removal. Looks, sound, damage, emission and level settings are
 * components beside it that may be absent, so their results are tested for null before use. The
 * level settings are applied as soon as a level is set, but damage is scaled only at launch.
 * Children take over level, type and owner and enter the match through its queue.
 */
#include "WeaponGeneral.h"

#include "AudioManager.h"
#include "AutoActivation.h"
#include "ContentManager.h"
#include "Emission.h"
#include "Scheduler.h"
#include "Tank.h"
#include "WeaponDamage.h"
#include "WeaponLevels.h"
#include "WeaponType.h"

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

// DivideNumber is 0 for a weapon that comes from no division, so its id is simply parentId.
void WeaponGeneral::Arm(Tank& owner, int level, const std::string& parentId) {
    SetWeaponLevel(level);
    TankOwner = &owner;
    Reset();
    CreateWeaponId(parentId);
    IsWeaponFromTank = true;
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
    // Without a flight component the weapon reports an ordinary arc here and a top speed of 0
    // below.
    return flight ? flight->weaponFlyType : WeaponFlyType::PhysicalArc;
}

float WeaponGeneral::MaxVelocity() const {
    const ::MovementsPhysics* const flight = MovementsPhysics();
    return flight ? flight->maxVelocity : 0.0f;
}

void WeaponGeneral::SetWeaponLevel(int value) {
    if (const ::WeaponLevelUpgradeSettings* const settings = WeaponLevelUpgradeSettings()) {
        // The inner max keeps the upper bound at 1 or more, which clamp needs when there are no
        // levels. With 5 levels, 9 becomes 5 and 0 becomes 1. Without settings the level isn't
        // stored at all.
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

// The multiplier starts from the designers' values each time: applying a level twice changes nothing.
void WeaponGeneral::WeaponLevelActivity() {
    ::WeaponDamage* const damage = WeaponDamage();
    const ::WeaponLevelUpgradeSettings* const settings = WeaponLevelUpgradeSettings();
    const float multiplier = settings ? settings->DamageMultiplier(weaponLevel) : 0.0f;
    // A multiplier of 0 means that the level has no say in the damage, not that the weapon does
    // none.
    if (!damage || std::abs(multiplier) < 1e-8f) {
        return;
    }
    // Works on a copy of the current info, so that everything except the two damage values stays
    // as it is.
    DamageInfo info = damage->GetDamageInfo();
    info.explosionDamage = multiplier * damage->StartDamageInfo().explosionDamage;
    info.hitDamage = multiplier * damage->StartDamageInfo().hitDamage;
    damage->SetDamageInfo(info);
}

void WeaponGeneral::TakeSpawnObjects(const std::vector<WeaponSpawnObjects>& spawnObjects) {
    ::Emission* const emitter = Emission();
    if (!emitter) {
        return;
    }
    if (spawnObjects.empty()) {
        emitter->AddDefaultEmittedObjectTemplate();
        return;
    }
    // Emptied first, or the templates of an earlier level would remain beside those of the new
    // one.
    emitter->EmittedObjects.clear();
    for (const WeaponSpawnObjects& spawn : spawnObjects) {
        emitter->AddEmittedObjectTemplate(spawn.spawnWeapon, spawn.spawnWeaponCount);
    }
}

std::vector<Ref<WeaponGeneral>> WeaponGeneral::EmittedObjects() const {
    return Emission() ? Emission()->EmittedObjects : std::vector<Ref<WeaponGeneral>>();
}

WeaponGeneral* WeaponGeneral::CreateChild(const WeaponGeneral* original, Vector3 position, int number) {
    WeaponGeneral* const child = Clone(original, GetTransform().Parent(), &position);
    if (!child) {
        return nullptr;
    }
    child->SetWeaponLevel(weaponLevel);
    // Set after the level, so the child has the type of this weapon whatever its own template or
    // level settings say.
    child->weaponType = weaponType;
    child->TankOwner = TankOwner;
    child->DivideNumber = number;
    // Needs DivideNumber, so it must come after it. Child 2 of "a" becomes "a;2", and child 1 of
    // that one "a;2;1"; number 0 keeps the parent's id.
    child->CreateWeaponId(WeaponId);
    child->ParentWeapon = this;
    Level().WeaponsAddQueue().push_back(child);
    return child;
}

void WeaponGeneral::CreateWeaponId(const std::string& parentId) {
    WeaponId = DivideNumber == 0 ? parentId : parentId + ";" + std::to_string(DivideNumber);
}

void WeaponGeneral::PrepareBeforeShoot() {
    PreviousPosition = Position();
    const std::vector<Tank*>& enemies = Level().EnemyTeam();
    if (enemies.empty()) {
        return;
    }
    // Timings are worked out against the first enemy only; without enemies they are left alone.
    for (AutoActivation* rule : AutoActivations()) {
        if (rule->AutoActivationEnabled()) {
            rule->CalculateActivationTime(*this, PreviousPosition, enemies.front()->Position());
        }
    }
}

void WeaponGeneral::UpdateWeapon(float deltaTime) {
    // The weapon's own time: with a multiple of 2, a step of 0.02 counts as 0.04 for triggers and
    // flight alike.
    const float step = deltaTime * deltaTimeMultiple;
    if (!IsStartMoving) {
        StartMovingAction();
    }
    PreviousPosition = Position();
    // Triggers run before the move and see the position where the last step ended. They may end
    // the weapon or switch its physics off, which is why both are tested only afterwards.
    UpdateActivations(step);
    ::MovementsPhysics* const flight = MovementsPhysics();
    if (IsNeedDestroy() || IsDisablePhysic || !flight) {
        return;
    }
    flight->UpdatePosition(step);
    // It goes on looking: its way may bend towards other tanks.
    if (GetCollidePosition(flight->collideObjectType, MOVEMENT_PHYSIC_ENABLE_COLLIDE_DISTANCE, flight->WeaponAngle())) {
        isNeedCheckCollideForMovementPhysicEnable = true;
    }
    // Once set, the flag holds over later steps even if nothing is seen ahead any more, until
    // CollisionActivity clears it. The flight gets both ends of this step.
    if (isNeedCheckCollideForMovementPhysicEnable) {
        flight->CustomUpdate(PreviousPosition, Position());
    }
}

void WeaponGeneral::StartMovingAction() {
    Transform& transform = GetTransform();
    // Leaves the barrel for the host of the match, so that the tank no longer carries it along.
    // The scale is set afterwards because it is relative to the new parent.
    transform.SetParent(&Level().Host().GetTransform());
    transform.SetLocalScale(Vector3(1.0f));
    Owner().SetActive(true);
    IsStartMoving = true;
    // Before anything can be hit: a muzzle in the ground must not lose the level's damage.
    WeaponLevelActivity();

    ::MovementsPhysics* const flight = MovementsPhysics();
    if (::WeaponEffect* const effect = WeaponEffect()) {
        effect->StartTrail(transform.Rotation(), TrailType());
        // A shot from a tank flashes at its barrel; anything else, such as a child let loose in
        // the air, flashes where it is.
        if (flight && flight->isCheckingFromTank && TankOwner) {
            effect->PlayWeaponShot(TankOwner->barrel->GetTransform(), TankOwner->WeaponSpawnPoint(), 90,
                                   TankOwner->IsRightTank);
        } else {
            effect->PlayWeaponShot(transform, Position(), 0, false);
        }
    }
    PlayAudio(WeaponSoundType::OnShoot);
    // Tied to the transform so that the sound belongs to the moving weapon, unlike the shot, which
    // is played at a position.
    PlayAudio(WeaponSoundType::OnFly, transform);
    PlayAnnouncerAudio();
    startPosition = Position();
    if (flight && TankOwner) {
        // The flight is given the tank's centre as well as the place where the weapon starts.
        flight->MovementStart(TankOwner->centerPoint->GetTransform().Position(), Position());
    }
}

void WeaponGeneral::SetIsNeedDestroy(bool value) {
    // The last actions run only on the change from false to true, so ending a weapon twice is
    // harmless. The flag is set after them: an override of BeforeDestroyActions still sees
    // IsNeedDestroy() as false, and must not call this with true, or it would run again without
    // end.
    if (value && !isNeedDestroy) {
        BeforeDestroyActions();
        if (::WeaponEffect* const effect = WeaponEffect()) {
            effect->ClearEffects();
        }
    }
    isNeedDestroy = value;
}

void WeaponGeneral::EndAfter(float seconds) {
    // Goes through SetIsNeedDestroy, so the last actions run here too, unless the weapon has been
    // marked before the delay is over.
    Scheduler::CallMethodWithDelay(
        this, [this] { SetIsNeedDestroy(true); }, seconds);
}

void WeaponGeneral::OnDestroy() {
    // Also covers a weapon that is destroyed without having been marked first.
    if (::WeaponEffect* const effect = WeaponEffect()) {
        effect->ClearEffects();
    }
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
    // Arm sets IsWeaponFromTank and CreateChild doesn't, which keeps the announcer to weapons
    // fired from the player's tank.
    if (!sound || !IsWeaponFromTank || TankOwner != Level().PlayerTank()) {
        return;
    }
    // A weapon without a key of its own gets the general words each time.
    const bool isGeneral = Random::Range(0, 10) < 5 || sound->announcerKey.empty();
    AudioManager::Instance()->PlaySingleAudioWithKey(isGeneral ? "fire" : sound->announcerKey);
}
