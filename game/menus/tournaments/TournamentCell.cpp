/*
 * Draws one tournament of the list from the saved progress and turns its two buttons into actions.
 * SetCell reads the progress afresh, so it must be called again after each change. Both events are
 * static: one listener serves all cells.
 */
#include "TournamentCell.h"

#include "ContentManager.h"
#include "GUIManager.h"
#include "LevelManager.h"
#include "ProgressManager.h"
#include "TournamentPrize.h"

COMPONENT(TournamentCell);

void TournamentCell::Describe(Fields& fields) {
    FIELDS(TournamentNumber, enemies, team, tank1Sprite, tank2Sprite, chestAnimation, chestSprite, tournamentButton,
           tournamentButtonLabel, needTanksText, claimButton, disableTournamentObject, tournamentCompletedObject);
}

void TournamentCell::OnEnable() {
    Listen(tournamentButton->OnClick, &TournamentCell::TournamentButton_OnClick);
    Listen(claimButton->OnClick, &TournamentCell::ClaimButton_OnClick);
}

// The first one is always open, each further one while the one before it is won.
bool TournamentCell::CanStart() const {
    const ProgressManager& progress = *ProgressManager::Instance();
    return TournamentNumber == 1 ? !progress.GetWinTournament(1)
                                 : !progress.IsAvailableTournament(TournamentNumber - 1);
}

void TournamentCell::SetCell() {
    const ProgressManager& progress = *ProgressManager::Instance();
    const std::vector<TankType> winners = progress.GetUsedTank(TournamentNumber);
    const bool isChestWaiting = progress.IsTournamentChestWaiting(TournamentNumber);
    // A waiting chest counts as a win by itself, so the winners already stand there before the
    // prize is claimed.
    const bool isWon = isChestWaiting || !progress.IsAvailableTournament(TournamentNumber);

    enemies->Owner().SetActive(!isWon);
    enemies->SetTournament(LevelManager::Instance()->tournamentInfo.at(static_cast<size_t>(TournamentNumber - 1)));
    team->SetActive(isWon);
    // With fewer than two winners, or a tank that isn't found, a sprite keeps what it had.
    for (size_t i = 0; i < std::min<size_t>(winners.size(), 2); ++i) {
        if (const GUITank* const tank = ContentManager::Instance()->GetTankByType(winners[i])) {
            (i == 0 ? tank1Sprite : tank2Sprite)->SetSprite(tank->tankSpriteName);
        }
    }

    // Four states follow: open (button, animated chest), locked (still chest), won with a chest to
    // claim, and claimed, without any chest.
    tournamentButton->Owner().SetActive(!isWon && CanStart());
    tournamentButtonLabel->text = HasEnoughTanks() ? "ui.button.play" : needTanksText;
    disableTournamentObject->SetActive(!isWon && !CanStart());
    claimButton->Owner().SetActive(isChestWaiting);
    tournamentCompletedObject->SetActive(isWon && !isChestWaiting);
    chestAnimation->Owner().SetActive(isChestWaiting || (!isWon && CanStart()));
    chestSprite->Owner().SetActive(!isWon && !CanStart());
}

bool TournamentCell::HasEnoughTanks() const {
    const ProgressManager& progress = *ProgressManager::Instance();
    // With a setting of 2, the third tournament needs 2 * 3 = 6 tanks.
    const int needed = progress.tanksNeedToUnlockTournamentMode * TournamentNumber;
    return static_cast<int>(progress.AvailableTanksForPlay().size()) >= needed;
}

void TournamentCell::TournamentButton_OnClick() {
    // The button shows even when tanks are lacking, so the press has to count them again.
    if (HasEnoughTanks()) {
        Choose(TournamentNumber);
    } else if (TournamentNumber == 2) {
        GUIManager::PlayNotEnoughTanksAnimationX4();
    } else if (TournamentNumber == 3) {
        GUIManager::PlayNotEnoughTanksAnimationX6();
    }
}

void TournamentCell::ClaimButton_OnClick() {
    // Claim must come before SetCell, which reads from the progress that the chest is taken.
    TournamentPrize::Claim(TournamentNumber, chestAnimation->Owner(), [] { OnChestArrive(); });
    SetCell();
}
