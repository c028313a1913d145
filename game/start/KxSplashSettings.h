#pragma once

#include "AssetSingleton.h"

// A loading picture: 1920x1080 of images/loader for one of that size.
struct SplashInfo {
    void Describe(Fields& fields) { FIELDS(splashName, width, height); }

    std::string splashName;
    int width = 0;
    int height = 0;

    float AspectRatio() const { return static_cast<float>(std::max(width, height)) / std::min(width, height); }
};

class KxSplashSettings : public AssetSingleton<KxSplashSettings> {
public:
    void Describe(Fields& fields) { FIELDS(splashInfos); }

    std::vector<SplashInfo> splashInfos;
};
