#include "TweenGUICellSize.h"

#include "GUILayouter.h"

COMPONENT(TweenGUICellSize);

void TweenGUICellSize::Describe(Fields<TweenGUICellSize>& fields) {
    Tweener::Describe(fields);
    fields.Add("target", &TweenGUICellSize::target);
    fields.Add("beginSize", &TweenGUICellSize::beginSize);
    fields.Add("endSize", &TweenGUICellSize::endSize);
}

void TweenGUICellSize::TweenUpdateRuntime(float factor, bool) {
    if (!target) {
        return;
    }
    target->SetSizeValue(LerpUnclamped(beginSize, endSize, factor));
    const Transform* const parent = target->GetTransform().Parent();
    if (GUILayouter* const layouter = parent ? parent->Get<GUILayouter>() : nullptr) {
        layouter->UpdateLayout();
    }
}
