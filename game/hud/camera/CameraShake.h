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
    bool isKeepStartPosition = false;  // nothing else moves the camera meanwhile
    float time = 0;

    bool IsRunning() const { return duration > 0 && time <= duration; }
    // How far it takes the picture from where the camera is.
    Vector2 Step(float deltaTime);
};
