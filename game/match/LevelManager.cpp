/*
 * Creates and destroys the match and the garage behind the menus, which take turns, and carries
 * the menu's choices and the last result between them. Other classes reach it through hooks that
 * are set before the first scene, and it listens to the game state and the play button.
 * currentLevelType decides which template CreateLevel clones, so it has to be set before the
 * battle is entered. A decided battle is also written to the preferences, from where
 * ShowKeptResult can bring it back after a restart.
 */
#include "LevelManager.h"

#include "AnalyticsManager.h"
#include "ArrayExtention.h"
#include "ContentManager.h"
#include "DebugManager.h"
#include "GameManager.h"
#include "LevelTournamentWave.h"
#include "MenuEvents.h"
#include "ProgressManager.h"
#include "Renderer.h"
#include "Saved.h"
#include "Scheduler.h"
#include "ScreenFlow.h"
#include "TankType.h"

COMPONENT(LevelManager);

// The hooks look up Instance() when they are called and not here, so they can be set before there
// is a manager.
static const BeforeFirstScene CONNECT([] {
    GameManager::services.showKeptResult = [] { LevelManager::Instance()->ShowKeptResult(); };
    ScreenServices& services = ScreenFlow::services;
    services.showBackground = [] { LevelManager::Instance()->ShowBackground(); };
    services.hideBackground = [] { LevelManager::Instance()->HideBackground(); };
    services.createLevel = [] { LevelManager::Instance()->CreateLevel(); };
    services.showBanner = [] {
        if (Level* const level = LevelManager::Instance()->CurrentLevel()) {
            level->ShowBanner();
        }
    };
    services.isTutorial = [] { return LevelManager::Instance()->currentLevelType == LevelType::LevelTutorial; };
});

static const std::string CURRENT_TANK_TYPE_KEY = "current_tank_type";
static const std::string KEPT_RESULT_KEY = "kept_result";  // mode, result, and whether the battle counts already

void LevelManager::Describe(Fields& fields) { FIELDS(levelTemplates, garageBackgroundTemplate, tournamentInfo); }

void LevelManager::OnEnable() {
    Listen(GameManager::OnGameStateChanged, &LevelManager::GameManager_OnGameStateChanged);
    Listen(MenuEvents::OnPlayButtonClick, &LevelManager::MainMenuScreen_OnPlayButtonClick);
}

// Whoever wasn't chosen is the player's own tank on the left, and any tank on the right.
void LevelManager::MainMenuScreen_OnPlayButtonClick(LevelType) {
    const ContentManager& content = *ContentManager::Instance();
    if (currentSessionTankTypeLeftPlayer == TankType::None) {
        currentSessionTankTypeLeftPlayer = CurrentTankType();
    }
    if (currentSessionTankTypeRightPlayer == TankType::None) {
        currentSessionTankTypeRightPlayer = RandomObject(content.allTanks).type;
    }
    // The weapon bars follow from the tank types, so both types must be filled in by now.
    currentSessionWeaponLeftPlayer = content.GetStartWeaponForTank(currentSessionTankTypeLeftPlayer);
    currentSessionWeaponRightPlayer = content.GetStartWeaponForTank(currentSessionTankTypeRightPlayer);
}

void LevelManager::GameManager_OnGameStateChanged(GameState previous, GameState state) {
    if (state == GameState::Menu) {
        ForgetResult();  // also of a battle that was left over the cheering
    }
    // From Versus or Result to Menu the garage is built here at once. From Game to Menu, and on
    // the way to Result, its template is just prefetched, unless the garage already stands.
    if (previous != GameState::Game && state == GameState::Menu) {
        ShowBackground();
    } else if (garageBackgroundTemplate && !garageBackground &&
               (state == GameState::Menu || state == GameState::Result)) {
        Renderer::PrefetchAll(*garageBackgroundTemplate);  // while the curtain closes
    }
}

// The enums are stored as numbers and read back by position in ShowKeptResult, so changing their
// values or this order would change the meaning of a result that is already kept.
void LevelManager::KeepResult(LevelType type, ResultScreenType result, bool isCounted) const {
    Saved::WriteList(KEPT_RESULT_KEY, {static_cast<int32_t>(type), static_cast<int32_t>(result), isCounted});
}

void LevelManager::ForgetResult() const {
    // Runs on each change to the menu, so it writes only if something is kept.
    if (!CustomPrefs::GetString(KEPT_RESULT_KEY).empty()) {
        Saved::WriteList(KEPT_RESULT_KEY, {});
    }
}

void LevelManager::ShowKeptResult() {
    const std::vector<int32_t> kept = Saved::ReadList(KEPT_RESULT_KEY);
    // Whatever doesn't have the three numbers of KeepResult counts as nothing kept.
    if (kept.size() != 3) {
        return;
    }
    currentLevelType = LastLevelType = static_cast<LevelType>(kept[0]);
    LastLevelResultType = static_cast<ResultScreenType>(kept[1]);
    // A battle that was kept with 0 is counted now and kept again with 1. If the game ends once
    // more before the menu, the next start shows the same result without a second BattleFinish.
    if (kept[2] == 0) {
        const CustomPrefs::Together together;
        ProgressManager::Instance()->BattleFinish(LastLevelType, LastLevelResultType == ResultScreenType::Win);
        KeepResult(LastLevelType, LastLevelResultType, true);
    }
    GameManager::Instance()->SetCurrentGameState(GameState::Result);
}

