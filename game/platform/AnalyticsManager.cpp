/*
 * Writes events, user properties and screens to the debug log and looks up remote settings. With
 * CustomDebug::Enable off, the event and property methods have nothing left to do, not even the
 * JSON.
 */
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

void AnalyticsManager::SendStoreEvent(std::string_view name, const StorePurchase& purchase) {
    if constexpr (CustomDebug::Enable) {
        CustomDebug::Log("Event {} {}", name, Json::Serialize(purchase));
    }
}

Value AnalyticsManager::RemoteSetting(std::string_view key, const Value& defaultValue) {
    const auto known = remoteSettings.find(key);
    const Value& value = known == remoteSettings.end() ? defaultValue : known->second;
    // Sent after the choice, so the event tells the value really returned, be it a setting or the
    // default.
    SendRemoteGetEvent(key, value);
    return value;
}
