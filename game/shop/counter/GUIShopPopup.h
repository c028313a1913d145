#pragma once

#include "GUIPopup.h"
#include "ShopCounter.h"

// Sells items of the shop, and goes when there is nothing more to buy in it.
class GUIShopPopup : public GUIPopup {
public:
    void Describe(Fields& fields);

    Ref<ShopCounter> counter;

protected:
    void OnEnable() override;
    void BeginShow(Callback onFinished, bool immediately, float delay) override;

private:
    void ShopCounter_OnSold(const StoreItem& item, bool isGivenAway);
};
