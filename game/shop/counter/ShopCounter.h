#pragma once

#include "GUIStoreItemInfo.h"

// Sells items of the shop, wherever their buttons stand: a popup, a screen or a cell has one. One purchase at a time.
class ShopCounter : public Component {
public:
    void Describe(Fields& fields);

    std::vector<Ref<GUIStoreItemInfo>> items;
    Ref<SceneObject> loadingAnimation;  // while a purchase goes on

    Event<const StoreItem&, bool> OnSold;  // whether it was given away

    void CheckPrices();

protected:
    void OnEnable() override;

private:
    void Celebrate(const StoreItem& item);
    void BuyButton_OnBuyButtonClick(const std::string& storeItemID);
    void ShopManager_OnPurchaseSuccessful(StoreItem* item, bool isRestored);
    void ShopManager_OnPurchaseFailed(StoreItem* item);

    Ref<StoreItem> currentItem;
};
