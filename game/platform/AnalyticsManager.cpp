#include "AnalyticsManager.h"

#include "CustomDebug.h"

void AnalyticsManager::SendEvent(std::string_view name, const Value::Members& parameters) {
    if constexpr (CustomDebug::Enable) {
        CustomDebug::Log("Event {} {}", name, WriteJson(parameters));
    }
}

void AnalyticsManager::SetUserProperty(std::string_view name, const Value& value) {
    if constexpr (CustomDebug::Enable) {
        CustomDebug::Log("Property {} {}", name, WriteJson(value));
    }
}

void AnalyticsManager::SetScreenName(std::string_view screen, std::string_view screenClass) {
    CustomDebug::Log("Screen {} {}", screen, screenClass);
}

bool AnalyticsManager::RemoteSettingsGetBool(std::string_view key, bool defaultValue) {
    const auto known = remoteSettings.find(key);
    return known == remoteSettings.end() ? defaultValue : known->second.AsBool(defaultValue);
}

std::string AnalyticsManager::RemoteSettingsGetString(std::string_view key, const std::string& defaultValue) {
    const auto known = remoteSettings.find(key);
    return known == remoteSettings.end() ? defaultValue : known->second.AsText();
}
