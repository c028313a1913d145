/*
 * Fades an object by writing the alpha of its renderer's own material at each update. Reading and
 * writing use that same material, so a fade can start from what the last one left.
 */
#include "TweenMaterialTransparency.h"

#include "Renderer.h"

COMPONENT(TweenMaterialTransparency);

void TweenMaterialTransparency::Describe(Fields& fields) {
    Tweener::Describe(fields);
    FIELDS(beginTransparency, endTransparency);
}

TweenMaterialTransparency* TweenMaterialTransparency::SetTransparency(SceneObject& object, float transparency,
                                                                      float duration) {
    // Names the two fields to fill and the method that reads the present value.
    return RunTo(object, transparency, duration, &TweenMaterialTransparency::beginTransparency,
                 &TweenMaterialTransparency::endTransparency, &TweenMaterialTransparency::CurrentTransparency);
}

float TweenMaterialTransparency::CurrentTransparency() const {
    Renderer* const renderer = Get<Renderer>();
    // Without a renderer it reads as 0, and writing does nothing.
    return renderer ? renderer->OwnMaterial().color.a : 0.0f;
}

void TweenMaterialTransparency::SetCurrentTransparency(float transparency) {
    if (Renderer* const renderer = Get<Renderer>()) {
        // Red, green and blue stay as they are, so other code may change them during a fade.
        renderer->OwnMaterial().color.a = transparency;
    }
}

void TweenMaterialTransparency::TweenUpdateRuntime(float factor, bool) {
    SetCurrentTransparency(Lerp(beginTransparency, endTransparency, factor));
}
