#pragma once

#include "ServiceSettings.h"

class KxFacebookSettings : public ServiceSettings<KxFacebookSettings> {
public:
    void Describe(Fields& fields) { FIELDS(appID, displayName, linkFrameworks, androidSettings); }

    std::string appID;
    std::string displayName;
    bool linkFrameworks = true;

    static std::string ClientToken() { return Key("clientToken"); }

    // By which the log-in page leads back to the game.
    std::string URLScheme() const { return "fb" + appID; }
};
