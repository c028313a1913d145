#include "AnalyticsManager.h"

#include "CustomDebug.h"

void AnalyticsManager::SendEvent(std::string_view name, const Value::Members& parameters) {
    CustomDebug::Log("Event {} {}", name, WriteJson(parameters));
}

void AnalyticsManager::SetUserProperty(std::string_view name, const Value& value) {
    CustomDebug::Log("Property {} {}", name, WriteJson(value));
}

bool AnalyticsManager::RemoteSettingsGetBool(std::string_view key, bool defaultValue) {
    const auto known = remoteSettings.find(key);
    return known == remoteSettings.end() ? defaultValue : known->second;
}
