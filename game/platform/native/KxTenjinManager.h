#pragma once

#include <string>

// Tells one of the services that know which advertisement has brought a player.
class KxTenjinManager {
public:
    static void SetUserConsent(bool consent);
    static void Initialize();

    static void LogEvent(const std::string& eventName, const std::string& value = {});
    // The price is a text, as the store gives it. The other texts are the store's receipt.
    static void LogPurchase(const std::string& productName, const std::string& currencyCode, int quantity,
                            const std::string& price, const std::string& androidPurchaseDataJson,
                            const std::string& androidPurchaseSignature);
};
