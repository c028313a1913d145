#pragma once

#include "Tweener.h"

// Moves its object below its parent.
class TweenPosition : public Tweener {
public:
    void Describe(Fields& fields);
    // Starts from where the object is.
    static TweenPosition* SetPosition(SceneObject& object, const Vector3& position, float duration);

    Vector3 beginPosition{0.0f};
    Vector3 endPosition{1.0f};
    bool useAbsolutePosValues = false;  // as they are; else they are designers' pixels, doubled on a retina screen...
    bool needRecalculatePositions = false;  // ... or stretched with the window

protected:
    void Awake() override;
    void TweenUpdateRuntime(float factor, bool isFinished) override;
};
