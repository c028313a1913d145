#pragma once

#include "Sprite.h"
#include "Tweener.h"

// Grows or shrinks the picture of a sprite, but nothing else on its object or below it.
class TweenSpriteScale : public Tweener {
public:
    void Describe(Fields& fields);

    Ref<Sprite> sprite;  // that of its object without one
    Vector3 beginScale{0.0f};
    Vector3 endScale{0.0f};

protected:
    void TweenUpdateRuntime(float factor, bool isFinished) override;
};
