/*
 * Awake creates the first managers and starts listening; Start then runs StartApplication over
 * several frames, which creates the rest and settles the first game state. After that the
 * platform's calls drive it: pause, return, memory warning and quit become events for the game,
 * and the player's values are saved along the way. What it needs from the rooms above it reaches
 * through services.
 */
#include "GameManager.h"

#include "CustomPrefs.h"
#include "KxMemoryWarningManager.h"
#include "Time.h"

COMPONENT(GameManager);

// Newcomers play the scripted battles first.
static constexpr int TUTORIAL_BATTLES = 2;

void GameManager::Describe(Fields& fields) { FIELDS(preLoadedManagers, postLoadedManagers, delayForForcedCrossPromo); }

void GameManager::Awake() {
    SingletonComponent::Awake();
    Owner().SurviveSceneChange();
    ListenWhileAlive(KxMemoryWarningManager::OnMemoryWarning, &GameManager::KxMemoryWarningManager_OnMemoryWarning);
    ListenWhileAlive(CustomGUI::OnDebugGUI, &GameManager::CustomGUI_OnDebugGUI);
    CreateManagers(preLoadedManagers);
}

void GameManager::CustomGUI_OnDebugGUI(DebugRows& rows) {
    // Unscaled time keeps the rate right while the game's time stands still.
    rows.push_back({{fmt::format("{:.0f} fps", 1 / Time::UnscaledDelta())},
                    {"Reset Prefs",
                     [] {
                         CustomPrefs::DeleteAll();
                         services.leave();
                     }},
                    {"OFF OnGUI", [this] { IsVisibleOnGUI = false; }}});
}

void GameManager::CreateManagers(std::vector<Ref<SceneObject>>& templates) {
    // The list is emptied before the first clone is made, so a second call creates nothing.
    for (const Ref<SceneObject>& manager : std::exchange(templates, {})) {
        if (!Clone(manager, &GetTransform())) {
            Log::Error("{} lists a manager without a template", Owner().name);
        }
    }
}

void GameManager::Start() { StartRoutine(StartApplication()); }

Routine GameManager::StartApplication() {
    co_await EndOfFrame();
    CreateManagers(postLoadedManagers);
    Time::SetScale(1);
    services.openProgress();
    co_await EndOfFrame();
    co_await EndOfFrame();
    OnGameLoaded();
    services.showKeptResult();
    // A kept result may have set a state already, and then neither tutorial nor menu follows.
    // Otherwise 0 or 1 battles start the tutorial, and 2 lead to the menu.
    if (currentGameState == GameState::None && services.battleCount() < TUTORIAL_BATTLES) {
        services.startTutorial();
    }
    if (currentGameState == GameState::None) {
        SetCurrentGameState(GameState::Menu);
    }
    OnStartFinished();
    // Until here ChangeVisibility ignores the window's coming and going, so no offer breaks into
    // the start.
    isStarted = true;
}

void GameManager::SetCurrentGameState(GameState value) {
    if (currentGameState != value) {
        const GameState previous = std::exchange(currentGameState, value);
        OnGameStateChanged(previous, value);
    }
}

void GameManager::SetIsGamePaused(bool value) {
    if (isGamePaused != value) {
        isGamePaused = value;
        if (value) {
            // Saved before the listeners hear of it, and only on the way into the pause.
            CustomPrefs::Save();
        }
        OnGamePause(value);
    }
}

void GameManager::SetIsPersonalDataDeleted(bool value) {
    if (isPersonalDataDeleted != value) {
        isPersonalDataDeleted = value;
        if (value) {
            SetIsGamePaused(true);
            // The pause only sets a flag and tells the listeners; time has to be stopped
            // separately.
            Time::SetScale(0);
            OnPersonalDataDeleted();
        }
    }
}

// A window out of sight is paused.
void GameManager::OnApplicationPause(bool isPaused) {
    // On return the pause ends first, so offers and OnGameReturned find the game unpaused.
    SetIsGamePaused(isPaused);
    ChangeVisibility(!isPaused);
}

void GameManager::ChangeVisibility(bool isVisible) {
    if (!isStarted) {
        return;
    }
    if (!isVisible) {
        hiddenSince = Clock::Now();
        // Asked on leaving, because by the return the video or payment may be over.
        wasSentAway = services.isSendingAway();
        return;
    }
    // With a delay of 20, an absence of 20 seconds brings the offers and one of 19 only
    // OnGameReturned.
    if (!wasSentAway && Clock::Now() - hiddenSince >= TimeSpan::FromSeconds(delayForForcedCrossPromo)) {
        services.offerMembership();
        if (services.promoteOnReturn()) {
            // The wait starts anew once something was shown.
            hiddenSince = Clock::Now();
        }
    }
    OnGameReturned();
}

void GameManager::KxMemoryWarningManager_OnMemoryWarning() {
    // The listeners come first, so that values they set are saved too; the same holds on quitting.
    OnGameMemoryWarning();
    CustomPrefs::Save();
}

void GameManager::OnApplicationQuit() {
    OnGameUnload();
    CustomPrefs::Save();
}
