/*
 * Settles the player's consent before the game goes on. Initialize gets the advertising id, the
 * server is asked for the player's status, and NextConsentStep picks the way from there. Unless
 * data was deleted, each way leads to TriggerInitCallback, which tells the services first and then
 * the caller, though it may wait for the player's answers. Later, a return from pause repeats the
 * checks of id and status, and a network that comes back sends an agreement still owed to the
 * server.
 */
#include "KxPrivacyManager.h"

#include "Browser.h"
#include "ConsentDialogs.h"
#include "ConsentReceiver.h"
#include "ConsentRules.h"
#include "DeviceIdentifiers.h"
#include "GameManager.h"
#include "KxEeaLocationManager.h"
#include "KxFirebaseManager.h"
#include "KxInternetReachabilityManager.h"
#include "KxPrivacySettings.h"
#include "Scheduler.h"
#include "WhileAlive.h"

COMPONENT(KxPrivacyManager);

// In seconds.
static constexpr float LONGEST_STATUS_WAIT = 0.5f;
static constexpr float LONGEST_TERMS_WAIT = 2;
static constexpr float LOCATION_GRACE = 0.5f;
static constexpr float SHORTEST_DIALOG_DELAY = 0.1f;

// In the order in which they hear of the consent.
static constexpr const char* CONSENT_API_CLASSES_NAMES[] = {
    "KxAppsflyerManager",  "KxFirebaseManager", "KxTenjinManager", "KxTapjoyManager",
    "KxFacebookManager",   "KxAdmobManager",    "KxTapdaqManager", "KxAppLovinManager",
    "KxIronSourceManager", "KxAppodealManager", "AppLovinManager"};

static void SetUserConsent(bool consent) {
    for (const char* const name : CONSENT_API_CLASSES_NAMES) {
        // A name without a receiver is passed over, so the list may hold services that register
        // none.
        const auto bridge = ConsentReceiver::all.find(name);
        if (bridge != ConsentReceiver::all.end()) {
            bridge->second(consent);
        }
    }
}

// For two that may go on: the first one does.
static std::function<void()> Once(std::function<void()> call) {
    // The function is shared because the result gets copied, once for the timer and once for the
    // web answer. With a copy each, both would run.
    return [call = std::make_shared<std::function<void()>>(std::move(call))] {
        // Taken out before it runs, so even a call from within itself finds nothing left to do.
        if (const std::function<void()> due = std::exchange(*call, {})) {
            due();
        }
    };
}

void KxPrivacyManager::Awake() {
    SingletonComponent::Awake();
    ListenWhileAlive(KxFirebaseManager::OnInitialize, &KxPrivacyManager::KxFirebaseManager_OnInitialize);
    ListenWhileAlive(KxInternetReachabilityManager::OnInternetReachabilityChanged,
                     &KxPrivacyManager::KxInternetReachabilityManager_OnInternetReachabilityChanged);
}

// What is known already

void KxPrivacyManager::Initialize(std::function<void(PrivacyPluginResponse)> callback) {
    initCallback = std::move(callback);
    DeviceIdentifiers::requestAdvertisingId(WhileAlive(this, &KxPrivacyManager::Begin));
}

void KxPrivacyManager::Begin(const std::string& advertisingId, bool isTrackingAllowed) {
    StoreIdfa(advertisingId, isTrackingAllowed);
    // Goes through the scheduler even with no delay, so the status check doesn't run inside the
    // callback of the id.
    Scheduler::CallMethodWithDelay(
        this, [this] { CheckUserStatus([this] { CheckShowingPopup(); }, true); }, 0);
}

void KxPrivacyManager::StoreIdfa(const std::string& advertisingId, bool isTrackingAllowed) {
    // Without permission or with an empty id, whatever reports already holds stays as it is.
    if (isTrackingAllowed && !advertisingId.empty()) {
        reports.idfa = advertisingId;
    }
}

void KxPrivacyManager::CheckIdfa(const std::string& advertisingId, bool isTrackingAllowed) {
    StoreIdfa(advertisingId, isTrackingAllowed);
    if (isTrackingAllowed) {
        reports.SendIdfa();
    }
}

