/*
 * Holds the settings of the Tapjoy offer wall, with its app key taken from the secrets through
 * ServiceSettings.
 */
#pragma once

#include "ServiceSettings.h"

class KxTapjoySettings : public ServiceSettings<KxTapjoySettings> {
public:
    void Describe(Fields& fields) { FIELDS(enableDebug, linkFramework, offerwallPlacementTag, androidSettings); }

    bool enableDebug = false;
    bool linkFramework = false;
    std::string offerwallPlacementTag;

    static std::string AppKey() { return Key("appKey"); }
};
