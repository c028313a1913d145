#include "GUIPortraitPlace.h"

#include "Transform.h"

COMPONENT(GUIPortraitPlace);

void GUIPortraitPlace::Describe(Fields& fields) { FIELDS(portraitPosition); }

void GUIPortraitPlace::Awake() {
    landscapePosition = GetTransform().LocalPosition();
    ListenWhileAlive(GUIOrientationManager::OnDeviceOrientationChanged,
                     &GUIPortraitPlace::GUIOrientationManager_OnDeviceOrientationChanged);
    GUIOrientationManager_OnDeviceOrientationChanged(GUIOrientationManager::CurrentRotationType());
}

void GUIPortraitPlace::GUIOrientationManager_OnDeviceOrientationChanged(GUILayouterRotationType rotation) {
    GetTransform().SetLocalPosition(rotation == GUILayouterRotationType::Portrait ? portraitPosition
                                                                                  : landscapePosition);
}
