#pragma once

#include "PrivacyReports.h"
#include "SingletonComponent.h"

enum class PrivacyPluginResponse { None = 0, AppInitializationAvailable = 1 };

// Asks the player for consent, tells it to all services and to the privacy server, and notices when the player's data
// was deleted there. Nobody starts the questions yet; what was answered once is kept in step.
class KxPrivacyManager : public SingletonComponent<KxPrivacyManager>, public PrivacyRecords {
public:
    static inline Event<> OnFirstGDPRPopupReadyToShow;
    static inline Event<> OnPersonalDataDeletingDetect;  // it is deleted here as well

    // Calls back when the game may go on: never, once the player's data was deleted.
    void Initialize(std::function<void(PrivacyPluginResponse)> callback);
    // The page with the terms, where a known player finds what is kept of him.
    void GetTermsAndPolicyURI(const std::function<void(bool isThere, const std::string& address)>& callback);
    // Who was asked finds the way to the terms in the settings.
    bool IsPrivacyButtonAvailable() const { return WasPrivacyPopupsShown(); }

protected:
    void Awake() override;
    void OnApplicationPause(bool isPaused) override;
    void OnApplicationFocus(bool hasFocus) override;

private:
    // With the answer of the system.
    void Begin(const std::string& advertisingId, bool isTrackingAllowed);
    void StoreIdfa(const std::string& advertisingId, bool isTrackingAllowed);
    void CheckIdfa(const std::string& advertisingId, bool isTrackingAllowed);

    void CheckUserStatus(const std::function<void()>& continuation, bool isResponseTimeLimited);
    void CheckShowingPopup();
    void RequestLocation();
    void ProcessEeaCallback(bool isInEurope);

    void ShowFirstSystemPopup();
    void ReadTerms();
    void AcceptTerms();
    void Choose(bool isConsentGiven);
    void TriggerInitCallback();
    void TriggerDataDeletingActions();
    void SendStartPopupsAnalytics() const;

    void KxFirebaseManager_OnInitialize();
    void KxInternetReachabilityManager_OnInternetReachabilityChanged(bool isReachable);

    PrivacyReports reports{this};
    std::function<void(PrivacyPluginResponse)> initCallback;
    std::shared_ptr<WebAnswer> statusAnswer;
    std::shared_ptr<WebAnswer> termsAnswer;
    bool isLocationAwaited = false;
    bool isNeedShowFirstSystemPopupOnGameFocus = false;
    bool isFirebaseAnalyticsInitialized = false;
};
