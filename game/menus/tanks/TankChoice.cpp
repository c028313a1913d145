/*
 * Turns taps on the choosing button into chosen tanks and, after the last choice, into a battle.
 * ChooseTank only schedules Decide, which reads the centred tank when it runs and either stores a
 * first choice or starts the game. The turn lives in the menu's selection and the tanks in
 * LevelManager, where the cells and labels read them. The decision task doubles as a lock: while
 * it is set, further taps are dropped.
 */
#include "TankChoice.h"

#include "AudioManager.h"
#include "ContentManager.h"
#include "GUIManager.h"
#include "GameManager.h"
#include "LevelManager.h"
#include "MainMenuScreen.h"
#include "MultiplayerManager.h"
#include "TankCarousel.h"
#include "TankType.h"

COMPONENT(TankChoice);

static constexpr float CURTAIN_TIME = 0.7f;     // seconds in which the menu goes
static constexpr float DOUBLE_TAP_TIME = 0.5f;  // the button for the next choice is under the same finger

void TankChoice::Describe(Fields& fields) {
    MainMenuPanel::Describe(fields);
    FIELDS(playerOneChooseLabel, switchTankTweenScale, idleChoosePlayerTween, scrollDelay, playButtonDelay);
}

void TankChoice::Enter(MainMenuState) {
    ShowLabel();
    idleChoosePlayerTween->Play(true);
}

bool TankChoice::IsLastChoice() const {
    // A single choice is always the last; of two, only the right player's is.
    return !Selection().AreTwoTanksChosen() || Selection().choosing == ChooseTankVSFriendState::PlayerRightChoose;
}

bool TankChoice::IsTakingBack() const {
    return Selection().levelType == LevelType::LevelTournament &&
           Selection().choosing == ChooseTankVSFriendState::PlayerRightChoose &&
           Selection().centredTank == LevelManager::Instance()->currentSessionTankTypeLeftPlayer;
}

void TankChoice::ChooseTank() {
    if (decision) {
        return;
    }
    if (IsLastChoice() && Selection().levelType != LevelType::Multiplayer) {
        AudioManager::Instance()->PlayAudioWithKey("BUTTON_BATTLE");
    }
    TankCarousel& carousel = TankCarousel::In(Menu());
    // IsSwipePending has to be asked before FinishSwipe, which clears it. With a swipe under way
    // the decision waits 0.4 seconds by default while the cell travels to the middle.
    decision = Scheduler::CallMethodWithDelay(this, &TankChoice::Decide, carousel.IsSwipePending() ? scrollDelay : 0);
    carousel.FinishSwipe();
}

void TankChoice::Decide() {
    // Opens the lock before anything returns early; ChooseFirst may close it again.
    decision = {};
    LevelManager& levels = *LevelManager::Instance();
    const ContentManager& content = *ContentManager::Instance();
    const TankType tankType = Selection().centredTank;
    const bool isTournament = Selection().levelType == LevelType::LevelTournament;
    // Since the tap, another one may have come into the middle.
    if (!content.IsAvailableTankForPlay(tankType) || (isTournament && content.IsUsedInTournamentTank(tankType))) {
        return;
    }
    if (!IsLastChoice()) {
        ChooseFirst(tankType);
    } else if (IsTakingBack()) {
        ChooseFirst(TankType::None);
    } else if (Selection().levelType == LevelType::Multiplayer) {
        MultiplayerManager::Instance()->LookForMatch(tankType);
    } else if (Selection().AreTwoTanksChosen()) {
        levels.currentSessionTankTypeRightPlayer = tankType;
        if (isTournament) {
            MainMenuScreen::OnTournamentTankChosen(tankType, false);
        }
        PlayGame();
    } else {
        levels.currentSessionTankTypeLeftPlayer = tankType;
        PlayGame();
    }
}

// None takes the first choice back.
void TankChoice::ChooseFirst(TankType tankType) {
    // Tank and turn are stored before the refresh and the events below, because markers, labels
    // and IsTakingBack are worked out from them.
    LevelManager::Instance()->currentSessionTankTypeLeftPlayer = tankType;
    Selection().choosing = tankType == TankType::None ? ChooseTankVSFriendState::PlayerLeftChoose
                                                      : ChooseTankVSFriendState::PlayerRightChoose;
    if (Menu().CurrentMainState() == MainMenuState::UpgradeWeapons) {
        Menu().ChangeStateForward(MainMenuState::SelectTank);
    } else {
        // Only a choice that stays in its state refreshes here; Enter of the carousel and of this
        // panel do it on entering one.
        TankCarousel::In(Menu()).RefreshCells();
        StartRoutine(TurnLabel());
    }
    // The tank hasn't changed but its meaning has: the button must now offer the second choice, or
    // taking back.
    MainMenuScreen::OnTankChanged(Selection().centredTank);
    if (Selection().levelType == LevelType::LevelTournament) {
        MainMenuScreen::OnTournamentTankChosen(tankType, true);
    }
    // An empty task that only holds the lock for half a second. It comes last, as Leave would
    // cancel one set before the change of state.
    decision = Scheduler::CallMethodWithDelay(
        this, [this] { decision = {}; }, DOUBLE_TAP_TIME);
}

Routine TankChoice::TurnLabel() {
    switchTankTweenScale->SetBeginStateImmediately();
    switchTankTweenScale->Play(true);
    // The text changes halfway through the turn: after 0.3 seconds of a 0.6 second tween.
    co_await Seconds(switchTankTweenScale->duration / 2);
    ShowLabel();
}

void TankChoice::ShowLabel() {
    const bool isSecond = Selection().choosing == ChooseTankVSFriendState::PlayerRightChoose;
    const char* key = "playerchoose.label";
    if (Selection().levelType == LevelType::OneVsOneLevel) {
        key = isSecond ? "playertwochoose.label" : "playeronechoose.label";
    } else if (Selection().levelType == LevelType::LevelTournament) {
        key = isSecond ? "tornament.tank.second.label" : "tornament.tank.first.label";
    }
    playerOneChooseLabel->text = std::string("ui.screen.garagemenu.") + key;
}

void TankChoice::PlayGame() {
    LevelManager& levels = *LevelManager::Instance();
    levels.currentLevelType = Selection().levelType;
    levels.SetCurrentTankType(Selection().centredTank);
    levels.GarageSelectedTankType = Selection().centredTank;
    // Raised once the level type and tank are stored, so listeners find them in LevelManager.
    MenuEvents::OnPlayButtonClick(levels.currentLevelType);

    // By default 0.5 + 0.7 = 1.2 seconds, which outlasts the switch to Versus below by the curtain
    // time. That switch isn't kept in decision, so Leave doesn't cancel it.
    Menu().LockTouches(playButtonDelay + CURTAIN_TIME);
    Scheduler::CallMethodWithDelay(
        this, [] { GameManager::Instance()->SetCurrentGameState(GameState::Versus); }, playButtonDelay);
}
