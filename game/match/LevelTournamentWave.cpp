/*
 * Runs a battle of the player's chosen tanks, one after the other, against waves of computers.
 * FillListTankTypes takes over the choices and creates the first tank and the first wave. When a
 * side is dead, CheckOnLevelEnd either ends the match or starts Replace, which waits, moves the
 * camera, creates the next tank or wave and lets the turns go on. Dead tanks stay in the team
 * vectors, so the present wave is the tail of secondTeamTanks. currentWave counts from 1 and is
 * raised by CreateWave alone.
 */
#include "LevelTournamentWave.h"

#include "AnalyticsManager.h"
#include "ArrayExtention.h"
#include "BattleDisplays.h"
#include "CharacterManager.h"
#include "ContentManager.h"
#include "EffectManager.h"
#include "IBattleCamera.h"
#include "IComputerOpponent.h"
#include "IGameScreen.h"
#include "LevelManager.h"
#include "LocalisationManager.h"
#include "PositiveFeedback.h"
#include "ProgressManager.h"
#include "Scheduler.h"
#include "Tank.h"
#include "TankSkeletonAnimation.h"
#include "TerrainManager.h"

using Keys = AnalyticsKeys::ParametersKeys;

COMPONENT(LevelTournamentWave);

void LevelTournamentWave::OnEnable() {
    Level::OnEnable();
    Listen(Tank::OnHealthChanged, &LevelTournamentWave::Tank_OnHealthChanged);
}

const TournamentWaveInfo& LevelTournamentWave::Wave() const {
    // Wave 1 is entry 0. Before the first CreateWave there is no present wave, and at() would
    // throw.
    return tournamentInfo.tournamentWaveInfo.at(static_cast<size_t>(currentWave - 1));
}

bool LevelTournamentWave::IsLastWave() const {
    return static_cast<size_t>(currentWave) >= tournamentInfo.tournamentWaveInfo.size();
}

// True just for a death that decides the match: the player's side has no tank left to send, or the
// last wave is gone.
bool LevelTournamentWave::IsDeathInView(Tank* tank) const {
    const bool isPlayers = Contains(firstTeamTanks, tank);
    return isPlayers ? !IsTankLeft() && !IsTeamAlive(firstTeamTanks) : IsLastWave() && !IsTeamAlive(secondTeamTanks);
}

void LevelTournamentWave::ChangeLevelStateOldNew(LevelState previousState, LevelState modeState) {
    Level::ChangeLevelStateOldNew(previousState, modeState);
    if (modeState == LevelState::Prepare) {
        Report(AnalyticsKeys::TOURNAMENT_START, Keys::TOURNAMENT_LEVEL, Difficulty());
    } else if (modeState == LevelState::Finish) {
        // Whatever isn't a win is reported as lost.
        const bool hasWon = ResultType() == ResultScreenType::Win;
        Report(hasWon ? AnalyticsKeys::TOURNAMENT_WIN : AnalyticsKeys::TOURNAMENT_LOSE, Keys::TOURNAMENT_LEVEL,
               Difficulty());
    }
}

void LevelTournamentWave::FillListTankTypes() {
    const LevelManager& choices = *LevelManager::Instance();
    // Tournament and tank types come first, as both calls below read them.
    tournamentInfo = choices.CurrentChoosedTournament;
    playerTankTypes = {choices.currentSessionTankTypeLeftPlayer, choices.currentSessionTankTypeRightPlayer};
    CreatePlayerTank();
    CreateWave();
}

void LevelTournamentWave::InitHUDWithNicknames() {
    if (!PlayerTank()) {
        return;
    }
    const auto text = [](const char* key) { return LocalisationManager::Instance()->GetTextByKey(key); };
    PlayerTank()->SetNickname(text("ui.screen.game.name.you"));
    if (IGameScreen* const screen = IGameScreen::Current()) {
        const GUITank* const tank = ContentManager::Instance()->GetTankByType(PlayerTank()->tankType);
        const std::string cup = fmt::format("ui.screen.mainmenu.tournamentcell.tournament{}", tournamentInfo.number);
        screen->InitHUDWithNicknames(tank ? text(tank->tankName.c_str()) : "", text(cup.c_str()));
    }
}

