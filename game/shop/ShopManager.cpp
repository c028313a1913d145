/*
 * Keeps the items for sale, asks the phone's store for their prices and passes paid goods on to
 * the player. Awake gathers the items that every later lookup searches, and Start sends their
 * product ids to the store. An item can be bought once its price has arrived. A purchase then
 * waits in currentPurchaseStoreItems until the store reports success or failure. A payment
 * reported before the price is saved under EARLY_PURCHASES_KEY and goes through the same success
 * handler when a later product report finds the price known.
 */
#include "ShopManager.h"

#include "AnalyticsManager.h"
#include "ArrayExtention.h"
#include "DeviceIdentifiers.h"
#include "DeviceInfo.h"
#include "KxAppsflyerManager.h"
#include "KxStoreManager.h"
#include "ProgressManager.h"
#include "StringExtension.h"
#include "TargetSettings.h"

COMPONENT(ShopManager);

// Lets ProgressServices ask about purchases without depending on the shop. While no ShopManager
// exists the answer is false, as it is for an unknown id.
static const BeforeFirstScene CONNECT([] {
    ProgressServices::isShopItemBought = [](const std::string& item) {
        const ShopManager* const shop = ShopManager::InstanceIfExist();
        return shop && shop->GetBoughtShopItem(item);
    };
});

// Paid, but the store hasn't told what the item is yet.
static const char* const EARLY_PURCHASES_KEY = "early_purchases";

void ShopManager::Awake() {
    SingletonComponent::Awake();
    // Both lists are filled only here and hold plain pointers that the shop doesn't own. A
    // StoreItem is also a ShopItem, so the lists can share objects.
    storeItems = Owner().GetAllInChildren<StoreItem>(true);
    shopItems = Owner().GetAllInChildren<ShopItem>(true);
}

void ShopManager::OnEnable() {
    Listen(KxStoreManager::OnReceiveProduct, &ShopManager::KxStoreManager_OnReceiveProduct);
    Listen(KxStoreManager::OnPurchaseSuccessful, &ShopManager::KxStoreManager_OnPurchaseSuccessful);
    Listen(KxStoreManager::OnPurchaseFailed, &ShopManager::KxStoreManager_OnPurchaseFailed);
    Listen(KxStoreManager::OnRestoreComplete, &ShopManager::KxStoreManager_OnRestoreComplete);
}

// What is for sale

template <class Item, class Test>
static Item* Find(const std::vector<Item*>& items, Test test) {
    // The first match in list order wins, so a second item with the same id is never found.
    const auto found = std::ranges::find_if(items, test);
    return found == items.end() ? nullptr : *found;
}

ShopItem* ShopManager::GetShopItem(const std::string& itemId) const {
    return Find(shopItems, [&](const ShopItem* item) { return item->ShopItemID() == itemId; });
}

bool ShopManager::GetBoughtShopItem(const std::string& itemId) const {
    const ShopItem* const item = GetShopItem(itemId);
    return item && item->Bought();
}

StoreItem* ShopManager::GetStoreItemByID(const std::string& itemId) const {
    return Find(storeItems, [&](const StoreItem* item) { return item->ShopItemID() == itemId; });
}

StoreItem* ShopManager::GetStoreItemByBundleID(const std::string& productId) const {
    return Find(storeItems, [&](const StoreItem* item) { return item->BundleShopItemID() == productId; });
}

TankStoreItem* ShopManager::GetTankStoreItem(TankType tankType) const {
    // The cast inside the test skips items of other kinds. The outer one only restores the type,
    // and a null result stays null.
    return dynamic_cast<TankStoreItem*>(Find(storeItems, [&](StoreItem* item) {
        const auto* const tank = dynamic_cast<TankStoreItem*>(item);
        return tank && tank->tankType == tankType;
    }));
}

TankOfferStoreItem* ShopManager::GetTankOfferStoreItem(TankType tankType, bool isSalesItem) const {
    // One tank may have two such items, the offer and the one it is compared with, so the flag has
    // to match as well as the tank.
    return dynamic_cast<TankOfferStoreItem*>(Find(storeItems, [&](StoreItem* item) {
        const auto* const offer = dynamic_cast<TankOfferStoreItem*>(item);
        return offer && offer->tankType == tankType && offer->isSalesItem == isSalesItem;
    }));
}

// Gives null both when the id is missing and when it belongs to an item that isn't a membership.
SubscriptionStoreItem* ShopManager::Subscription(const std::string& itemId) const {
    return dynamic_cast<SubscriptionStoreItem*>(GetStoreItemByID(itemId));
}

bool ShopManager::TrialAvailable() const {
    // Only the weekly membership is asked about; a trial of the monthly or yearly one doesn't
    // count here.
    const StoreItem* const weekly = WeeklySubscriptionStoreItem();
    return weekly && KxStoreManager::IsSubscriptionTrial(weekly->BundleShopItemID());
}

