#include "CameraShake.h"

#include "Random.h"

void CurvesForCameraShake::Describe(Fields& fields) {
    FIELDS(CameraShakeType, xAnimationCurve, yAnimationCurve, amplitude, duration);
}

Vector2 CameraShake::Step(Vector2 position, float deltaTime) {
    const float progress = time / duration;
    time += deltaTime;
    if (!curves) {
        return position + amplitude * Vector2(Random::Range(-1.0f, 1.0f), Random::Range(-1.0f, 1.0f));
    }
    const Vector2 former = slide;
    slide = amplitude * Vector2(curves->xAnimationCurve.Evaluate(progress), curves->yAnimationCurve.Evaluate(progress));
    return (isKeepStartPosition ? startPosition : position) + slide - former;
}
