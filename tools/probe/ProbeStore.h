#pragma once

#include "KxStoreManager.h"

// Sells everything at once, at the prices that designers have set.
class ProbeStore : public IStore {
public:
    ~ProbeStore() override { Detach(); }
    void Attach() { KxStoreManager::store = this; }
    void Detach();

    void RequestProducts(const std::vector<std::string>& productIDs) override;
    void PurchaseProduct(const std::string& productID, const std::string& rewardID) override;
    void RestorePurchases() override { KxStoreManager::OnRestoreComplete(true); }
    StoreProduct Product(const std::string& productID) const override;
    bool IsSubscriptionTrial(const std::string&) const override { return false; }
    SubscriptionResult SubscriptionForDate(const DateTime&) const override { return {}; }
    SubscriptionResult LastSubscription() const override { return {}; }
    bool IsPurchasesInSandbox() const override { return true; }
};
