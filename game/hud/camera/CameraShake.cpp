/*
 * Turns elapsed time into an offset of the picture. Progress is taken before the clock advances,
 * so the first step samples the curves at 0, and a zero duration ends in no offset.
 */
#include "CameraShake.h"

#include "Random.h"

void CurvesForCameraShake::Describe(Fields& fields) {
    FIELDS(CameraShakeType, xAnimationCurve, yAnimationCurve, amplitude, duration);
}

Vector2 CameraShake::Step(float deltaTime) {
    const float progress = time / duration;
    time += deltaTime;
    if (!IsRunning()) {
        return Vector2(0.0f);
    }
    return amplitude *
           (curves ? Vector2(curves->xAnimationCurve.Evaluate(progress), curves->yAnimationCurve.Evaluate(progress))
                   : Vector2(Random::Range(-1.0f, 1.0f), Random::Range(-1.0f, 1.0f)));
}
