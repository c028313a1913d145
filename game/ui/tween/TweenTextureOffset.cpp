#include "TweenTextureOffset.h"

COMPONENT(TweenTextureOffset);

void TweenTextureOffset::Describe(Fields& fields) {
    Tweener::Describe(fields);
    FIELDS(beginOffset, endOffset);
}

TweenTextureOffset* TweenTextureOffset::SetOffset(SceneObject& object, float duration, Vector2 offset) {
    TweenTextureOffset* const tween = InitGO<TweenTextureOffset>(object, duration);
    tween->beginOffset = tween->CurrentOffset();
    tween->endOffset = offset;
    return tween;
}

Vector2 TweenTextureOffset::CurrentOffset() const {
    const ITextureOffset* const shape = Get<ITextureOffset>();
    return shape ? shape->Offset() : Vector2(-1);
}

void TweenTextureOffset::SetCurrentOffset(Vector2 offset) {
    if (ITextureOffset* const shape = Get<ITextureOffset>()) {
        shape->SetOffset(offset);
    }
}

void TweenTextureOffset::TweenUpdateRuntime(float factor, bool) {
    SetCurrentOffset(Lerp(beginOffset, endOffset, factor));
}
