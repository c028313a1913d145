#pragma once

#include "BonusType.h"
#include "Curve.h"
#include "DamageInfo.h"
#include "TankDamageEffects.h"
#include "TankDisplays.h"
#include "TankEngine.h"
#include "TankLuck.h"
#include "UpgradeInfo.h"

class Body;
class BoxCollider;
class Grave;
class IArmedWeapon;
class IComputerOpponent;
class TankDefensiveProtocol;
class TankShieldBarrier;
class TankSkeletonAnimation;
class TweenPosition;
class TweenScale;
struct WeaponOnTerrainInfo;
enum class EffectType;
enum class TankType;

// One tank of a battle: its health, weapon, aim, and what sticks to it. It drives through its TankEngine.
// On flat ground its body is turned by 180 degrees. The sources: Tank (set-up, turns), TankHealth, TankWeapon,
// TankDriving, TankFlight, TankDeath, TankOnline.
class Tank : public Component, public TankDisplays {
public:
    Tank() : TankDisplays(*this) {}
    void Describe(Fields& fields);

    static inline Event<bool, float> OnHealthChanged;                   // of the right team?, share of the health left
    static inline Event<float, bool> OnEnemyDamaged;                    // damage, in the first round at full health?
    static inline Event<Tank*> OnHealthDecided;                         // not by another device's word
    static inline Event<Tank*, const std::string&> OnShootingInfoSent;  // its weapon's name, for all to see

    TankType tankType{};
    std::vector<int> healthPointsByLevel;

    // The parts of the template.
    Ref<SceneObject> barrel;
    Ref<SceneObject> weaponSpawnPoint, centerPoint, backPoint, frontPoint;
    Ref<SceneObject> tankBaseCollider, backgroundSprite, defaultBarrelPoint, flippBarrelPoint;
    Ref<SceneObject> tankBody, tankTower;  // of the wreck, hidden until the end
    Ref<SceneObject> polygonColliderObject;
    Ref<Transform> effectsRoot;
    std::vector<Ref<SceneObject>> effectsPoints;
    Ref<Transform> maxLeftOffsetPoint, maxRightOffsetPoint, tankOffsetPoint;  // between which the body leans
    bool isNeedUpdateTankPoint = false;
    Ref<TweenPosition> offsetTweenPosition;
    Ref<TweenScale> bounceAnimationTweenScale;
    Curve flyTankBounceCurve, weaponFlyInTankBounceCurve, beforeDeathTankShakeCurve;

    Ref<Grave> graveTemplate;
    Ref<SceneObject> tankDustEffectTemplate;

    float timeForCheckCollision = 0.5f;       // seconds after a push in which the ground doesn't end the flight
    float tankRigidbodyVelocityLimit = 4000;  // times 1000: the squared speed up to which it can be pushed
    float decayTimeFireEffect = 5, decayTimeSmokeEffect = 5;
    TankLuck luck;
    float forceRandomMin = 50000, forceRandomMax = 70000;  // throws the tower of the wreck
    float torqueRandomMin = 1000000, torqueRandomMax = 2000000;
    float frequencySync = 0.5f;  // seconds between two reports of the barrel to other devices

    // Who it is.
    std::string DriverID;
    bool IsRightTank = false;
    bool IsWaitAI = false;           // a computer opponent will follow
    bool IsDrivenElsewhere = false;  // by a player at another device
    float hpMultiplier = 1;
    float damageMultiplier = 1;

    void InitializeTank();
    // For one that meets its own kind: the same drawing in the other side's colour.
    void PaintAsRival();
    const std::string& Nickname() const;
    void SetNickname(const std::string& value);
    int CurrentTankLevel();
    void SetCurrentTankLevel(int value);
    void ResetTankLevel() { currentTankLevel = -1; }
    bool IsPlayerTank() const;
    // Whose colour it has. Of two players on one device, the first one has the player's.
    bool IsOnPlayersSide() const;
    bool IsAI() const { return AI() != nullptr; }
    IComputerOpponent* AI() const;
    // Its team is aiming.
    bool IsTargetingTank() const;
    void ChangeTankLayer(int layer);
    void SetIsInFront(bool value);  // of other tanks, with its name
    void FlipTank(bool isNeedFlip);
    bool IsFlipped() const { return isFlipped; }

    // Health (TankHealth.cpp).
    int LastHealthPoints = 0;            // when the turn began
    float DamageCount = 0;               // dealt by the player's tank
    bool IsDeathKnown = false;           // its match has heard of it
    bool IsDeadByTerrainEffect = false;  // in its own turn, which waits for its revival
    bool IsOnDamagedTerrainEffect = false;

    int MaxHealthPoints();
    int HealthPoints();
    void SetHealthPoints(int value);
    void ChangeForciblyHealthPoints(int value);
    bool IsAlive() { return HealthPoints() > 0; }
    // What the blow takes, which may be more than was left.
    int ApplyHit(int damage, const DamageInfo& damageInfo);
    int RepairHealth(int health, const DamageInfo& damageInfo);
    bool IsAITankRageMode();
    bool IsPlayerTankToughNut();
    // Acid, most of the time: hurts again whenever the team's turn begins.
    bool IsUnderEffect() const { return effectOnTank != nullptr; }
    void EnableEffectOnTank(const std::shared_ptr<WeaponOnTerrainInfo>& weaponInfo);
    bool IsInSmoke() const { return isInSmoke; }
    void SetIsInSmoke(bool value);
    // What a weapon put on it to protect it.
    Ref<TankShieldBarrier> tankShieldBarrier;
    Ref<TankDefensiveProtocol> tankDefensiveProtocol;

