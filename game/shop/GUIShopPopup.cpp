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
    Listen(ShopManager::OnItemsRecieved, &GUIShopPopup::CheckPrices);
}

void GUIShopPopup::BeginShow(Callback onFinished, bool immediately, float delay) {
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

void GUIShopPopup::BuyButton_OnBuyButtonClick(const std::string& storeItemID) {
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
        }
    });
}

void GUIShopPopup::ShopManager_OnPurchaseFailed(StoreItem* item) {
    if (item == currentItem) {
        loadingAnimation->SetActive(false);
    }
}

void GUIShopPopup::ShopManager_OnPurchaseSuccessful(StoreItem* item, bool) {
    constexpr float TIME_TO_SEE_IT = 1;
    loadingAnimation->SetActive(false);
    Celebrate(*item);
    if (item == currentItem) {
        Scheduler::CallMethodWithDelay(
            this, [this] { Hide(); }, TIME_TO_SEE_IT);
    }
}
