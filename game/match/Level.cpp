/*
 * Builds a battle and answers questions about it. Prepare makes the ground, fills both teams and
 * starts ReviewTanks, a routine that shows them with the camera and ends by passing TeamsShown on
 * to the course of the match. A tank stands both in the list of its team and in tanks, and
 * CreateTank keeps the two in step. The queries go by order: its state is the present phase, its
 * turn the side that plays. The generator random belongs to this match and is separate from the
 * shared Random.
 */
#include "Level.h"

#include "AdvertisingManager.h"
#include "AimCircle.h"
#include "ArrayExtention.h"
#include "BonusManager.h"
#include "Camera.h"
#include "CharacterManager.h"
#include "ContentManager.h"
#include "GUIDamageInfoOverTank.h"
#include "GUILayoutCell.h"
#include "GameManager.h"
#include "IBattleCamera.h"
#include "IComputerOpponent.h"
#include "IGameScreen.h"
#include "KxTapdaqManager.h"
#include "LevelManager.h"
#include "LocalisationManager.h"
#include "PositiveFeedback.h"
#include "ProgressManager.h"
#include "Scheduler.h"
#include "Tank.h"
#include "TankInfo.h"
#include "TankType.h"
#include "TargetInfo.h"
#include "TerrainManager.h"
#include "Time.h"
#include "TrajectoryDrawer.h"

namespace {

constexpr float TANK_START_Y = 5000;  // from there they come down
constexpr float TANK_Z = 210;
constexpr float DEFAULT_VELOCITY_RATIO = 0.5f;
// In degrees. The right side mirrors the left, 180 - 45 = 135, so both teams start with their
// barrels towards each other.
constexpr float DEFAULT_ANGLE_LEFT_TEAM = 45;
constexpr float DEFAULT_ANGLE_RIGHT_TEAM = 135;

}  // namespace

void Level::Describe(Fields& fields) {
    FIELDS(levelType, isTimerEnable, isPausedByWindows, hasResultScreen, hasBanner, isPlayerCalledYou,
           isToughnessPraised, matchTypeForEvents, mostRevivals, weaponReviewDuration, rightTeamReviewDelay,
           timerDuration, terrainLocalPosition, windLeftBorder, windRightBorder, startTankReviewSlideDuration,
           showFinishDelay, effectViewDelay, saveMeViewDelay, tankDeathViewDelay, firstTeamTanksTypeTemplate,
           secondTeamTanksTypeTemplate, gasTankVolumeIncreasePercent, damageInfoOverTankControllerTemplate,
           positiveFeedbackTemplate, isNeedChangeTimeScale, weaponTimeScale, defaultTimeScale, accelerationTimeScale,
           tankReanimateGemsCount, numberOfFuelUpdate, fuelInreaseTime);
}

void Level::Awake() {
    SetCurrent(this);
    // Uses the settings that stand on the same object, or adds a set with default values, so later
    // code needs no check for null.
    opponents = Get<Opponents>() ? Get<Opponents>() : Owner().Add<Opponents>();
    random.Seed(static_cast<uint32_t>(Random::Range(0, std::numeric_limits<int>::max())));
    damageInfoOverTankController = Clone(damageInfoOverTankControllerTemplate, &GetTransform());
}

void Level::OnEnable() {
    BonusManager::Instance();  // each round waits for it, also where no scene holds one
    Listen(BonusManager::OnAllBoxDropped, &Level::BonusManager_OnAllBoxDropped);
    Listen(GameManager::OnGameStateChanged, &Level::GameManager_OnGameStateChanged);
    Listen(CustomGUI::OnDebugGUI, &Level::CustomGUI_OnDebugGUI);
    Listen(KxTapdaqManager::OnTapdaqInterstitialShow, &Level::KxTapdaqManager_OnTapdaqInterstitialShow);
    Listen(KxTapdaqManager::OnTapdaqInterstitialFinish, &Level::KxTapdaqManager_OnTapdaqInterstitialFinish);
    ++ProgressManager::Instance()->CurrentSessionMatchesCount;
}

// A battle that was left stands until the curtain is closed, but nothing comes of it any more.
void Level::GameManager_OnGameStateChanged(GameState, GameState state) {
    if (state == GameState::Menu) {
        Scheduler::UnscheduleAllMethodForTarget(this);
        StopAllRoutines();
        SetEnabled(false);
    }
}

void Level::Start() {
    SetCurrentLevelState(LevelState::Prepare);
    SetRoundNumber(1);
    // Put off instead of called here, because it reads the teams, which are empty until Prepare
    // has filled them.
    Scheduler::CallMethodWithDelay(this, &Level::InitHUDWithNicknames, 0);
}

