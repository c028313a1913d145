/*
 * Fades the colour of one sprite through a TweenColor on the same object. Awake remembers the
 * alpha and the settings of the tween, StartChangeColor overwrites them for a single run, and
 * ResetDecal brings them back.
 */
#include "Decal.h"

#include "TweenColor.h"

COMPONENT(Decal);

void Decal::Awake() {
    alfaOnStart = CachedSprite().color.a;
    // Added if absent, since the later methods only look the tween up.
    const TweenColor& tween = *Owner().GetOrAdd<TweenColor>();
    idleTween = {tween.beginColor, tween.endColor, tween.duration};
}

// Each time it is used: between two battles its picture may have been let go.
void Decal::OnEnable() {
    Sprite& sprite = CachedSprite();
    if (const SpriteDefinition* const picture = sprite.CurrentSprite()) {
        sprite.SetCurrentMaterial(sprite.Collection()->MaterialOf(picture->page));
        sprite.OwnMaterial().mask = Material::Mask::ShowInside;
    }
}

void Decal::StartChangeColor(const Color& beginColor, const Color& endColor, float time,
                             std::function<void()> callback) {
    TweenColor& tween = *Ref(Get<TweenColor>());
    tween.beginColor = beginColor;
    tween.endColor = endColor;
    tween.duration = time;
    tween.style = Tweener::Style::Once;
    tween.useCurve = false;
    tween.ResetTween();
    tween.SetBeginStateImmediately();
    // The end colour is set before the callback runs, so a callback that resets the decal has the
    // last word on its alpha.
    tween.SetEndState(0, [this, endColor, callback = std::move(callback)] {
        CachedSprite().SetColor(endColor);
        if (callback) {
            callback();
        }
    });
}

void Decal::ResetDecal() {
    TweenColor& tween = *Ref(Get<TweenColor>());
    // Stops a fade that is still running, which would otherwise go on changing the alpha restored
    // below.
    tween.SetEnabled(false);
    tween.beginColor = idleTween.beginColor;
    tween.endColor = idleTween.endColor;
    tween.duration = idleTween.duration;
    Sprite& sprite = CachedSprite();
    sprite.SetColor(sprite.GetColor().WithAlpha(alfaOnStart));
}
