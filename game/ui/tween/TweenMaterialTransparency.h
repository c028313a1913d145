#pragma once

#include "Tweener.h"

// Fades what its object draws, by a material of its own.
class TweenMaterialTransparency : public Tweener {
public:
    void Describe(Fields& fields);
    // Starts from the transparency that the object has.
    static TweenMaterialTransparency* SetTransparency(SceneObject& object, float transparency, float duration);

    float beginTransparency = 0;  // 0 can't be seen, 1 is solid
    float endTransparency = 1;

    float CurrentTransparency() const;
    void SetCurrentTransparency(float transparency);

protected:
    void TweenUpdateRuntime(float factor, bool isFinished) override;
};
