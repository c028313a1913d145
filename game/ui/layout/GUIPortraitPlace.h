#pragma once

#include "GUIOrientationManager.h"

// Moves from the middle to the left edge while the window is higher than wide.
class GUIPortraitPlace : public Component {
public:
    void Describe(Fields& fields);

    float fromLeftEdge = 0;  // reference pixels

protected:
    void Awake() override;

private:
    void GUIOrientationManager_OnDeviceOrientationChanged(GUILayouterRotationType rotation);

    Vector3 landscapePosition{0.0f};
};
