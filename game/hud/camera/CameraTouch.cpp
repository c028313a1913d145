/*
 * Turns moves on the screen into positions and scales of the camera, and lets it settle
 * afterwards. The field limited carries the result of the last swipe step: its stretch slows the
 * next step, and its springBack is where DisableCameraFollowOnSwipe sends the camera. Swipes and
 * zooms stop running tweens and store the outcome as the player's choice.
 */
#include "Camera.h"
#include "CameraController.h"
#include "IBattle.h"
#include "Tank.h"

static bool IsTutorial() {
    const IBattle* const battle = IBattle::Current();
    return battle && battle->GetLevelType() == LevelType::LevelTutorial;
}

// Beyond the normal limits the view follows the finger ever more slowly.
void CameraController::UpdateCameraSwipe(Vector2 previousPixel, Vector2 pixel) {
    constexpr float SPEED = 1.5f;
    constexpr float STRETCHED_SPEED = 0.2f;
    isSwipe = true;
    const Camera& camera = GetCamera();
    // Previous minus current: the camera goes against the finger, so the picture goes with it.
    const Vector2 moved = XY(camera.ScreenToWorld(WithZ(previousPixel)) - camera.ScreenToWorld(WithZ(pixel)));
    // The wider the view, the smaller the factor. With a closest scale of 0.5 and minUserZoomScale
    // 2 it is 1 at scale 0.5 and 0.25 at scale 2.
    const float zoomFactor =
        (limits.ClosestScale() + settings.minUserZoomScale - scale) / std::max(settings.minUserZoomScale, 1.0f);
    Vector2 step = moved * SPEED * zoomFactor / decelerationSwipeMultiplier;
    for (int axis = 0; axis < 2; ++axis) {
        // Each axis is slowed by its own stretch from the step before: 0.5 leaves 0.5 * 0.2, a
        // tenth of the normal step.
        step[axis] *= limited.stretch[axis] == 0 ? 1.0f : Clamp01(1 - limited.stretch[axis]) * STRETCHED_SPEED;
    }
    if (step == Vector2(0.0f) || IsTutorial()) {
        return;
    }
    limited = Constrain(CameraPosition() + step, true);
    SetCameraPosition(limited.position);
    StopTweens();
    PlayerChoice().position = CameraPosition();
}

void CameraController::UpdateCameraZoom(float pixelsCloser, Vector2 pixel) {
    if (pixelsCloser == 0 || IsTutorial()) {
        return;
    }
    StopTweens();
    const Tank* const tank = IBattle::Current() ? IBattle::Current()->PlayerTank() : nullptr;
    // Asked before the scale changes, since a closer view could already have lost the tank.
    const bool isTankSeen = tank && IsVisibleObject(tank->Position());
    // The world point under the pixel is noted before the zoom; the centre then shifts by as much
    // as that point has slipped, which keeps it under the pixel.
    const Vector3 shown = GetCamera().ScreenToWorld(WithZ(pixel));
    SetScaleImmediately(
        std::clamp(scale + pixelsCloser * settings.cameraZoomCoeff, limits.ClosestScale(), settings.minUserZoomScale));
    Vector2 centre = CameraPosition() + XY(shown - GetCamera().ScreenToWorld(WithZ(pixel)));
    if (isTankSeen) {
        centre = glm::clamp(centre, XY(tank->Position()) - Reach(scale), XY(tank->Position()) + Reach(scale));
    }
    SetCameraPosition(centre);
    PlayerChoice() = {scale, CameraPosition()};
    isSwipe = true;
}

void CameraController::DisableCameraFollowOnSwipe() {
    if (limited.IsStretched()) {
        SetPosition({.Duration = tweenScaleBounceOnBorderDuration,
                     .Position = WithZ(limited.springBack),
                     .CameraTweenPositionType = CameraTweenType::ScaleBounceOnPosition,
                     .InputCameraState = CameraState::Nothing},
                    true);
        // The stretch is forgotten only when the way back is over; a swipe begun earlier still
        // starts at the slow speed.
        Scheduler::CallMethodWithDelay(
            this, [this] { limited = {}; }, tweenScaleBounceOnBorderDuration);
    }
    if (cameraState == CameraState::FollowMoveByTank) {
        EnterState(CameraState::FollowTank);
    }
    BounceScale();
}

void CameraController::FlyToTank(const Tank& tank, float duration) {
    isSwipe = true;
    SetPosition(
        {.Duration = duration, .Position = tank.Position(), .CameraTweenPositionType = CameraTweenType::ToTankFly},
        true);
    // Without this the next swipe would be slowed by an old stretch, or its end would pull the
    // camera back to an old springBack.
    limited = {};
}