void Level::OnDisable() {
    // A battle that is left in mid-shot must not leave the menus at double speed.
    Time::SetScale(1);
    if (AdvertisingManager* const advertising = AdvertisingManager::InstanceIfExist()) {
        advertising->HideBanner();
    }
    SendMatchFinishEvent();
    // The praise hangs under the game screen, not under the level, so it wouldn't go away together
    // with the level.
    if (currentPositiveFeedback) {
        Destroy(&currentPositiveFeedback->Owner());
    }
}

void Level::OnDestroy() {
    // Another battle may have registered itself in its Awake before this one is destroyed; it must
    // stay the current one.
    if (IBattle::Current() == this) {
        SetCurrent(nullptr);
    }
}

// The order counts: tanks take their places from the borders of the terrain, and the layers and
// the review need the finished teams. The review starts last, as it leads on to the first turn.
void Level::Prepare() {
    isFirstMatchBySession = IsFirstMatchBySession();
    ContentManager::Instance()->PrepareMatch(random);
    CreateTerrain();
    FillListTankTypes();
    SendMatchStartEvent();
    StartRoutine(UpdateTanksPositionAfterFrame());
    UpdateCurrentTank(firstTeamTanks);
    SetTankLayers(firstTeamTanks);
    LastPrepare();
}

// Whole days don't count: a gap of a day and half an hour is the same session.
bool Level::IsFirstMatchBySession() {
    ProgressManager& progress = *ProgressManager::Instance();
    const DateTime now = progress.DateTimeNowWithOffSet();
    // The saved time moves only when a new session is found. With matches 40 and 80 minutes after
    // it, the first gives 0 hours and leaves it alone, the second gives 1 and starts a session. A
    // clock set back gives zero or a negative number, which starts none.
    const auto hours = static_cast<int64_t>((now - progress.LastSession()).TotalHours()) % 24;
    if (hours > 0) {
        progress.SetLastSession(now);
    }
    return hours > 0;
}

void Level::CreateTerrain() {
    TerrainManager& manager = *TerrainManager::Instance();
    if (SceneObject* const terrain = manager.CreateTerrain(manager.CurrentBackgroundType())) {
        // The parent comes first, since the scale and the position that follow are relative to it.
        terrain->GetTransform().SetParent(&GetTransform(), false);
        terrain->GetTransform().SetLocalScale(Vector3(1.0f));
        terrain->GetTransform().SetLocalPosition(terrainLocalPosition);
    }
}

void Level::FillListTankTypes() {
    // One copy for both teams: a name that was taken is gone for the other team too, and the
    // settings keep their full list.
    std::vector<std::string> nicknames = opponents->placeholderTankNicknames;
    const size_t firstCount = firstTeamTanksTypeTemplate.size();
    const size_t playerIndex = static_cast<size_t>(Random::Range(0, static_cast<int>(firstCount)));
    // The first team must be filled before the second, whose weapon level is worked out from the
    // first team's tank.
    FillTeam(firstTeamTanks, firstCount, false, nicknames);
    FillTeam(secondTeamTanks, secondTeamTanksTypeTemplate.size(), true, nicknames);
    // An empty first team leaves no player tank; the check keeps the index from reaching outside
    // the list.
    playerTank = playerIndex < firstTeamTanks.size() ? firstTeamTanks[playerIndex] : nullptr;
}

// The last name is only drawn when it is the only one left.
std::string Level::TakeNickname(std::vector<std::string>& nicknames) {
    if (nicknames.empty()) {
        return "player";
    }
    // The upper end is not drawn. Three names give index 0 or 1, two or one give 0; the max keeps
    // the range from being empty when one is left.
    const auto index = random.Range(0, std::max(static_cast<int>(nicknames.size()) - 1, 1));
    const std::string nickname = nicknames[static_cast<size_t>(index)];
    nicknames.erase(nicknames.begin() + index);
    return nickname;
}

