#pragma once

#include "Tweener.h"

// Shifts the texture on what its object draws, by a material of its own.
class TweenTextureOffset : public Tweener {
public:
    void Describe(Fields& fields);
    // From where the texture is; the caller starts it.
    static TweenTextureOffset* SetOffset(SceneObject& object, float duration, Vector2 offset);

    Vector2 beginOffset{0.0f};
    Vector2 endOffset{1.0f};

    // (-1, -1) when the object draws nothing.
    Vector2 CurrentOffset() const;
    void SetCurrentOffset(Vector2 offset);

protected:
    void TweenUpdateRuntime(float factor, bool isFinished) override;
};
