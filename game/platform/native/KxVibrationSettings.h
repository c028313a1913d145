#pragma once

#include "AndroidVibrationPreset.h"
#include "AssetSingleton.h"

// One preset for each kind of vibration. A kind without one doesn't vibrate.
class KxVibrationSettings : public AssetSingleton<KxVibrationSettings> {
public:
    void Describe(Fields& fields) { FIELDS(vibrationSettingsList, isVibrationOn); }

    std::vector<AndroidVibrationPreset> vibrationSettingsList;
    bool isVibrationOn = true;
};
