/*
 * Holds the stored settings for ironSource. The banner's size and position form a struct with its
 * own Describe, nested as one field, and the parts of the network in use are packed into one
 * number.
 */
#pragma once

#include "ServiceSettings.h"

struct IronSourceBannerSettings {
    enum class IronSourceBannerSize { Default = 0, Large = 1, Rectangle = 2, Smart = 3 };
    // Same names and numbers as BannerPosition, yet a separate type: one becomes the other only by
    // a cast.
    enum class IronSourceBannerPosition {
        Top = 0,
        Bottom = 1,
        TopLeft = 2,
        TopRight = 3,
        BottomLeft = 4,
        BottomRight = 5
    };

    void Describe(Fields& fields) { FIELDS(size, position); }

    IronSourceBannerSize size = IronSourceBannerSize::Default;
    IronSourceBannerPosition position = IronSourceBannerPosition::Top;
};

// Flags: what of the network is used.
enum class IronSourceModule { RewardedVideo = 1, Interstitial = 2, Banner = 4, Offerwall = 8 };

class KxIronSourceSettings : public ServiceSettings<KxIronSourceSettings> {
public:
    void Describe(Fields& fields) {
        FIELDS(checkValidate, excludeFrameworks, linkIronSourceFramework, modules, bannerSettings, androidSettings);
    }

    bool checkValidate = false;
    std::vector<std::string> excludeFrameworks;
    bool linkIronSourceFramework = true;
    // 1 | 2 gives 3: videos and interstitials, without banner (4) and offer wall (8). It is an int
    // because a scoped enum has no | of its own.
    int modules = static_cast<int>(IronSourceModule::RewardedVideo) | static_cast<int>(IronSourceModule::Interstitial);
    IronSourceBannerSettings bannerSettings;

    static std::string AppKey() { return Key("appKey"); }
};
