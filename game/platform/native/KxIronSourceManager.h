#pragma once

#include <string>

// A network of videos and interstitials. The phone's library doesn't speak for it yet: it answers as if all were at
// hand, and shows nothing.
class KxIronSourceManager {
public:
    static void Initialize() {}
    static std::string GetVersion() { return {}; }

    static bool IsVideoAvailable() { return true; }
    static void ShowVideo() {}
    static bool IsInterstitialAvailable() { return true; }
    static void ShowInterstitial() {}
};
