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

// Cards from the shop are no part of what a chest holds, which may be about to open.
void CardsPopup::PayRest() {
    if (reward.source == RewardRequest::Source::CardShop) {
        OwedRewards::Pay(reward);
    } else {
        RewardPopup::PayRest();
    }
}
