/*
 * Keeps the current state of the menu and a stack of those before it, and drives the panels
 * through each change. Going forward pushes the old state and going back pops it, and both end in
 * ChangeState, which updates panels first and other listeners last. Start prepares all panels
 * before the first state is set, then may move on to the tournament.
 */
#include "MainMenuScreen.h"

#include "LevelManager.h"
#include "Scheduler.h"
#include "SpriteUIManager.h"
#include "TankType.h"

COMPONENT(MainMenuScreen);

void MainMenuScreen::Describe(Fields& fields) {
    GUIScreen::Describe(fields);
    FIELDS(arsenalButton);
}

void MainMenuScreen::OnEnable() { Listen(arsenalButton->OnClick, &MainMenuScreen::ArsenalButton_OnClick); }

void MainMenuScreen::Start() {
    panels = Owner().GetAllInChildren<MainMenuPanel>(true);
    for (MainMenuPanel* const panel : panels) {
        panel->Prepare();
    }
    ChangeState(MainMenuState::SelectGameMode);
    // Comes after the first state is set, so that the mode selection lies on the stack and the
    // back button leads there from the tournament.
    ReturnFromBattle();
}

void MainMenuScreen::ChangeState(MainMenuState newState) {
    mainMenuState = newState;
    // Holds for each way into this state, also going back: tanks picked for a battle that was not
    // started are forgotten. The level type in the selection stays.
    if (newState == MainMenuState::SelectGameMode) {
        selection.choosing = ChooseTankVSFriendState::None;
        LevelManager::Instance()->currentSessionTankTypeLeftPlayer = TankType::None;
        LevelManager::Instance()->currentSessionTankTypeRightPlayer = TankType::None;
    }
    MenuEvents::OnIsHideTanks(false);
    for (MainMenuPanel* const panel : panels) {
        panel->ChangeState(newState);
    }
    // Up to this line the shared copy still holds the former state, while CurrentMainState already
    // gives the new one. Listeners of the event below find both alike.
    MenuEvents::currentMainState = newState;
    MenuEvents::OnStateChanged(newState);
}

void MainMenuScreen::ChangeStateForward(MainMenuState newState) {
    // Entering the same state again refreshes the panels but isn't pushed, or the player would
    // have to go back twice to leave it.
    if (newState != mainMenuState) {
        menuStateStack.push_back(mainMenuState);
    }
    ChangeState(newState);
}

void MainMenuScreen::ChangeStateBackward() {
    if (!menuStateStack.empty()) {
        const MainMenuState last = menuStateStack.back();
        menuStateStack.pop_back();
        // Not ChangeStateForward, which would push the state just left and make the way back swing
        // between two states.
        ChangeState(last);
    }
}

void MainMenuScreen::ArsenalButton_OnClick() {
    // With nothing to go back to, the button still leads to the mode selection.
    if (menuStateStack.empty()) {
        ChangeState(MainMenuState::SelectGameMode);
    } else {
        ChangeStateBackward();
    }
}

bool MainMenuScreen::HasPanelFor(MainMenuState state) const {
    return std::ranges::any_of(panels, [&](const MainMenuPanel* panel) { return panel->IsMadeFor(state); });
}

// The menu goes on where a tournament's battle began.
void MainMenuScreen::ReturnFromBattle() {
    const LevelManager& levels = *LevelManager::Instance();
    // Without a panel made for tournaments, the menu stays at the mode selection. Panels that are
    // merely there in all other states don't count.
    if (levels.LastLevelType == LevelType::LevelTournament && HasPanelFor(MainMenuState::Tournament)) {
        const bool isWon = levels.LastLevelResultType == ResultScreenType::Win;
        TournamentStart(isWon ? MainMenuState::TournamentResult : MainMenuState::Tournament);
    }
}

void MainMenuScreen::TournamentStart(MainMenuState state) {
    // The selection is reset before the change, since the panels can read it as they enter.
    selection.Begin(LevelType::LevelTournament);
    ChangeStateForward(state);
}

void MainMenuScreen::LockTouches(float seconds) {
    SpriteUIManager::Instance()->lockedForPlayAnimation = true;
    Scheduler::CallMethodWithDelay(this, &MainMenuScreen::UnlockTouches, seconds);
}

void MainMenuScreen::UnlockTouches() {
    // OnDisable comes here too, possibly while the game shuts down, so the manager must not be
    // taken for granted.
    if (SpriteUIManager* const touches = SpriteUIManager::InstanceIfExist()) {
        touches->lockedForPlayAnimation = false;
    }
}
