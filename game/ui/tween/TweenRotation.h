#pragma once

#include "Tweener.h"

// Turns an object below its parent. Each angle runs straight from one value to the other, also over many turns.
class TweenRotation : public Tweener {
public:
    void Describe(Fields& fields);
    // Starts from how the object is turned.
    static TweenRotation* SetRatation(SceneObject& object, const Vector3& degrees, float duration);

    Ref<Transform> targetTransform;  // its own without one
    Vector3 beginRotation{0.0f};     // degrees
    Vector3 endRotation{1.0f};

    Transform& TargetTransform() const;
    Vector3 CurrentRotation() const;
    void SetCurrentRotation(const Vector3& degrees);

protected:
    void TweenUpdateRuntime(float factor, bool isFinished) override;
};
