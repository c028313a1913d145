#pragma once

#include <string>

#include "Event.h"

// The offer wall: tasks of advertisers that pay the player in a currency of its own.
class KxTapjoyManager {
public:
    static inline Event<bool> OnTapjoyInitialized;    // whether it can be used
    static inline Event<bool> OnTapjoyOfferwallShow;  // false when it could not be shown
    static inline Event<int> OnTapjoyFinish;          // the wall was closed, with so much on the player's account
    static inline Event<int> OnTapjoyEarnCurrency;
    static inline Event<int> OnTapjoySpendCurrency;

    static void SetUserConsent(bool consent);
    static void Initialize();

    static bool IsOfferwallAvailable();
    static void ShowOfferwall();
    static void GetCurrencyBalance();
    static void SpendCurrency(int amount);

private:
    static void TapjoyIsInitialized(bool success);
    static void ContentDidPresent(const std::string& placementName, bool result);
};
