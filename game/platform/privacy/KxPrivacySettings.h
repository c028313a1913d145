#pragma once

#include "ServiceSettings.h"

// Where the players' choices are kept, and how patient the game is about it.
class KxPrivacySettings : public ServiceSettings<KxPrivacySettings> {
public:
    void Describe(Fields& fields);

    std::string appID;
    std::string developmentServerUri;  // of builds for developers; both end in "/api"
    std::string productionServerUri;
    std::string termsOfUseUri;
    std::string publisherID;                // of the advertisements
    float secondsForSendDataOnServer = 10;  // until a message that didn't arrive is sent again
    float maxSecondsBeforeEeaLocationResponse = 2;
    float additionalDelayBeforeFirstGDPRPopup = -1;

    const std::string& ServerUri() const { return CustomDebug::Enable ? developmentServerUri : productionServerUri; }
    static std::string SecretKey() { return Key(CustomDebug::Enable ? "developmentSecretKey" : "productionSecretKey"); }
};
