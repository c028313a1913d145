#include "TweenSpriteScale.h"

COMPONENT(TweenSpriteScale);

void TweenSpriteScale::Describe(Fields<TweenSpriteScale>& fields) {
    Tweener::Describe(fields);
    fields.Add("sprite", &TweenSpriteScale::sprite);
    fields.Add("beginScale", &TweenSpriteScale::beginScale);
    fields.Add("endScale", &TweenSpriteScale::endScale);
}

void TweenSpriteScale::TweenUpdateRuntime(float factor, bool) {
    if (Sprite* const target = sprite ? sprite.Get() : Get<Sprite>()) {
        target->scale = LerpUnclamped(beginScale, endScale, factor);
    }
}
