/*
 * Moves or scales the camera over time. A static setter starts a tween from the camera's present
 * state, the fixed step advances it, and TweenUpdateRuntime hands each value to the controller.
 */
#include "CameraTweens.h"

#include "CameraController.h"
#include "Time.h"

void CameraTweener::FixedUpdate() { Advance(Time::Now(), Time::FixedStep()); }

CameraController& CameraTweener::Controller() const { return *Ref(Get<CameraController>()); }

CameraTweenPosition* CameraTweenPosition::SetPosition(SceneObject& camera, Vector2 position, float duration) {
    CameraTweenPosition* const tween = InitGO<CameraTweenPosition>(camera, duration);
    // Both start at the camera's present place; otherwise the first update would take the distance
    // between them for a move made by something else.
    tween->previousPosition = tween->beginPosition = XY(camera.GetTransform().Position());
    tween->endPosition = position;
    tween->SetReversed(false);
    tween->SetEnabled(true);
    return tween;
}

void CameraTweenPosition::TweenUpdateRuntime(float factor, bool) {
    CameraController& camera = Controller();
    const Vector2 others = camera.CameraPosition() - previousPosition;
    camera.SetCameraPosition(LerpUnclamped(beginPosition, endPosition, factor) + others);
    previousPosition = camera.CameraPosition();
}

CameraTweenScale* CameraTweenScale::SetScale(SceneObject& camera, float scale, float duration) {
    CameraTweenScale* const tween = InitGO<CameraTweenScale>(camera, duration);
    // endScale may be replaced during the run, as ZoomWithWeapon does: the next update simply aims
    // at the new end from the same beginning.
    tween->beginScale = tween->Controller().Scale();
    tween->endScale = scale;
    tween->SetReversed(false);
    tween->SetEnabled(true);
    return tween;
}

void CameraTweenScale::TweenUpdateRuntime(float factor, bool) {
    Controller().SetScaleImmediately(LerpUnclamped(beginScale, endScale, factor));
}