void LevelTournamentWave::CreatePlayerTank() {
    // Built before the index is raised in the next line: the first tank gets driverId101, the
    // second driverId112. Callers make sure that a tank is left, since the index isn't checked.
    const std::string driverId = fmt::format("driverId1{}{}", currentPlayerTank, currentPlayerTank + 1);
    const TankType type = playerTankTypes[currentPlayerTank++];
    currentTankDeathPopupCount = 0;
    Tank* const tank = CreateTank(CharacterManager::Instance()->TankByType(type)->Get<Tank>(), driverId, false,
                                  firstTeamTanks, GetTankPosition(true), false);
    SetAvailableWeapons(*tank, false, ContentManager::Instance()->GetStartWeaponForTank(type));
    tank->newWeaponTypes = ProgressManager::Instance()->NewOpenNotPlayedWeapons();
    playerTank = tank;
    Welcome(*tank, EffectType::TournamentPlayerTankAppear);
    OnPlayerTankCreate();
}

void LevelTournamentWave::CreateWave() {
    // Raised first, because Wave() and the driver ids read it. The two resets let the end of this
    // wave be noticed once and the delays between explosions start from the beginning.
    ++currentWave;
    isWaveEnded = false;
    currentDeathTank = 0;
    // A copy for each wave, so TakeNickname works on its own list and not on the shared settings.
    std::vector<std::string> nicknames = Computers().placeholderTankNicknames;
    int index = 0;
    for (const TournamentTankInfo& info : Wave().tankInfos) {
        CreateEnemy(info, fmt::format("driverId2{}{}", index++, currentWave), TakeNickname(nicknames));
    }
    // A new wave starts with a full bar; Tank_OnHealthChanged lowers it from 1 towards 0.
    OnGeneralTankHealthChange(1);
    OnWaveCreate(currentWave);
}

void LevelTournamentWave::CreateEnemy(const TournamentTankInfo& info, const std::string& driverId,
                                      const std::string& nickname) {
    Tank* const tank = CreateTank(CharacterManager::Instance()->TankByType(info.tankType)->Get<Tank>(), driverId, true,
                                  secondTeamTanks, GetTankPosition(false), true);
    tank->SetNickname(nickname);
    tank->AI()->SetSettings(info.aiSettings);
    tank->SetAvailableWeapons(ContentManager::WeaponTypesFromWeaponBarInfos(info.weaponTypes, true), 0);
    tank->damageMultiplier = info.damageMultiplier;
    // Multiplied into what the tank already has, unlike the damage above: 1.2 and 0.5 give 0.6. It
    // must stand before InitializeTank, and Welcome must follow, since it notes the final health.
    tank->hpMultiplier *= info.hpMultiplier;
    tank->InitializeTank();  // once more: it has less health than others of its kind
    if (LevelManager::Instance()->IsRivalOfPlayer(info.tankType)) {
        tank->PaintAsRival();
    }
    Welcome(*tank, EffectType::TournamentTankAppear);
}

// The match shows its first tanks by itself.
void LevelTournamentWave::Welcome(Tank& tank, EffectType effect) {
    tank.LastHealthPoints = tank.HealthPoints();
    if (CurrentLevelState() != LevelState::None) {
        StartRoutine(ShowArrival(tank, effect));
    }
}

Routine LevelTournamentWave::ShowArrival(Tank& tank, EffectType effect) {
    co_await EndOfFrame();  // until then it doesn't know the ground
    tank.Engine()->ForceUpdatePosition();
    tank.Engine()->UpdatePosition(true);
    tank.TankSkeletonAnimation()->EnableAnimation(false, AnimationType::TankStop);
    // The tank's own up points down.
    if (SceneObject* const light = EffectManager::Instance()->PlayEffectWith(effect, &GetTransform(), true)) {
        // Placed after the updates above, so the effect appears where the tank has come to stand.
        light->GetTransform().SetPosition(tank.Position());
    }
}

void LevelTournamentWave::Tank_OnHealthChanged(bool isRightTank, float) {
    if (!isRightTank) {
        return;
    }
    float sum = 0;
    for (Tank* tank : secondTeamTanks) {
        sum += tank->IsAlive() ? static_cast<float>(tank->HealthPoints()) / static_cast<float>(tank->MaxHealthPoints())
                               : 0.0f;
    }
    // Divided by the size of the wave, not of the team, which still holds the dead of former waves
    // with a share of 0. With three dead and a new wave of two, one at half health and one unhurt,
    // the bar shows (0.5 + 1) / 2 = 0.75.
    OnGeneralTankHealthChange(sum / static_cast<float>(Wave().tankInfos.size()));
}

