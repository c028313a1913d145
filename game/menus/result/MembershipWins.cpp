/*
 * Start reads the member's count once and picks one of two layouts. With a maximum of 3, a count
 * of 2 shows "2/3" and the layout for a chest not reached; 3 or more shows the other. ResultScreen
 * handles both buttons.
 */
#include "MembershipWins.h"

#include "LocalisationManager.h"
#include "ProgressManager.h"

COMPONENT(MembershipWins);

void MembershipWins::Describe(Fields& fields) {
    FIELDS(maxBattlesCountToOpenChest, chest, progressBar, progressLabel, subscribeChestReachedLyout,
           subscribeChestNotReachedLyout, openChestButton, nextButton);
}

void MembershipWins::Start() {
    const int32_t wins = ProgressManager::Instance()->BattleCountWithSubscribtion();
    const bool isReached = wins >= maxBattlesCountToOpenChest;
    subscribeChestReachedLyout->SetActive(isReached);
    subscribeChestNotReachedLyout->SetActive(!isReached);
    progressBar->SetFillAmount(wins, maxBattlesCountToOpenChest);
    progressLabel->text =
        fmt::format("{}/{}{}", wins, maxBattlesCountToOpenChest, LocalisationManager::LocalizedStringOrSource("胜场"));
}
