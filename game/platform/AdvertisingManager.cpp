/*
 * Starts the advertising libraries when the game has loaded and leads each request for a video,
 * interstitial, banner or offer wall to the one that serves it. Two tables of functions translate
 * a network or wall into calls, so the methods need no branches by type. Loading also fills
 * adPriority, and until then no interstitial counts as available. Weights from the server arrive
 * later and can cause a new draw of the saved order. The flags for what is showing keep a second
 * interstitial or cross promotion from opening over the first.
 */
#include "AdvertisingManager.h"

#include "Constant.h"
#include "CustomDebug.h"
#include "GameManager.h"
#include "Json.h"
#include "KxAdmobManager.h"
#include "KxAppLovinManager.h"
#include "KxIronSourceManager.h"
#include "KxTapdaqManager.h"
#include "KxTapjoyManager.h"
#include "WebRequest.h"

COMPONENT(AdvertisingManager);

static const char* const WEIGHTS_KEY = "ad_priority_weights";
static const char* const LIST_KEY = "ad_priority_list";

void AdvertisingManager::OnEnable() {
    Listen(GameManager::OnGameLoaded, &AdvertisingManager::GameManager_OnGameLoad);
    Listen(KxFirebaseManager::OnRemoteConfigDidFetch, &AdvertisingManager::KxFirebaseManager_OnRemoteConfigDidFetch);
    Listen(KxTapdaqManager::OnTapdaqInterstitialShow, &AdvertisingManager::KxTapdaqManager_OnTapdaqInterstitialShow);
    Listen(KxTapdaqManager::OnTapdaqInterstitialFinish,
           &AdvertisingManager::KxTapdaqManager_OnTapdaqInterstitialFinish);
    Listen(KxTapjoyManager::OnTapjoyInitialized, &AdvertisingManager::KxTapjoyManager_OnTapjoyInitialized);
    Listen(KxTapjoyManager::OnTapjoyOfferwallShow, &AdvertisingManager::OnOfferwallShow);
    Listen(KxTapjoyManager::OnTapjoyFinish, &AdvertisingManager::OnOfferwallFinish);
    Listen(KxTapjoyManager::OnTapjoySpendCurrency, &AdvertisingManager::KxTapjoyManager_OnTapjoySpendCurrency);
}

void AdvertisingManager::GameManager_OnGameLoad() {
    KxAppLovinManager::Initialize();
    KxIronSourceManager::Initialize();
    KxAdmobManager::Initialize();
    KxTapdaqManager::Initialize();
    // Runs without received weights first, so that there is an order while the download is under
    // way, or if it fails.
    FillUserAdPriority();
    if (!filesAddress.empty()) {
        StartRoutine(LoadFromServer("/game-data-ratio/kestra.txt", [this](const std::string& text) {
            // A text with an unreadable line gives no weights, and the saved ones stay in force.
            if (const auto weights = ReadAdWeights(text)) {
                FillUserAdPriority(weights);
            }
        }));
        StartRoutine(LoadFromServer("/game-data-revenue/kestraandroid_revenue.txt", [this](const std::string& text) {
            // A text that doesn't begin with a number gives 0, the same value that the field
            // starts with.
            receivedAdMobImpressionRevenue = std::strtof(text.c_str(), nullptr);
        }));
    }
}

// All players of one group get the same offers, for as long as they play.
void AdvertisingManager::KxFirebaseManager_OnRemoteConfigDidFetch(RemoteConfigFetchStatus) {
    // The saved flag lets only the first call decide the group. Later ones, even with another
    // number in the remote settings, leave it alone.
    if (!IsTankOfferABTestGenerated()) {
        SetIsTankOfferABTestGenerated(true);
        SetTankOfferGroupNumber(
            KxFirebaseManager::GetRemoteSettingsInt(AnalyticsKeys::RemoteSettingsKeys::REMOTE_UPGRADE_PACK));
    }
}

// Videos, interstitials and the banner

namespace {

struct Network {
    void (*showVideo)();
    bool (*isInterstitialAvailable)();
    void (*showInterstitial)();
};

// Lookups use at(), which throws for a missing key, so a new AdType needs a row here before it can
// be asked.
const std::map<AdType, Network> NETWORKS = {
    {AdType::SuperSonic,
     {KxIronSourceManager::ShowVideo, KxIronSourceManager::IsInterstitialAvailable,
      KxIronSourceManager::ShowInterstitial}},
    {AdType::AppLovin,
     {KxAppLovinManager::ShowVideo, KxAppLovinManager::IsInterstitialAvailable, KxAppLovinManager::ShowInterstitial}}};

bool HasInterstitial(AdType network) { return NETWORKS.at(network).isInterstitialAvailable(); }

struct Offerwall {
    bool (*isAvailable)();
    void (*show)();
    void (*fetchBalance)();
};

// The methods without a type use only the wall that CurrentOfferwallType names; the other row is
// reached by passing its type explicitly.
const std::map<OfferwallType, Offerwall> OFFERWALLS = {
    {OfferwallType::Tapjoy,
     {KxTapjoyManager::IsOfferwallAvailable, KxTapjoyManager::ShowOfferwall, KxTapjoyManager::GetCurrencyBalance}},
    {OfferwallType::Ironsource,
     {KxIronSourceManager::IsOfferwallAvailable, KxIronSourceManager::ShowOfferwall,
      KxIronSourceManager::ReceiveCredits}}};

}  // namespace

