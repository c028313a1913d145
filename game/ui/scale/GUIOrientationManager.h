#pragma once

#include "Input.h"
#include "SingletonComponent.h"

// The way of holding the device that a layout is for.
enum class GUILayouterRotationType { Both, Portrait, Landscape };

// Follows how the device is held, and tells when the interface has to be laid out anew.
class GUIOrientationManager : public SingletonComponent<GUIOrientationManager> {
public:
    static inline Event<GUILayouterRotationType> OnDeviceOrientationChanged;

    // Of the picture, however the device is held. The game is made for landscape: only some battles also fill a window
    // that is higher than wide.
    static GUILayouterRotationType CurrentRotationType();

    void CheckOrientation();
    void RotateToLandscape();
    void RotateToPortrait();

protected:
    void Awake() override;
    void OnEnable() override;
    void Update() override;

private:
    void Screen_OnSizeChanged();

    std::optional<DeviceOrientation> lastDeviceOrientation;
};
