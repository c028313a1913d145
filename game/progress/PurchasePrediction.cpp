/*
 * Hands the player's spending, watched ads, sessions and battles to the Firebase prediction, and
 * turns an answer into analytics events. The answer arrives as text; once it parses as a number it
 * becomes a user property, and its highest band is reported through three managers unless a saved
 * flag says that was done.
 */
#include "AdvertisingManager.h"
#include "AnalyticsManager.h"
#include "KxAppsflyerManager.h"
#include "KxFirebaseManager.h"
#include "KxTenjinManager.h"
#include "ProgressManager.h"
#include "StringExtension.h"

void ProgressManager::PredictPurchase() const {
    const AdvertisingManager& advertising = *AdvertisingManager::Instance();
    KxFirebaseManager::PredictPurchase(
        {TotalSpendGems(), TotalSpendCoins(), static_cast<float>(advertising.VideoWatchCount()),
         static_cast<float>(advertising.InterstitialWatchCount()), static_cast<float>(TotalSessionsCount()),
         static_cast<float>(BattleCount()), 0});
}

// The answer is a chance up to 1. Each band of it is reported once in a player's life.
void ProgressManager::KxFirebaseManager_OnPredictComplete(const std::string& output) {
    static constexpr struct {
        float from;
        const char *event, *key;
    } BANDS[] = {{0.9f, "predict_purchase_0_9", "wasSentFouthPredictEvent"},
                 {0.8f, "predict_purchase_0_8", "wasSentThirdPredictEvent"},
                 {0.7f, "predict_purchase_0_7", "wasSentSecondPredictEvent"},
                 {0.6f, "predict_purchase_0_6", "wasSentFirstPredictEvent"}};
    const std::optional<float> chance = NumberFromText<float>(output);
    if (!chance) {
        Log::Warning("Can not parse predict output");
        return;
    }
    KxFirebaseManager::SetUserProperty("purchase", output);
    // The bands run from high to low, so the first match is the highest one reached: 0.85 gives
    // the 0.8 band, and below 0.6 there is none. A band already reported ends the call; no lower
    // one is tried instead.
    const auto* const band = std::ranges::find_if(BANDS, [&](const auto& one) { return *chance >= one.from; });
    if (band == std::end(BANDS) || CustomPrefs::GetBool(band->key)) {
        return;
    }
    const CustomPrefs::Together together;
    CustomPrefs::SetBool(band->key, true);
    CustomPrefs::SetString("lastPredictSentEvent", band->event);
    AnalyticsManager::SendEvent(band->event);
    KxTenjinManager::LogEvent(band->event);
    KxAppsflyerManager::LogEvent(band->event);
}
