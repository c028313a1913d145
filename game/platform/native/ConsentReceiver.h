#pragma once

#include <functional>
#include <map>
#include <string>

// A bridge that must know whether the player agrees to personalised advertisements. Each enters itself under the name
// of its class:
//
//     static const ConsentReceiver RECEIVER("KxTapjoyManager", KxTapjoyManager::SetUserConsent);
struct ConsentReceiver {
    static inline std::map<std::string, std::function<void(bool)>, std::less<>> all;

    ConsentReceiver(const std::string& bridge, std::function<void(bool)> setUserConsent) {
        all[bridge] = std::move(setUserConsent);
    }
};
