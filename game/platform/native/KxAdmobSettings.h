/*
 * Holds the stored settings for AdMob banners. Describe lists the members that belong to the
 * asset, while the two keys are fetched through Key and so stay out of that list. TestDevicesIDs
 * derives its result from two of the stored lists.
 */
#pragma once

#include "ServiceSettings.h"

enum class BannerPosition { Top = 0, Bottom = 1, TopLeft = 2, TopRight = 3, BottomLeft = 4, BottomRight = 5 };

enum class BannerSize {
    kGADAdSizeBannerType = 0,
    kGADAdSizeLargeBannerType = 1,
    kGADAdSizeMediumRectangleType = 2,
    kGADAdSizeFullBannerType = 3,
    kGADAdSizeLeaderboardType = 4,
    kGADAdSizeSkyscraperType = 5,
    kGADAdSizeSmartBannerPortraitType = 6,
    kGADAdSizeSmartBannerLandscapeType = 7,
    kGADAdSizeFluidType = 8,
    kGADAdSizeInvalidType = 9,
};

class KxAdmobSettings : public ServiceSettings<KxAdmobSettings> {
public:
    void Describe(Fields& fields) {
        FIELDS(androidTestDevices, unitID, positionTypeBanner, isNeedUseViewConstraints, sizeTypeBanner,
               isTestDevicesNeeded, additionalTestDevices, isNeedInitializeAppLovinSDK, linkAdMobFramework,
               linkAppLovinFramework, androidAdditionalTestDevicesIds, menuUnitID, inGameUnitID, androidSettings);
    }

    std::vector<std::string> androidTestDevices;
    std::string unitID;
    BannerPosition positionTypeBanner = BannerPosition::Top;
    bool isNeedUseViewConstraints = false;
    BannerSize sizeTypeBanner = BannerSize::kGADAdSizeBannerType;
    // TestDevicesIDs returns its list whatever this flag says.
    bool isTestDevicesNeeded = true;
    // Not part of TestDevicesIDs, which joins only the two lists whose names begin with android.
    std::vector<std::string> additionalTestDevices;
    bool isNeedInitializeAppLovinSDK = false;
    bool linkAdMobFramework = false;
    bool linkAppLovinFramework = false;
    std::vector<std::string> androidAdditionalTestDevicesIds;
    std::string menuUnitID;
    std::string inGameUnitID;

    static std::string AppKey() { return Key("appKey"); }
    static std::string AppLovinSDKKey() { return Key("appLovinSDKKey"); }

    // With the additional ones.
    std::vector<std::string> TestDevicesIDs() const {
        // Works on a copy, so the stored list doesn't grow with each call. From {a, b} and {b, c}
        // comes {a, b, b, c}: the order is kept and duplicates stay.
        std::vector<std::string> devices = androidTestDevices;
        devices.insert(devices.end(), androidAdditionalTestDevicesIds.begin(), androidAdditionalTestDevicesIds.end());
        return devices;
    }
};
