/*
 * Holds the stored settings for AppLovin; the key isn't among the described fields but comes
 * through Key.
 */
#pragma once

#include "ServiceSettings.h"

class KxAppLovinSettings : public ServiceSettings<KxAppLovinSettings> {
public:
    void Describe(Fields& fields) {
        FIELDS(linkFramework, enableDebug, zoneIdentifiersForVideo, zoneIdentifiersForInterstitial,
               androidManifestElements, androidSettings);
    }

    bool linkFramework = false;
    // Not enough alone: IsDebug also requires CustomDebug::Enable.
    bool enableDebug = false;
    std::vector<std::string> zoneIdentifiersForVideo;
    std::vector<std::string> zoneIdentifiersForInterstitial;
    // May be empty; then AndroidManifestElements returns it as it is, without the key.
    std::vector<AndroidManifestElement> androidManifestElements;

    static std::string SDKKey() { return Key("sdkKey"); }

    // Only where developers follow the game's own log.
    bool IsDebug() const;
    // The first one carries the key.
    const std::vector<AndroidManifestElement>& AndroidManifestElements();
};
