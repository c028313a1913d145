/*
 * Shows the gifts due for the days of membership that haven't been rewarded, and on a click adds
 * them to the progress and hides. The labels and the claim both count the days through Days, so
 * they follow the same rule.
 */
#include "DiamondMebershipRewardPopup.h"

#include "LocalisationManager.h"
#include "ProgressManager.h"
#include "SubscriptionManager.h"

COMPONENT(DiamondMebershipRewardPopup);

void DiamondMebershipRewardPopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(coinsTextMesh, gemsTextMesh, chestsTextMesh, claimButton);
}

// Never less than one day: a count of 0 still shows and grants the gifts of one day, a count of 3
// those of three.
int32_t DiamondMebershipRewardPopup::Days() {
    return std::max(SubscriptionManager::Instance()->SubscriptionRewardCount(), 1);
}

void DiamondMebershipRewardPopup::OnEnable() {
    Listen(claimButton->OnClick, &DiamondMebershipRewardPopup::ClaimButton_OnClick);
    const SubscriptionManager& membership = *SubscriptionManager::Instance();
    const int32_t days = Days();
    coinsTextMesh->text = fmt::format("+{}", days * membership.coinsForDay);
    gemsTextMesh->text = fmt::format("+{}", days * membership.gemsForDay);
    chestsTextMesh->text =
        fmt::format("+{} {}", days * membership.chestsForDay,
                    LocalisationManager::LocalizedStringOrSource("ui.popup.diamondmembershipReward.chests.label"));
    // The same popup may open again for a later reward, so the guard against a second click starts
    // afresh.
    isClaimed = false;
    GUIPopup::OnEnable();
}

// The button can still be touched while the popup goes. Another day may have come since it opened.
void DiamondMebershipRewardPopup::ClaimButton_OnClick() {
    if (std::exchange(isClaimed, true)) {
        return;
    }
    const CustomPrefs::Together together;
    SubscriptionManager& membership = *SubscriptionManager::Instance();
    ProgressManager& progress = *ProgressManager::Instance();
    const int32_t days = Days();
    progress.AddCoins(days * membership.coinsForDay);
    progress.AddGems(days * membership.gemsForDay);
    progress.AddChestsCountByType(membership.typeOfRewardChest, days * membership.chestsForDay);
    // The days have to be counted before this call, because it moves on the date from which they
    // are counted.
    membership.ClaimReward();
    Hide();
}