// A computer that has used up what it brought may use it all again.
void LevelTournamentWave::TakeWeapon(const std::vector<Tank*>& team) {
    const std::vector<TournamentTankInfo>& infos = Wave().tankInfos;
    for (size_t i = 0; &team == &secondTeamTanks && i < infos.size(); ++i) {
        // With five tanks in the team and a wave of two, i = 0 and 1 lead to the tanks 3 and 4.
        // For the player's team the loop doesn't run.
        Tank& tank = *team[team.size() - infos.size() + i];  // those of former waves come first
        if (tank.availableWeapons.empty()) {
            tank.SetAvailableWeapons(ContentManager::WeaponTypesFromWeaponBarInfos(infos[i].weaponTypes, false), -1);
        }
    }
    // Comes last, so that the base finds the refilled weapons.
    Level::TakeWeapon(team);
}

// Those who are hit together explode one after the other.
void LevelTournamentWave::OnTankDeath(Tank& tank) {
    constexpr float INTERVAL = 0.1f;
    // The first death is handled after 0.1 seconds, the second after 0.2, and so on until
    // CreateWave sets the counter back.
    Scheduler::CallMethodWithDelay(
        this, [this, &tank] { Level::OnTankDeath(tank); }, INTERVAL * static_cast<float>(++currentDeathTank));
}

void LevelTournamentWave::CheckOnLevelEnd(float delay) {
    if (IsDecided()) {
        return;
    }
    const bool isWaveGone = !IsTeamAlive(secondTeamTanks);
    const bool isTankGone = !IsTeamAlive(firstTeamTanks);
    // This check runs repeatedly, and the flag lets a wave be praised and replaced once. If wave
    // and tank go together while another tank is left, both sides get a Replace of their own. If
    // none is left, the match ends below, and the Replace that was started here gives up after its
    // wait.
    if (isWaveGone && !std::exchange(isWaveEnded, true)) {
        PraiseWave();
        if (!IsLastWave()) {
            StartRoutine(Replace(secondTeamTanks));
        }
    }
    if ((isWaveGone && IsLastWave()) || (isTankGone && !IsTankLeft())) {
        EndMatch(delay);
        RecordWin();
    } else if (isTankGone) {
        StartRoutine(Replace(firstTeamTanks));
    }
}

// The last wave may take a tank with it, as long as another one is left.
ResultScreenType LevelTournamentWave::GetResultType() {
    return IsTeamAlive(firstTeamTanks) || IsTankLeft() ? ResultScreenType::Win : ResultScreenType::Defeat;
}

// At once: whoever closes the game over the cheering has won all the same.
void LevelTournamentWave::RecordWin() {
    if (ResultType() == ResultScreenType::Win) {
        ProgressManager& progress = *ProgressManager::Instance();
        const CustomPrefs::Together together;
        progress.SetClaimTournament(false, tournamentInfo.number);
        progress.SetLastDateTournament(ProgressManager::DateTimeNowWithOffSet(), tournamentInfo.number);
        progress.SetUsedTank(playerTankTypes, tournamentInfo.number);
    }
}

void LevelTournamentWave::PraiseWave() {
    const auto praise = [this](PositiveFeedbackType type) {
        if (CurrentPositiveFeedback()) {
            CurrentPositiveFeedback()->StartAnimationFeedback(type);
        }
    };
    // currentWave is still the wave that was just destroyed, as the next CreateWave comes after
    // the wait in Replace. The first wave gets no banner, but is reported like the others.
    if (currentWave == 2) {
        praise(PositiveFeedbackType::DoubleKill);
    } else if (currentWave == 3) {
        praise(PositiveFeedbackType::TripleKill);
    }
    Report("tournament_" + Difficulty(), Keys::WAVE_LEVEL, std::to_string(currentWave));
}

