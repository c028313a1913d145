#pragma once

#include "WeaponGeneral.h"

// Sticks where it hits, and goes off a little later; nobody knows when.
class Needler : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    // Seconds from the hit on.
    float explosionStartDelay = 0.5f;
    float explosionEndDelay = 1;

protected:
    void PhysicActivity() override;
};
