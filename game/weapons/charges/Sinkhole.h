#pragma once

#include "WeaponGeneral.h"

// Vanishes where it lands, and buries charges there: one to each side, then the next two farther out. From level 2 on
// the row comes back to the middle.
class Sinkhole : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    float delayDivide = 5;  // weapon seconds after each pair
    float distanceBetweenEmittedWeapons = 500;

protected:
    void StartMovingAction() override;
    void PhysicActivity() override;

    WeaponGeneral* CreateWeapon(const WeaponGeneral* original, Vector3 position, float angle);
    Routine Divide(bool isComingBack);
};
