#pragma once

#include "SingletonComponent.h"

// Advertisements. There are none but the publisher's rewarded videos; the rest never shows.
class AdvertisingManager : public SingletonComponent<AdvertisingManager> {
public:
    static inline Event<> OnVideoAdStart;
    static inline Event<bool> OnVideoAdFinish;  // whether the player gets the reward
    static inline Event<> OnInterstitialAdStart;
    static inline Event<bool> OnInterstitialAdFinish;  // false when it could not be shown
    static inline Event<int> OnOfferwallRewardReady;

    std::string VideoType;  // what the next video is for

    bool IsVideoAvailable() const { return true; }
    bool IsVideoShowing() const { return false; }
    bool IsInterstitialShowing() const { return false; }
    bool IsOfferwallShowing() const { return false; }

    // Calls back with true when the reward is granted.
    void ShowVideo(const std::function<void(bool)>& callback);
    void ShowInterstitial() {}
    void ShowBanner() {}
    void HideBanner() {}
};
