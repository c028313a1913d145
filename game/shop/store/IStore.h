#pragma once

#include <vector>

#include "SubscriptionResult.h"

struct StoreProduct {
    bool isAvailable = false;
    std::string localizedPrice;  // empty while the store doesn't know it
    std::string realPrice;
    std::string priceCurrencyCode;
    std::string countryCode;
};

// A phone's store. It answers through the events of KxStoreManager, inside of these calls, later or never.
class IStore {
public:
    virtual ~IStore() = default;

    virtual void RequestProducts(const std::vector<std::string>& productIDs) = 0;
    virtual void PurchaseProduct(const std::string& productID, const std::string& rewardID) = 0;
    virtual void RestorePurchases() = 0;
    virtual StoreProduct Product(const std::string& productID) const = 0;
    // The first days of it would be free.
    virtual bool IsSubscriptionTrial(const std::string& productID) const = 0;
    virtual SubscriptionResult SubscriptionForDate(const DateTime& date) const = 0;
    virtual SubscriptionResult LastSubscription() const = 0;
    // Nobody pays, and the days of a membership are minutes.
    virtual bool IsPurchasesInSandbox() const = 0;
};
