/*
 * Translates changes of the game state into changes of screens, and hands them to the screen
 * manager's queue. The Versus state clears the popups and sets up a new battle behind the curtain,
 * the Game state takes the versus screen away, and other states look up their screen in a table.
 * The routines are put together from the manager's own steps, with calls to the battle's services
 * in between.
 */
#include "ScreenFlow.h"

#include "GUIPopupManager.h"
#include "GUIScreenManager.h"
#include "GameManager.h"

COMPONENT(ScreenFlow);

namespace {

struct Stage {
    GameState state;
    ScreenType screen;
    bool isBehindCurtain = false;
    bool hasBackground = false;
    float openDelay = 0;  // seconds from the moment in which the screen stands
};

constexpr Stage STAGES[] = {
    {GameState::Menu, ScreenType::MainMenu, true, true, 0.1f},
    {GameState::Result, ScreenType::Result, true, true},
    {GameState::Garage, ScreenType::Garage, true, true},
    {GameState::Arsenal, ScreenType::Arsenal, true},
    {GameState::Gift, ScreenType::Gift, true},
    {GameState::Room, ScreenType::Room},
    {GameState::Shop, ScreenType::Shop},
    {GameState::SelectTank, ScreenType::SelectTank},
};

// The manager goes through these one after another.

Routine Enter(GUIScreenManager& screens, Stage stage) {
    // Passing false leaves the choice of a curtain to the manager's own list.
    if (!stage.isBehindCurtain) {
        co_await screens.GoTo(stage.screen, false);
        co_return;
    }
    co_await screens.CloseCurtain();
    if (stage.hasBackground) {
        ScreenFlow::services.showBackground();
    }
    // With true, GoTo leaves the curtain alone, so the screen has been shown completely before the
    // curtain opens below.
    co_await screens.GoTo(stage.screen, true);
    co_await Seconds(stage.openDelay);
    co_await screens.OpenCurtain();
}

Routine EnterBattle(GUIScreenManager& screens) {
    co_await screens.CloseCurtain();
    // GoTo would remove the layered screen as well, but not until the background had been hidden.
    co_await screens.LeaveLayeredScreen(false);  // while those in the background still hear of it
    ScreenFlow::services.hideBackground();
    ScreenFlow::services.createLevel();
    co_await screens.GoTo(ScreenType::Game, true);
    // In the tutorial there is no versus screen; StartMatch then finds none to hide and goes
    // straight on to the banner.
    if (!ScreenFlow::services.isTutorial()) {
        co_await screens.EnterVersusScreen();
    }
    co_await screens.OpenCurtain();
}

// Waits in the same queue as EnterBattle, so a match that begins early still waits until the
// battle is set up.
Routine StartMatch(GUIScreenManager& screens) {
    co_await screens.LeaveVersusScreen();
    ScreenFlow::services.showBanner();
}

}  // namespace

void ScreenFlow::OnEnable() { Listen(GameManager::OnGameStateChanged, &ScreenFlow::GameManager_OnGameStateChanged); }

void ScreenFlow::RestartBattle() {
    GUIScreenManager& screens = *GUIScreenManager::Instance();
    GUIPopupManager::Instance()->ClearPopups();  // a hasty player may have opened something in front of the menu
    screens.Change(EnterBattle(screens));
}

void ScreenFlow::GameManager_OnGameStateChanged(GameState, GameState state) {
    GUIScreenManager& screens = *GUIScreenManager::Instance();
    if (state == GameState::Versus) {
        RestartBattle();
    } else if (state == GameState::Game) {
        screens.Change(StartMatch(screens));
    } else {
        // A state without an entry asks for ScreenType::None; if that has no template, GoTo logs
        // an error and the old screen stays. The stage is passed by value, because the routine
        // outlives this call.
        const auto* const stage = std::ranges::find(STAGES, state, &Stage::state);
        screens.Change(Enter(screens, stage == std::end(STAGES) ? Stage{state, ScreenType::None} : *stage));
    }
}
