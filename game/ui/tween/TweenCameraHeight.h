#pragma once

#include "Tweener.h"

// Narrows the picture of the camera on its object to a band across the middle of the window, or widens it again.
class TweenCameraHeight : public Tweener {
public:
    void Describe(Fields& fields);

    float beginHeight = 0;  // a share of the window's height
    float endHeight = 0;

protected:
    void TweenUpdateRuntime(float factor, bool isFinished) override;
};
