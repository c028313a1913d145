/*
 * Takes the calls about videos, interstitials, banners and offer walls and passes them on to
 * AppsFlyer, Facebook, Tenjin and the game's own analytics. The show handlers set the showing
 * flags and report through the small helpers at the top. The finish handlers for videos and
 * interstitials clear the flags, raise the watch counts and then give the game its result. Offer
 * wall currency takes two routes: ironSource payments are settled here at once, Tapjoy ones wait
 * for a later call.
 */
#include "AdvertisingManager.h"
#include "AnalyticsManager.h"
#include "KxAppsflyerManager.h"
#include "KxFacebookManager.h"
#include "KxIronSourceManager.h"
#include "KxTapjoyManager.h"
#include "KxTenjinManager.h"
#include "UserPropertyKeys.h"

// What the networks tell, and which services hear of it.

using Keys = AnalyticsKeys::ParametersKeys;
using Marketing = AnalyticsKeys::Marketing;
using RemoteKeys = AnalyticsKeys::RemoteSettingsKeys;

namespace {

// One row per network. Both kinds of advertisement share the counter, so three videos and two
// interstitials from one network count as five.
struct NetworkEvents {
    const char* show;  // anything
    const char* videoShow;
    const char* interstitialShow;
    AdCounter counter;
};

// ReportShow looks a network up with at(), which throws if it has no row, so a new AdType needs
// one here before its shows are reported.
const std::map<AdType, NetworkEvents> EVENTS = {
    {AdType::SuperSonic,
     {Marketing::APPSFLYER_SUPERSONIC_AD_EVENT,
      AnalyticsKeys::VIDEO_IRONSOURCE_SHOW,
      AnalyticsKeys::INTERSTITIAL_IRONSOURCE_SHOW,
      {"ironsource_show_count", "ironsource_show_", {10, 20, 30, 70, 110}}}},
    {AdType::AppLovin,
     {Marketing::APPSFLYER_APPLOVIN_AD_EVENT,
      AnalyticsKeys::VIDEO_APPLOVIN_SHOW,
      AnalyticsKeys::INTERSTITIAL_APPLOVIN_SHOW,
      {"applovin_show_count", "applovin_show_", {10, 20, 30}}}}};

const AdCounter BANNER_LOADS{"admob_banner_load_count", "admob_load_", {20, 35, 50}};

// The new total is stored first, then the counter is asked for the event that belongs to it. An
// empty name means that this total has none.
void CountUp(const AdCounter& counter) {
    const int32_t count = CustomPrefs::GetInt(counter.key) + 1;
    CustomPrefs::SetInt(counter.key, count);
    if (const std::string event = counter.EventAt(count); !event.empty()) {
        KxAppsflyerManager::LogEvent(event);
    }
}

// The pointer to a member picks the column, so one function serves both kinds. AppLovin with
// videoShow sends af_applovin_show and video_applovin_show to AppsFlyer, video_applovin_show to
// the analytics, and adds one to applovin_show_count.
void ReportShow(AdType network, const char* NetworkEvents::*event) {
    const NetworkEvents& events = EVENTS.at(network);
    KxAppsflyerManager::LogEvent(events.show);
    KxAppsflyerManager::LogEvent(events.*event);
    AnalyticsManager::SendEvent(events.*event);
    CountUp(events.counter);
}

void ReportToFacebook(const char* event, const char* kind) {
    KxFacebookManager::LogEventWithoutValue(event, {{Keys::FB_AD_TYPE, kind}});
}

void ReportRevenue(const char* event, float revenue) {
    KxAppsflyerManager::LogRichEvent(event, {{"af_revenue", fmt::format("{}", revenue)}});
}

}  // namespace

// Videos

void AdvertisingManager::OnVideoShow(AdType network, bool isShown) {
    if (isShown) {
        isVideoShowing = true;
        ReportShow(network, &NetworkEvents::videoShow);
    } else {
        // Whoever asked for the video is still waiting, and no finish will follow a show that
        // failed, so the answer is given now.
        AnswerVideo(false);
    }
    AnalyticsManager::SendEvent(AnalyticsKeys::VIDEO_SHOW, {{Keys::PLACEMENT, VideoType}});
    KxTenjinManager::LogEvent(AnalyticsKeys::VIDEO_SHOW);
    ReportToFacebook(Marketing::FB_AD_IMPRESSION, Keys::FB_VIDEO);
}

void AdvertisingManager::OnVideoFinish(bool isRewarded) {
    isVideoShowing = false;
    SetVideoWatchCount(VideoWatchCount() + 1);
    // Read again after the raise, so the property holds the new total.
    AnalyticsManager::SetUserProperty(UserPropertyKeys::VIDEO_WATCH_COUNT, VideoWatchCount());
    AnswerVideo(isRewarded);
}

