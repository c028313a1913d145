#pragma once

#include "Bounce.h"
#include "WeaponGeneralCollision.h"

// Knocks once, and the sky answers: shells all over the field.
class Armagedon : public Bounce {
protected:
    void BurstFireActivity() override;
    void EndBouncing() override { BurstFireActivity(); }
};

// One of them: starts high above some place, and falls aslant towards the middle of the field.
class ArmagedonEmpty : public WeaponGeneralCollision {
public:
    void Describe(Fields& fields);

    float velocityRatioMinBorder = 0.2f, velocityRatioMaxBorder = 1;
    float velocityAngleRandomRange = 30;  // the largest slant

protected:
    void StartMovingAction() override;
};
