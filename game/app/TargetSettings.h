/*
 * Holds the edition, identifiers, names and version of the application in one shared asset.
 * Describe lists the fields for the asset, and the static getters read them through Instance, so
 * callers don't need to hold it.
 */
#pragma once

#include "AssetSingleton.h"

// Numbered from 1, so a 0 equals neither edition and doesn't count as ad-free.
enum class TargetType { F2P = 1, AdFree = 2 };

// Which edition of the game this is, as stores and services know it.
class TargetSettings : public AssetSingleton<TargetSettings> {
public:
    void Describe(Fields& fields) {
        FIELDS(applicationType, applicationIdentifier, applicationName, applicationCompany, engineProjectID,
               versionName);
    }

    TargetType applicationType = TargetType::F2P;
    std::string applicationIdentifier;
    std::string applicationName;
    std::string applicationCompany;
    std::string engineProjectID;
    std::string versionName;

    static bool IsAdFree() { return Instance()->applicationType == TargetType::AdFree; }
    // This and the text getters below return references into the asset; copy what has to outlive
    // it.
    static const std::string& VersionName() { return Instance()->versionName; }
    static const std::string& TargetApplicationIdentifier() { return Instance()->applicationIdentifier; }
    static const std::string& TargetApplicationName() { return Instance()->applicationName; }
    static const std::string& TargetApplicationCompany() { return Instance()->applicationCompany; }
    static const std::string& TargetEngineProjectID() { return Instance()->engineProjectID; }
};
