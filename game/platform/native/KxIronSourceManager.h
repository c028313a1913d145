#pragma once

#include "CustomPrefs.h"

// A network of videos, interstitials and an offer wall. The phone's library doesn't speak for it yet: it answers as if
// all were at hand, and shows nothing.
class KxIronSourceManager {
public:
    static void Initialize() {}
    static std::string GetVersion() { return {}; }

    static bool IsVideoAvailable() { return true; }
    static void ShowVideo() {}
    static bool IsInterstitialAvailable() { return true; }
    static void ShowInterstitial() {}

    static bool IsOfferwallAvailable() { return true; }
    static void ShowOfferwall() {}
    static void ReceiveCredits() {}
    // What the wall has paid in all.
    static int CurrentReceivedCredits() { return CustomPrefs::GetInt("current_received_credits"); }
    static void SaveCredits(int amount) { CustomPrefs::SetInt("current_received_credits", amount); }
};
