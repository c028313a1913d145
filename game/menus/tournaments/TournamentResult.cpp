#include "TournamentResult.h"

#include "LevelManager.h"
#include "MainMenuScreen.h"
#include "Scheduler.h"
#include "TournamentPrize.h"
#include "WhileAlive.h"

COMPONENT(TournamentResult);

void TournamentResult::Describe(Fields& fields) {
    MainMenuPanel::Describe(fields);
    FIELDS(victoryAnimation, words, tournamentResultLayouter, tournamentResultClaimButton, chests, defeatDuration);
}

int TournamentResult::Number() { return LevelManager::Instance()->CurrentChoosedTournament.number; }

void TournamentResult::OnEnable() {
    Listen(tournamentResultClaimButton->OnClick, &TournamentResult::TournamentResultClaimButton_OnClick);
}

bool TournamentResult::IsThereIn(MainMenuState state) const {
    const LevelManager& levels = *LevelManager::Instance();
    const bool isLost =
        levels.LastLevelType == LevelType::LevelTournament && levels.LastLevelResultType == ResultScreenType::Defeat;
    return MainMenuPanel::IsThereIn(state) || (state == MainMenuState::Tournament && isLost);
}

// Once for each battle.
void TournamentResult::Enter(MainMenuState state) {
    const bool isWon = state == MainMenuState::TournamentResult;
    LevelManager::Instance()->LastLevelResultType = ResultScreenType::None;
    victoryAnimation->SetAnimation(0, isWon ? "victory_appear" : "defeat_appear", false);
    victoryAnimation->AddAnimation(0, isWon ? "victory_idle" : "defeat_idle", true);
    words->text = isWon ? "ui.screen.result.victory" : "ui.screen.result.defeat";
    tournamentResultLayouter->SetActive(isWon);
    for (size_t i = 0; i < chests.size(); ++i) {
        chests[i]->Owner().SetActive(static_cast<int>(i) + 1 == Number());
    }
    MenuEvents::OnIsHideTanks(isWon);  // nobody else is cheered now
    if (!isWon) {
        Scheduler::CallMethodWithDelay(
            this, [this] { control->Hide(); }, defeatDuration);
    }
}

void TournamentResult::TournamentResultClaimButton_OnClick() {
    tournamentResultClaimButton->SetEnabled(false);
    TournamentPrize::Claim(Number(), *chests.at(static_cast<size_t>(Number() - 1)),
                           WhileAlive(this, [this] { Menu().ChangeState(MainMenuState::Tournament); }));
}
