#pragma once

#include <string>
#include <vector>

#include "Beside.h"
#include "IArmedWeapon.h"
#include "IBattle.h"
#include "MovementsPhysics.h"
#include "TerrainTypes.h"
#include "WeaponActivation.h"
#include "WeaponEffect.h"
#include "WeaponSound.h"

class AutoActivation;
class Emission;
class WeaponDamage;
class WeaponLevelUpgradeSettings;
struct WeaponSpawnObjects;

// The base of everything that a tank fires, and of what that splits into. A weapon is armed on a tank, launched by
// the match, flies step by step, and is removed once IsNeedDestroy is set. Kinds override the small functions below.
//
// The sources: WeaponGeneral (its life, its levels and children), WeaponSteering (how it flies and what lies ahead),
// WeaponTriggers, WeaponCollision (what it meets and does to it).
class WeaponGeneral : public Component, public IArmedWeapon, public ICustomMovementPhysics {
public:
    void Describe(Fields& fields);

    WeaponType weaponType{};
    WeaponActionType actionType = WeaponActionType::None;
    float deltaTimeMultiple = 1;
    DecalType decalType = DecalType::None;
    float decalScale = 1;
    float terrainDestroyRadius = 1.5f;  // terrain units; 0 leaves the ground as it is
    BezierPlatformType bezierCraterType = BezierPlatformType::MediumExplodeCrater;
    bool musntPlayShotTankAnimation = false;
    bool mustNotCameraFollow = false;
    LayerMask layrMaskForCheckingCollision;  // empty: by what the flight collides with

    Ref<Tank> TankOwner;
    Vector3 CollidePosition{0.0f};  // of the last collision; zero until the first one
    Vector3 PreviousPosition{0.0f};
    Vector3 ParentWeaponCachedPosition{0.0f};
    bool IsDisablePhysic = false;
    bool IsStartMoving = false;
    bool IsWeaponFromTank = false;
    int DivideNumber = 0;  // from 1 among the children of one division
    Ref<WeaponGeneral> ParentWeapon;
    std::string WeaponId;
    std::vector<Ref<Tank>> TanksForCheckingCollide;  // seen ahead of it

    // On the barrel of a tank.
    void Arm(Tank& owner, int level, const std::string& parentId) override;
    void AfterInstantiateAction() override {}
    WeaponType GetWeaponType() const override { return weaponType; }
    std::string WeaponName() const override;
    std::string IconSpriteName() const override;
    WeaponFlyType FlyType() const override;
    float MaxVelocity() const override;
    void Reset();

    // In the match.
    void PrepareBeforeShoot();
    virtual void UpdateWeapon(float deltaTime);  // one step
    bool IsNeedDestroy() const { return isNeedDestroy; }
    void SetIsNeedDestroy(bool value);

    int WeaponLevel() const { return weaponLevel; }
    void SetWeaponLevel(int value);
    void SetMaxAvaliableLevel();
    // The entry of its level in a table that begins at level 1. Higher levels have the last one, an empty table none.
    template <class T>
    const T* OfLevel(const std::vector<T>& levels) const {
        return levels.empty() ? nullptr : &levels[std::min(static_cast<size_t>(weaponLevel), levels.size()) - 1];
    }

    // What its level lets it make: the children of its emitter, unless a kind has another use for them.
    virtual void TakeSpawnObjects(const std::vector<WeaponSpawnObjects>& spawnObjects);
    // A weapon that this one lets loose: of its level, type and owner, numbered among its siblings if it has any. It
    // joins the match after this step; until then the caller launches it, and changes what its kind does differently.
    // None without a template.
    WeaponGeneral* CreateChild(const WeaponGeneral* original, Vector3 position, int number = 0);
    // What a division tells its weapon.
    virtual void ChildEmitAction(WeaponGeneral& /*child*/) {}
    virtual void AfterDivideAction() {}

    // None without such a component.
    ::MovementsPhysics* MovementsPhysics() const;
    ::Emission* Emission() const;
    ::WeaponEffect* WeaponEffect() const;
    ::WeaponDamage* WeaponDamage() const;
    ::WeaponSound* WeaponSound() const;
    ::WeaponLevelUpgradeSettings* WeaponLevelUpgradeSettings() const;

    // Flight.
    void SetStartMoveParametrs(float velocityAngle, float windVelocity, float velocity, float velocityRatio) override;
    void ChangeMoveParametrs(float velocityAngle, float velocity, float velocityRatio, float acceleration);
    float Velocity() const;
    float VelocityAngle() const;
    float WeaponAngle() const;
    // Still rising.
    bool IsSpeedDecrease() const;
    Vector3 StartPosition() const { return startPosition; }
    Vector3 PositionAfterStart(float time) const;
    // Flies on in another direction; unlike in ChangeMoveParametrs, 0 degrees is one like any other. Zeros keep the
    // speed.
    void TurnTo(float angle, float velocity, float velocityRatio);
    // Goes on turning, by so many degrees in a sixtieth of a second, and keeps that share of its speed.
    void Bend(float degrees, float deltaTime, float damping = 1);
    float AngleTo(Vector3 point) const;
    // Straight at it, without gravity.
    void TurnTowards(Vector3 point, float velocity, float velocityRatio);
    // As a ball does, with that share of its speed (0 keeps it). Returns the new direction.
    float ReflectOffGround(float damping, float lookFromAbove);
    // Whatever way it flies; it looks there.
    void StandUpright(Transform& picture) const;
    // A body with a TweenRotation rolls the way it moves.
    void Spin(float moveAngle);

