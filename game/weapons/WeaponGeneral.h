#pragma once

#include <string>
#include <vector>

#include "IArmedWeapon.h"
#include "IBattle.h"
#include "MovementsPhysics.h"
#include "SceneObject.h"
#include "TerrainTypes.h"
#include "WeaponEffect.h"
#include "WeaponSound.h"

class AutoActivation;
class Emission;
class WeaponActivation;
class WeaponDamage;
class WeaponLevelUpgradeSettings;
struct WeaponSpawnObjects;
enum class WeaponActivationType;
struct GUIWeapon;

// What a weapon does when one of its triggers fires.
enum class WeaponActionType {
    None = 0,
    Divided = 1,
    DestroyTerrain = 2,
    Bounces = 3,
    Physic = 4,
    FlagArea = 5,
    BurstFire = 6,
    Explosion = 7,
};

// A component beside this one: looked up once, none when the object has none.
template <class T>
class Beside {
public:
    T* Of(const Component& component) const {
        if (!isKnown) {
            found = component.Get<T>();
            isKnown = true;
        }
        return found;
    }

private:
    mutable Ref<T> found;
    mutable bool isKnown = false;
};

// The base of everything that a tank fires, and of what that splits into. A weapon is armed on a tank, launched by
// the match, flies step by step, and is removed once IsNeedDestroy is set. Kinds override the small functions below.
// The sources: WeaponGeneral (arming, steps), WeaponCollision (what it meets and does), WeaponManners (what many kinds
// do in flight).
class WeaponGeneral : public Component, public IArmedWeapon, public ICustomMovementPhysics {
public:
    void Describe(Fields& fields);

    // How far ahead a weapon looks before it tests its way for collisions.
    static constexpr float MOVEMENT_PHYSIC_ENABLE_COLLIDE_DISTANCE = 500;

    WeaponType weaponType = WeaponType::None;
    WeaponActionType actionType = WeaponActionType::None;
    float deltaTimeMultiple = 1;
    DecalType decalType = DecalType::None;
    float decalScale = 1;
    float terrainDestroyRadius = 1.5f;  // terrain units; negative raises the ground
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

    int WeaponLevel() const { return weaponLevel; }
    void SetWeaponLevel(int value);
    void SetMaxAvaliableLevel();
    void CreateWeaponId(const std::string& parentId);
    void Reset();

    // One step of the match.
    virtual void UpdateWeapon(float deltaTime);
    virtual void PrepareBeforeShoot();
    virtual bool IsNeedDestroy() const { return isNeedDestroy; }
    virtual void SetIsNeedDestroy(bool value);

    // For the armed weapon on a tank.
    void Arm(Tank& owner, int level, const std::string& parentId) override;
    void AfterInstantiateAction() override {}
    WeaponType GetWeaponType() const override { return weaponType; }
    std::string WeaponName() const override;
    std::string IconSpriteName() const override;
    WeaponFlyType FlyType() const override;
    float MaxVelocity() const override;
    void SetStartMoveParametrs(float velocityAngle, float windVelocity, float velocity, float velocityRatio) override;
    void ChangeMoveParametrs(float velocityAngle, float velocity, float velocityRatio, float acceleration);

    float Velocity() const;
    float VelocityAngle() const;
    float WeaponAngle() const;
    // Still rising.
    bool IsSpeedDecrease() const;
    Vector3 StartPosition() const { return startPosition; }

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

    // Looks along an angle for an object of that type; tanks on the way are remembered.
    std::optional<Vector3> GetCollidePosition(CollideObjectType type, float rayLength, float angle);
    // Flies on in another direction; unlike in ChangeMoveParametrs, 0 degrees is one like any other. Zeros keep the
    // speed.
    void TurnTo(float angle, float velocity, float velocityRatio);
    float AngleTo(Vector3 point) const;
    // Straight at it, without gravity.
    void TurnTowards(Vector3 point, float velocity, float velocityRatio);
    // As a ball does, with that share of its speed (0 keeps it). The ground is looked for below a point so far above
    // the weapon. Returns the new direction.
    float ReflectOffGround(float damping, float lookFromAbove);
    // A body with a TweenRotation rolls the way it moves.
    void Spin(float moveAngle);
    // The direction of the ground's normal below a place; 0 where there is none.
    float GetCollideNormalAngle(CollideObjectType type, float rayLength, Vector3 position) const;

    void HandleCollision(const CollisionInfo&) override {}
    void StartCollision(const CollisionInfo& collision) override;
    void EndCollision(const CollisionInfo&) override {}

    // Cuts or raises the ground at the last collision, or where the weapon is.
    void IncreaseDecreaseTerrain();
    void IncreaseDecreaseTerrain(Vector3 position, float radius, BezierPlatformType craterType);

    virtual void PlayAudio(WeaponSoundType type);
    virtual void PlayAudio(WeaponSoundType type, Transform& parent);
    virtual void StopAudio(WeaponSoundType type, Transform& parent);

protected:
    virtual void StartMovingAction();
    virtual void CollisionActivity(const CollisionInfo& collision);
    virtual void DivideExplosionActivity();
    virtual void BurstFireActivity();
    virtual void BounceActivity() {}
    virtual void PhysicActivity() { IsDisablePhysic = true; }
    virtual void AirStrikeActivity() {}
    virtual void DestroyTerrainActivity() {}
    virtual void BeforeDestroyActions() {}
    virtual void WeaponLevelActivity();
    virtual void ExplosionActions();
    virtual void PlayAnnouncerAudio();
    virtual WeaponEffectType TrailType() const { return WeaponEffectType::Trail; }

    void OnDestroy() override;

    IBattle& Level() const { return *IBattle::Current(); }
    static void ShakeCamera(CameraShakeType type);
    // Hurts the tank that it hit, if any, cuts its crater and explodes.
    void Burst(const CollisionInfo& collision);
    // Leaves what stays on the ground after this weapon, in the name of its tank.
    void CreateWeaponOnTerrain(Vector3 position);
    // The living tanks that a ray meets, nearest first, and where it does.
    struct TankOnRay {
        Tank* tank;
        Vector3 point;
    };
    static std::vector<TankOnRay> TanksAlong(Vector3 from, float angle, float length);
    // A touch of a beam: a direct hit, sparks at that point, and a slight shake.
    void HitWithBeam(Tank& tank, Vector3 point);
    // It goes on unseen.
    void Vanish();
    // What it can let out; nothing without an emission.
    std::vector<Ref<WeaponGeneral>> EmittedObjects() const;
    // A blow that the device answers.
    void ExplodeHeavily();
    // Plays a visual effect that stays where it is.
    void PlayEffectHere(WeaponEffectType type) { PlayEffectAt(type, Position()); }
    void PlayEffectAt(WeaponEffectType type, Vector3 position);

    bool isNeedCheckCollideForMovementPhysicEnable = false;

private:
    void SplashWithAcid(Tank& tank) const;
    void UpdateActivations(float deltaTime);

    int weaponLevel = 1;
    bool isNeedDestroy = false;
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
