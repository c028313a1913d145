/*
 * Runs the offer wall through the phone's library. Initialize starts the library and hands it
 * callbacks, whose results reach the game as the events of the class. Consent and requests go
 * through service, and when it turns down a request to show the wall or tell the balance, the
 * matching event fires at once with false or 0.
 */
#include "KxTapjoyManager.h"

#include "ConsentReceiver.h"
#include "ConsentedService.h"
#include "KxAndroidJavaCallback.h"
#include "KxAndroidJavaSingletone.h"
#include "KxTapjoySettings.h"

using Library = KxAndroidJavaSingletone<KxTapjoyManager>;

// KxPrivacyManager looks receivers up by name, so this text must stay the same as in its list.
static const ConsentReceiver RECEIVER("KxTapjoyManager", KxTapjoyManager::SetUserConsent);

static ConsentedService service("KxTapjoyManager",
                                [](bool consent) { Library::CallStatic("KxTapjoySetUserConsent", consent); });
static bool isInitialized = false;

void KxTapjoyManager::SetUserConsent(bool consent) { service.SetUserConsent(consent); }

void KxTapjoyManager::Initialize() {
    const auto report = [](const Event<int>& event) {
        // Holding the event by reference is fine because the events passed in are static members
        // and outlive the call.
        return KxAndroidJavaCallback::ProxyCallback([&event](int currency) { event(currency); });
    };
    const bool isStarted = service.Initialize([&] {
        const KxTapjoySettings& settings = *KxTapjoySettings::Instance();
        Library::CallStatic("KxTapjoyInit", settings.AppKey(), settings.enableDebug, settings.offerwallPlacementTag);
        Library::CallStatic("KxTapjoySetContentForPlacementCallbacks",
                            KxAndroidJavaCallback::ProxyCallback(TapjoyIsInitialized),
                            KxAndroidJavaCallback::ProxyCallback(ContentDidPresent), report(OnTapjoyFinish),
                            report(OnTapjoyEarnCurrency), report(OnTapjoySpendCurrency));
    });
    // False from service is told to listeners here. After a start that went ahead,
    // TapjoyIsInitialized tells them.
    if (!isStarted) {
        OnTapjoyInitialized(false);
    }
}

void KxTapjoyManager::TapjoyIsInitialized(bool success) {
    // The state is set before the event fires, so a listener that asks IsOfferwallAvailable gets
    // the new answer.
    isInitialized = success;
    if (!success) {
        service.Fail();
    }
    OnTapjoyInitialized(success);
}

void KxTapjoyManager::ContentDidPresent(const std::string& placementName, bool result) {
    // Answers for other placements are dropped, since the event speaks only for the offer wall.
    if (placementName == KxTapjoySettings::Instance()->offerwallPlacementTag) {
        OnTapjoyOfferwallShow(result);
    }
}

bool KxTapjoyManager::IsOfferwallAvailable() { return isInitialized && !service.HasFailed(); }

void KxTapjoyManager::ShowOfferwall() {
    if (!service.Use("ShowOfferwall() - 显示广告墙失败",
                     [] { Library::CallStatic("KxTapjoyShowContentForPlacement"); })) {
        OnTapjoyOfferwallShow(false);
    }
}

void KxTapjoyManager::GetCurrencyBalance() {
    if (!service.Use("GetCurrencyBalance() - 获取货币余额失败",
                     [] { Library::CallStatic("KxTapjoyGetCurrencyBalance"); })) {
        OnTapjoyEarnCurrency(0);
    }
}

// Unlike the two requests above, a refused one fires no event here.
void KxTapjoyManager::SpendCurrency(int amount) {
    service.Use("SpendCurrency() - 消费货币失败", [=] { Library::CallStatic("KxTapjoySpendCurrency", amount); });
}
