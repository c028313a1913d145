#pragma once

#include "AndroidBuildSettings.h"
#include "AssetSingleton.h"

// Under which numbers the phone's social platform knows the game.
class KxGPGSSettings : public AssetSingleton<KxGPGSSettings> {
public:
    void Describe(Fields& fields) { FIELDS(appId, webClientId, androidSettings); }

    std::string appId;
    std::string webClientId;
    AndroidBuildSettings androidSettings;
};
