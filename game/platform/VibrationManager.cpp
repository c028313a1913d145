/*
 * Reads the player's wish anew before each vibration, so a change holds from the next one; until a
 * wish is stored, vibration is on.
 */
#include "VibrationManager.h"

#include "CustomPrefs.h"
#include "KxVibrationManager.h"

static const char* const ENABLED_KEY = "vibration_enabled";

void VibrationManager::PlayVibration(VibrationType type) {
    if (IsEnabledVibration()) {
        KxVibrationManager::PlayVibration(type);
    }
}

bool VibrationManager::IsEnabledVibration() { return CustomPrefs::GetBool(ENABLED_KEY, true); }

void VibrationManager::SetIsEnabledVibration(bool value) { CustomPrefs::SetBool(ENABLED_KEY, value); }
