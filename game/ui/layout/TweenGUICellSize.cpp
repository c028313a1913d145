/*
 * Sets the cell's size at each step of the tween and lets the layouter on its parent object, if
 * any, lay out at once.
 */
#include "TweenGUICellSize.h"

#include "GUILayouter.h"

COMPONENT(TweenGUICellSize);

void TweenGUICellSize::Describe(Fields& fields) {
    Tweener::Describe(fields);
    FIELDS(target, beginSize, endSize);
}

void TweenGUICellSize::TweenUpdateRuntime(float factor, bool) {
    if (!target) {
        return;
    }
    // The factor isn't clamped, so a curve may overshoot: 100 to 200 at 1.1 gives 210.
    target->SetSizeValue(LerpUnclamped(beginSize, endSize, factor));
    const Transform* const parent = target->GetTransform().Parent();
    if (GUILayouter* const layouter = parent ? parent->Get<GUILayouter>() : nullptr) {
        layouter->UpdateLayout();
    }
}
