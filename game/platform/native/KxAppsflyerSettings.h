/*
 * Holds two stored fields and the Android part; DevKey is fetched through Key and isn't described.
 */
#pragma once

#include "ServiceSettings.h"

class KxAppsflyerSettings : public ServiceSettings<KxAppsflyerSettings> {
public:
    void Describe(Fields& fields) { FIELDS(appID, enableDebug, androidSettings); }

    std::string appID;
    bool enableDebug = false;

    static std::string DevKey() { return Key("devKey"); }
};