void KxPrivacyManager::CheckUserStatus(const std::function<void()>& continuation, bool isResponseTimeLimited) {
    // A player without an id can't be looked up, so the continuation runs at once, within this
    // call.
    if (UserId().empty()) {
        continuation();
        return;
    }
    const std::function<void()> goOn = Once(continuation);
    // At the start the game waits half a second at most. An answer after that still updates the
    // consent and the services below, but goOn does nothing any more. Without the limit, the
    // continuation waits for the answer.
    if (isResponseTimeLimited) {
        Scheduler::CallMethodWithDelay(this, goOn, LONGEST_STATUS_WAIT);
    }
    const WebRequest request = AskPrivacyServer("/user/" + WebRequest::Escape(UserId()));
    statusAnswer = request.Send([=, this](const WebAnswer& answer) {
        // A failed request or an unreadable body gives no status, and then nothing known about the
        // player changes.
        const std::optional<PrivacyStatus> status =
            answer.status == 200 ? ReadPrivacyStatus(answer.body) : std::nullopt;
        // The mark is only set here, never taken back: a later status of an active player leaves
        // it alone.
        if (status && status->isDataDeleted) {
            SetWasPersonalDataDeleted(true);
        }
        // The services hear only of a difference. With consent stored as true, an answer of false
        // is stored and passed on, and another true does nothing.
        if (status && status->isConsentGiven != IsUserConsentAvailable()) {
            SetIsUserConsentAvailable(status->isConsentGiven);
            SetUserConsent(status->isConsentGiven);
        }
        goOn();
    });
}

void KxPrivacyManager::CheckShowingPopup() {
    switch (NextConsentStep({WasPersonalDataDeleted(), WasPrivacyPopupsShown(), WebRequest::IsNetworkReachable(),
                             IsLastPositionInEurope()})) {
        case ConsentStep::DeleteData:
            TriggerDataDeletingActions();
            break;
        case ConsentStep::KeepAnswer:
            // The game goes on first. After that the id is checked again, or the agreement is sent
            // if the server hasn't got it yet.
            TriggerInitCallback();
            if (WasIdfaSavedOnServer()) {
                DeviceIdentifiers::requestAdvertisingId(WhileAlive(this, &KxPrivacyManager::CheckIdfa));
            } else {
                reports.SendAgreement();
            }
            break;
        case ConsentStep::AskLocation:
            RequestLocation();
            break;
        case ConsentStep::AskPlayer:
            ShowFirstSystemPopup();
            break;
        case ConsentStep::TakeAsGiven:
            TriggerInitCallback();
            break;
    }
}

// Without an answer, the last place that is known counts.
void KxPrivacyManager::RequestLocation() {
    // The grace lets the phone use its whole time before the fallback steps in: a limit of 5 gives
    // 5.5 seconds.
    const float patience = KxPrivacySettings::Instance()->maxSecondsBeforeEeaLocationResponse + LOCATION_GRACE;
    // Set before the request, so that even an immediate answer counts. The phone and the timer
    // both end in ProcessEeaCallback, and this flag lets only the first of them through.
    isLocationAwaited = true;
    KxEeaLocationManager::RequestIsEeaLocation(WhileAlive(this, &KxPrivacyManager::ProcessEeaCallback));
    Scheduler::CallMethodWithDelay(
        this, [this] { ProcessEeaCallback(IsLastPositionInEurope()); }, patience);
}

void KxPrivacyManager::ProcessEeaCallback(bool isInEurope) {
    if (std::exchange(isLocationAwaited, false)) {
        SetIsLastPositionInEurope(isInEurope);
        // Outside Europe nothing is asked, and the consent goes to the services as it stands.
        isInEurope ? ShowFirstSystemPopup() : TriggerInitCallback();
    }
}

// What the player says

void KxPrivacyManager::ShowFirstSystemPopup() {
    // Listeners are told at once, but the dialog follows later, so they have at least 0.1 seconds.
    // A setting of 0 gives 0.1, and one of 2 stays 2. This happens each time the question comes
    // back, too.
    OnFirstGDPRPopupReadyToShow();
    const auto show = [this] {
        ConsentDialogs::AskForTerms(WhileAlive(this, &KxPrivacyManager::ReadTerms),
                                    WhileAlive(this, &KxPrivacyManager::AcceptTerms));
    };
    const float delay = KxPrivacySettings::Instance()->additionalDelayBeforeFirstGDPRPopup;
    Scheduler::CallMethodWithDelay(this, show, std::max(delay, SHORTEST_DIALOG_DELAY));
}

// The question comes again when the player is back from the browser.
void KxPrivacyManager::ReadTerms() {
    isNeedShowFirstSystemPopupOnGameFocus = OpenInBrowser(KxPrivacySettings::Instance()->termsOfUseUri);
    // If no browser opened, no return of focus can be counted on, so the question is put again
    // right away.
    if (!isNeedShowFirstSystemPopupOnGameFocus) {
        ShowFirstSystemPopup();
    }
}

