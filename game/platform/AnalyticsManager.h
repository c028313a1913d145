#pragma once

#include <map>

#include "AnalyticsKeys.h"
#include "Value.h"

// What happened in the game, for its makers. Nothing leaves the player's machine: there is no service behind it.
class AnalyticsManager {
public:
    static void SendEvent(std::string_view name, const Value::Members& parameters = {});
    static void SetUserProperty(std::string_view name, const Value& value);
    static void SetScreenName(std::string_view screen, std::string_view screenClass);

    // Values that a service could set from afar. There is none yet.
    static inline std::map<std::string, Value, std::less<>> remoteSettings;
    static bool RemoteSettingsGetBool(std::string_view key, bool defaultValue);
    static std::string RemoteSettingsGetString(std::string_view key, const std::string& defaultValue);
};
