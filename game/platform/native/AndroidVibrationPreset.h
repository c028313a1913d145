#pragma once

#include "Fields.h"
#include "VibrationType.h"

// How a phone plays one kind of vibration.
struct AndroidVibrationPreset {
    void Describe(Fields& fields) { FIELDS(type, milliseconds, amplitude, lowAmplitude, disabled); }

    VibrationType type = VibrationType::None;
    int64_t milliseconds = 0;
    int amplitude = 0;          // up to 255
    bool lowAmplitude = false;  // for devices that can only be told weak or strong
    bool disabled = false;
};
