/*
 * Turns a transform by mixing its three local angles as plain numbers, not by the shortest way:
 * from 350 to 10 degrees it goes back through 180.
 */
#include "TweenRotation.h"

COMPONENT(TweenRotation);

void TweenRotation::Describe(Fields& fields) {
    Tweener::Describe(fields);
    FIELDS(targetTransform, beginRotation, endRotation);
}

TweenRotation* TweenRotation::SetRatation(SceneObject& object, const Vector3& degrees, float duration) {
    return RunTo(object, degrees, duration, &TweenRotation::beginRotation, &TweenRotation::endRotation,
                 &TweenRotation::CurrentRotation);
}

// Reading and writing both come through here, so the begin is measured on the same transform that
// is turned.
Transform& TweenRotation::TargetTransform() const { return targetTransform ? *targetTransform : GetTransform(); }

Vector3 TweenRotation::CurrentRotation() const { return TargetTransform().LocalAngles(); }

void TweenRotation::SetCurrentRotation(const Vector3& degrees) { TargetTransform().SetLocalAngles(degrees); }

void TweenRotation::TweenUpdateRuntime(float factor, bool) {
    SetCurrentRotation(LerpUnclamped(beginRotation, endRotation, factor));
}
