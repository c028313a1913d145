#pragma once

#include "GUIOrientationManager.h"

// Has another place while the window is higher than wide.
class GUIPortraitPlace : public Component {
public:
    void Describe(Fields& fields);

    Vector3 portraitPosition{0.0f};

protected:
    void Awake() override;

private:
    void GUIOrientationManager_OnDeviceOrientationChanged(GUILayouterRotationType rotation);

    Vector3 landscapePosition{0.0f};
};
