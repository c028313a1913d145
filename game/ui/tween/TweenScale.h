#pragma once

#include "Tweener.h"

// Grows or shrinks an object.
class TweenScale : public Tweener {
public:
    void Describe(Fields& fields);
    // Starts from the scale that the object has.
    static TweenScale* SetScale(SceneObject& object, const Vector3& scale, float duration);

    Ref<Transform> targetTransform;  // its own without one
    Vector3 beginScale{0.0f};
    Vector3 endScale{1.0f};

    Transform& TargetTransform() const;
    Vector3 CurrentScale() const;
    void SetCurrentScale(const Vector3& scale);

protected:
    void TweenUpdateRuntime(float factor, bool isFinished) override;
};
