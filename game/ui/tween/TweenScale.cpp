#include "TweenScale.h"

COMPONENT(TweenScale);

void TweenScale::Describe(Fields<TweenScale>& fields) {
    Tweener::Describe(fields);
    fields.Add("targetTransform", &TweenScale::targetTransform);
    fields.Add("beginScale", &TweenScale::beginScale);
    fields.Add("endScale", &TweenScale::endScale);
}

TweenScale* TweenScale::SetScale(SceneObject& object, const Vector3& scale, float duration) {
    return RunTo(object, scale, duration, &TweenScale::beginScale, &TweenScale::endScale, &TweenScale::CurrentScale);
}

Transform& TweenScale::TargetTransform() const { return targetTransform ? *targetTransform : GetTransform(); }

Vector3 TweenScale::CurrentScale() const { return TargetTransform().LocalScale(); }

void TweenScale::SetCurrentScale(const Vector3& scale) { TargetTransform().SetLocalScale(scale); }

void TweenScale::TweenUpdateRuntime(float factor, bool) {
    SetCurrentScale(LerpUnclamped(beginScale, endScale, factor));
}
