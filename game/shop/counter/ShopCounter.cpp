/*
 * Turns a click on a buy button into a purchase and reports the sale through OnSold. The outcome
 * comes either through the callback given to Buy, which may ask for the item to be given away, or
 * through the shop's purchase events. The loading animation is also the lock: while it is active,
 * further clicks are dropped.
 */
#include "ShopCounter.h"

#include "ShopManager.h"

COMPONENT(ShopCounter);

void ShopCounter::Describe(Fields& fields) { FIELDS(items, loadingAnimation); }

void ShopCounter::OnEnable() {
    for (GUIStoreItemInfo* const info : items) {
        Listen(info->button->OnBuyButtonClick, &ShopCounter::BuyButton_OnBuyButtonClick);
    }
    Listen(ShopManager::OnPurchaseSuccessful, &ShopCounter::ShopManager_OnPurchaseSuccessful);
    Listen(ShopManager::OnPurchaseFailed, &ShopCounter::ShopManager_OnPurchaseFailed);
    Listen(ShopManager::OnItemsRecieved, &ShopCounter::CheckPrices);
    loadingAnimation->SetActive(false);  // an answer may have come while nobody listened
    CheckPrices();
}

void ShopCounter::CheckPrices() {
    for (GUIStoreItemInfo* const info : items) {
        info->CheckPrice();
    }
}

void ShopCounter::Celebrate(const StoreItem& item) {
    for (GUIStoreItemInfo* const info : items) {
        // Compared by address, so an entry whose item the shop doesn't have is null and can't
        // match.
        if (info->Item() == &item) {
            info->Celebrate();
        }
    }
}

void ShopCounter::BuyButton_OnBuyButtonClick(const std::string& storeItemID) {
    StoreItem* const item = ShopManager::Instance()->GetStoreItemByID(storeItemID);
    if (!item) {
        Log::Error("{}: the shop has no {}", Owner().name, storeItemID);
        return;
    }
    if (loadingAnimation->IsActive()) {
        return;
    }
    currentItem = item;
    loadingAnimation->SetActive(true);
    item->Buy([this, item](bool isGivenAway) {
        loadingAnimation->SetActive(false);
        if (isGivenAway) {
            item->GiveAway();
            Celebrate(*item);
            OnSold(*item, true);
        }
    });
}

void ShopCounter::ShopManager_OnPurchaseFailed(StoreItem* item) {
    // A failure of another item must not lift the lock of the purchase that is going on.
    if (item == currentItem) {
        loadingAnimation->SetActive(false);
    }
}

void ShopCounter::ShopManager_OnPurchaseSuccessful(StoreItem* item, bool) {
    loadingAnimation->SetActive(false);
    Celebrate(*item);
    // Purchases that didn't start at this counter are cheered as well, but only the item last
    // accepted here is reported as sold.
    if (item == currentItem) {
        OnSold(*item, false);
    }
}