    // What lies around it.
    static constexpr float FAR = 20'000;  // beyond everything on the field
    static constexpr float ABOVE_TANKS = 700;
    // How far ahead a weapon looks before it tests its way for collisions.
    static constexpr float MOVEMENT_PHYSIC_ENABLE_COLLIDE_DISTANCE = 500;
    // Looks along an angle for an object of that type; tanks on the way are remembered.
    std::optional<Vector3> GetCollidePosition(CollideObjectType type, float rayLength, float angle);
    // The direction of the normal of what lies below it, or below a point so far above it; 0 where there is nothing.
    float GetCollideNormalAngle(CollideObjectType type, float lookFromAbove = 0) const;
    // The surface point so many to its right (below 0: to its left), away from the ends of the ground.
    int SurfacePointBeside(int points) const;

    // Triggers.
    std::vector<Ref<WeaponActivation>>& Activations();
    std::vector<Ref<AutoActivation>>& AutoActivations();
    void Activate(WeaponActivationType type, const CollisionInfo* collision);
    void RemoveActivation(WeaponActivation* activation);
    // Where its Position triggers fire; at NOWHERE they wait until it has another place for them.
    static constexpr Vector3 NOWHERE{1e6f, 1e6f, 1e6f};
    void ExpectAt(Vector3 place);
    void TapActivity();
    bool HaveTapActivation();
    void ActivationActivity();

    void HandleCollision(const CollisionInfo&) override {}
    void StartCollision(const CollisionInfo& collision) override;
    void EndCollision(const CollisionInfo&) override {}

    // A visual effect that stays where it is.
    void PlayEffectHere(WeaponEffectType type) { PlayEffectAt(type, Position()); }
    void PlayEffectAt(WeaponEffectType type, Vector3 position);
    void PlayAudio(WeaponSoundType type);
    void PlayAudio(WeaponSoundType type, Transform& parent);
    void StopAudio(WeaponSoundType type, Transform& parent);

protected:
    virtual void StartMovingAction();
    virtual void WeaponLevelActivity();
    virtual void CollisionActivity(const CollisionInfo& collision);
    virtual void BeforeDestroyActions() {}
    virtual void PlayAnnouncerAudio();
    virtual WeaponEffectType TrailType() const { return WeaponEffectType::Trail; }

    // What its triggers do, by its action type.
    virtual void DivideExplosionActivity();
    virtual void BurstFireActivity();
    virtual void BounceActivity() {}
    virtual void PhysicActivity() { IsDisablePhysic = true; }
    virtual void AirStrikeActivity() {}
    virtual void DestroyTerrainActivity() {}
    virtual void ExplosionActions();

    void OnDestroy() override;

    IBattle& Level() const { return *IBattle::Current(); }
    // What it can let out; nothing without an emission.
    std::vector<Ref<WeaponGeneral>> EmittedObjects() const;

    // Cuts its crater at the last collision, or where the weapon is.
    void IncreaseDecreaseTerrain();
    // A radius below 0 raises the ground.
    void IncreaseDecreaseTerrain(Vector3 position, float radius, BezierPlatformType craterType);
    // Hurts the tank that it hit, if any, cuts its crater and explodes.
    void Burst(const CollisionInfo& collision);
    // Cuts its crater, explodes and ends.
    void BlowUp();
    // A blow that the device answers.
    void ExplodeHeavily();
    void EndAfter(float seconds);
    // It goes on unseen.
    void Vanish();
    // Leaves what stays on the ground after this weapon, in the name of its tank.
    void CreateWeaponOnTerrain(Vector3 position);
    // The same in a row: half of them to each side, none in the middle.
    void LayRow(Vector3 middle, int count, float distance);

private:
    void CreateWeaponId(const std::string& parentId);
    void SplashWithAcid(Tank& tank) const;
    void UpdateActivations(float deltaTime);

    int weaponLevel = 1;
    bool isNeedDestroy = false;
    bool isNeedCheckCollideForMovementPhysicEnable = false;
    Vector3 startPosition{0.0f};
    std::optional<std::vector<Ref<WeaponActivation>>> activations;
    std::optional<std::vector<Ref<AutoActivation>>> autoActivations;
    std::vector<WeaponActivation*> removedActivations;  // once the pass over all of them is done

    Beside<::MovementsPhysics> movementsPhysics;
    Beside<::Emission> emission;
    Beside<::WeaponEffect> weaponEffect;
    Beside<::WeaponDamage> weaponDamage;
    Beside<::WeaponSound> weaponSound;
    Beside<::WeaponLevelUpgradeSettings> levelSettings;
};
