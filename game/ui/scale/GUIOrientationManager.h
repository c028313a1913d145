#pragma once

#include "Input.h"
#include "SingletonComponent.h"

// The way of holding the device that a layout is for.
enum class GUILayouterRotationType { Both, Portrait, Landscape };

// Follows how the device is held, and tells when the interface has to be laid out anew.
class GUIOrientationManager : public SingletonComponent<GUIOrientationManager> {
public:
    static inline Event<GUILayouterRotationType> OnDeviceOrientationChanged;

    // The game is made for landscape: only the event ever says portrait.
    static GUILayouterRotationType CurrentRotationType() { return GUILayouterRotationType::Landscape; }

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
