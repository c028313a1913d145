/*
 * Replaces the real store in tests: it notes what it is asked for and answers from fields that the
 * test sets. A purchase request is only noted; it completes when the test calls Sell, which
 * reports straight to KxStoreManager.
 */
#pragma once

#include "KxStoreManager.h"
#include "StoreItem.h"

// Knows prices when it is told to, and answers when the test lets it.
struct ScriptedStore : IStore {
    void RequestProducts(const std::vector<std::string>&) override {}
    void SetConsumableProducts(const std::vector<std::string>& productIDs) override { consumables = productIDs; }
    void SetSubscriptions(const std::vector<std::string>& productIDs) override { subscriptions = productIDs; }
    void SetPurchaseDeveloperPayload(const std::map<std::string, std::string>&) override {}
    void PurchaseProduct(const std::string& productID, const std::string&) override { asked.push_back(productID); }
    void RestorePurchases() override {}
    StoreProduct Product(const std::string&) const override {
        // A closed store gives an empty product, an open one the same price for every ID.
        return isOpen ? StoreProduct{true, "0.99", "0.99", "USD", "US"} : StoreProduct();
    }
    bool IsSubscriptionTrial(const std::string&) const override { return isTrialFree; }
    void LoadOwnedSubs() override {}
    SubscriptionResult SubscriptionForID(const std::string&) const override { return {}; }
    SubscriptionResult SubscriptionForDate(const DateTime& date) const override {
        for (const SubscriptionResult& membership : memberships) {
            // The start belongs to the membership and the end doesn't, so of two that follow each
            // other without a gap, only the later one holds at the moment of change. Where they
            // overlap, the first in the list wins.
            if (membership.purchaseDate <= date && date < membership.expirationDate) {
                return membership;
            }
        }
        return {};
    }
    SubscriptionResult LastSubscription() const override {
        // Last in the list, not by date, so tests have to add memberships in order.
        return memberships.empty() ? SubscriptionResult() : memberships.back();
    }
    bool IsPurchasesInSandbox() const override { return false; }

    // Static, as it needs no store object; other states than Purchased can be passed to play
    // through other outcomes.
    static void Sell(const StoreItem& item, KxTransactionState state = KxTransactionState::Purchased) {
        KxStoreManager::OnPurchaseSuccessful({item.BundleShopItemID(), "", "", state, {}});
    }

    bool isOpen = true;
    bool isTrialFree = false;
    std::vector<std::string> asked, consumables, subscriptions;
    std::vector<SubscriptionResult> memberships;
};
