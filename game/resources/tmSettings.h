#pragma once

#include "AssetSingleton.h"

// A resolution in which textures may come.
struct tmPlatform {
    void Describe(Fields& fields) { FIELDS(name, postfix, scale); }

    std::string name;
    std::string postfix;  // "@hd": the texture "atlases/kit@hd" stands beside "atlases/kit"
    float scale = 1;
};

class tmSettings : public AssetSingleton<tmSettings> {
public:
    void Describe(Fields& fields) { FIELDS(texturePlatforms, currentPlatform, batching); }

    std::vector<tmPlatform> texturePlatforms;
    std::string currentPlatform;  // the name of one
    bool batching = false;        // objects that ask for it are merged while the game runs

    // The texture in the current resolution, else in the first one that there is, else the plain one.
    static std::string PathForPlatform(const std::string& path);
};
