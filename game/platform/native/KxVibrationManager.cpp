/*
 * Plays the preset for a kind of vibration on the phone, if both the saved choice and the settings
 * allow it.
 */
#include "KxVibrationManager.h"

#include "CustomPrefs.h"
#include "KxAndroidJavaSingletone.h"
#include "KxVibrationSettings.h"

// On until a choice has been saved.
bool KxVibrationManager::IsVibrationEnabled() { return CustomPrefs::GetBool("Vibration", true); }

void KxVibrationManager::PlayVibration(VibrationType type) {
    const KxVibrationSettings& settings = *KxVibrationSettings::Instance();
    if (!IsVibrationEnabled() || type == VibrationType::None || !settings.isVibrationOn) {
        return;
    }
    const auto& presets = settings.vibrationSettingsList;
    // The first preset of the type decides. If that one is disabled, nothing plays, even when a
    // later one has the same type.
    const auto preset = std::ranges::find(presets, type, &AndroidVibrationPreset::type);
    if (preset != presets.end() && !preset->disabled) {
        KxAndroidJavaSingletone<KxVibrationManager>::CallStatic("KxVibrationManagerPlayVibration", preset->milliseconds,
                                                                preset->amplitude, preset->lowAmplitude);
    }
}
