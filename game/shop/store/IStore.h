#pragma once

#include <map>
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
    // What can be bought again and again, and what is a membership; all others are sold once.
    virtual void SetConsumableProducts(const std::vector<std::string>& productIDs) = 0;
    virtual void SetSubscriptions(const std::vector<std::string>& productIDs) = 0;
    // Goes along with each purchase, for those who check it.
    virtual void SetPurchaseDeveloperPayload(const std::map<std::string, std::string>& payload) = 0;
    virtual void PurchaseProduct(const std::string& productID, const std::string& rewardID) = 0;
    virtual void RestorePurchases() = 0;
    virtual StoreProduct Product(const std::string& productID) const = 0;
    // The first days of it would be free.
    virtual bool IsSubscriptionTrial(const std::string& productID) const = 0;
    virtual void LoadOwnedSubs() = 0;
    virtual SubscriptionResult SubscriptionForID(const std::string& subscriptionID) const = 0;
    virtual SubscriptionResult SubscriptionForDate(const DateTime& date) const = 0;
    virtual SubscriptionResult LastSubscription() const = 0;
    // Nobody pays, and the days of a membership are minutes.
    virtual bool IsPurchasesInSandbox() const = 0;
};
