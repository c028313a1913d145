#pragma once

#include "Tweener.h"

// Carries its object from the place of one transform to that of another, both of which may move meanwhile.
class TweenTransform : public Tweener {
public:
    void Describe(Fields& fields);
    // From wherever the object is at each moment, so that it comes in fast and settles.
    static TweenTransform* SetTransform(SceneObject& object, Transform& goal, float duration);

    Ref<Transform> beginTransform;
    Ref<Transform> endTransform;
    bool ignoreZ = false;
    bool ignoreRotation = false;  // keeps that of the begin

protected:
    void TweenUpdateRuntime(float factor, bool isFinished) override;
};
