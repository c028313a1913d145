#pragma once

#include "SizeSetter.h"

// Fits the touch area of its object to the window.
class ColliderSetter : public PositionSetter {
public:
    void Describe(Fields& fields);

    SizeFactor colliderFactorType = SizeFactor::MinFactor;
    Fit colliderFitType = Fit::DontFit;

protected:
    void UpdateSize() override;
};
