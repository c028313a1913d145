#pragma once

#include "PlatformScaleType.h"
#include "SceneObject.h"

// Doubles the place or the scale of its object on a retina screen, once.
class RetinaMultiplier : public Component {
public:
    void Describe(Fields& fields);

    bool isNeedScaleLocalPosition = false;
    bool isNeedScaleLocalScale = false;

protected:
    void Awake() override;
    // Multiplies what the fields ask for.
    void Scale(float factor);
};

using ObjectScaleType = PlatformScaleType;

// The same for things that are measured in pixels of the window instead of reference pixels.
class RetinaMultiplierExtended : public RetinaMultiplier {
public:
    void Describe(Fields& fields);

    ObjectScaleType scaleType = ObjectScaleType::None;

    float Multiplier() const { return MultiplierOf(scaleType); }

protected:
    void Awake() override;
};
