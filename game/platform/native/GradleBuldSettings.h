#pragma once

#include "AndroidBuildSettings.h"
#include "AssetSingleton.h"

// The gradle files of the phone's package, and what all of its services need there.
class GradleBuldSettings : public AssetSingleton<GradleBuldSettings> {
public:
    void Describe(Fields& fields) { FIELDS(files, androidSettings); }

    std::vector<std::string> files;
    AndroidBuildSettings androidSettings;

    // What stands in a gradle file where elements of that type go. Empty for an unknown type.
    static std::string GetTagByType(AndroidGradleTagType type);
};
