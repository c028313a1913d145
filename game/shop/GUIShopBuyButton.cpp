#include "GUIShopBuyButton.h"

#include "Constant.h"
#include "SceneObject.h"

COMPONENT(GUIShopBuyButton);

void GUIShopBuyButton::Describe(Fields& fields) { FIELDS(currentShopItemID); }

void GUIShopBuyButton::OnEnable() { Listen(Ref(Get<SpriteUIItem>())->OnClick, &GUIShopBuyButton::Button_OnClick); }

void GUIShopBuyButton::Button_OnClick() {
    if (OnBuyButtonClick.HasSubscribers()) {
        Constant::openVideo([self = Ref(this)] {
            if (self) {
                self->OnBuyButtonClick(self->currentShopItemID);
            }
        });
    }
}
