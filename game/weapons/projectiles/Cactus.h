#pragma once

#include "WeaponGeneralCollision.h"

// Bursts into its thorns just before it would touch anything.
class Cactus : public WeaponGeneralCollision {
public:
    void Describe(Fields& fields);

    float activateDistanceOnFlyingTrajectory = 250;
    float checkHieghtActivationDelay = 1;  // weapon seconds in which it may fly low
    float activationHieght = 1000;

    void UpdateWeapon(float deltaTime) override;

protected:
    void StartMovingAction() override;

private:
    Routine StartCheckingHeightActivationRoutine(float delay);
    bool IsNearAnything();

    bool isNeedCheckHieght = false;
    bool hasDivided = false;
};
