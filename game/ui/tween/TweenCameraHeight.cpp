/*
 * Sets the camera's viewport at each update, as wide as the window and centred in its height: a
 * height of 0.5 starts at 0.25.
 */
#include "TweenCameraHeight.h"

#include "Camera.h"

COMPONENT(TweenCameraHeight);

void TweenCameraHeight::Describe(Fields& fields) {
    Tweener::Describe(fields);
    FIELDS(beginHeight, endHeight);
}

void TweenCameraHeight::TweenUpdateRuntime(float factor, bool) {
    if (Camera* const camera = Get<Camera>()) {
        const float height = LerpUnclamped(beginHeight, endHeight, factor);
        camera->viewport = {0, (1 - height) / 2, 1, height};
    }
}
