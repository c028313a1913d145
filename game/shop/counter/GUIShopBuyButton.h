#pragma once

#include "SpriteUIItem.h"

// Buys an item of the shop: for money, or without a store for a video.
class GUIShopBuyButton : public Component {
public:
    void Describe(Fields& fields);

    std::string currentShopItemID;

    Event<const std::string&> OnBuyButtonClick;

protected:
    void OnEnable() override;

private:
    void Button_OnClick();
};
