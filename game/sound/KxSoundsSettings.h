#pragma once

#include "AssetSingleton.h"

// How much memory decoded clips may take.
class KxSoundsSettings : public AssetSingleton<KxSoundsSettings> {
public:
    void Describe(Fields& fields) { FIELDS(maxBufferSize, clipsSizeToUnload); }

    float maxBufferSize = 10;     // megabytes
    float clipsSizeToUnload = 5;  // megabytes that are freed at once
};
