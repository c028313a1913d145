/*
 * Moves an object between two positions in its parent's space, and may run past either end because
 * the factor isn't clamped. Positions that were entered as designers' pixels are converted once,
 * on waking.
 */
#include "TweenPosition.h"

#include "Retina.h"
#include "SizeHelper.h"

COMPONENT(TweenPosition);

void TweenPosition::Describe(Fields& fields) {
    Tweener::Describe(fields);
    FIELDS(beginPosition, endPosition, useAbsolutePosValues, needRecalculatePositions);
}

TweenPosition* TweenPosition::SetPosition(SceneObject& object, const Vector3& position, float duration) {
    TweenPosition* const tween = InitGO<TweenPosition>(object, duration);
    tween->beginPosition = object.GetTransform().LocalPosition();
    tween->endPosition = position;
    tween->Play(true);
    return tween;
}

void TweenPosition::Awake() {
    if (!useAbsolutePosValues) {
        // With a multiplier of 2, (10, 20, 5) becomes (20, 40, 5): z is depth and keeps its value.
        // This comes before the base class wakes, so that it meets the final positions.
        for (Vector3* const position : {&beginPosition, &endPosition}) {
            *position = needRecalculatePositions ? SizeHelper::RecalculatePosition(*position, SizeFactor::TwoFactor)
                                                 : *position * Vector3(Retina::Multiplier(), Retina::Multiplier(), 1);
        }
        // Copies of this object must not do it again.
        useAbsolutePosValues = true;
    }
    Tweener::Awake();
}

void TweenPosition::TweenUpdateRuntime(float factor, bool) {
    GetTransform().SetLocalPosition(LerpUnclamped(beginPosition, endPosition, factor));
}
