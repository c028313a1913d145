/*
 * Shows how a tournament ended, in one of two ways. A win has its own menu state and stays until
 * the player claims the chest, which leads back to the list. A defeat lies over the list in the
 * list's own state and hides itself after defeatDuration.
 */
#include "TournamentResult.h"

#include "AudioManager.h"
#include "LevelManager.h"
#include "MainMenuScreen.h"
#include "Scheduler.h"
#include "TournamentPrize.h"
#include "WhileAlive.h"

COMPONENT(TournamentResult);

void TournamentResult::Describe(Fields& fields) {
    MainMenuPanel::Describe(fields);
    FIELDS(victoryAnimation, tournamentResultLayouter, tournamentResultClaimButton, chests, defeatDuration);
}

int TournamentResult::Number() { return LevelManager::Instance()->CurrentChoosedTournament.number; }

void TournamentResult::OnEnable() {
    Listen(tournamentResultClaimButton->OnClick, &TournamentResult::TournamentResultClaimButton_OnClick);
}

bool TournamentResult::IsThereIn(MainMenuState state) const {
    // The list's state is shared with ordinary visits, so a defeat has to be asked for as well.
    return MainMenuPanel::IsThereIn(state) || (state == MainMenuState::Tournament &&
                                               LevelManager::Instance()->HasEndedTournament(ResultScreenType::Defeat));
}

// Once for each battle.
void TournamentResult::Enter(MainMenuState state) {
    // The outcome is taken from the menu's state, so clearing the stored result below doesn't
    // affect it.
    const bool isWon = state == MainMenuState::TournamentResult;
    LevelManager::Instance()->LastLevelResultType = ResultScreenType::None;
    victoryAnimation->Show(isWon);
    AudioManager::Instance()->PlayAudioWithKey(isWon ? "RESULT_WIN" : "RESULT_LOSE");
    tournamentResultLayouter->SetActive(isWon);
    for (size_t i = 0; i < chests.size(); ++i) {
        // Chests count from 0 and tournaments from 1: after the second tournament only chests[1]
        // shows.
        chests[i]->Owner().SetActive(static_cast<int>(i) + 1 == Number());
    }
    MenuEvents::OnIsHideTanks(isWon);  // nobody else is cheered now
    if (!isWon) {
        Scheduler::CallMethodWithDelay(
            this, [this] { control->Hide(); }, defeatDuration);
    }
}

void TournamentResult::TournamentResultClaimButton_OnClick() {
    // Hidden first, because another press during the flight would find no waiting chest, and Claim
    // would then call back at once and leave this state too early.
    tournamentResultClaimButton->Owner().SetActive(false);
    // The flight runs on the menu and not on this panel, so the callback is bound to the panel's
    // life.
    TournamentPrize::Claim(Number(), chests.at(static_cast<size_t>(Number() - 1))->Owner(), WhileAlive(this, [this] {
                               Menu().ChangeState(MainMenuState::Tournament);
                               MenuEvents::OnIsHideTanks(true);  // it would drive in behind the fading words
                           }));
}
