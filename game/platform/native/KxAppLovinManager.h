#pragma once

// Another network of videos and interstitials; as with KxIronSourceManager, nothing is behind it yet.
class KxAppLovinManager {
public:
    static void Initialize() {}

    static bool IsVideoAvailable() { return true; }
    static void ShowVideo() {}
    static bool IsInterstitialAvailable() { return true; }
    static void ShowInterstitial() {}
};