void Level::FillTeam(std::vector<Tank*>& team, size_t count, bool isSecondTeam, std::vector<std::string>& nicknames) {
    const LevelManager& choices = *LevelManager::Instance();
    const TankType type =
        isSecondTeam ? choices.currentSessionTankTypeRightPlayer : choices.currentSessionTankTypeLeftPlayer;
    const Tank* const original = CharacterManager::Instance()->TankByType(type)->Get<Tank>();
    for (size_t i = 0; i < count; ++i) {
        // Gives driverId10, driverId11 for the first team and driverId20, driverId21 for the
        // second. GetTankByID, and through it the crates, find tanks by these.
        const std::string driverId = (isSecondTeam ? "driverId2" : "driverId1") + std::to_string(i);
        const std::string nickname = TakeNickname(nicknames);
        Tank* const tank = CreateTank(original, driverId, isSecondTeam, team, GetTankPosition(!isSecondTeam), false);
        // Has to follow CreateTank, which gives the tank the name of its original.
        tank->SetNickname(nickname);
        if (isSecondTeam && choices.IsRivalOfPlayer(type)) {
            tank->PaintAsRival();
        }
        SetAvailableWeapons(
            *tank, isSecondTeam,
            isSecondTeam ? choices.currentSessionWeaponRightPlayer : choices.currentSessionWeaponLeftPlayer);
        if (!isSecondTeam) {
            tank->newWeaponTypes = ProgressManager::Instance()->NewOpenNotPlayedWeapons();
        }
    }
}

Tank* Level::CreateTank(const Tank* original, const std::string& driverId, bool isSecondTeam, std::vector<Tank*>& team,
                        float xSpawnPos, bool shouldAddAi) {
    const float side = isSecondTeam ? -1.0f : 1.0f;
    Tank* const tank = Clone(original, &GetTransform());
    tank->DriverID = driverId;
    if (isSecondTeam) {
        tank->FlipTank(true);
    }
    // Tanks line up from the border towards the middle. With a border at -3000 and an interval of
    // 300, the first stands at -2700 and the second at -2400; on the right side the signs are
    // reversed. The new tank isn't in the team yet, hence the + 1.
    tank->GetTransform().SetLocalPosition(
        {xSpawnPos + side * TANK_X_INTERVAL * static_cast<float>(AliveInTeamCount(team) + 1), TANK_START_Y, TANK_Z});
    if (shouldAddAi) {
        AddAi(*tank);
    }
    tank->InitializeTank();
    tank->IsRightTank = isSecondTeam;

    const float angle = isSecondTeam ? DEFAULT_ANGLE_RIGHT_TEAM : DEFAULT_ANGLE_LEFT_TEAM;
    // The weapon, the barrel and its target get the same angle, and the displays too, so that the
    // tank doesn't start by turning and what the player sees agrees with the aim.
    tank->WeaponAngle = angle;
    tank->SetWeaponDragRatio(DEFAULT_VELOCITY_RATIO);
    tank->SetBarrelAngle(angle);
    tank->SetTargetBarrelAngle(angle);
    ShowAim(*tank, angle);

    tank->SetNickname(original->Nickname());
    team.push_back(tank);
    tanks.push_back(tank);
    // Only after the tank is in its team: TargetingStateOf takes a tank it doesn't find in the
    // first team for one of the second.
    order.Join(TargetingStateOf(tank));
    if (TankInfo* const info = tank->TankInfo()) {
        info->SetHealthBarColor(!isSecondTeam);
    }
    OnTankCreate(tank);
    return tank;
}

// A tank may lack any of the three displays; those it has get the same angle and strength, so they
// can't disagree.
void Level::ShowAim(Tank& tank, float angle) {
    constexpr float MAX_VELOCITY = 20;
    if (TargetInfo* const info = tank.TargetInfo()) {
        info->SetTargetInfo(angle, DEFAULT_VELOCITY_RATIO);
    }
    if (AimCircle* const circle = tank.AimCircle()) {
        circle->SetAim(angle, DEFAULT_VELOCITY_RATIO);
    }
    if (TrajectoryDrawer* const drawer = tank.TrajectoryDrawer()) {
        drawer->SetAim(angle, DEFAULT_VELOCITY_RATIO, MAX_VELOCITY);
    }
}

// The teams stand closer to each other in the player's first battles.
float Level::GetTankPosition(bool isLeftTank) {
    constexpr int FIRST_BATTLES = 5;
    const TerrainBase* const terrain = TerrainManager::Instance()->CurrentTerrain();
    if (!terrain) {
        return 0;
    }
    const float border = isLeftTank ? terrain->leftTankSpawnBorder : terrain->rightTankSpawnBorder;
    // Only on terrains that ask for it, and up to a battle count of 5. Borders are measured from
    // the middle, so a factor of 0.5 brings -4000 to -2000.
    const bool isClose = terrain->isGentleAtFirst && ProgressManager::Instance()->BattleCount() <= FIRST_BATTLES;
    return isClose ? border * terrain->tankOffestByBorders : border;
}

