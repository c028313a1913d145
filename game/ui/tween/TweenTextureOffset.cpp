/*
 * Slides a texture by writing the offset of the renderer's own material at each update, mixed
 * between begin and end.
 */
#include "TweenTextureOffset.h"

#include "Renderer.h"

COMPONENT(TweenTextureOffset);

void TweenTextureOffset::Describe(Fields& fields) {
    Tweener::Describe(fields);
    FIELDS(beginOffset, endOffset);
}

TweenTextureOffset* TweenTextureOffset::SetOffset(SceneObject& object, float duration, Vector2 offset) {
    TweenTextureOffset* const tween = InitGO<TweenTextureOffset>(object, duration);
    // Read now, not when the tween starts: a shift between the two makes the texture jump back to
    // this offset.
    tween->beginOffset = tween->CurrentOffset();
    tween->endOffset = offset;
    return tween;
}

Vector2 TweenTextureOffset::CurrentOffset() const {
    Renderer* const renderer = Get<Renderer>();
    return renderer ? renderer->OwnMaterial().textureOffset : Vector2(-1);
}

void TweenTextureOffset::SetCurrentOffset(Vector2 offset) {
    // Without a renderer nothing is written, so the (-1, -1) that CurrentOffset gives then reaches
    // no material.
    if (Renderer* const renderer = Get<Renderer>()) {
        renderer->OwnMaterial().textureOffset = offset;
    }
}

void TweenTextureOffset::TweenUpdateRuntime(float factor, bool) {
    SetCurrentOffset(Lerp(beginOffset, endOffset, factor));
}
