#pragma once

#include "CustomGUI.h"
#include "DateTime.h"
#include "GameServices.h"
#include "GameState.h"
#include "SingletonComponent.h"

// The root of the application: creates the other managers, runs the start up to the main menu, knows what the
// application is busy with, and saves the player's values whenever they might be lost.
class GameManager : public SingletonComponent<GameManager> {
public:
    void Describe(Fields& fields);

    // Those that others need while they wake, and the rest.
    std::vector<Ref<SceneObject>> preLoadedManagers;
    std::vector<Ref<SceneObject>> postLoadedManagers;
    float delayForForcedCrossPromo = 20;  // seconds away, after which the player gets an offer on return

    bool IsVisibleOnGUI = CustomGUI::NeedShowDebugGUI();  // what testers see

    static inline GameServices services;

    static inline Event<> OnGameLoaded;                            // once: all managers stand, and the menu comes next
    static inline Event<GameState, GameState> OnGameStateChanged;  // previous, new: the new one holds already
    static inline Event<bool> OnGamePause;
    static inline Event<bool> OnGameFocus;
    static inline Event<> OnGameMemoryWarning;
    static inline Event<> OnGameUnload;
    static inline Event<> OnGameReturned;
    static inline Event<> OnStartFinished;        // the first screen stands: the splash may go
    static inline Event<> OnPersonalDataDeleted;  // the game falls silent for the rest of the run

    GameState CurrentGameState() const { return currentGameState; }
    void SetCurrentGameState(GameState value);
    bool IsGamePaused() const { return isGamePaused; }
    void SetIsGamePaused(bool value);
    // The player's data was deleted on the servers: the game stands still for the rest of the run.
    bool IsPersonalDataDeleted() const { return isPersonalDataDeleted; }
    void SetIsPersonalDataDeleted(bool value);

protected:
    void Awake() override;
    void Start() override;
    void OnApplicationPause(bool isPaused) override;
    void OnApplicationFocus(bool hasFocus) override { OnGameFocus(hasFocus); }
    void OnApplicationQuit() override;

private:
    void KxMemoryWarningManager_OnMemoryWarning();
    void CustomGUI_OnDebugGUI(DebugRows& rows);
    void ChangeVisibility(bool isVisible);
    void CreateManagers(std::vector<Ref<SceneObject>>& templates);
    Routine StartApplication();

    GameState currentGameState = GameState::None;
    bool isGamePaused = false;
    bool isPersonalDataDeleted = false;
    bool isStarted = false;
    DateTime hiddenSince;
    bool wasSentAway = false;  // by the game itself: no offer waits for the player's return
};
