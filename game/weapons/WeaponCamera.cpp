/*
 * Asks the current battle camera to shake, zoom out or move to a place; without a camera each call
 * does nothing.
 */
#include "WeaponCamera.h"

#include "IBattle.h"
#include "IBattleCamera.h"

void ShakeCamera(CameraShakeType type) {
    if (IBattleCamera* const camera = IBattleCamera::Current()) {
        camera->ApplyShakeWithDuration(0.5f, 5, true, type);
    }
}

void ShowWideView() {
    constexpr float WIDE = 20;
    if (IBattleCamera* const camera = IBattleCamera::Current()) {
        const LevelCameraSettings& limits = camera->LevelSettings();
        // The view only widens. With maxScale 8, minScale 30 and a current scale of 12 the result
        // is 20; a current 25 stays 25.
        camera->SetScale(
            {.Duration = 0.2f,
             .NewScale = std::max(camera->Scale(), std::max(limits.maxScale, std::min(WIDE, limits.minScale)))});
    }
}

void WatchPlace(Vector3 place, float duration) {
    if (IBattleCamera* const camera = IBattleCamera::Current()) {
        camera->SetPosition(
            {.Duration = duration, .Position = place, .InputCameraState = CameraState::ViewTankDamageFromMe}, true);
        IBattle::Current()->SetCameraFollow(false);
    }
}
