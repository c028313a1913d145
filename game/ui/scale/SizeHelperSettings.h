#pragma once

#include "AssetSingleton.h"

// The window that designers' positions and sizes are meant for. Rotations swap its sides.
class SizeHelperSettings : public AssetSingleton<SizeHelperSettings> {
public:
    static void Describe(Fields<SizeHelperSettings>& fields) {
        fields.Add("baseHeight", &SizeHelperSettings::baseHeight);
        fields.Add("baseWidth", &SizeHelperSettings::baseWidth);
    }

    int baseHeight = 1136;
    int baseWidth = 640;
};
