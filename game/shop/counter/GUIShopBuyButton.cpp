#include "GUIShopBuyButton.h"

#include "Constant.h"
#include "KxStoreManager.h"
#include "NoNetworkPopup.h"
#include "ShopManager.h"

COMPONENT(GUIShopBuyButton);

void GUIShopBuyButton::Describe(Fields& fields) { FIELDS(currentShopItemID); }

void GUIShopBuyButton::OnEnable() { Listen(Ref(Get<SpriteUIItem>())->OnClick, &GUIShopBuyButton::Button_OnClick); }

// Only here the network matters: whoever has watched the video gets the goods, whatever happens to it meanwhile.
void GUIShopBuyButton::Button_OnClick() {
    if (!OnBuyButtonClick.HasSubscribers() || !NoNetworkPopup::CheckNetwork()) {
        return;
    }
    if (KxStoreManager::SkipInDevelopment()) {
        Constant::openVideo([self = Ref(this), itemID = currentShopItemID] {
            if (self && self->OnBuyButtonClick.HasSubscribers()) {
                self->OnBuyButtonClick(itemID);
            } else if (StoreItem* const item = ShopManager::Instance()->GetStoreItemByID(itemID)) {
                item->GiveAway();  // the video has outlasted the shop
            }
        });
    } else {
        OnBuyButtonClick(currentShopItemID);
    }
}
