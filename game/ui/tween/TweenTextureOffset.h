#pragma once

#include "Tweener.h"

// What covers itself with a texture that can be shifted.
class ITextureOffset {
public:
    virtual ~ITextureOffset() = default;
    virtual Vector2 Offset() const = 0;
    virtual void SetOffset(Vector2 offset) = 0;
};

// Shifts the texture on its object.
class TweenTextureOffset : public Tweener {
public:
    void Describe(Fields& fields);
    // From where the texture is; the caller starts it.
    static TweenTextureOffset* SetOffset(SceneObject& object, float duration, Vector2 offset);

    Vector2 beginOffset{0.0f};
    Vector2 endOffset{1.0f};

    // (-1, -1) without a texture that can be shifted.
    Vector2 CurrentOffset() const;
    void SetCurrentOffset(Vector2 offset);

protected:
    void TweenUpdateRuntime(float factor, bool isFinished) override;
};
