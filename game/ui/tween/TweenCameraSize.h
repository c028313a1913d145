#pragma once

#include "Tweener.h"

// Changes how much the camera on its object sees.
class TweenCameraSize : public Tweener {
public:
    void Describe(Fields& fields);

    float beginSize = 0;  // half of the height, in units of the world
    float endSize = 0;

protected:
    void TweenUpdateRuntime(float factor, bool isFinished) override;
};