void LevelManager::StartTutorial(float delay, bool needDelay) {
    constexpr int LESSONS = 2;
    ProgressManager& progress = *ProgressManager::Instance();
    const DebugManager* const debug = DebugManager::InstanceIfExist();
    if (debug && debug->skipTutorial) {
        // Skipping adds both lessons to the battle count: from 0 it goes to 2, past the 1 at which
        // StateAfterResult leads into the second lesson.
        progress.SetBattleCount(progress.BattleCount() + LESSONS);
    } else if (GameManager::Instance()->CurrentGameState() == GameState::Versus) {
        ScreenFlow::RestartBattle();
    } else if (needDelay) {
        Scheduler::CallMethodWithDelay(this, &LevelManager::EnterTutorial, delay);
    } else {
        EnterTutorial();
    }
}

void LevelManager::EnterTutorial() {
    // The type comes before the state, because CreateLevel picks the template by it.
    currentLevelType = LevelType::LevelTutorial;
    GameManager::Instance()->SetCurrentGameState(GameState::Versus);
}

GameState LevelManager::StateAfterResult() {
    return ProgressManager::Instance()->BattleCount() == 1 ? GameState::Versus : GameState::Menu;
}

const Level* LevelManager::TemplateOf(LevelType type) const {
    // Empty entries are passed over and the first match wins. A mode without a template gives
    // null, which HasLevel reports and CreateLevel doesn't expect.
    const auto found = std::ranges::find_if(
        levelTemplates, [type](const Level* original) { return original && original->levelType == type; });
    return found == levelTemplates.end() ? nullptr : found->Get();
}

bool LevelManager::HasLevel(LevelType type) const { return TemplateOf(type) != nullptr; }

void LevelManager::CreateLevel() {
    // A lesson is cloned afresh each time, while the level of another mode is kept and just told
    // to restart. The mode of a standing level isn't compared with currentLevelType, so the old
    // one must be gone before a new mode begins; ShowBackground sees to that.
    if (level && currentLevelType == LevelType::LevelTutorial) {
        DestroyNow(&level->Owner());
    }
    if (!level) {
        level = Clone(TemplateOf(currentLevelType), &GetTransform());
    }
    OnRestartLevel();
}

void LevelManager::LeaveBattle() {
    // The level has to leave before the state changes, since the way to the menu destroys it.
    if (level) {
        level->Leave();
    }
    LastLevelType = currentLevelType;
    LastLevelResultType = ResultScreenType::None;
    GameManager::Instance()->SetCurrentGameState(GameState::Menu);
}

void LevelManager::ShowBackground() {
    if (level) {
        DestroyNow(&level->Owner());
    }
    if (!garageBackground) {
        garageBackground = Clone(garageBackgroundTemplate, &GetTransform());
    }
    // The bars are cleared but the chosen tank types stay; the next press of the play button fills
    // the bars again.
    currentSessionWeaponLeftPlayer.clear();
    currentSessionWeaponRightPlayer.clear();
}

bool LevelManager::ShouldViewWeaponIconSequence() const {
    return AnalyticsManager::RemoteSettingsGetBool(AnalyticsKeys::RemoteSettingsKeys::FLY_WEAPON_RS_KEY, false);
}

void LevelManager::HideBackground() { DestroyNow(garageBackground); }

bool LevelManager::IsRivalOfPlayer(TankType enemy) const {
    // In a tournament the right type is the player's second tank. Elsewhere it is the opponent's
    // own, so it doesn't count.
    return enemy == currentSessionTankTypeLeftPlayer ||
           (currentLevelType == LevelType::LevelTournament && enemy == currentSessionTankTypeRightPlayer);
}

bool LevelManager::Is1x1State() const {
    switch (currentLevelType) {
        case LevelType::OneVsOneLevel:
        case LevelType::VsAILevel:
        case LevelType::LevelTutorial:
            return true;
        case LevelType::Multiplayer:
            // The mode alone doesn't tell the size of the teams, so they are counted; before the
            // level exists the answer is false.
            return level && level->FirstTeamTanks().size() == 1 && level->SecondTeamTanks().size() == 1;
        default:
            return false;
    }
}

TankType LevelManager::CurrentTankType() const {
    const std::vector<GUITank>& tanks = ContentManager::Instance()->allTanks;
    return CustomPrefs::GetEnumValue(CURRENT_TANK_TYPE_KEY, tanks.empty() ? TankType::None : tanks.front().type);
}

void LevelManager::SetCurrentTankType(TankType type) { CustomPrefs::SetEnumValue(CURRENT_TANK_TYPE_KEY, type); }

int LevelManager::CurrentWaveNumber() const {
    // The cast of an empty level gives null as well, so the wave is 0 outside a battle too.
    const auto* const tournament = dynamic_cast<const LevelTournamentWave*>(level.Get());
    return tournament ? tournament->CurrentWave() : 0;
}

bool LevelManager::CanResetTournaments() const {
    return std::any_of(tournamentInfo.begin(), tournamentInfo.end(), [](const TournamentInfo& tournament) {
        return !ProgressManager::Instance()->IsAvailableTournament(tournament.number);
    });
}

void LevelManager::ResetTournaments() {
    ProgressManager& progress = *ProgressManager::Instance();
    for (const TournamentInfo& tournament : tournamentInfo) {
        progress.SetWinTournament(false, tournament.number);
        progress.SetClaimTournament(false, tournament.number);
        // The earliest date takes the place of the one that a win recorded, so the rest after it
        // is over.
        progress.SetLastDateTournament(DateTime::Min(), tournament.number);
        progress.ClearUsedTank(tournament.number);
    }
    progress.SetShouldViewResetTournamentNotification(true);
}
