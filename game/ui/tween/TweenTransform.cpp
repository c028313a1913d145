/*
 * Places its object between two transforms in the space of the world, reading both again at each
 * update. If either is missing, the object stays as it is.
 */
#include "TweenTransform.h"

COMPONENT(TweenTransform);

void TweenTransform::Describe(Fields& fields) {
    Tweener::Describe(fields);
    FIELDS(beginTransform, endTransform, ignoreZ, ignoreRotation);
}

TweenTransform* TweenTransform::SetTransform(SceneObject& object, Transform& goal, float duration) {
    TweenTransform* const tween = InitGO<TweenTransform>(object, duration);
    // The begin moves along with the object, so each update covers a share of what is left: 10
    // units away, two updates at 0.5 leave 5 and then 2.5.
    tween->beginTransform = &object.GetTransform();
    tween->endTransform = &goal;
    tween->Play(true);
    return tween;
}

void TweenTransform::TweenUpdateRuntime(float factor, bool) {
    if (!beginTransform || !endTransform) {
        return;
    }
    Transform& own = GetTransform();
    Vector3 position = LerpUnclamped(beginTransform->Position(), endTransform->Position(), factor);
    if (ignoreZ) {
        // Keeps the object's own depth in the world, whatever its parent.
        position.z = own.Position().z;
    }
    own.SetPosition(position);
    if (ignoreRotation) {
        own.SetRotation(beginTransform->Rotation());
    } else {
        own.SetAngles(LerpUnclamped(beginTransform->Angles(), endTransform->Angles(), factor));
    }
}
