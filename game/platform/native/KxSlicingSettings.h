#pragma once

#include "AssetSingleton.h"

// Which textures the phone's package brings as files of their own, by kind of screen.
class KxSlicingSettings : public AssetSingleton<KxSlicingSettings> {
public:
    static constexpr const char* PROJECT_FOLDER = "StreamingTextures";
    static constexpr const char* PACKAGE_FOLDER = "Textures";

    void Describe(Fields& fields) {
        FIELDS(universalTextures, nonretinaOnlyTextures, retinaOnlyTextures, platformTextures);
    }

    std::vector<std::string> universalTextures;
    std::vector<std::string> nonretinaOnlyTextures;
    std::vector<std::string> retinaOnlyTextures;
    std::vector<std::string> platformTextures;
};
