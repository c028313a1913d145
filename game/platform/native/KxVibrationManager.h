#pragma once

#include "VibrationType.h"

// Lets the phone vibrate, unless that is switched off for the device.
class KxVibrationManager {
public:
    static bool IsVibrationEnabled();
    static void PlayVibration(VibrationType type);
};
