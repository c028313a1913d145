#pragma once

#include <string>

#include "EventParameters.h"

// Tells the other service that knows which advertisement has brought a player.
class KxAppsflyerManager {
public:
    static void Initialize() {}
    static void LogEvent(const std::string& eventName, const std::string& value = {});
    static void LogRichEvent(const std::string& eventName, const EventParameters& parameters);
    // The service's own name for this device.
    static std::string KxAppsFlyerGetAppsFlyerUID();
};