// The next ones of a side, while the camera waits for them.
Routine LevelTournamentWave::Replace(const std::vector<Tank*>& team) {
    constexpr float MOURNING = 5, FLIGHT = 1, ARRIVAL = 2;  // seconds
    // The new tanks come 5 + 1 = 6 seconds after the check, and the turns go on 2 seconds later.
    // The team must be the member vector itself, since its address tells the side.
    co_await Seconds(MOURNING);
    LookAtNextPlace(&team == &secondTeamTanks, FLIGHT);
    co_await Seconds(FLIGHT);
    // Asked again after the wait: another Replace may have filled the side meanwhile, or the match
    // may have been decided.
    if (IsTeamAlive(team) || IsDecided()) {
        co_return;
    }
    for (Tank* gone : team) {
        gone->Owner().SetActive(false);  // the new ones need the place of the wrecks
        if (gone->tankTower) {
            gone->tankTower->SetActive(false);
        }
    }
    if (&team == &firstTeamTanks) {
        CreatePlayerTank();
        CheckOnLevelEnd(showFinishDelay);  // a wave that was destroyed meanwhile had nobody to count it
    } else {
        CreateWave();
    }
    InitHUDWithNicknames();
    BattleDisplays::SetActiveGUIObjects(*this, CurrentLevelState());
    co_await Seconds(ARRIVAL);
    ResumeTurns();
}

void LevelTournamentWave::LookAtNextPlace(bool isWave, float duration) {
    IBattleCamera* const camera = IBattleCamera::Current();
    const TerrainBase* const terrain = TerrainManager::Instance()->CurrentTerrain();
    if (!camera || !terrain) {
        return;
    }
    // The coming wave hasn't been created yet, so currentWave is its index: after wave 1 this
    // reads entry 1, the second wave. There must be a next wave, which CheckOnLevelEnd tests
    // before it starts Replace.
    const size_t count =
        isWave ? tournamentInfo.tournamentWaveInfo[static_cast<size_t>(currentWave)].tankInfos.size() : 1;
    const float way = TANK_X_INTERVAL * static_cast<float>(count);
    // Aims beside the side's position, towards the other side: one interval to the right for a
    // player's tank, three to the left for a wave of three.
    const float x = GetTankPosition(!isWave) + (isWave ? -way : way);
    const Vector2 place = terrain->SurfacePoint(terrain->GetRoutIndex(x));
    camera->SetPositionScale({.Duration = duration,
                              .Position = WithZ(place),
                              .NewScale = camera->PlayerScale(),
                              .InputCameraState = CameraState::Nothing,
                              .ChangeStateDelay = 1.5f});
}

std::string LevelTournamentWave::Difficulty() const {
    // Any number other than 2 and 3 counts as the first.
    return tournamentInfo.number == 2   ? AnalyticsKeys::WAVE_2_CLEAR
           : tournamentInfo.number == 3 ? AnalyticsKeys::WAVE_3_CLEAR
                                        : AnalyticsKeys::WAVE_1_CLEAR;
}

void LevelTournamentWave::Report(const std::string& event, const std::string& key, const std::string& value) const {
    Value::Members parameters = {{key, value}};
    // After the given pair come tank1, tank1_level, tank2 and tank2_level. Levels are stored from
    // 0 and reported from 1, and an unknown tank gets an empty name.
    for (size_t i = 0; i < playerTankTypes.size(); ++i) {
        const std::string tank = fmt::format("tank{}", i + 1);
        const GUITank* const info = ContentManager::Instance()->GetTankByType(playerTankTypes[i]);
        const int level = ProgressManager::Instance()->GetTankLevel(playerTankTypes[i]) + 1;
        parameters.emplace_back(tank, info ? LocalisationManager::Instance()->GetTextByKey(info->tankName) : "");
        parameters.emplace_back(tank + "_level", std::to_string(level));
    }
    AnalyticsManager::SendEvent(event, parameters);
}

void LevelTournamentWave::SendUseReviveEvent(bool withGems) {
    // Accepting a revive also tells how it was paid for, with gems or a video; declining it sends
    // the difficulty alone.
    AnalyticsManager::SendEvent(AnalyticsKeys::TOURNAMENT_REVIVE_ACCEPT,
                                {{Keys::REVIVE_TYPE, withGems ? Keys::CurrencyType::GEMS : Keys::VIDEO},
                                 {Keys::TOURNAMENT_LEVEL, Difficulty()}});
}

void LevelTournamentWave::SendCloseReviveEvent() {
    AnalyticsManager::SendEvent(AnalyticsKeys::TOURNAMENT_REVIVE_DECLINE, {{Keys::TOURNAMENT_LEVEL, Difficulty()}});
}