void Level::SetAvailableWeapons(Tank& tank, bool isRight, const WeaponBar& list) {
    // Right tanks are given the average weapon level of the first team's tank type, so they keep
    // pace with it. Left tanks get -1, as do right ones if there is no first team.
    const int level = isRight && !firstTeamTanks.empty()
                          ? ContentManager::Instance()->AverageWeaponLevelForTank(firstTeamTanks.front()->tankType)
                          : -1;
    tank.SetAvailableWeapons(list, level);
}

IComputerOpponent* Level::AddAi(Tank& tank) {
    tank.IsWaitAI = true;
    tank.ResetTankLevel();
    // Null if nobody has supplied a maker of opponents; the tank is marked as waiting for one all
    // the same.
    return IComputerOpponent::MakeFor ? IComputerOpponent::MakeFor(tank) : nullptr;
}

// Sorts all tanks anew, not just the given team, so that those that aimed before go back to the
// ordinary layer. The collider, the tank's layer and its drawing order have to change together.
void Level::SetTankLayers(const std::vector<Tank*>& aimingTeam) {
    for (Tank* tank : tanks) {
        const bool isAiming = Contains(aimingTeam, tank);
        const int layer = Layers::Index(isAiming ? "CurrentTank" : "Tank");
        tank->tankBaseCollider->layer = layer;
        tank->ChangeTankLayer(layer);
        tank->SetIsInFront(isAiming);
    }
}

Routine Level::UpdateTanksPositionAfterFrame() {
    // Tanks are made high above the field; their engines place them once the frame in which they
    // and the ground were made is over.
    co_await EndOfFrame();
    for (Tank* tank : tanks) {
        tank->Engine()->UpdatePosition(true);
    }
}

void Level::LastPrepare() {
    const TerrainBase* const terrain = TerrainManager::Instance()->CurrentTerrain();
    if (IBattleCamera* const camera = IBattleCamera::Current(); camera && terrain) {
        camera->SetStartCameraSettings(terrain->horizontalLevelCameraSettings);
    }
    StartRoutine(ReviewTanks());
}

// A wide window comes nearer, so that it doesn't see beyond the ends of the ground.
void Level::ShowField() {
    constexpr float USUAL_SCALE = 10;
    IBattleCamera* const camera = IBattleCamera::Current();
    const TerrainBase* const terrain = TerrainManager::Instance()->CurrentTerrain();
    if (camera && terrain) {
        // A row of points has one gap less than points: 101 points 100 apart make 10000 units, so
        // half is 5000.
        const float halfGround = static_cast<float>(terrain->surfacePointCount - 1) * terrain->PointDistance() / 2;
        // The view grows in step with the scale. If scale 10 shows 8000 to each side and the
        // ground has 5000, the widest scale is 6.25, and that is used; if it shows 4000, the
        // result is 12.5 and the usual 10 stays.
        const float widestScale = halfGround * camera->Scale() / camera->GetCamera().HalfView().x;
        camera->ChangeCameraStateIgnorePriority(CameraState::TweenPosition);
        camera->SetPositionScale({.Duration = 1.6f,
                                  .Position = {0, 4000, 0},
                                  .NewScale = std::min(USUAL_SCALE, widestScale),
                                  .CameraTweenPositionType = CameraTweenType::Linear});
    }
}

void Level::ShowTeam(const std::vector<Tank*>& team) const {
    if (IBattleCamera* const camera = IBattleCamera::Current()) {
        camera->SetPositionTank(
            {.Duration = startTankReviewSlideDuration, .NewScale = camera->StartCameraScale(), .Tanks = team});
    }
}

// The camera shows the field and both teams before the first turn.
Routine Level::ReviewTanks() {
    ShowField();
    LevelOnLoad();
    if (LevelManager::Instance()->ShouldViewWeaponIconSequence()) {
        co_await Seconds(weaponReviewDuration);
    }
    ShowTeam(secondTeamTanks);
    OnRightTeamShow();
    // The second team stays in view for the slide and the extra delay, the first for the slide
    // alone. With 2 and 1 seconds that makes 3, then 2, before the match goes on.
    co_await Seconds(startTankReviewSlideDuration + rightTeamReviewDelay);
    ShowTeam(firstTeamTanks);
    OnLeftTeamShow();
    co_await Seconds(startTankReviewSlideDuration);
    ContinueAfter(TurnEvent::TeamsShown);
}

void Level::InitHUDWithNicknames() {
    Tank* const player = PlayerTank();
    if (player && isPlayerCalledYou) {
        // Comes before the screen is set up, so that the names handed over there already include
        // this one.
        player->SetNickname(LocalisationManager::Instance()->GetTextByKey("ui.screen.game.name.you"));
    }
    if (IGameScreen* const screen = IGameScreen::Current()) {
        // The screen has one name for each side, so names are passed on only when one tank fights
        // one.
        const bool hasNames = firstTeamTanks.size() == 1 && secondTeamTanks.size() == 1;
        screen->InitHUDWithNicknames(hasNames ? firstTeamTanks.front()->Nickname() : "",
                                     hasNames ? secondTeamTanks.front()->Nickname() : "");
    }
}

