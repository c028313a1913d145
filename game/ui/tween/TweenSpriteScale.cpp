/*
 * Writes the scale of the chosen sprite at each update, or of the one on its object, and skips the
 * update without either.
 */
#include "TweenSpriteScale.h"

COMPONENT(TweenSpriteScale);

void TweenSpriteScale::Describe(Fields& fields) {
    Tweener::Describe(fields);
    FIELDS(sprite, beginScale, endScale);
}

void TweenSpriteScale::TweenUpdateRuntime(float factor, bool) {
    if (Sprite* const target = sprite ? sprite.Get() : Get<Sprite>()) {
        target->scale = LerpUnclamped(beginScale, endScale, factor);
    }
}
