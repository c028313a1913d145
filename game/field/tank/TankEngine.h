#pragma once

#include "Component.h"

class Tank;
class TerrainBase;
class TweenRotation;

enum class MovingState { None = 0, MoveLeft = 1, MoveRight = 2, Braking = 3 };

inline bool IsDriving(MovingState state) { return state == MovingState::MoveLeft || state == MovingState::MoveRight; }

// CantMove refuses to drive, DecreaseSpeed divides the top speed.
enum class FreezeType { None = 0, CantMove = 1, DecreaseSpeed = 2 };

// How long the tank takes to tilt, by how far it must: below 30, up to 60, and beyond.
struct MovementRotationSettings {
    void Describe(Fields& fields);

    bool forceChangeAngle = false;  // a new slope may interrupt the tilting
    float firstIntervalRotationDuration = 0.15f;
    float secondIntervalRotationDuration = 0.2f;
    float thirdIntervalRotationDuration = 0.25f;
    bool isNeedIgnoreAngle = false;
    float ignoreAngle = 0;  // while driving, larger changes than this are left out

    float DurationFor(float degrees) const;
};

// Drives a tank along the points of the ground, tilts it to the slope and burns its fuel; brings it down when the
// ground changes.
class TankEngine : public Component {
public:
    void Describe(Fields& fields);

    static inline Event<Tank*, MovingState> OnMovingStateChanged;
    static inline Event<float> OnMoveSomeDistance;

    float speed = 900;              // the top speed, until the start
    float accelerationSpeed = 330;  // gained in each fixed step...
    float brakingSpeed = 20;        // ... and lost
    float gasTankVolume = 3000;
    float maxTankMovingTime = 4;  // seconds that a full tank lasts
    bool isNeedReduceFuel = true;
    bool isSmoothingGround = true;    // on its way
    float tankSpeedDecreaseCoef = 4;  // on ice
    MovementRotationSettings rotationSettings;
    float minDistanceForFall = 1;
    int movingRestrictionFromTerrainBorderInTerrainPoints = 10;
    int terrainIndexShift = 1;              // from a step of the ground to the point that a tank stands on
    float tankPositionOffsetForYAxis = 15;  // below that point
    float raycastOffsetY = 300;             // above the tank, where the ray that feels the slope begins...
    float raycastScale = 10000;             // ... and its length

    MovingState State() const { return state; }
    void UpdateMovingState(MovingState value);

    float Speed() const { return speed; }
    void SetSpeed(float value);
    // How far to the right it still rolls when it brakes now.
    float RollingWay() const;
    float DefaultSpeed() const { return isSlowed ? defaultSpeed / tankSpeedDecreaseCoef : defaultSpeed; }
    bool IsEngineFrozen() const { return isEngineFrozen; }
    bool IsFrozen(FreezeType type) const { return type == FreezeType::CantMove ? isEngineFrozen : isSlowed; }
    void Freeze(FreezeType type) { SetFrozen(type, true); }
    void UnFreeze(FreezeType type) { SetFrozen(type, false); }

    float GasTankVolume() const { return gasTankVolume; }
    void SetGasTankVolume(float value);
    float MaxGasTankVolume() const { return maxGasTankVolume; }
    bool IsOilFinished() const { return gasTankVolume <= 0; }
    // It needs fuel, and has none.
    bool IsOutOfFuel() const { return isNeedReduceFuel && IsOilFinished(); }
    // Adds so many units, or fills it up when `immediate`.
    void InscreaseGasTankVoulumeForPercent(float increaseValue, bool immediate);
    void SetCurrentTankMovingTime(float seconds) { currentTankMovingTime = seconds; }

    // The number of the ground point below the tank.
    int CurrentRoutIndex() const;
    // How far a full tank could drive.
    float PossibleRouteRightDestination() const { return PossibleRouteDestination(1); }
    float PossibleRouteLeftDestination() const { return PossibleRouteDestination(-1); }

    void RotateToGround(bool isAfterFly, bool isForce);

    // Flight and fall.
    void CollisionActivity();
    // Who stands beside it may have stood on ground that it has just smoothed.
    void LetNeighboursDown() const;
    void StopFall();
    bool IsAboveGround() const;
    // In flight the ends of the field are walls.
    void KeepInField();
    bool IsNeedFall(Vector3 position, float radius) const;
    void UpdatePosition(bool isOnStart);
    void ForceUpdatePosition();
    void OnExplosion();
    bool IsFall() const { return isFall; }

protected:
    void Start() override;
    void FixedUpdate() override;

private:
    Tank& Vehicle() const;
    static TerrainBase& Terrain();
    Vector2 PointAt(int index) const;
    Vector2 PointBelow() const;
    float BorderAt(float terrainBorder) const;
    float ClampToField(float x) const;
    float PossibleRouteDestination(int side) const;
    void SetFrozen(FreezeType type, bool value) { (type == FreezeType::CantMove ? isEngineFrozen : isSlowed) = value; }
    void SetState(MovingState value);
    void Drive();
    void Move(float velocity, float time);
    void PlaceOnGround(Vector2 place);
    // None when it is tilted so already.
    TweenRotation* Tilt(float degrees, float duration);
    void TiltAlong(Vector2 from, Vector2 to);
    void TurnBarrelWithBody();

    MovingState state = MovingState::None;
    float defaultSpeed = 0;
    float maxGasTankVolume = 0;
    float currentTankMovingTime = 0;  // in this turn
    bool isEngineFrozen = false;
    bool isSlowed = false;
    bool isFall = false;
    float defaultZPosition = 0;
};