void KxPrivacyManager::OnApplicationFocus(bool hasFocus) {
    // Losing the focus leaves the flag alone, because hasFocus is tested first. Gaining it clears
    // the flag, so one visit to the browser brings the question back once.
    if (hasFocus && std::exchange(isNeedShowFirstSystemPopupOnGameFocus, false)) {
        ShowFirstSystemPopup();
        DeviceIdentifiers::requestAdvertisingId(WhileAlive(this, &KxPrivacyManager::StoreIdfa));
    }
}

// Nothing is stored yet. Only Choose marks the popups as shown, so a player who leaves between the
// two questions gets both again at the next start.
void KxPrivacyManager::AcceptTerms() { ConsentDialogs::AskForPersonalAds(WhileAlive(this, &KxPrivacyManager::Choose)); }

void KxPrivacyManager::Choose(bool isConsentGiven) {
    // Both values must be set before TriggerInitCallback, which reads the consent back to pass it
    // to the services.
    SetWasPrivacyPopupsShown(true);
    SetIsUserConsentAvailable(isConsentGiven);
    reports.SendAgreement();
    TriggerInitCallback();
}

// Who needn't be asked counts as having agreed.
void KxPrivacyManager::TriggerInitCallback() {
    // The services are told before initCallback, so the game doesn't go on ahead of the consent.
    SetUserConsent(IsUserConsentAvailable());
    DeviceIdentifiers::requestFirebaseId(
        WhileAlive(this, [this](const std::string& id) { reports.SendFirebaseId(id); }));
    SendStartPopupsAnalytics();
    if (initCallback) {
        initCallback(PrivacyPluginResponse::AppInitializationAvailable);
    }
}

void KxPrivacyManager::SendStartPopupsAnalytics() const {
    // Called both when the consent is settled and when Firebase is ready. Whatever was counted
    // before Firebase is ready stays saved until then.
    if (isFirebaseAnalyticsInitialized) {
        ConsentDialogs::SendStartPopupsAnalytics();
    }
}

void KxPrivacyManager::KxFirebaseManager_OnInitialize() {
    isFirebaseAnalyticsInitialized = true;
    SendStartPopupsAnalytics();
}

// What changes later

void KxPrivacyManager::OnApplicationPause(bool isPaused) {
    // Only the return to the game matters, not the moment it is paused.
    if (isPaused) {
        return;
    }
    DeviceIdentifiers::requestAdvertisingId(WhileAlive(this, &KxPrivacyManager::CheckIdfa));
    const auto deleteIfNeeded = [this] {
        if (WasPersonalDataDeleted()) {
            TriggerDataDeletingActions();
        }
    };
    // Without a time limit, deleteIfNeeded runs after the server's answer and sees a deletion that
    // it has just reported. For a player without an id it runs at once.
    CheckUserStatus(deleteIfNeeded, false);
}

void KxPrivacyManager::KxInternetReachabilityManager_OnInternetReachabilityChanged(bool isReachable) {
    // Catches up for a player who has answered but whose data did not reach the server, for
    // example because the network was down.
    if (isReachable && WasPrivacyPopupsShown() && !WasIdfaSavedOnServer()) {
        reports.SendAgreement();
    }
}

void KxPrivacyManager::TriggerDataDeletingActions() {
    DeleteAllButThese();
    Preferences::StopKeeping();  // the game that still runs would write some of it again
    ConsentDialogs::TellOfDeletion();
    OnPersonalDataDeletingDetect();
    // A deletion can be found while there is no GameManager, so the flag is set only on one that
    // exists.
    if (GameManager* const game = GameManager::InstanceIfExist()) {
        game->SetIsPersonalDataDeleted(true);
    }
}

void KxPrivacyManager::GetTermsAndPolicyURI(
    const std::function<void(bool isThere, const std::string& address)>& callback) {
    const std::string& terms = KxPrivacySettings::Instance()->termsOfUseUri;
    // A player without an id gets the general page, within this call and without a request.
    if (UserId().empty()) {
        callback(true, terms);
        return;
    }
    WebRequest request = AskPrivacyServer("/user/token/" + WebRequest::Escape(UserId()));
    request.headers.clear();  // it answers in plain text
    request.timeout = LONGEST_TERMS_WAIT;
    // The text behind terms is copied into the lambda. Any status but 200 gives false and an empty
    // address, so the callback must look at isThere first.
    termsAnswer = request.Send([=](const WebAnswer& answer) {
        const bool isThere = answer.status == 200;
        callback(isThere, isThere ? TermsAddress(terms, answer.body) : "");
    });
}
