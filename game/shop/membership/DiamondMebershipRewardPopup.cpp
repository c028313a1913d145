#include "DiamondMebershipRewardPopup.h"

#include "LocalisationManager.h"
#include "ProgressManager.h"
#include "SubscriptionManager.h"

COMPONENT(DiamondMebershipRewardPopup);

void DiamondMebershipRewardPopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(coinsTextMesh, gemsTextMesh, chestsTextMesh, claimButton);
}

void DiamondMebershipRewardPopup::OnEnable() {
    Listen(claimButton->OnClick, &DiamondMebershipRewardPopup::ClaimButton_OnClick);
    const SubscriptionManager& membership = *SubscriptionManager::Instance();
    const int32_t rewardDay = std::max(membership.SubscriptionRewardCount(), 1);
    coinsReward = rewardDay * membership.coinsForDay;
    gemsReward = rewardDay * membership.gemsForDay;
    chestsReward = rewardDay * membership.chestsForDay;
    coinsTextMesh->text = fmt::format("+{}", coinsReward);
    gemsTextMesh->text = fmt::format("+{}", gemsReward);
    chestsTextMesh->text =
        fmt::format("+{} {}", chestsReward,
                    LocalisationManager::LocalizedStringOrSource("ui.popup.diamondmembershipReward.chests.label"));
    isClaimed = false;
    GUIPopup::OnEnable();
}

// The button can still be touched while the popup goes.
void DiamondMebershipRewardPopup::ClaimButton_OnClick() {
    if (std::exchange(isClaimed, true)) {
        return;
    }
    const CustomPrefs::Together together;
    SubscriptionManager& membership = *SubscriptionManager::Instance();
    ProgressManager& progress = *ProgressManager::Instance();
    progress.AddCoins(coinsReward);
    progress.AddGems(gemsReward);
    progress.AddChestsCountByType(membership.typeOfRewardChest, chestsReward);
    membership.ClaimReward();
    Hide();
}
