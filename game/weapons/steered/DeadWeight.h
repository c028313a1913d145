#pragma once

#include "WeaponGeneral.h"

// Loops the loop in front of an enemy, and then dives at it.
class DeadWeight : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    // The loop ends when it flies down again, between these angles.
    float velocityHigherBorder = -80;
    float velocityLowerBorder = -100;
    float speedOndrawingLoop = 8400;  // of the dive, units a second; slower in the loop
    float distanceAfterActivateForDrawingLoop = 600;
    float checkingTankInLoopRadius = 1850;
    float stepAngleChange = 7;  // degrees in a sixtieth of a second

    void UpdateWeapon(float deltaTime) override;

protected:
    void StartMovingAction() override;
    void PhysicActivity() override;
    void CollisionActivity(const CollisionInfo& collision) override;

private:
    void ExpectLoopBefore(const Tank& tank);
    void DrawLoop(float deltaTime);
    bool IsFlyingBetween(float lowerAngle, float higherAngle) const;
    void AimToTank();

    float directionSign = 1;  // -1 to the left
    bool IsNeedLoop = false;
    bool wasDrawLoop = false;  // it has been flying up
};
