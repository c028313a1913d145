#pragma once

#include "CollisionInfo.h"
#include "SceneObject.h"

class WeaponGeneral;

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

// What fires a trigger.
enum class WeaponActivationType {
    Tap = 0,
    Collision = 1,
    Timer = 2,
    Position = 3,
    Rotation = 4,
    Velocity = 5,
    Distance = 6,
};

// A trigger of a weapon: when its event comes, or its condition holds, the weapon does what its action type says.
// It only counts while its own action type is that of the weapon.
class WeaponActivation : public Component {
public:
    void Describe(Fields& fields);

    WeaponActivationType activationType = WeaponActivationType::Tap;
    WeaponActionType actionType = WeaponActionType::None;
    bool isAutoRemoved = false;  // fires only once
    bool isDisableCameraFollowAfterActivation = false;

    CollideObjectType collideType = CollideObjectType::None;
    float velocityRatio = 0;  // the vertical speed, units a second

    float startActivationTime = -1;  // seconds of flight
    bool isRandomTimeInRange = false;
    float timeRange = 0;

    Vector3 activatePosition{0.0f};
    bool activateOnX = false, activateOnY = false, activateOnZ = false;
    bool isActivateOnXIncrease = false, isActivateOnXDecrease = false;

    Vector3 activateRotation{0.0f};
    bool activateOnRotationX = false, activateOnRotationY = false, activateOnRotationZ = false;

    bool isActivateOnDistance = false;  // to what lies ahead
    float activationDistance = 0;
    bool isActivateOnHeight = false;  // above what lies below
    float activationHieght = 1000;
    float checkingHieghtActivationDelay = 1;  // weapon seconds

    virtual void UpdateActivation(float deltaTime, WeaponGeneral& weapon);
    // Offers an event; a collision comes with what was met.
    void Activate(WeaponGeneral& weapon, WeaponActivationType type, const CollisionInfo* collision);

protected:
    void OnEnable() override;

private:
    Routine StartCheckingHeightActivationRoutine(float delay);
    void Fire(WeaponGeneral& weapon);
    float CalculateWeaponActivationTime() const;
    bool IsAtPosition() const;
    bool IsAtRotation() const;
    bool IsNear(WeaponGeneral& weapon) const;

    float time = 0;
    float activationTime = -1;
    bool isNeedCheckHeight = false;
};
