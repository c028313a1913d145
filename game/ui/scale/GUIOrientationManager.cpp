/*
 * Tells layouts to start anew from two sources: the device's orientation, checked at every Update,
 * and the window's size. Only the first also swaps the designers' base sides in
 * SizeHelperSettings. The first check always reports, since no orientation is stored yet.
 */
#include "GUIOrientationManager.h"

#include "Screen.h"
#include "SizeHelperSettings.h"

COMPONENT(GUIOrientationManager);

GUILayouterRotationType GUIOrientationManager::CurrentRotationType() {
    // A square window counts as landscape.
    return Screen::Height() > Screen::Width() ? GUILayouterRotationType::Portrait : GUILayouterRotationType::Landscape;
}

void GUIOrientationManager::Awake() {
    SingletonComponent::Awake();
    CheckOrientation();
}

void GUIOrientationManager::OnEnable() { Listen(Screen::OnSizeChanged, &GUIOrientationManager::Screen_OnSizeChanged); }

void GUIOrientationManager::Update() { CheckOrientation(); }

void GUIOrientationManager::CheckOrientation() {
    const DeviceOrientation orientation = Input::Orientation();
    if (orientation == lastDeviceOrientation) {
        return;
    }
    // Stored before the event goes out, so a listener that checks again finds nothing new. Every
    // value but the two landscape ones is treated as portrait.
    lastDeviceOrientation = orientation;
    const bool isLandscape =
        orientation == DeviceOrientation::LandscapeLeft || orientation == DeviceOrientation::LandscapeRight;
    isLandscape ? RotateToLandscape() : RotateToPortrait();
}

void GUIOrientationManager::RotateToLandscape() {
    SizeHelperSettings& settings = *SizeHelperSettings::Instance();
    // With a braced list, std::minmax returns copies, so both fields can be read and written in
    // one statement. They are set before the event, for listeners that compute with them.
    std::tie(settings.baseHeight, settings.baseWidth) = std::minmax({settings.baseHeight, settings.baseWidth});
    OnDeviceOrientationChanged(GUILayouterRotationType::Landscape);
}

void GUIOrientationManager::RotateToPortrait() {
    SizeHelperSettings& settings = *SizeHelperSettings::Instance();
    std::tie(settings.baseWidth, settings.baseHeight) = std::minmax({settings.baseHeight, settings.baseWidth});
    OnDeviceOrientationChanged(GUILayouterRotationType::Portrait);
}

// A window can change its size at any time; for the interface that is as if the device had been turned.
void GUIOrientationManager::Screen_OnSizeChanged() { OnDeviceOrientationChanged(CurrentRotationType()); }
