#include "CardsPopup.h"

#include "OwedRewards.h"
#include "PopupType.h"

void CardsPopup::HandOver(const RewardRequest& reward, Callback afterwards) {
    auto* const popup = Find<CardsPopup>(PopupType::OpenWeapon);
    if (!popup || popup->onHandedOver) {
        OwedRewards::Pay(reward);
        afterwards();
        return;
    }
    popup->Expect(reward, std::move(afterwards));
    GUIPopupManager::Instance()->ShowPopup(PopupType::OpenWeapon);
}