void AdvertisingManager::AnswerVideo(bool isRewarded) {
    OnVideoAdFinish(isRewarded);
    // Emptied before it is called: a second answer finds nothing to call, and a callback that asks
    // for another video can store a new one without losing it.
    if (const auto callback = std::exchange(callbackVideo, nullptr)) {
        callback(isRewarded);
    }
}

void AdvertisingManager::OnVideoClick() { ReportToFacebook(Marketing::FB_AD_CLICK, Keys::FB_VIDEO); }

// Interstitials

void AdvertisingManager::OnInterstitialShow(AdType network, bool isShown) {
    if (!isShown) {
        OnInterstitialAdFinish(false);
        return;
    }
    isInterstitialShowing = true;
    ReportShow(network, &NetworkEvents::interstitialShow);
    KxTenjinManager::LogEvent(AnalyticsKeys::INTERSTITIAL_SHOW);
    ReportToFacebook(Marketing::FB_AD_IMPRESSION, Keys::FB_INTERSTITIAL);
}

void AdvertisingManager::OnInterstitialFinish() {
    isInterstitialShowing = false;
    SetInterstitialWatchCount(InterstitialWatchCount() + 1);
    AnalyticsManager::SetUserProperty(UserPropertyKeys::INTERSTITIAL_WATCH_COUNT, InterstitialWatchCount());
    OnInterstitialAdFinish(true);
}

void AdvertisingManager::OnInterstitialClick() { ReportToFacebook(Marketing::FB_AD_CLICK, Keys::FB_INTERSTITIAL); }

// The banner

void AdvertisingManager::OnBannerLoad(bool isLoaded) {
    // A load counts as an impression while the banner is showing, and is left out otherwise.
    if (!isLoaded || !isBannerShowing) {
        return;
    }
    constexpr float ADMOB_IMPRESSION_DEFAULT_REVENUE = 0.00016f;
    // Zero or less means that no revenue is known: 0 reports 0.00016, while 0.002 reports 0.002.
    const bool isKnown = receivedAdMobImpressionRevenue > 0;
    ReportRevenue(AnalyticsKeys::AF_ADMOB_LOAD_AD,
                  isKnown ? receivedAdMobImpressionRevenue : ADMOB_IMPRESSION_DEFAULT_REVENUE);
    ReportToFacebook(Marketing::FB_AD_IMPRESSION, Keys::FB_BANNER);
    CountUp(BANNER_LOADS);
}

void AdvertisingManager::OnBannerClick() { ReportToFacebook(Marketing::FB_AD_CLICK, Keys::FB_BANNER); }

// The offer walls

void AdvertisingManager::OnOfferwallFinish(int reward) {
    isOfferwallShowing = false;
    if (reward > 0) {
        OnOfferwallRewardReady(reward);
    }
}

// The first wall says itself when it has paid.
void AdvertisingManager::SpendOfferwallCurrencyForType(OfferwallType type, int amount) {
    if (type == OfferwallType::Tapjoy) {
        // The report and the reward follow in KxTapjoyManager_OnTapjoySpendCurrency. Giving them
        // here too would pay twice.
        KxTapjoyManager::SpendCurrency(amount);
        return;
    }
    constexpr float DOLLARS_FOR_GEM = 0.005f;
    const float dollarsForGem =
        AnalyticsManager::RemoteSettingsGetFloat(RemoteKeys::REMOTE_KEY_OFFERWALL_COEF, DOLLARS_FOR_GEM);
    // It has a name so that it lasts to the end of the function and spans both SaveCredits and
    // OnOfferwallRewardSpend.
    const CustomPrefs::Together together;  // what the wall has paid, and the gems for it
    KxIronSourceManager::SaveCredits(KxIronSourceManager::CurrentReceivedCredits() + amount);
    // At the default rate an amount of 200 reports about 1 dollar.
    ReportRevenue(Marketing::IRONSOURCE_OFFERWALL_REWARD, dollarsForGem * static_cast<float>(amount));
    OnOfferwallRewardSpend(amount);
}

void AdvertisingManager::KxTapjoyManager_OnTapjoySpendCurrency(int amount) {
    ReportRevenue(
        Marketing::TAPJOY_OFFERWALL_REWARD,
        OfferwallRevenue(amount, KxFirebaseManager::GetRemoteSettingsFloat(RemoteKeys::TAPJOY_OFFERWALL_COEFFICIENT),
                         KxFirebaseManager::GetRemoteSettingsFloat(RemoteKeys::TAPJOY_OFFERWALL_NOMINAL_VALUE)));
    OnOfferwallRewardSpend(amount);
}
