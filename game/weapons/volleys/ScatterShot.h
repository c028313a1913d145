#pragma once

#include "WeaponGeneral.h"

// Divides up to three times, a little faster each time.
class ScatterShot : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    int secondLevelActivationCount = 2;
    int fourthLevelActivationCount = 3;
    float delayBetweenActivations = 0;  // weapon seconds

protected:
    void WeaponLevelActivity() override;
    void DivideExplosionActivity() override;

private:
    Routine ActivationRoutine();

    int activationCount = 1;
    bool isActive = false;
};
