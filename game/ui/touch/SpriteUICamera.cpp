/*
 * Puts itself on SpriteUIManager's list of cameras while it is enabled.
 */
#include "SpriteUICamera.h"

#include "SceneObject.h"
#include "SpriteUIManager.h"

COMPONENT(SpriteUICamera);

void SpriteUICamera::Describe(Fields& fields) { FIELDS(raycastLayerMask); }

LayerMask SpriteUICamera::FilteredMask() const {
    return LayerMask(raycastLayerMask.bits & hostCamera->cullingMask.bits);
}

void SpriteUICamera::OnEnable() {
    hostCamera = Get<Camera>();
    if (!hostCamera) {
        Log::Error("{}: a SpriteUICamera needs a camera on the same object", Owner().name);
        // Returns before it registers, because the manager uses HostCamera() of what is on its
        // list without a check.
        SetEnabled(false);
        return;
    }
    SpriteUIManager::RegisterCamera(*this);
}

void SpriteUICamera::OnDisable() { SpriteUIManager::UnregisterCamera(*this); }
