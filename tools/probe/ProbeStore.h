/*
 * A store for scripted runs that needs no network. Attach puts it into the global pointer of
 * KxStoreManager, and the destructor takes it out, so no pointer to a dead store remains there.
 */
#pragma once

#include "KxStoreManager.h"

// Sells everything at once, at the prices that designers have set.
class ProbeStore : public IStore {
public:
    ~ProbeStore() override { Detach(); }
    void Attach() { KxStoreManager::store = this; }
    void Detach();

    void RequestProducts(const std::vector<std::string>& productIDs) override;
    void SetConsumableProducts(const std::vector<std::string>&) override {}
    void SetSubscriptions(const std::vector<std::string>&) override {}
    void SetPurchaseDeveloperPayload(const std::map<std::string, std::string>&) override {}
    void PurchaseProduct(const std::string& productID, const std::string& rewardID) override;
    // Reports success but hands nothing back, as purchases aren't remembered here.
    void RestorePurchases() override { KxStoreManager::OnRestoreComplete(true); }
    StoreProduct Product(const std::string& productID) const override;
    bool IsSubscriptionTrial(const std::string&) const override { return false; }
    void LoadOwnedSubs() override { KxStoreManager::OnHistoryLoaded(true); }
    // This and the next two give an empty result even after a subscription was bought through
    // PurchaseProduct.
    SubscriptionResult SubscriptionForID(const std::string&) const override { return {}; }
    SubscriptionResult SubscriptionForDate(const DateTime&) const override { return {}; }
    SubscriptionResult LastSubscription() const override { return {}; }
    bool IsPurchasesInSandbox() const override { return true; }
};
