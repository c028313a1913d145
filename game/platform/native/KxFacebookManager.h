#pragma once

#include "Event.h"
#include "EventParameters.h"

// The log-in with a network of friends, and what its advertisers get to know.
class KxFacebookManager {
public:
    struct UserProfile {
        std::string id;
        std::string name;
        std::string email;
    };

    static inline Event<const std::string&> OnTokenGet;  // of a player who has logged in
    static inline UserProfile currentUserProfile;        // empty while nobody is

    static void Initialize() {}
    static void LogEvent(const std::string& eventName, double valueToSum, const EventParameters& parameters = {});
    static void LogEventWithoutValue(const std::string& eventName, const EventParameters& parameters = {});
    static void LogPurchase(double amount, const std::string& currency, const EventParameters& parameters = {});

    static void LoginWithGetData();
    static void Logout();
    static bool IsLogin();
};
