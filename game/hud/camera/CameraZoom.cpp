/*
 * Picks the scale of the camera for flying weapons, for objects that must be seen and for the
 * return from a zoom too far. A greater scale shows more, so minScale, the wide end, is the
 * greater number and maxScale the smaller. The weapon methods end in ZoomWithWeapon, which they
 * may call again while a zoom runs.
 */
#include "Camera.h"
#include "CameraController.h"

// std::clamp needs its bounds in order, and callers here name them in either: Between(5, 3, 1)
// gives 3.
static float Between(float value, float a, float b) { return std::clamp(value, std::min(a, b), std::max(a, b)); }

// A zoom under way only takes the new end: begun anew in every step of a flight, it would never arrive.
void CameraController::ZoomWithWeapon(float newScale) {
    CameraTweenScale* const zoom = Get<CameraTweenScale>();
    if (zoom && zoom->IsRun()) {
        zoom->endScale = newScale;
    } else {
        SetScale({.Duration = tweenScaleOnFlyWeaponTime, .NewScale = newScale});
    }
}

void CameraController::UpdateScaleWithWeaponSpeed(float ratio) {
    // The size is clamped and the sign put back, so even a tiny ratio changes the scale by
    // scaleMinRatio. A ratio of 0 counts as negative.
    const float share =
        std::copysign(std::clamp(std::abs(ratio), scaleMinRatio, scaleMaxRatio), ratio > 0 ? 1.0f : -1.0f);
    // With minScale above maxScale a positive share brings the view closer: for 2 and 1, a share
    // of 0.5 and a multiple of 0.5 the change is -0.25.
    const float change = share * scaleWeaponFlyMultiple * (settings.maxScale - settings.minScale);
    ZoomWithWeapon(Between(startShootScale + change, settings.maxScale, settings.minScale));
}

void CameraController::UpdateScaleWithWeaponSpeedDecrease(bool isSpeedDecrease) {
    // A player scale of 0 means that none has been chosen.
    const float chosen = PlayerScale() == 0 ? settings.startScale : PlayerScale();
    ZoomWithWeapon(Between(isSpeedDecrease ? scaleMax1x1 : scaleMin1x1, chosen, settings.minScale));
}

float CameraController::CalculateScaleByRatio(float ratio) const {
    const float widest = limits.WidestScale();
    return Between(Lerp(settings.startScale, widest, ratio), settings.startScale, widest);
}

float CameraController::EnoughScaleForVisibleObject(float deltaX, float deltaY) const {
    // How much of the present view each distance takes: 30 in a view 20 wide is 1.5, so the scale
    // must be 1.5 times as great. The 0 keeps negative distances from asking for anything.
    const Vector2 shares = Vector2(deltaX, deltaY) / View(scale);
    return std::max({shares.x, shares.y, 0.0f}) * scale;
}

// Back to the normal view, from beyond either end.
void CameraController::BounceScale() {
    if (isEnableBounceOnZoom && (scale > settings.minScale || scale < settings.maxUserZoomScale)) {
        SetScale({.Duration = tweenScaleBounceOnBorderDuration,
                  .NewScale = scale > settings.minScale ? settings.minScale : settings.maxUserZoomScale,
                  .CameraTweenScaleType = CameraTweenType::ScaleBounce});
    }
}
