#pragma once

#include <string>

#include "WorldUnits.h"

class Tank;
enum class WeaponType;

enum class WeaponFlyType { PhysicalArc = 0, Direct = 1, Curve = 2 };

// A weapon on a tank's barrel, as the tank sees it.
class IArmedWeapon {
public:
    virtual ~IArmedWeapon() = default;

    // Ready for the shot: at a level from 1 up, and known by an id of its own.
    virtual void Arm(Tank& owner, int level, const std::string& parentId) = 0;
    virtual void AfterInstantiateAction() = 0;

    virtual WeaponType GetWeaponType() const = 0;
    virtual std::string WeaponName() const = 0;
    virtual std::string IconSpriteName() const = 0;
    virtual ::WeaponFlyType FlyType() const = 0;
    virtual float MaxVelocity() const = 0;  // metres a second; 0 for what doesn't fly
    float FullSpeed() const { return MaxVelocity() * UNITS_PER_METRE; }
    virtual void SetStartMoveParametrs(float velocityAngle, float windVelocity, float velocity,
                                       float velocityRatio) = 0;
};
