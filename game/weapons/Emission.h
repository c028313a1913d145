#pragma once

#include "SceneObject.h"

class RandomGenerator;
class WeaponGeneral;

// How the children of a division are placed: at the weapon, or at rest on a circle, or along a line.
enum class EmissionType { Divide = 0, DivideCircle = 1, Burst = 2, DivideLine = 3 };

// How children spread: the angles, speeds and places of a division.
struct EmissionSpread {
    void Describe(Fields& fields);

    bool isEmissionOnRandomAngle = false;
    bool isEmissionOnRealRadius = false;  // evenly spaced instead of drawn
    bool isAlternateAngle = false;        // to both sides in turn
    bool isNeedSymmetricVelocityChanging = false;
    float velocityMultiple = 1;
    float velocityAddition = 0;  // units a second for each child
    float spreadAngle = 0;       // of all together
    float stepAngle = 0;         // between neighbours, when not 0
    float circleLineLength = 0;
    float circleMinRadius = 0, circleMaxRadius = 0;
    bool divideOnHorizontal = false;
    bool divideOnVertical = false;

    float Angle(int child, int count, float centre, RandomGenerator& random) const;
    float Radius(int child, int count, RandomGenerator& random) const;
    float Speed(int child, int count, float parentSpeed) const;
    float LineOffset(int child, int count) const;
};

// Splits a weapon into others.
class Emission : public Component {
public:
    void Describe(Fields& fields);

    std::vector<Ref<WeaponGeneral>> emittedObjectsTemplates;
    float spawnOffsetX = 0, spawnOffsetY = 0;
    bool isEmissionOnRealAngle = false;  // around the weapon's heading instead of `angle`
    float angle = 0;
    bool musntCameraFollow = false;
    float delayBeforeDivide = 0;  // weapon seconds
    float delayDivide = 0;        // seconds between two children
    EmissionType emissionType = EmissionType::Divide;
    bool mustRescaleParentToZero = true;
    bool mustDestroyParentAfterDivide = true;
    float delayBeforeDestroyParent = 0;  // weapon seconds
    bool isResetToNewVelocityRatio = false;
    float newVelocityRatio = 1;
    EmissionSpread spread;

    // What the next division makes, in this order.
    std::vector<Ref<WeaponGeneral>> EmittedObjects;
    void AddDefaultEmittedObjectTemplate() { EmittedObjects = emittedObjectsTemplates; }
    void AddEmittedObjectTemplate(WeaponGeneral* weapon, int count);

    void Divide(WeaponGeneral& currentWeapon);

private:
    Routine DivideCorutine(Ref<WeaponGeneral> parent);
    void Emit(WeaponGeneral& parent, int child, Vector3 scale);
    void Place(WeaponGeneral& child, Vector3 centre, float childAngle, int number, int count) const;
};
