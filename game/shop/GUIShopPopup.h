#pragma once

#include "GUIPopup.h"
#include "GUIStoreItemInfo.h"

// Sells items of the shop. One purchase at a time.
class GUIShopPopup : public GUIPopup {
public:
    void Describe(Fields& fields);

    std::vector<Ref<GUIStoreItemInfo>> items;
    Ref<SceneObject> loadingAnimation;  // while a purchase goes on

protected:
    void OnEnable() override;
    void BeginShow(Callback onFinished, bool immediately, float delay) override;

    virtual void BuyButton_OnBuyButtonClick(const std::string& storeItemID);
    virtual void ShopManager_OnPurchaseSuccessful(StoreItem* item, bool isRestored);
    virtual void ShopManager_OnPurchaseFailed(StoreItem* item);

private:
    void CheckPrices();
    void Celebrate(const StoreItem& item);
    void HideSoon();

    Ref<StoreItem> currentItem;
    bool isSoldOut = false;  // it goes in a moment
};
