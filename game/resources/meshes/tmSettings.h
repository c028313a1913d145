#pragma once

#include "AssetSingleton.h"

class tmSettings : public AssetSingleton<tmSettings> {
public:
    void Describe(Fields& fields) { FIELDS(batching); }

    bool batching = false;  // objects that ask for it are merged while the game runs
};
