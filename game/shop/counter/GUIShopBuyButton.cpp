#include "GUIShopBuyButton.h"

#include "Constant.h"
#include "KxStoreManager.h"
#include "SceneObject.h"
#include "ShopManager.h"

COMPONENT(GUIShopBuyButton);

void GUIShopBuyButton::Describe(Fields& fields) { FIELDS(currentShopItemID); }

void GUIShopBuyButton::OnEnable() { Listen(Ref(Get<SpriteUIItem>())->OnClick, &GUIShopBuyButton::Button_OnClick); }

void GUIShopBuyButton::Button_OnClick() {
    if (!KxStoreManager::SkipInDevelopment()) {
        OnBuyButtonClick(currentShopItemID);
    } else if (OnBuyButtonClick.HasSubscribers()) {
        Constant::openVideo([self = Ref(this), itemID = currentShopItemID] {
            if (self && self->OnBuyButtonClick.HasSubscribers()) {
                self->OnBuyButtonClick(itemID);
            } else if (StoreItem* const item = ShopManager::Instance()->GetStoreItemByID(itemID)) {
                item->GiveAway();  // the video has outlasted the shop
            }
        });
    }
}
