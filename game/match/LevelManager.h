#pragma once

#include "GameState.h"
#include "Level.h"
#include "ResultInfo.h"
#include "SingletonComponent.h"
#include "TournamentInfo.h"

// The way into a battle and out of it: makes the match that was chosen, and remembers the choices for it.
class LevelManager : public SingletonComponent<LevelManager> {
public:
    void Describe(Fields& fields);

    static inline Event<> OnRestartLevel;

    std::vector<Ref<Level>> levelTemplates;  // one for each mode
    Ref<SceneObject> garageBackgroundTemplate;
    std::vector<TournamentInfo> tournamentInfo;  // in the order of their numbers

    // The choices of the menus. When the play button is pressed, the catalogue fills in what wasn't chosen, and the
    // weapon bars of both tanks.
    LevelType currentLevelType = LevelType::None;
    TankType currentSessionTankTypeLeftPlayer{};
    TankType currentSessionTankTypeRightPlayer{};
    WeaponBar currentSessionWeaponLeftPlayer;
    WeaponBar currentSessionWeaponRightPlayer;
    TankType GarageSelectedTankType{};
    TournamentInfo CurrentChoosedTournament;  // there the player fights with both chosen tanks
    // An enemy of a kind that the player drives has the other side's colour.
    bool IsRivalOfPlayer(TankType enemy) const;

    // Of the last battle: the match itself is gone when its result is shown.
    LevelType LastLevelType = LevelType::None;
    ResultScreenType LastLevelResultType = ResultScreenType::None;
    std::vector<ResultInfo> LastLevelResults;  // of each tank
    bool HasEndedTournament(ResultScreenType result) const {
        return LastLevelType == LevelType::LevelTournament && LastLevelResultType == result;
    }

    Level* CurrentLevel() const { return level; }
    bool HasLevel(LevelType type) const;  // whether that mode can be played
    void CreateLevel();
    // Back to the menu before the battle is decided, without a result.
    void LeaveBattle();
    // The lesson that is due, after so many seconds or at once; the one that is being played begins again.
    void StartTutorial(float delay, bool needDelay);
    // From the moment a battle is decided until the player has its coins: a game that ends meanwhile begins again with
    // the result.
    void KeepResult(LevelType type, ResultScreenType result, bool isCounted) const;
    void ForgetResult() const;
    void ShowKeptResult();
    // Where the result of a battle leads to: from the first lesson straight into the second one.
    static GameState StateAfterResult();
    // The garage behind the menus takes the place of the battle, and gives it back.
    void ShowBackground();
    void HideBackground();

    bool Is1x1State() const;
    TankType CurrentTankType() const;
    void SetCurrentTankType(TankType type);
    // The team of the player's tank aims.
    bool IsTargetingStateForPlayerTank() const { return level && level->IsMyTargeting(); }
    int GeneralWaveCountInTournament() const {
        return static_cast<int>(CurrentChoosedTournament.tournamentWaveInfo.size());
    }
    // In the current tournament; 0 elsewhere.
    int CurrentWaveNumber() const;
    // A tournament that was won rests for a day, unless all are started anew.
    bool CanResetTournaments() const;
    void ResetTournaments();
    // The match begins with weapon cards that fly into the tank.
    bool ShouldViewWeaponIconSequence() const;

protected:
    void OnEnable() override;

private:
    const Level* TemplateOf(LevelType type) const;
    void GameManager_OnGameStateChanged(GameState previous, GameState state);
    void MainMenuScreen_OnPlayButtonClick(LevelType levelType);
    void EnterTutorial();

    Ref<Level> level;
    Ref<SceneObject> garageBackground;
};
