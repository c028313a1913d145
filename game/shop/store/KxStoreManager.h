#pragma once

#include "Event.h"
#include "IStore.h"
#include "PurchaseCallbackInfo.h"

// The shop's way to the store of the phone, and back. Without a store every purchase fails at once.
class KxStoreManager {
public:
    static inline Event<const std::string&, bool> OnReceiveProduct;  // whether the store sells it
    static inline Event<const PurchaseCallbackInfo&> OnPurchaseSuccessful;
    static inline Event<const std::string&, const std::string&> OnPurchaseFailed;  // product, reward
    static inline Event<bool> OnRestoreComplete;
    static inline Event<bool> OnHistoryLoaded;  // the memberships that the player has paid

    static inline IStore* store = nullptr;  // this edition has none

    // Who asks to buy something gets it for a video, since there is nobody to pay.
    static bool SkipInDevelopment() { return !store; }

    static void RequestProducts(const std::vector<std::string>& productIDs);
    static void SetConsumableProducts(const std::vector<std::string>& productIDs);
    static void SetSubscriptions(const std::vector<std::string>& productIDs);
    static void SetPurchaseDeveloperPayload(const std::map<std::string, std::string>& payload);
    static void PurchaseProduct(const std::string& productID, const std::string& rewardID);
    static void RestorePurchases();
    // Lets the makers' server check what was paid for a membership; at the start of the game, or after a purchase.
    static void SendSubscriptionPurchaseEvent(const std::string& productId, const std::string& transactionId,
                                              bool isOnStart);

    static StoreProduct Product(const std::string& productID);
    static bool IsSubscriptionTrial(const std::string& productID);
    static void LoadOwnedSubsAndroid();
    // As a store of that system writes it; the empty result for what can't be read.
    static SubscriptionResult CollectSubscriptionResultFromAndroid(const std::string& json);
    static SubscriptionResult SubscriptionForID(const std::string& subscriptionID);
    static SubscriptionResult SubscriptionForDate(const DateTime& date);
    static SubscriptionResult LastSubscription();
    static bool IsPurchasesInSandbox() { return !store || store->IsPurchasesInSandbox(); }
};
