/*
 * Scales a transform axis by axis, unclamped: from 1 to 2, a factor of 1.1 gives 2.1, so an easing
 * may overshoot.
 */
#include "TweenScale.h"

COMPONENT(TweenScale);

void TweenScale::Describe(Fields& fields) {
    Tweener::Describe(fields);
    FIELDS(targetTransform, beginScale, endScale);
}

TweenScale* TweenScale::SetScale(SceneObject& object, const Vector3& scale, float duration) {
    return RunTo(object, scale, duration, &TweenScale::beginScale, &TweenScale::endScale, &TweenScale::CurrentScale);
}

// Used for reading and for writing, so that a tween starts from the scale of the very transform it
// changes.
Transform& TweenScale::TargetTransform() const { return targetTransform ? *targetTransform : GetTransform(); }

Vector3 TweenScale::CurrentScale() const { return TargetTransform().LocalScale(); }

void TweenScale::SetCurrentScale(const Vector3& scale) { TargetTransform().SetLocalScale(scale); }

void TweenScale::TweenUpdateRuntime(float factor, bool) {
    SetCurrentScale(LerpUnclamped(beginScale, endScale, factor));
}
