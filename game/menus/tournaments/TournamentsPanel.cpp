/*
 * Keeps the list of tournaments and decides when they may start anew. Each way to reset ends in
 * ResetTournaments, which closes with Refresh, so cells and buttons follow the saved progress. The
 * free and the gem reset each have a flag that is spent on use and granted again when the timed
 * reset is due. A chest that waits holds back the timed reset and hides both buttons.
 */
#include "TournamentsPanel.h"

#include "AdvertisingManager.h"
#include "AudioManager.h"
#include "ContentManager.h"
#include "GUIManager.h"
#include "LevelManager.h"
#include "MainMenuScreen.h"
#include "NoNetworkPopup.h"
#include "ProgressManager.h"
#include "ProposalManager.h"

using Keys = AnalyticsKeys::ParametersKeys;

COMPONENT(TournamentsPanel);

static ProgressManager& Progress() { return *ProgressManager::Instance(); }

void TournamentsPanel::Describe(Fields& fields) {
    MainMenuPanel::Describe(fields);
    FIELDS(tournamentCells, resetTournamentButton, resetTournamentByDiamondButton, timerObject,
           lockedResetButtonDiamond, gemCountLabels, timerLabel, resetByGemPrice);
}

void TournamentsPanel::OnEnable() {
    Listen(TournamentCell::Choose, &TournamentsPanel::TournamentCell_Choose);
    Listen(TournamentCell::OnChestArrive, &TournamentsPanel::Refresh);
    Listen(resetTournamentButton->OnClick, &TournamentsPanel::ResetTournamentButton_OnClick);
    Listen(resetTournamentByDiamondButton->OnClick, &TournamentsPanel::ResetTournamentByDiamondButton_OnClick);
}

// In whatever state the menu is. A chest that waits would be lost.
void TournamentsPanel::Update() {
    // Once the last chest is claimed, a reset that is due follows in the next Update.
    if (Progress().IsTournamentResetAvailable() && !IsAnyChestWaiting()) {
        ResetTournaments();
    }
    timerLabel->text = ProposalManager::Instance()->GetProposalTimeString(Progress().ResetTournamentTimeNeed());
}

void TournamentsPanel::Enter(MainMenuState) {
    Progress().SetShouldViewResetTournamentNotification(false);
    for (const Ref<SpriteTextMesh>& label : gemCountLabels) {
        label->text = std::to_string(resetByGemPrice);
    }
    Refresh();
}

void TournamentsPanel::Refresh() {
    ContentManager::Instance()->FillUsedInTournamentTanks({1, 2, 3});
    for (TournamentCell* cell : tournamentCells) {
        cell->SetCell();
    }
    const bool isResetable = IsAnyResetableTournaments();
    // Both buttons need something to reset and their own unspent flag. With the free one spent and
    // the other not, the timer stands beside the gem button.
    const bool isFree = isResetable && Progress().IsTournamentResetTriggerFree();
    const bool isForGems = isResetable && Progress().IsTournamentResetForDiamondsTriggerFree();
    resetTournamentButton->Owner().SetActive(isFree);
    timerObject->SetActive(!isFree);
    resetTournamentByDiamondButton->Owner().SetActive(isForGems);
    lockedResetButtonDiamond->SetActive(!isForGems);
}

void TournamentsPanel::TournamentCell_Choose(int number) {
    // Set before the state changes, since TournamentPanel reads the number to decide whether it
    // appears and what it shows.
    Selection().SelectedTournamentNumber = number;
    Menu().ChangeStateForward(MainMenuState::SelectTank);
}

bool TournamentsPanel::IsAnyChestWaiting() const {
    return std::ranges::any_of(tournamentCells, [](const TournamentCell* cell) {
        return Progress().IsTournamentChestWaiting(cell->TournamentNumber);
    });
}

// The first one is open anyway.
bool TournamentsPanel::IsAnyResetableTournaments() const {
    return !IsAnyChestWaiting() && std::ranges::any_of(tournamentCells, [](const TournamentCell* cell) {
        // A later tournament that can start means that the one before it is won, so there is
        // progress to reset. With only the first won, the second cell answers true.
        return cell->TournamentNumber > 1 && cell->CanStart();
    });
}

void TournamentsPanel::ResetTournaments() {
    const CustomPrefs::Together together;
    LevelManager::Instance()->ResetTournaments();
    // An early reset leaves the clock and the flags alone; only one that is due restarts the day
    // and grants both again.
    if (Progress().IsTournamentResetAvailable()) {
        Progress().SetLastTournamentReset(ProgressManager::DateTimeNowWithOffSet());
        Progress().SetIsTournamentResetForDiamondsTriggerFree(true);  // each once in a day
        Progress().SetIsTournamentResetTriggerFree(true);
    }
    Refresh();
}

void TournamentsPanel::TakeFreeRound() {
    const CustomPrefs::Together together;
    // Spent before the reset and not after it: if the day has run out meanwhile, ResetTournaments
    // grants the flag anew, and that must last. Its Refresh also needs the final value.
    Progress().SetIsTournamentResetTriggerFree(false);
    ResetTournaments();
}

void TournamentsPanel::ResetTournamentButton_OnClick() {
    if (!LevelManager::Instance()->CanResetTournaments()) {
        return;
    }
    // These players get the free round without a video, and so without a network check.
    if (ProgressServices::isSubscriptionActive() || Progress().NoAdsBought()) {
        TakeFreeRound();
        return;
    }
    if (!NoNetworkPopup::CheckNetwork()) {
        return;
    }
    AdvertisingManager& advertising = *AdvertisingManager::Instance();
    advertising.VideoType = Keys::VideoType::RESET_TOURNAMENT;
    // The menu may be destroyed while the video runs, so the callback holds a Ref and tests it. A
    // video that wasn't watched to its reward changes nothing and leaves the free round unspent.
    advertising.ShowVideo([self = Ref(this)](bool isWatched) {
        if (self && isWatched) {
            self->TakeFreeRound();
        } else if (isWatched) {
            Progress().SetLastTournamentReset(DateTime::Min());  // the menu is gone; the next one starts them anew
        }
    });
}

void TournamentsPanel::ResetTournamentByDiamondButton_OnClick() {
    if (Progress().Gems() <= resetByGemPrice) {
        AudioManager::Instance()->PlaySingleAudioWithKey("noMoneyClick");
    } else if (LevelManager::Instance()->CanResetTournaments()) {
        // Payment, flag and reset belong together. The gems are taken only after
        // CanResetTournaments has agreed, and the flag is spent before the reset for the same
        // reason as in TakeFreeRound.
        const CustomPrefs::Together together;
        Progress().AddGems(-resetByGemPrice, {}, Keys::PurchaseType::TOURNAMENT_RESET);
        Progress().SetIsTournamentResetForDiamondsTriggerFree(false);
        ResetTournaments();
    }
}
