/*
 * Keeps the position that the object has on waking, and at each change either restores it or
 * replaces its x. Starting from the kept position means that repeated turns don't add up.
 */
#include "GUIPortraitPlace.h"

#include "ScreenDimensions.h"
#include "Transform.h"

COMPONENT(GUIPortraitPlace);

void GUIPortraitPlace::Describe(Fields& fields) { FIELDS(fromLeftEdge); }

void GUIPortraitPlace::Awake() {
    landscapePosition = GetTransform().LocalPosition();
    ListenWhileAlive(GUIOrientationManager::OnDeviceOrientationChanged,
                     &GUIPortraitPlace::GUIOrientationManager_OnDeviceOrientationChanged);
    // The event tells only of changes, so the present state is applied by hand.
    GUIOrientationManager_OnDeviceOrientationChanged(GUIOrientationManager::CurrentRotationType());
}

void GUIPortraitPlace::GUIOrientationManager_OnDeviceOrientationChanged(GUILayouterRotationType rotation) {
    Vector3 position = landscapePosition;
    if (rotation == GUILayouterRotationType::Portrait) {
        // Counted from the window's middle: 100 from the edge at a width of 1242 gives -521.
        position.x = fromLeftEdge - static_cast<float>(ScreenDimensions::Width()) / 2;
    }
    GetTransform().SetLocalPosition(position);
}
