#pragma once

#include "WeaponGeneralCollision.h"

// A cloud that drifts on while it rains.
class Rain : public WeaponGeneralCollision {
public:
    void Describe(Fields& fields);

    float velocityRatioOnActivation = 0.25f;
    float delayBeforeDivide = 0.1f;  // for each of its siblings before it

protected:
    void StartMovingAction() override;
    void DivideExplosionActivity() override;
};
