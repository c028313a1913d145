#include "VibrationManager.h"

#include "CustomDebug.h"
#include "CustomPrefs.h"

static const char* const ENABLED_KEY = "vibration_enabled";

void VibrationManager::PlayVibration(VibrationType type) {
    if (IsEnabledVibration()) {
        CustomDebug::Log("Vibration: {}", EnumToText(type));
    }
}

bool VibrationManager::IsEnabledVibration() { return CustomPrefs::GetBool(ENABLED_KEY, true); }

void VibrationManager::SetIsEnabledVibration(bool value) { CustomPrefs::SetBool(ENABLED_KEY, value); }
