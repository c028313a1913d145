#pragma once

#include "ServiceSettings.h"

// For the phone's library: the server that knows what players are asked to look at in a social network.
class KxPromoFetchSettings : public ServiceSettings<KxPromoFetchSettings> {
public:
    void Describe(Fields& fields) { FIELDS(developmentServer, server, androidSettings); }

    std::string developmentServer;  // as the other one, it ends with "/api/v3/config/"
    std::string server;

    static std::string AuthorizationToken() { return Key("authToken"); }
    static bool IsDebugBuild() { return CustomDebug::Enable; }
    const std::string& ServerUri() const { return IsDebugBuild() ? developmentServer : server; }
};