    // Weapon, aim and barrel (TankWeapon.cpp).
    std::vector<Ref<SceneObject>> weapons;  // the armed one, asleep below the barrel
    WeaponBar availableWeapons;
    std::vector<WeaponType> weaponTypes, newWeaponTypes, playedWeapons;
    std::optional<WeaponBarInfo> LastSelectedWeaponInfo;
    bool ShouldViewWeaponNotification = false;
    float WeaponAngle = 0;

    // Without a template, BigShot. Level -1 is that of the weapon bar.
    void ChangeWeapon(const SceneObject* weaponTemplate, int weaponLevel);
    void GetWeapon();
    void DestroyWeapons();
    IArmedWeapon* ArmedWeapon() const;
    // A known kind gains one shot; a new one joins the bar, at its own level or the given one from 0 up.
    void SetAvailableWeapons(const WeaponBar& weapons, int levelForWeapon);
    void CreateShootingInfo(const std::string& weaponNameKey, bool isNeedSend, bool isNeedShow);
    void AngleOnChange(float inputDragRatio, float inputAngle);
    float WeaponDragRatio() const { return weaponDragRatio; }
    void SetWeaponDragRatio(float value);
    float BarrelAngle() const { return barrelAngle; }
    // As its object is turned.
    float AimOfBarrel() const;
    void SetBarrelAngle(float value);
    float TargetBarrelAngle() const { return targetBarrelAngle; }
    void SetTargetBarrelAngle(float value);
    bool IsReadyForShot() const { return isReadyForShot; }
    void SetIsReadyForShot(bool value);
    bool IsTargetingNow = false;
    void Fire();
    void BounceTank();

    // Driving (TankDriving.cpp).
    TankEngine* Engine() const;
    ::MovingState MovingState() const;
    void SetMovingState(::MovingState value);
    void ForceStop() { SetMovingState(::MovingState::None); }
    bool IsMoveDisable = false;
    bool IsFrozenCantMove() const { return Engine()->IsFrozen(FreezeType::CantMove); }
    void Freeze(FreezeType type);
    void UnFreeze(FreezeType type);
    // Leans the body towards where it drives.
    void UpdateMovingPosition(float bodyAngle, float step);

    // Flight (TankFlight.cpp).
    bool IsFlyAfterExplode() const { return isFlyAfterExplode; }
    void SetIsFlyAfterExplode(bool value);
    bool IsCanAddForce() const;

    // Death (TankDeath.cpp).
    void StartShake();
    Routine PlayDeathEffect();
    bool IsWreck() const { return isWreck; }
    Ref<Grave> grave;

    // What another device says of it (TankOnline.cpp).
    void ForceHandleTankTransform(const Vector3& position, const Vector3& degrees);
    void ForseHandleBarrelTransform(float barrelTransformAngle, float velocity, bool isReadyShot,
                                    const std::string& tankId);
    void SetDeathOnStart();

    // Its parts and places.
    BoxCollider* CachedCollider() const;
    Body* CachedRigidbody() const;
    ::TankSkeletonAnimation* TankSkeletonAnimation() const;
    Vector3 WeaponSpawnPoint() const;
    // The closed outline that projectiles meet, in the world.
    std::vector<Vector2> TankBorderPositions() const;

protected:
    void Awake() override;
    void OnEnable() override;
    void Start() override;
    void Update() override;
    void OnContactBegin(const Contact& contact) override;
    void OnContactPersist(const Contact& contact) override;
    void OnDisable() override;

private:
    void Level_OnLevelStateChanged(LevelState newState, LevelState oldState);
    void Level_OnRoundChanged(int roundNumber);
    void TerrainManager_OnTerrainChanged(Vector3 position, float radius);
    void BonusBox_OnBonusReceived(const std::string& driverID, const WeaponBar& weapons, BonusType bonusType);

    void PlaceBarrel();
    void UpdateBarrel();
    static void LetTanksPass();
    void UpdateFlight();
    void LandIfDue();
    void ShowMove(::MovingState value);
    void PlaceDust(::MovingState direction);
    void ShowFreeze() const;

    void ChangeHealthPoints(int value, bool isForced);
    float HealthRatio();
    int ApplyLuck(int damage);
    Routine DamageRoutine(Ref<Tank> attacker, int points, bool isLoss);
    void ApplyEffectOnTank();

    SceneObject* PlayAtTank(EffectType type, float lifeTime);
    void Explode();
    void BecomeWreck();

    std::string nickname;
    int currentTankLevel = -1;
    int healthPoints = 0;
    bool isFlipped = false;
    bool isInSmoke = false;
    float weaponDragRatio = 0;
    float barrelAngle = 0;
    float targetBarrelAngle = 0;
    bool isBarrelRotate = false;
    bool isReadyForShot = false;
    bool isFlyAfterExplode = false;
    bool isShakeDue = false;  // once it has come down
    bool isWreck = false;
    bool isNeedCheckCollision = false;                    // the ground may end the flight
    float touchTime = 0;                                  // seconds of the flight in which it touched something
    ::MovingState lastWarnedState = ::MovingState::None;  // of the empty tank
    Scheduler::Task collisionCheck;

    std::shared_ptr<WeaponOnTerrainInfo> effectOnTank;  // acid that sticks to it
    int effectStartRound = 0;
    bool isCheckingOnTankEffectDamage = false;
    TankDamageEffects damageEffects;
    Ref<SceneObject> tankDustEffect;

    mutable Ref<BoxCollider> cachedCollider;
    mutable Ref<::TankSkeletonAnimation> skeletonAnimation;
};
