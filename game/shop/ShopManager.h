#pragma once

#include "SingletonComponent.h"
#include "SubscriptionStoreItem.h"
#include "TankOfferStoreItem.h"
#include "TankStoreItem.h"

// All that is for sale: the items stand below it. Brings purchases to the store, and what was paid to the player.
class ShopManager : public SingletonComponent<ShopManager> {
public:
    static inline Event<StoreItem*, bool> OnPurchaseSuccessful;  // whether it was restored
    static inline Event<StoreItem*> OnPurchaseFailed;
    static inline Event<> OnItemsRecieved;

    const std::vector<StoreItem*>& StoreItems() const { return storeItems; }
    // None for what isn't there.
    ShopItem* GetShopItem(const std::string& itemId) const;
    bool GetBoughtShopItem(const std::string& itemId) const;
    StoreItem* GetStoreItemByID(const std::string& itemId) const;
    StoreItem* GetStoreItemByBundleID(const std::string& productId) const;
    TankStoreItem* GetTankStoreItem(TankType tankType) const;
    TankOfferStoreItem* GetTankOfferStoreItem(TankType tankType, bool isSalesItem) const;
    SubscriptionStoreItem* WeeklySubscriptionStoreItem() const { return Subscription("diamondweekly"); }
    SubscriptionStoreItem* MonthlySubscriptionStoreItem() const { return Subscription("diamondmonthly"); }
    SubscriptionStoreItem* YearlySubscriptionStoreItem() const { return Subscription("diamondyearly"); }

    // The store knows the prices of all items.
    bool IsAllItemsReceived() const { return std::ranges::all_of(storeItems, &StoreItem::IsDataReceived); }
    // The first days of a membership would be free.
    bool TrialAvailable() const;

    // False for an item whose price the store hasn't told yet: it is asked again. While a purchase goes on, further
    // ones of the same item are ignored, and so are those of a second membership.
    bool PurchaseStoreProduct(StoreItem& item);
    void RestoreStorePurchases(std::function<void(bool isSuccessful)> callback);
    static void UpdateItemPrice(StoreItem& item);
    // Asks the store again for what it hasn't told.
    void CheckForNotReceivedStoreItems() const;

protected:
    void Awake() override;
    void OnEnable() override;
    void Start() override;

private:
    void KxStoreManager_OnReceiveProduct(const std::string& productID, bool isValid);
    void KxStoreManager_OnPurchaseSuccessful(const PurchaseCallbackInfo& info);
    void KxStoreManager_OnPurchaseFailed(const std::string& productID, const std::string& rewardID);
    void KxStoreManager_OnRestoreComplete(bool isSuccessful);

    SubscriptionStoreItem* Subscription(const std::string& itemId) const;
    template <class Test>
    std::vector<std::string> ProductIDs(Test isMeant) const;
    void StoreItemsRequest() const;
    void NotifyOfPurchaseSuccessful(StoreItem& item, KxTransactionState state, KxPurchaseValidationState validation);
    void CompleteEarlyPurchases();

    std::vector<ShopItem*> shopItems;
    std::vector<StoreItem*> storeItems;
    std::vector<StoreItem*> currentPurchaseStoreItems;
    std::function<void(bool)> restoreCallback;
};
