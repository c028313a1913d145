/*
 * Takes a purchase from a press to its end. The press finds the item, checks the network, starts
 * the loading animation and calls Buy(); the outcome comes through Buy()'s callback or through the
 * events of ShopManager. currentItem tells the purchase begun here from others, and isSoldOut
 * blocks presses between a sale and the hiding that follows it.
 */
#include "GUIShopPopup.h"

#include "NoNetworkPopup.h"
#include "Scheduler.h"
#include "ShopManager.h"
#include "WebRequest.h"

COMPONENT(GUIShopPopup);

void GUIShopPopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(items, loadingAnimation);
}

void GUIShopPopup::OnEnable() {
    GUIPopup::OnEnable();
    for (GUIStoreItemInfo* const info : items) {
        Listen(info->button->OnBuyButtonClick, &GUIShopPopup::BuyButton_OnBuyButtonClick);
    }
    Listen(ShopManager::OnPurchaseSuccessful, &GUIShopPopup::ShopManager_OnPurchaseSuccessful);
    Listen(ShopManager::OnPurchaseFailed, &GUIShopPopup::ShopManager_OnPurchaseFailed);
    // Items can arrive while the popup is already open, so the prices are checked again then.
    Listen(ShopManager::OnItemsRecieved, &GUIShopPopup::CheckPrices);
}

void GUIShopPopup::BeginShow(Callback onFinished, bool immediately, float delay) {
    // The popup can be shown again after a sale, and would otherwise refuse every press.
    isSoldOut = false;
    CheckPrices();
    GUIPopup::BeginShow(std::move(onFinished), immediately, delay);
}

void GUIShopPopup::CheckPrices() {
    for (GUIStoreItemInfo* const info : items) {
        info->CheckPrice();
    }
}

void GUIShopPopup::Celebrate(const StoreItem& item) {
    for (GUIStoreItemInfo* const info : items) {
        if (info->Item() == &item) {
            info->Celebrate();
        }
    }
}

void GUIShopPopup::HideSoon() {
    constexpr float TIME_TO_SEE_IT = 1;
    // Set before the wait, so a press during that second can't begin another purchase.
    isSoldOut = true;
    Scheduler::CallMethodWithDelay(
        this, [this] { Hide(); }, TIME_TO_SEE_IT);
}

void GUIShopPopup::BuyButton_OnBuyButtonClick(const std::string& storeItemID) {
    if (isSoldOut) {
        return;
    }
    StoreItem* const item = ShopManager::Instance()->GetStoreItemByID(storeItemID);
    if (!item) {
        Log::Error("{}: the shop has no {}", Owner().name, storeItemID);
        return;
    }
    if (!WebRequest::IsNetworkReachable()) {
        NoNetworkPopup::Open();
        return;
    }
    currentItem = item;
    loadingAnimation->SetActive(true);
    item->Buy([this, item](bool isGivenAway) {
        loadingAnimation->SetActive(false);
        if (isGivenAway) {
            item->GiveAway();
            Celebrate(*item);
            // After a consumable the popup stays open, so the player can take another.
            if (!item->isConsumable) {
                HideSoon();
            }
        }
    });
}

void GUIShopPopup::ShopManager_OnPurchaseFailed(StoreItem* item) {
    // The failure of another item must not stop the animation of the purchase under way.
    if (item == currentItem) {
        loadingAnimation->SetActive(false);
    }
}

void GUIShopPopup::ShopManager_OnPurchaseSuccessful(StoreItem* item, bool) {
    loadingAnimation->SetActive(false);
    Celebrate(*item);
    // Another item's success is celebrated too, but doesn't close the popup.
    if (item == currentItem) {
        HideSoon();
    }
}
