#include "TweenCameraSize.h"

#include "Camera.h"

COMPONENT(TweenCameraSize);

void TweenCameraSize::Describe(Fields<TweenCameraSize>& fields) {
    Tweener::Describe(fields);
    fields.Add("beginSize", &TweenCameraSize::beginSize);
    fields.Add("endSize", &TweenCameraSize::endSize);
}

void TweenCameraSize::TweenUpdateRuntime(float factor, bool) {
    if (Camera* const camera = Get<Camera>()) {
        camera->orthographicSize = LerpUnclamped(beginSize, endSize, factor);
    }
}