// What the store has to know, and its prices

template <class Test>
std::vector<std::string> ShopManager::ProductIDs(Test isMeant) const {
    // Ids follow the order of storeItems, and duplicates are kept.
    std::vector<std::string> productIDs;
    for (const StoreItem* const item : storeItems) {
        if (isMeant(*item)) {
            productIDs.push_back(item->BundleShopItemID());
        }
    }
    return productIDs;
}

static bool IsMembership(const StoreItem& item) { return dynamic_cast<const SubscriptionStoreItem*>(&item); }

void ShopManager::Start() {
    StoreItemsRequest();
    KxStoreManager::SetConsumableProducts(ProductIDs([](const StoreItem& item) { return item.isConsumable; }));
    KxStoreManager::SetSubscriptions(ProductIDs(IsMembership));
    // The payload is set when the advertising id arrives, which may be after Start has returned.
    // The callback captures nothing, so it doesn't need this manager to be alive.
    DeviceIdentifiers::requestAdvertisingId([](const std::string& id, bool) {
        KxStoreManager::SetPurchaseDeveloperPayload({{"appsflyer_id", KxAppsflyerManager::KxAppsFlyerGetAppsFlyerUID()},
                                                     {"advertising_id", id},
                                                     {"app_version", TargetSettings::VersionName()},
                                                     {"os_version", DeviceInfo::OperationSystemVersion()}});
    });
}

void ShopManager::StoreItemsRequest() const {
    KxStoreManager::RequestProducts(ProductIDs([](const StoreItem&) { return true; }));
}

void ShopManager::CheckForNotReceivedStoreItems() const {
    // A single missing price is enough to request the whole list again. Items that already have
    // theirs are left alone when the answers come.
    if (!IsAllItemsReceived()) {
        StoreItemsRequest();
    }
}

void ShopManager::UpdateItemPrice(StoreItem& item) {
    // An empty price leaves the item counted as not received, since IsDataReceived looks at
    // nothing but this text.
    item.UpdatePrice(KxStoreManager::Product(item.BundleShopItemID()).localizedPrice);
}

void ShopManager::KxStoreManager_OnReceiveProduct(const std::string& productID, bool isValid) {
    // An invalid product is treated like an unknown one: no price is set, but the steps below
    // still run.
    StoreItem* const item = isValid ? GetStoreItemByBundleID(productID) : nullptr;
    if (item && !item->IsDataReceived()) {
        UpdateItemPrice(*item);
    }
    // This must follow the price update, because an early purchase is handed over only when its
    // item has a price.
    CompleteEarlyPurchases();
    // Once all prices are there, each further product report raises the event again, so listeners
    // must bear repeated calls. One item without a price holds it back.
    if (IsAllItemsReceived()) {
        OnItemsRecieved();
    }
}

// Purchases

bool ShopManager::PurchaseStoreProduct(StoreItem& item) {
    // Without a price the purchase isn't started or queued. The caller gets false and has to try
    // again after the store has answered.
    if (!item.IsDataReceived()) {
        StoreItemsRequest();
        return false;
    }
    // While the weekly membership is being bought, a request for the yearly one is excluded too,
    // but a tank can still be bought alongside. An excluded request still returns true.
    const auto excludes = [&](const StoreItem* other) {
        return other == &item || (IsMembership(*other) && IsMembership(item));
    };
    if (std::ranges::none_of(currentPurchaseStoreItems, excludes)) {
        // Entered before the store is called, so that an answer given during the call already
        // finds the item in the list.
        currentPurchaseStoreItems.push_back(&item);
        KxStoreManager::PurchaseProduct(item.BundleShopItemID(), "");
    }
    return true;
}

void ShopManager::KxStoreManager_OnPurchaseFailed(const std::string& productID, const std::string&) {
    StoreItem* const item = GetStoreItemByBundleID(productID);
    // Only a purchase that was under way is reported as failed; a repeated or unexpected failure
    // finds nothing to erase and is dropped.
    if (item && std::erase(currentPurchaseStoreItems, item) > 0) {
        OnPurchaseFailed(item);
    }
}

static void ReportPurchase(const StoreItem& item, const PurchaseCallbackInfo& info) {
    // Price, currency and country come from the store's product, while the tier comes from the
    // item's own settings.
    const StoreProduct product = KxStoreManager::Product(info.productID);
    const StorePurchase purchase = {.productID = info.productID,
                                    .shopItemID = item.ShopItemID(),
                                    .revenue = product.realPrice,
                                    .priceCurrencyCode = product.priceCurrencyCode,
                                    .countryCode = product.countryCode,
                                    .tier = item.PriceTier(),
                                    .transactionId = info.transactionID,
                                    .transactionState = std::string(EnumToText(info.transactionState)),
                                    .validationState = PascalToSnakeCase(std::string(EnumToText(info.validationState))),
                                    .androidPurchaseDataJSON = info.dataAndroid.purchaseDataJson,
                                    .androidPurchaseSignature = info.dataAndroid.signature};
    // An ordinary item is reported only when newly purchased. A membership is reported in any
    // state but Restored, so a restored item of either kind sends nothing.
    if (!IsMembership(item) && info.transactionState == KxTransactionState::Purchased) {
        AnalyticsManager::SendPurchaseEvent(purchase);
    } else if (IsMembership(item) && info.transactionState != KxTransactionState::Restored) {
        AnalyticsManager::SendSubscriptionEvent(purchase);
    }
}

