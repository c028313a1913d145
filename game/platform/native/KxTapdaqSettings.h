/*
 * Holds the settings of the Tapdaq service. Its fields are listed in Describe, while the client
 * key comes from the secrets through ServiceSettings and is no field.
 */
#pragma once

#include "ServiceSettings.h"

class KxTapdaqSettings : public ServiceSettings<KxTapdaqSettings> {
public:
    void Describe(Fields& fields) {
        FIELDS(appID, schemePrefix, placementTag, isPortrait, enableTestMode, additionalURLSchemes,
               additionalQueriesSchemes, queriesSchemes, deepLinkName, androidSettings);
    }

    std::string appID;
    std::string schemePrefix;
    std::string placementTag;
    bool isPortrait = false;
    bool enableTestMode = false;
    std::vector<std::string> additionalURLSchemes;
    std::vector<std::string> additionalQueriesSchemes;
    std::vector<std::string> queriesSchemes;  // by which the maker's other games are found on the phone
    std::string deepLinkName;

    static std::string ClientKey() { return Key("key"); }

    // With the additional ones.
    std::vector<std::string> QueriesSchemes() const {
        // Joins on a copy, so the stored list doesn't grow with each call. The additional schemes
        // come last, and one that is in both lists appears twice.
        std::vector<std::string> schemes = queriesSchemes;
        schemes.insert(schemes.end(), additionalQueriesSchemes.begin(), additionalQueriesSchemes.end());
        return schemes;
    }
    const std::string& PlacementTag() const {
        // An empty tag is only logged: the caller still gets the empty text.
        if (placementTag.empty()) {
            CustomDebug::LogError("Placement tag is empty!");
        }
        return placementTag;
    }
};
