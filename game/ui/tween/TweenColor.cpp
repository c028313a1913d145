/*
 * Colours a target through its ITweenColor or, without one, through the shared material of its
 * MeshRenderer. InitReference finds which it is, and both reading and writing go through it. Each
 * update mixes the begin and end colours and passes the result to SetCurrentColor, which applies
 * the channel mask and then tells OnColorChanged.
 */
#include "TweenColor.h"

COMPONENT(TweenColor);

void TweenColor::Describe(Fields& fields) {
    Tweener::Describe(fields);
    FIELDS(beginColor, endColor, useChanelMask, target);
}

TweenColor* TweenColor::SetColor(SceneObject& object, const Color& color, float duration) {
    TweenColor* const tween = InitGO<TweenColor>(object, duration);
    // Forced, so that the begin colour is read from what the object has now and not from a
    // reference found earlier.
    tween->InitReference(true);
    tween->beginColor = tween->CurrentColor();
    tween->endColor = color;
    tween->Play(true);
    return tween;
}

void TweenColor::Awake() {
    Tweener::Awake();
    InitReference(false);
}

SceneObject& TweenColor::Target() const { return target ? *target : Owner(); }

void TweenColor::SetTarget(SceneObject* object) {
    target = object;
    InitReference(true);
}

std::string TweenColor::TargetName() const { return Target().name; }

void TweenColor::InitReference(bool force) {
    // A mesh renderer alone doesn't end the search, so an ITweenColor that is added later takes
    // over.
    if (!force && coloured) {
        return;
    }
    coloured = Target().Get<ITweenColor>();
    // At most one of the two is set, which SetCurrentColor relies on.
    meshRenderer = coloured ? nullptr : Target().Get<MeshRenderer>();
    if (meshRenderer && !meshRenderer->SharedMaterial()) {
        Log::Warning("{}: its colour can't change without a material", TargetName());
        meshRenderer = nullptr;
    }
}

Color TweenColor::CurrentColor() {
    InitReference(false);
    if (coloured) {
        return coloured->GetColor();
    }
    return meshRenderer ? meshRenderer->SharedMaterial()->color : Color{0, 0, 0, 1};
}

void TweenColor::SetCurrentColor(const Color& color) {
    const Color former = CurrentColor();
    // With the mask for alpha alone, {1, 0, 0, 0.5} over {0, 1, 0, 1} gives {0, 1, 0, 0.5}.
    const Color masked = ApplyChanelMask(color, former);
    if (coloured && masked != former) {
        coloured->SetColor(masked);
    } else if (meshRenderer) {
        meshRenderer->SharedMaterial()->color = masked;
    }
    // Told after each call, even when the colour came out the same.
    if (OnColorChanged) {
        OnColorChanged();
    }
}

Color TweenColor::ApplyChanelMask(const Color& value, const Color& source) const {
    return {useChanelMask[0] ? value.r : source.r, useChanelMask[1] ? value.g : source.g,
            useChanelMask[2] ? value.b : source.b, useChanelMask[3] ? value.a : source.a};
}

void TweenColor::TweenUpdateRuntime(float factor, bool) { SetCurrentColor(Lerp(beginColor, endColor, factor)); }
