#pragma once

#include <string>
#include <vector>

#include "Event.h"

enum class RemoteConfigFetchStatus { NoFetchYet = 0, Success = 1, Failure = 2, Throttled = 3 };

// Values that the game's makers set from afar, and what they know of a player.
class KxFirebaseManager {
public:
    static inline Event<RemoteConfigFetchStatus> OnRemoteConfigDidFetch;
    static inline Event<> OnInitialize;
    static inline Event<const std::string&> OnPredictComplete;  // a number as text

    static void Initialize() {}
    static void SetUserProperty(const std::string& name, const std::string& value);
    // What the player has spent and done. No service answers here.
    static void PredictPurchase(const std::vector<float>& /*input*/) {}
    // 0 for what was never fetched.
    static float GetRemoteSettingsFloat(const std::string& key);
    static int GetRemoteSettingsInt(const std::string& key);
};
