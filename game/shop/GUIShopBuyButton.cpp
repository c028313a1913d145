/*
 * Turns a press into OnBuyButtonClick with the item's ID: at once, or, when the store is skipped
 * in development, from the callback of Constant::openVideo().
 */
#include "GUIShopBuyButton.h"

#include "Constant.h"
#include "KxStoreManager.h"
#include "SceneObject.h"

COMPONENT(GUIShopBuyButton);

void GUIShopBuyButton::Describe(Fields& fields) { FIELDS(currentShopItemID); }

void GUIShopBuyButton::OnEnable() { Listen(Ref(Get<SpriteUIItem>())->OnClick, &GUIShopBuyButton::Button_OnClick); }

void GUIShopBuyButton::Button_OnClick() {
    const auto buy = [self = Ref(this)] {
        // The button may be gone by the time the callback runs.
        if (self) {
            self->OnBuyButtonClick(self->currentShopItemID);
        }
    };
    if (!KxStoreManager::SkipInDevelopment()) {
        buy();
    } else if (OnBuyButtonClick.HasSubscribers()) {
        Constant::openVideo(buy);
    }
}
