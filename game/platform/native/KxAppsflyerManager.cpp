/*
 * Sends events through the Java bridge. LogEvent wraps its value as a single named parameter and
 * leaves the sending to LogRichEvent.
 */
#include "KxAppsflyerManager.h"

#include "KxAndroidJavaSingletone.h"

using Library = KxAndroidJavaSingletone<KxAppsflyerManager>;

void KxAppsflyerManager::LogEvent(const std::string& eventName, const std::string& value) {
    // An empty value still counts as one parameter, with an empty text.
    LogRichEvent(eventName, {{"af_param_1", value}});
}

void KxAppsflyerManager::LogRichEvent(const std::string& eventName, const EventParameters& parameters) {
    Library::CallStatic("KxAppsflyerLogRichEvent", eventName, parameters.count, parameters.names, parameters.values);
}

std::string KxAppsflyerManager::KxAppsFlyerGetAppsFlyerUID() {
    return Library::CallStatic<std::string>("KxAppsflyerGetUserID");
}
