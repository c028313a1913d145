/*
 * Sets the orthographic size of the camera at each update, unclamped, and does nothing on an
 * object without a camera.
 */
#include "TweenCameraSize.h"

#include "Camera.h"

COMPONENT(TweenCameraSize);

void TweenCameraSize::Describe(Fields& fields) {
    Tweener::Describe(fields);
    FIELDS(beginSize, endSize);
}

void TweenCameraSize::TweenUpdateRuntime(float factor, bool) {
    if (Camera* const camera = Get<Camera>()) {
        camera->orthographicSize = LerpUnclamped(beginSize, endSize, factor);
    }
}