void ShopManager::KxStoreManager_OnPurchaseSuccessful(const PurchaseCallbackInfo& info) {
    StoreItem* const item = GetStoreItemByBundleID(info.productID);
    // Without an item there is nothing to grant, so the purchase is only logged.
    if (!item) {
        Log::Warning("The store has sold {}, which isn't in the shop", info.productID);
        return;
    }
    if (!item->IsDataReceived()) {
        // The whole list is read, extended and written back, so earlier waiting purchases survive.
        // Nothing is granted or reported until CompleteEarlyPurchases brings this one back.
        auto purchases = Saved::ReadRecords<PurchaseCallbackInfo>(EARLY_PURCHASES_KEY);
        purchases.push_back(info);
        Saved::WriteRecords(EARLY_PURCHASES_KEY, purchases);
        return;
    }
    // Analytics gets the store's own state. The line after it passes a membership on as Purchased
    // even when it was restored, so its listeners are told false for restored.
    ReportPurchase(*item, info);
    NotifyOfPurchaseSuccessful(*item, IsMembership(*item) ? KxTransactionState::Purchased : info.transactionState,
                               info.validationState);
}

void ShopManager::CompleteEarlyPurchases() {
    // A copy of the saved list, which the loop below can walk although the saved one has been
    // rewritten by then.
    const auto purchases = Saved::ReadRecords<PurchaseCallbackInfo>(EARLY_PURCHASES_KEY);
    const auto isKnown = [&](const PurchaseCallbackInfo& info) {
        const StoreItem* const item = GetStoreItemByBundleID(info.productID);
        return item && item->IsDataReceived();
    };
    // Runs at every product report, so it leaves early when no waiting purchase can be completed
    // yet.
    if (std::ranges::none_of(purchases, isKnown)) {
        return;
    }
    // Taken from the list and handed over in one step: nothing is lost or paid twice when the game ends in between.
    const CustomPrefs::Together together;
    std::vector<PurchaseCallbackInfo> left = purchases;
    // With purchases of A and B waiting and only A priced, B stays in the saved list and A is
    // handed over below.
    std::erase_if(left, isKnown);
    Saved::WriteRecords(EARLY_PURCHASES_KEY, left);
    for (const PurchaseCallbackInfo& info : purchases) {
        if (isKnown(info)) {
            // The item has its price by now, so the handler grants the goods instead of saving the
            // purchase again.
            KxStoreManager_OnPurchaseSuccessful(info);
            // Memberships that had to wait get this additional event; those that go straight to
            // the handler don't get it from here.
            if (IsMembership(*GetStoreItemByBundleID(info.productID))) {
                KxStoreManager::SendSubscriptionPurchaseEvent(info.productID, info.transactionID, false);
            }
        }
    }
}

void ShopManager::NotifyOfPurchaseSuccessful(StoreItem& item, KxTransactionState state,
                                             KxPurchaseValidationState validation) {
    // Keeps the purchase flag and the goods in one step of saving. The scope lasts until the
    // listeners have run.
    const CustomPrefs::Together together;
    ProgressManager::Instance()->SetIsAnyPurchaseAccomplish(true);
    if (state == KxTransactionState::Purchased) {
        VibrationManager::PlayVibration(VibrationType::NotificationSuccess);
    }
    // Goods are granted first, then the item is freed for another purchase, and only then are
    // listeners told. They can thus read the new balance or buy again at once.
    item.PurchaseComplete(state, validation);
    std::erase(currentPurchaseStoreItems, &item);
    OnPurchaseSuccessful(&item, state == KxTransactionState::Restored);
}

void ShopManager::RestoreStorePurchases(std::function<void(bool)> callback) {
    // Stored before the store is called, so an immediate answer finds it. Only the latest callback
    // is kept.
    restoreCallback = std::move(callback);
    KxStoreManager::RestorePurchases();
}

void ShopManager::KxStoreManager_OnRestoreComplete(bool isSuccessful) {
    // The member is emptied before the call, so each callback runs at most once and may itself
    // start another restore. An empty callback is skipped.
    if (const auto callback = std::exchange(restoreCallback, {})) {
        callback(isSuccessful);
    }
}