// Goes through Constant::openVideo and not through the table of networks. The callback may be
// empty, and from here it is called with true only. The lambda keeps its own copy, so the caller's
// need not live on.
void AdvertisingManager::ShowVideo(const std::function<void(bool)>& callback) {
    Constant::openVideo([callback] {
        if (callback) {
            callback(true);
        }
    });
}

void AdvertisingManager::ShowVideoForAd(AdType network, std::function<void(bool)> callback) {
    // Stored before the network is called, so that an answer arriving during that call already
    // finds it. There is room for one callback: a new request replaces the earlier one.
    callbackVideo = std::move(callback);
    NETWORKS.at(network).showVideo();
}

bool AdvertisingManager::IsInterstitialAvailable() const {
    return !isInterstitialShowing && std::ranges::any_of(adPriority, HasInterstitial);
}

void AdvertisingManager::ShowInterstitial() {
    if (IsInterstitialAvailable()) {
        // The check above has just found a network with an interstitial, which is why the result
        // is used without comparing it to the end. The first match in adPriority wins.
        NETWORKS.at(*std::ranges::find_if(adPriority, HasInterstitial)).showInterstitial();
    }
}

bool AdvertisingManager::IsTapdaqAvailable() const {
    return !isCrossPromoShowing && KxTapdaqManager::IsInterstitialAvailable();
}

void AdvertisingManager::ShowCrossPromo() {
    if (IsTapdaqAvailable()) {
        KxTapdaqManager::ShowInterstitial();
    }
}

void AdvertisingManager::ShowBanner() {
    if (KxAdmobManager::IsBannerAvailable()) {
        isBannerShowing = true;
        KxAdmobManager::ShowBanner();
    }
}

void AdvertisingManager::HideBanner() {
    // Clears the flag and yields its old value in one step, so hiding twice, or without a banner,
    // doesn't reach the library.
    if (std::exchange(isBannerShowing, false)) {
        KxAdmobManager::HideBanner();
    }
}

// The offer walls

bool AdvertisingManager::IsOfferwallAvailableForType(OfferwallType type) { return OFFERWALLS.at(type).isAvailable(); }

void AdvertisingManager::ShowOfferwallForType(OfferwallType type) { OFFERWALLS.at(type).show(); }

void AdvertisingManager::FetchOfferwallCurrencyBalanceForType(OfferwallType type) {
    OFFERWALLS.at(type).fetchBalance();
}

void AdvertisingManager::ShowOfferwall() {
    // Without an available wall the request is dropped silently; the same holds for the balance
    // and for spending below.
    if (IsOfferwallAvailable()) {
        ShowOfferwallForType(CurrentOfferwallType());
    }
}

void AdvertisingManager::GetOfferwallCurrencyBalance() {
    if (IsOfferwallAvailable()) {
        FetchOfferwallCurrencyBalanceForType(CurrentOfferwallType());
    }
}

void AdvertisingManager::SpendOfferwallCurrency(int amount) {
    if (IsOfferwallAvailable()) {
        SpendOfferwallCurrencyForType(CurrentOfferwallType(), amount);
    }
}

// In which order the networks are asked

void AdvertisingManager::FillUserAdPriority(const std::optional<std::vector<int32_t>>& receivedAdWeights) {
    const auto weights = Json::Deserialize<std::vector<int32_t>>(CustomPrefs::GetString(WEIGHTS_KEY));
    // Both parts have to be there: weights without a saved order count as not drawn.
    const bool isDrawn = weights && !CustomPrefs::GetString(LIST_KEY).empty();
    // An order once drawn is kept from one start to the next, since a new draw could change it
    // each time. After a draw with 1 and 3, receiving 1 and 3 again changes nothing, while
    // receiving 1 and 1 draws anew.
    if (!isDrawn || (receivedAdWeights && receivedAdWeights != weights)) {
        // Received weights go before saved ones. With neither, the single weight 1 yields an order
        // with just the first network.
        const std::vector<int32_t> source = receivedAdWeights ? *receivedAdWeights : weights.value_or(std::vector{1});
        const CustomPrefs::Together together;
        // The weights are saved along with the order drawn from them, as the comparison above
        // needs to know which ones it came from.
        CustomPrefs::SetString(WEIGHTS_KEY, Json::Serialize(source));
        CustomPrefs::SetString(LIST_KEY, Json::Serialize(OrderOfNetworks(source, Random::Value())));
    }
    adPriority = {AdType::SuperSonic};  // whatever was drawn: no other network is in use
}

// Both parameters are taken by value: a coroutine keeps its own copies, and take is still needed
// after the wait, when the caller's temporaries are gone.
Routine AdvertisingManager::LoadFromServer(std::string file, std::function<void(const std::string&)> take) {
    const auto answer = WebRequest(filesAddress + file).Send();
    co_await Until([=] { return answer->isDone; });
    // Only a good answer reaches take. After a failure the values from before stay, and there is
    // no second attempt here.
    if (answer->IsGood()) {
        take(answer->body);
    } else {
        CustomDebug::LogWarning("Fail to download ad priority with error {}", answer->error);
    }
}
