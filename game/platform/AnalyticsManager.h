/*
 * Offers static methods for sending events and reading remote settings, so no object is needed.
 * Purchases and subscriptions share SendStoreEvent under two names. The typed getters go through
 * RemoteSetting, which takes the value from remoteSettings or else the caller's default and sends
 * an event named after the key; the getter then turns the result into its own type.
 */
#pragma once

#include <map>

#include "AnalyticsKeys.h"
#include "CustomPrefs.h"
#include "Json.h"

// What a store has sold, and what it says about it.
struct StorePurchase {
    // A new member has to be listed here too, or FIELDS does not see it.
    void Describe(Fields& fields) {
        FIELDS(productID, shopItemID, revenue, priceCurrencyCode, countryCode, tier, transactionId, transactionState,
               validationState, androidPurchaseDataJSON, androidPurchaseSignature);
    }

    std::string productID;
    std::string shopItemID;
    std::string revenue;
    std::string priceCurrencyCode;
    std::string countryCode;
    float tier = 0;
    std::string transactionId;
    std::string transactionState;
    std::string validationState;
    std::string androidPurchaseDataJSON;
    std::string androidPurchaseSignature;
};

// What happened in the game, for its makers. Nothing leaves the player's machine: there is no service behind it.
class AnalyticsManager {
public:
    static void SendEvent(std::string_view name, const Value::Members& parameters = {});
    static void SetUserProperty(std::string_view name, const Value& value);
    static void SetScreenName(std::string_view screen, std::string_view screenClass);

    static void SendPurchaseEvent(const StorePurchase& purchase) { SendStoreEvent("purchase", purchase); }
    static void SendSubscriptionEvent(const StorePurchase& purchase) { SendStoreEvent("subscription", purchase); }
    // Reads the stored count and does not raise it: sending a purchase event leaves it as it was.
    static int PurchaseCount() { return CustomPrefs::GetInt("purchase_count"); }

    // Values that a service could set from afar. There is none yet.
    static inline std::map<std::string, Value, std::less<>> remoteSettings;
    // The default is given twice: RemoteSetting returns it for a key that is not in the map, and
    // AsBool receives it as well.
    static bool RemoteSettingsGetBool(std::string_view key, bool defaultValue) {
        return RemoteSetting(key, defaultValue).AsBool(defaultValue);
    }
    static int RemoteSettingsGetInt(std::string_view key, int defaultValue) {
        return static_cast<int>(RemoteSetting(key, defaultValue).AsInteger(defaultValue));
    }
    static float RemoteSettingsGetFloat(std::string_view key, float defaultValue) {
        return static_cast<float>(RemoteSetting(key, defaultValue).AsNumber(defaultValue));
    }
    // AsText takes no default, so here defaultValue stands in for a missing key alone.
    static std::string RemoteSettingsGetString(std::string_view key, const std::string& defaultValue) {
        return RemoteSetting(key, defaultValue).AsText();
    }

private:
    static void SendStoreEvent(std::string_view name, const StorePurchase& purchase);
    static Value RemoteSetting(std::string_view key, const Value& defaultValue);
    // An unset UpgradePack read with -1 sends the event UpgradePack with the value -1.
    static void SendRemoteGetEvent(std::string_view key, const Value& value) { SendEvent(key, {{"value", value}}); }
};
