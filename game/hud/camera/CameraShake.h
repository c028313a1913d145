#pragma once

#include "CameraInfo.h"
#include "Curve.h"

// The course of one kind of shake, from 0 to 1.
struct CurvesForCameraShake {
    void Describe(Fields& fields);

    ::CameraShakeType CameraShakeType = ::CameraShakeType::Default;
    Curve xAnimationCurve, yAnimationCurve;
    float amplitude = 0;  // world units
    float duration = 0;
};

// One shake of the battle camera: along the curves of its kind, or wildly without any.
struct CameraShake {
    const CurvesForCameraShake* curves = nullptr;
    float duration = 0;
    float amplitude = 0;
    Vector2 startPosition{0.0f};  // where the camera would be without it
    Vector2 shown{0.0f};          // where the last step took it
    float time = 0;

    bool IsRunning() const { return duration > 0 && time <= duration; }
    // Where a step of it takes the camera.
    Vector2 Step(Vector2 position, float deltaTime);
};
