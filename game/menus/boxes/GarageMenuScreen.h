#pragma once

#include "GUIScreen.h"
#include "GarageBox.h"

// All places for boxes, in front of the tank.
class GarageMenuScreen : public GUIScreen {
public:
    void Describe(Fields& fields);

    Ref<GarageBox> boxButtonTemplate;
    Ref<Transform> boxButtonTransform;  // the middle of their row
    float boxesInterval = 0;

protected:
    void Start() override;
};
