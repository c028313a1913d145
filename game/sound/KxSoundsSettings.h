#pragma once

#include "AssetSingleton.h"

// How much memory decoded clips may take.
class KxSoundsSettings : public AssetSingleton<KxSoundsSettings> {
public:
    static void Describe(Fields<KxSoundsSettings>& fields) {
        fields.Add("maxBufferSize", &KxSoundsSettings::maxBufferSize);
        fields.Add("clipsSizeToUnload", &KxSoundsSettings::clipsSizeToUnload);
    }

    float maxBufferSize = 10;     // megabytes
    float clipsSizeToUnload = 5;  // megabytes that are freed at once
};
