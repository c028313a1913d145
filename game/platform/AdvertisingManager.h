#pragma once

#include "AdRules.h"
#include "AnalyticsKeys.h"
#include "KxFirebaseManager.h"
#include "Saved.h"
#include "SingletonComponent.h"

// Advertisements of all kinds. Rewarded videos are the publisher's; what else there is comes from the networks behind
// the phone's library, and never shows without one.
class AdvertisingManager : public SingletonComponent<AdvertisingManager> {
public:
    void Describe(Fields& fields) { FIELDS(filesAddress); }

    std::string filesAddress;  // of the server that tells weights and prices; empty when there is none

    static inline Event<> OnVideoAdStart;
    static inline Event<bool> OnVideoAdFinish;  // whether the player gets the reward
    static inline Event<> OnInterstitialAdStart;
    static inline Event<bool> OnInterstitialAdFinish;  // false when it could not be shown
    static inline Event<bool> OnOfferwallInitialized;  // whether it can be used
    static inline Event<int> OnOfferwallRewardReady;   // gems that the player can claim
    static inline Event<int> OnOfferwallRewardSpend;   // gems that are paid out now

    // Rewarded videos.
    std::string VideoType;  // what the next one is for: AnalyticsKeys::ParametersKeys::VideoType
    bool IsVideoAvailable() const { return true; }
    bool IsVideoShowing() const { return isVideoShowing; }
    // Calls back with true when the reward is granted.
    void ShowVideo(const std::function<void(bool)>& callback);
    void ShowVideoForAd(AdType network, std::function<void(bool)> callback);

    // Interstitials, those for the maker's other games, and the banner.
    bool IsInterstitialShowing() const { return isInterstitialShowing; }
    bool IsInterstitialAvailable() const;
    void ShowInterstitial();
    bool IsTapdaqAvailable() const;
    void ShowCrossPromo();
    void ShowBanner();
    void HideBanner();

    // The offer walls, where tasks are paid in gems.
    static bool IsOfferwallAvailableForType(OfferwallType type);
    static void ShowOfferwallForType(OfferwallType type);
    static void FetchOfferwallCurrencyBalanceForType(OfferwallType type);
    // Claims what the wall has paid: see OnOfferwallRewardSpend.
    static void SpendOfferwallCurrencyForType(OfferwallType type, int amount);
    // The one in use.
    static OfferwallType CurrentOfferwallType() { return OfferwallType::Tapjoy; }
    bool IsOfferwallAvailable() const { return IsOfferwallAvailableForType(CurrentOfferwallType()); }
    bool IsOfferwallShowing() const { return isOfferwallShowing; }
    void ShowOfferwall();
    void GetOfferwallCurrencyBalance();
    void SpendOfferwallCurrency(int amount);

    // Told by the networks.
    void OnVideoShow(AdType network, bool isShown);
    void OnVideoFinish(bool isRewarded);
    void OnVideoClick();
    void OnInterstitialShow(AdType network, bool isShown);
    void OnInterstitialFinish();
    void OnInterstitialClick();
    void OnBannerLoad(bool isLoaded);
    void OnBannerClick();
    void OnOfferwallShow(bool isShown) { isOfferwallShowing = isShown; }
    void OnOfferwallFinish(int reward);

    SAVED(int32_t, VideoWatchCount, "video_watch_count", 0)
    SAVED(int32_t, InterstitialWatchCount, "interstitial_watch_count", 0)
    // Offers of tanks differ between groups of players.
    SAVED(int32_t, TankOfferGroupNumber, "tanks_offer_group_number",
          AnalyticsKeys::RemoteSettingsKeys::REMOTE_UPGRADE_PACK_DEFAULT)

protected:
    void OnEnable() override;

private:
    SAVED(bool, IsTankOfferABTestGenerated, "is_tank_offer_abtest_generated", false)

    void GameManager_OnGameLoad();
    void FillUserAdPriority(const std::optional<std::vector<int32_t>>& receivedAdWeights = {});
    Routine LoadFromServer(std::string file, std::function<void(const std::string&)> take);
    void AnswerVideo(bool isRewarded);
    void KxTapdaqManager_OnTapdaqInterstitialShow(bool isShown) { isCrossPromoShowing |= isShown; }
    void KxTapdaqManager_OnTapdaqInterstitialFinish() { isCrossPromoShowing = false; }
    void KxTapjoyManager_OnTapjoyInitialized(bool success) { OnOfferwallInitialized(success); }
    void KxTapjoyManager_OnTapjoySpendCurrency(int amount);
    void KxFirebaseManager_OnRemoteConfigDidFetch(RemoteConfigFetchStatus status);

    std::vector<AdType> adPriority;
    float receivedAdMobImpressionRevenue = 0;  // dollars for one banner, once known
    std::function<void(bool)> callbackVideo;
    bool isVideoShowing = false;
    bool isInterstitialShowing = false;
    bool isCrossPromoShowing = false;
    bool isBannerShowing = false;
    bool isOfferwallShowing = false;
};
