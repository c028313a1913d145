#pragma once

#include "CollisionInfo.h"
#include "FlightGeometry.h"
#include "IArmedWeapon.h"
#include "Layers.h"
#include "SceneObject.h"

class TerrainBase;
class WeaponGeneral;

// Hears of what a flying object meets: the start or the end of being inside of it, and then either of them.
class ICustomMovementPhysics {
public:
    virtual ~ICustomMovementPhysics() = default;
    virtual void HandleCollision(const CollisionInfo& collision) = 0;
    virtual void StartCollision(const CollisionInfo& collision) = 0;
    virtual void EndCollision(const CollisionInfo& collision) = 0;
};

// Flies a projectile: launch, gravity, a wind that comes up late, and the meeting of ground and tanks.
class MovementsPhysics : public Component {
public:
    void Describe(Fields& fields);

    static inline Event<const CollisionInfo&, SceneObject*> OnCollisionStart;
    static inline Event<const CollisionInfo&, SceneObject*> OnCollisionEnd;
    static inline Event<const CollisionInfo&, SceneObject*> OnAnyCollision;

    bool isCheckingFromTank = true;  // a muzzle inside the ground hits it at once
    bool isIgnoreWind = false;
    float windStartDelay = 1;
    float gravityMovementMultiplier = 1;  // after the first collision, if that changes the acceleration
    bool isNeedChangeAcceleration = false;
    bool hasConstantVelocity = false;  // ignores the power of the shot
    float constantVelocity = 1;        // share of the full speed
    float maxVelocity = 20;            // metres a second
    float flySlowdown = 1;
    // It turns with its flight, and would fly to the left on its head: it is turned over first, about its own length.
    Vector3 turnToTheLeft{180, 0, 0};
    WeaponFlyType weaponFlyType = WeaponFlyType::PhysicalArc;
    CollideObjectType collideObjectType = CollideObjectType::All;

    float Acceleartion = 0;  // along the launch direction
    float FlyTime = 0;       // since the last launch
    Vector2 VelocityVector{0.0f};
    float scaleSignMultiple = 1;
    float velocityRatio = 0;

    // The speed comes from the ratio to the full one, or else from the velocity in units a second.
    void SetStartMoveParametrs(float velocityAngle, float windVelocity, float velocity, float velocityRatio);
    // A new launch from here. Zero keeps what was; to fly to the right, ask for 360 degrees.
    void ChangeMoveParametrs(float velocityAngle, float velocity, float velocityRatio, float acceleration);
    // The same for a little more of a curve: it isn't turned over on the way, as a plane in a loop.
    void Bend(float velocityAngle, float velocity);
    virtual void Reset();

    virtual void MovementStart(Vector3 tankCenter, Vector3 position);
    virtual void UpdatePosition(float deltaTime);
    // Where it will be after so many seconds, unless something stops or turns it.
    virtual Vector3 PositionAfterStart(float time) const;
    // Looks for collisions on the way of the last step.
    void CustomUpdate(Vector3 previousPosition, Vector3 position);
    // Reports every tank that contains the point: for what rolls.
    void CheckIntersectionWithTankOverlap(Vector3 position);

    float FullSpeed() const { return maxVelocity * UNITS_PER_METRE; }
    float Velocity() const { return velocity; }
    void SetVelocity(float value);
    float VelocityAngle() const { return AngleOf(VelocityVector); }
    float StartVelocityAngle() const { return startVelocityAngle; }
    float WeaponAngle() const { return weaponAngle; }
    void SetWeaponAngle(float value);
    bool IsTurnedToTheLeft() const { return isTurnedToTheLeft; }
    bool IsInCollisionWithTerrain() const { return isInCollisionWithTerrain; }
    LayerMask LayerMaskForCheckingCollision() const;

protected:
    void OnEnable() override;

    WeaponGeneral* Weapon() const;
    void SetDirection(float degrees);
    // The flight of the next step, from its launch on.
    FlightPath Path() const;

    // Of the last launch.
    float velocity = 0;
    float cosAngle = 1;
    float sinAngle = 0;
    float windVelocity = 0;
    bool isWindDisable = true;
    bool hasChangedAcceleration = false;

private:
    void TurnOver(float velocityAngle);
    void CheckIntersection(Vector3 from, Vector3 to);
    bool CheckIntersectionWithTank(Vector2 from, Vector2 to);
    void CheckIntersectionWithTerrain(Vector2 from, Vector2 to);
    void SendCollidedInfo(CollideObjectType type, Vector2 point, bool isInCollision, Tank* tank);
    Vector3 RoundIntersectionPosition(Vector2 point, Vector3 previousPosition) const;

    float startVelocityAngle = 0;
    float weaponAngle = 0;
    bool isTurnedToTheLeft = false;
    bool isInCollisionWithTerrain = false;
    std::vector<Ref<Tank>> tanksInCollision;
    Ref<TerrainBase> currentTerrain;
};
