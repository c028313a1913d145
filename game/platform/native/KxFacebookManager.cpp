/*
 * Turns log-ins, purchases and events into static calls of the phone's library. Event parameters
 * travel as a count and two parallel lists behind the call's own values. The token of a log-in
 * arrives later or during the call, through a callback that raises OnTokenGet on the main thread.
 */
#include "KxFacebookManager.h"

#include "KxAndroidJavaCallback.h"
#include "KxAndroidJavaSingletone.h"

using Library = KxAndroidJavaSingletone<KxFacebookManager>;

void KxFacebookManager::LogEvent(const std::string& eventName, double valueToSum, const EventParameters& parameters) {
    Library::CallStatic("KxFacebookLogEvent", eventName, valueToSum, parameters.count, parameters.names,
                        parameters.values);
}

void KxFacebookManager::LogEventWithoutValue(const std::string& eventName, const EventParameters& parameters) {
    // Another Java method, so that an event without a value isn't sent as one with the value 0.
    Library::CallStatic("KxFacebookLogEventWithEmptyValue", eventName, parameters.count, parameters.names,
                        parameters.values);
}

void KxFacebookManager::LogPurchase(double amount, const std::string& currency, const EventParameters& parameters) {
    // Here the amount comes before the text, unlike in LogEvent; arguments are matched by
    // position.
    Library::CallStatic("KxFacebookLogPurchase", amount, currency, parameters.count, parameters.names,
                        parameters.values);
}

// The library asks the service itself whether somebody is logged in.
static NativeProxyCallback LoginProxy() {
    return KxAndroidJavaCallback::ProxyCallback([](bool) {});
}

// What stands between the two callbacks would bring profile, friends and address, which the game doesn't ask for.
void KxFacebookManager::LoginWithGetData() {
    // Fills three parameter places, which keeps the token's callback in the last one.
    const NativeValue none;
    Library::CallStatic("KxFacebookLoginWithGetData", LoginProxy(), none, none, none,
                        KxAndroidJavaCallback::ProxyCallback([](const std::string& token) { OnTokenGet(token); }));
}

void KxFacebookManager::Logout() {
    Library::CallStatic("KxFacebookLogout", LoginProxy());
    // Cleared without waiting for the library's callback, whose answer is ignored.
    currentUserProfile = {};
}

bool KxFacebookManager::IsLogin() { return Library::CallStatic<bool>("KxFacebookIsLogin"); }
