#pragma once

#include "AssetSingleton.h"

// The window that designers' positions and sizes are meant for. Rotations swap its sides.
class SizeHelperSettings : public AssetSingleton<SizeHelperSettings> {
public:
    void Describe(Fields& fields) { FIELDS(baseHeight, baseWidth); }

    int baseHeight = 1136;
    int baseWidth = 640;
};
