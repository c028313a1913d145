#include "CameraShake.h"

#include "Random.h"

void CurvesForCameraShake::Describe(Fields& fields) {
    FIELDS(CameraShakeType, xAnimationCurve, yAnimationCurve, amplitude, duration);
}

Vector2 CameraShake::Step(Vector2 position, float deltaTime) {
    const float progress = time / duration;
    time += deltaTime;
    startPosition += position - shown;  // the camera flies on while it shakes
    const Vector2 slide =
        curves ? Vector2(curves->xAnimationCurve.Evaluate(progress), curves->yAnimationCurve.Evaluate(progress))
               : Vector2(Random::Range(-1.0f, 1.0f), Random::Range(-1.0f, 1.0f));
    shown = startPosition + amplitude * slide;
    return shown;
}