const std::vector<Tank*>& Level::TeamOf(const Tank* tank) const {
    return Contains(firstTeamTanks, tank) ? firstTeamTanks : secondTeamTanks;
}

LevelState Level::TargetingStateOf(const Tank* tank) const {
    return Contains(firstTeamTanks, tank) ? LevelState::FirstTeamTargeting : LevelState::SecondTeamTargeting;
}

LevelState Level::EnemyTargetingState() const {
    return PlayerTargetingState() == LevelState::FirstTeamTargeting ? LevelState::SecondTeamTargeting
                                                                    : LevelState::FirstTeamTargeting;
}

Tank* Level::PlayerTank() {
    // Falls back to the first tank of the first team and remembers it; null only while that team
    // is empty.
    if (!playerTank && !firstTeamTanks.empty()) {
        playerTank = firstTeamTanks.front();
    }
    return playerTank;
}

const std::vector<Tank*>& Level::CurrentTeam() const {
    // Goes by turn, not by state, so the answer holds while shots fly and damage is shown. Any
    // value but the second team's counts as the first team.
    return order.turn == LevelState::SecondTeamTargeting ? secondTeamTanks : firstTeamTanks;
}

const std::vector<Tank*>& Level::EnemyTeam() const {
    return order.turn == LevelState::SecondTeamTargeting ? firstTeamTanks : secondTeamTanks;
}

const std::vector<Tank*>& Level::PlayerTeam() { return TeamOf(playerTank); }

Tank* Level::GetTankByID(const std::string& id) const {
    const auto found = std::find_if(tanks.begin(), tanks.end(), [&](const Tank* tank) { return tank->DriverID == id; });
    return found == tanks.end() ? nullptr : *found;
}

// An enemy of the side whose turn it is, not necessarily of the player. It goes by
// LastHealthPoints instead of IsAlive, and gives null when none is left. The pick moves the
// match's generator on, so an extra call changes later draws.
Tank* Level::GetAliveEnemy() {
    std::vector<Tank*> alive;
    std::copy_if(EnemyTeam().begin(), EnemyTeam().end(), std::back_inserter(alive),
                 [](const Tank* tank) { return tank->LastHealthPoints != 0; });
    return alive.empty() ? nullptr : alive[static_cast<size_t>(random.Range(0, static_cast<int>(alive.size())))];
}

int Level::AliveInTeamCount(const std::vector<Tank*>& team) {
    return static_cast<int>(std::ranges::count_if(team, &Tank::IsAlive));
}

bool Level::IsTeamReady(const std::vector<Tank*>& team) {
    // Dead tanks don't hold the others up, and a team without tanks counts as ready.
    return std::all_of(team.begin(), team.end(), [](Tank* tank) { return !tank->IsAlive() || tank->IsReadyForShot(); });
}

// While a shot is under way the state no longer names a side, so the side is taken from turn.
// During targeting the state itself names it, which is all that IsMyTargeting has to compare.
bool Level::IsMyShoot() { return IsShootState(order.state) && order.turn == PlayerTargetingState(); }

bool Level::IsMyTargeting() { return order.state == PlayerTargetingState(); }

float Level::AiPositionError() {
    Tank* const tank = PlayerTank();
    // The player's tank decides which error the opponents get; without a player the ordinary one
    // applies.
    return tank && tank->IsAITankRageMode() ? opponents->aiATLPositionError : opponents->aiPositionError;
}

float Level::AiAngleError() {
    Tank* const tank = PlayerTank();
    return tank && tank->IsAITankRageMode() ? opponents->aiATLAngleError : opponents->aiAngleError;
}

PositiveFeedback* Level::CurrentPositiveFeedback() {
    IGameScreen* const screen = IGameScreen::Current();
    // Made on the first call that finds a screen with a place for it, then kept for the rest of
    // the battle. Until then callers get null and may ask again.
    if (!currentPositiveFeedback && screen && screen->DamageLayoutCell()) {
        currentPositiveFeedback = Clone(positiveFeedbackTemplate, screen->CachedTransform());
        if (currentPositiveFeedback) {
            currentPositiveFeedback->SetPosition(screen->DamageLayoutCell()->Position());
        }
    }
    return currentPositiveFeedback;
}
