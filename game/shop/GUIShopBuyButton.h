#pragma once

#include "SpriteUIItem.h"

// Buys an item of the shop, once its video was watched.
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
