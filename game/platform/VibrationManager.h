#pragma once

#include "VibrationType.h"

// Vibrates when the player wants it and the device can.
class VibrationManager {
public:
    static void PlayVibration(VibrationType type);

    static bool IsEnabledVibration();
    static void SetIsEnabledVibration(bool value);
};
