/*
 * Turns events of battles, upgrades and chests into progress of daily missions and achievements,
 * and pays for the missions. Each LateUpdate goes through CheckMissionGenerator, which loads the
 * kept missions into their cells at first, and later pays and redraws them when a new day is due.
 * The event handlers feed UpdateMission, which finds a mission by its kind, or pass a value to the
 * achievements. A complete mission has to be claimed, and the daily chest needs the claims of all
 * cells. Progress stays in memory between saves, so pausing, unloading and leaving a game write it
 * down.
 */
#include "AchivementsManager.h"

#include "AnalyticsManager.h"
#include "AnimationProposalBase.h"
#include "GUIManager.h"
#include "GameCenterManager.h"
#include "GameManager.h"
#include "Level.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "ProposalManager.h"
#include "ProposalPopups.h"
#include "Tank.h"
#include "TankEngine.h"

COMPONENT(AchivementsManager);

// The managers are looked up when the rule is asked, not when it is registered here.
static const BeforeFirstScene CONNECT([] {
    ProposalPopups::rules[ProposalPopupType::DailyMission] = {
        [] {
            return AchivementsManager::Instance()->DailyMissionPopupShouldView() &&
                   ProposalManager::Instance()->ShouldDailyMissionButtonShow();
        },
        [] { GUIManager::ShowPopup(PopupType::DailyMission); }, false};
});

static constexpr int RENEWAL_HOUR = 2;
static constexpr int BATTLES_BEFORE_ONLINE_MISSIONS = 10;

// Holds the kind of the mission in a cell. Its numbers are kept apart, under a key made from that
// kind, and LoadMission needs both.
static std::string CellKey(int cell) { return fmt::format("daily_mission_cell_{}", cell); }

void AchivementsManager::Describe(Fields& fields) { FIELDS(missionBases, achievAsset); }

void AchivementsManager::OnEnable() {
    Listen(Level::OnApplyHit, &AchivementsManager::Level_OnApplyHit);
    Listen(ProgressManager::OnMathWin, &AchivementsManager::ProgressManager_OnMathWin);
    Listen(ProgressManager::OnWeaponUpgraded, &AchivementsManager::ProgressManager_OnWeaponUpgraded);
    Listen(ProgressManager::OnTankUpgraded, &AchivementsManager::ProgressManager_OnTankUpgraded);
    Listen(BonusEvents::OnBonusReceived, &AchivementsManager::BonusBox_OnBonusReceived);
    Listen(IBattle::OnLevelStateChanged, &AchivementsManager::Level_OnLevelStateChanged);
    Listen(Tank::OnEnemyDamaged, &AchivementsManager::Tank_OnEnemyDamaged);
    Listen(AnimationProposalBase::OnChestOpened, &AchivementsManager::AnimationProposalBase_OnChestOpened);
    Listen(IBattle::OnPlayerFire, &AchivementsManager::Level_OnPlayerFire);
    Listen(TankEngine::OnMoveSomeDistance, &AchivementsManager::TankEngine_OnMoveSomeDistance);
    Listen(GameManager::OnGameLoaded, &AchivementsManager::GameManager_OnGameLoaded);
    Listen(GameCenterManager::OnAchievementsLoaded, &AchivementsManager::InitializeAchievements);
    Listen(GameManager::OnGameStateChanged, &AchivementsManager::GameManager_OnGameStateChanged);
    Listen(GameManager::OnGamePause, &AchivementsManager::GameManager_OnGamePause);
    Listen(GameManager::OnGameUnload, &AchivementsManager::GameManager_OnGameUnload);
}

// Runs when the game has loaded, without IDs, and again when the platform's list arrives. The
// second reading of the table changes nothing, as entries that exist are kept.
void AchivementsManager::InitializeAchievements(const std::vector<std::string>& reachedIds) {
    if (achievAsset) {
        achievements.Read(achievAsset->text);
    }
    achievements.Synchronize(reachedIds);
}

// The missions of the day

TimeSpan AchivementsManager::GetResetTournamentTimeNeed(const DateTime& lastReset) {
    return ProposalManager::TimeNeed(TimeSpan::FromDays(1), lastReset);
}

bool AchivementsManager::IsTimeForNewMissions() const {
    const DateTime now = ProposalManager::DateTimeNowWithOffSet();
    // The last date is stamped at 02:00 of its day. After a stamp on Monday, Tuesday 01:59 is
    // still less than a day later, and Tuesday 02:00 is exactly one. A draw at 00:30 lies about
    // 0.06 days before its own stamp, so a slightly negative number is normal and only a whole day
    // counts as a wrong clock.
    const double days = (now - LastMissionGenerateDateTime()).TotalDays();
    const bool wasClockWrong = days <= -1;  // nobody waits for a day that lies ahead
    return wasClockWrong || days >= 2 || (days >= 1 && now.Hour() >= RENEWAL_HOUR);
}

void AchivementsManager::CheckMissionGenerator() {
    // Cells are filled in order, so an empty last one tells that nothing was loaded yet.
    const bool isFirstFrame = !currentMission.back();
    const bool isTime = IsTimeForNewMissions();
    // A battle that goes on past the hour still counts for the missions with which it began.
    if ((!isFirstFrame && !isTime) || IBattle::Current()) {
        return;
    }
    const CustomPrefs::Together together;
    for (int cell = 0; isFirstFrame && cell < MISSION_COUNT; ++cell) {
        LoadMission(cell);
    }
    // Has to stand between loading and drawing: the claims need the loaded missions, and
    // GenerateMission removes them and resets their claim marks.
    if (isTime) {
        ClaimEverything();
    }
    for (int cell = 0; cell < MISSION_COUNT; ++cell) {
        // Also fills a cell whose mission couldn't be loaded, though no new day has come.
        if (isTime || !CurrentMission(cell)) {
            GenerateMission(cell);
        }
    }
    // Comes after the first loading too, even if no mission was drawn.
    OnNewMissions();
}

// What was earned is paid, also when nobody came for it in time.
void AchivementsManager::ClaimEverything() {
    // The missions go first, because the chest can be claimed only after all of them.
    for (int cell = 0; cell < MISSION_COUNT; ++cell) {
        ClaimMission(cell);
    }
    ClaimDailyChest();
}

void AchivementsManager::LoadMission(int cell) {
    const auto type = CustomPrefs::GetEnumValue(CellKey(cell), DailyMissionType::None);
    const auto base = std::ranges::find(missionBases, type, [](const auto& mission) { return mission->type; });
    // Without a template for the stored kind the cell stays empty, and CheckMissionGenerator draws
    // a mission for it.
    if (base == missionBases.end()) {
        return;
    }
    DailyMissionBase* const mission = Clone(*base, &GetTransform());
    if (mission->LoadMission()) {
        currentMission.at(static_cast<size_t>(cell)) = mission;
    } else {
        Destroy(&mission->Owner());
    }
}

// No two missions are of the same kind.
void AchivementsManager::GenerateMission(int cell) {
    Ref<DailyMissionBase>& place = currentMission.at(static_cast<size_t>(cell));
    if (place) {
        // Removed at once, so that FindMission below doesn't meet the old mission and its kind may
        // be drawn again.
        DestroyNow(&place->Owner());
    }
    std::vector<Ref<DailyMissionBase>> candidates = missionBases;
    // In a full redraw the later cells still hold their old missions, so the first cell can't draw
    // the kinds of those either. Online wins are left out up to the ninth battle and possible from
    // the tenth.
    std::erase_if(candidates, [this](const Ref<DailyMissionBase>& base) {
        const bool isTooEarly = base->type == DailyMissionType::WinMultiplayerGame &&
                                ProgressManager::Instance()->BattleCount() < BATTLES_BEFORE_ONLINE_MISSIONS;
        return isTooEarly || FindMission(base->type);
    });
    place = Clone(RandomObject(candidates), &GetTransform());
    // Leaves the stored keys, the claims and the date untouched.
    if (!place) {
        return;
    }
    place->Generate();
    place->SaveMission();
    CustomPrefs::SetString(CellKey(cell), std::to_string(static_cast<int>(place->type)));
    SetClaimedMission(false, cell);
    SetIsClaimedChest(false);
    SetDailyMissionPopupShouldView(true);
    // The stamp is the renewal hour, not the moment of drawing: missions drawn at 18:00 are due
    // for replacement at 02:00 the next day, after eight hours.
    const DateTime now = ProposalManager::DateTimeNowWithOffSet();
    SetLastMissionGenerateDateTime(
        DateTime(now.Year(), now.Month(), now.Day(), RENEWAL_HOUR, 0, 0, DateTime::Kind::Local));
}

void AchivementsManager::SaveMissions() const {
    const CustomPrefs::Together together;
    for (const Ref<DailyMissionBase>& mission : currentMission) {
        if (mission) {
            mission->SaveMission();
        }
    }
}

// Progress

DailyMissionBase* AchivementsManager::FindMission(DailyMissionType type) const {
    const auto found =
        std::ranges::find_if(currentMission, [type](const auto& mission) { return mission && mission->type == type; });
    return found == currentMission.end() ? nullptr : found->Get();
}

void AchivementsManager::UpdateMission(DailyMissionType type, float newValue, bool isAppend) {
    DailyMissionBase* const mission = FindMission(type);
    // While the daily mission button isn't to be shown, progress is dropped, not kept for later.
    if (!mission || !ProposalManager::Instance()->ShouldDailyMissionButtonShow()) {
        return;
    }
    // SetValue is true just for the step that completes the mission, so the events below are sent
    // once for it. Other progress waits for SaveMissions.
    if (mission->SetValue(isAppend ? mission->CurrentValue + newValue : newValue)) {
        mission->SaveMission();
        AnalyticsManager::SendEvent(AnalyticsKeys::DAILY_QEST_COMPLITED);
        if (IsAllMissionComplete()) {
            AnalyticsManager::SendEvent(AnalyticsKeys::DAILY_CHEST_COMPLITED);
        }
    }
}

// Whoever dealt the blow.
void AchivementsManager::Level_OnApplyHit(const AchivementInfo& hit) {
    if (hit.damagedTank == IBattle::Current()->PlayerTank()) {
        return;
    }
    if (hit.type == AchivementType::TankDeath) {
        UpdateMission(DailyMissionType::KillTanks, 1, true);
        // The kind of tank is itself the value, so it replaces the old one: adding kinds up would
        // give a number without meaning.
        UpdateMission(DailyMissionType::KillTankType, static_cast<float>(hit.damagedTank->tankType), false);
    }
    UpdateMission(DailyMissionType::DamageTanks, static_cast<float>(hit.damageHealthPoints), true);
}

void AchivementsManager::BonusBox_OnBonusReceived(const std::string& driverId, const WeaponBar&, BonusType) {
    // A bonus event without a battle or a player's tank is ignored.
    const Tank* const player = IBattle::Current() ? IBattle::Current()->PlayerTank() : nullptr;
    if (player && player->DriverID == driverId) {
        UpdateMission(DailyMissionType::PickUpBoxes, 1, true);
    }
}

void AchivementsManager::ProgressManager_OnMathWin(int wins, LevelType levelType) {
    // The wins are passed as a total, hence Change and not Add.
    achievements.Change(AchivementType::BattleMaster, static_cast<float>(wins));
    if (levelType == LevelType::Multiplayer) {
        UpdateMission(DailyMissionType::WinMultiplayerGame, 1, true);
    }
}

void AchivementsManager::ProgressManager_OnWeaponUpgraded(int level) {
    // A lower level than the stored one is ignored by ChangeProgress, so the best weapon counts.
    achievements.Change(AchivementType::Weaponsmith, static_cast<float>(level));
    UpdateMission(DailyMissionType::UpgradeSomething, 1, false);
}

void AchivementsManager::Tank_OnEnemyDamaged(float, bool isFirstRound) {
    if (isFirstRound) {
        achievements.Add(AchivementType::DeadEye, 1);
    }
}

// All damage of a battle is added at its end, won or lost.
void AchivementsManager::Level_OnLevelStateChanged(LevelState state, LevelState) {
    // The battle is asked for its player only in the Finish state.
    Tank* const player = state == LevelState::Finish ? IBattle::Current()->PlayerTank() : nullptr;
    if (player) {
        // The exchange sets the tank's count to zero, so another Finish event would not add the
        // same damage again.
        achievements.Add(AchivementType::DamageDealer, std::exchange(player->DamageCount, 0.0f));
    }
}

void AchivementsManager::GameManager_OnGameStateChanged(GameState previous, GameState) {
    if (previous == GameState::Game) {
        SaveMissions();
    }
}

void AchivementsManager::GameManager_OnGamePause(bool isPaused) {
    if (isPaused) {
        SaveMissions();
    }
}

// Rewards

bool AchivementsManager::IsAllMissionComplete() const {
    // An empty cell counts as incomplete.
    return std::ranges::all_of(currentMission,
                               [](const auto& mission) { return mission && mission->IsMissionComplete; });
}

int AchivementsManager::ClaimedMissionCount() const {
    int count = 0;
    for (int cell = 0; cell < MISSION_COUNT; ++cell) {
        count += IsClaimedMission(cell) ? 1 : 0;
    }
    return count;
}

bool AchivementsManager::ShouldMissionNotification() const {
    for (int cell = 0; cell < MISSION_COUNT; ++cell) {
        if (IsMissionClaimable(cell)) {
            return true;
        }
    }
    return IsDailyChestClaimable();
}

bool AchivementsManager::IsMissionClaimable(int cell) const {
    const DailyMissionBase* const mission = CurrentMission(cell);
    return mission && mission->IsMissionComplete && !IsClaimedMission(cell);
}

bool AchivementsManager::IsDailyChestClaimable() const {
    // Completing the missions isn't enough: each of them must have been claimed.
    return ClaimedMissionCount() == MISSION_COUNT && !IsClaimedChest();
}

bool AchivementsManager::ClaimMission(int cell) {
    if (!IsMissionClaimable(cell)) {
        return false;
    }
    const CustomPrefs::Together together;
    // Marked before paying, so that a claim made in response to the payment finds nothing left.
    SetClaimedMission(true, cell);
    AnalyticsManager::SendEvent(AnalyticsKeys::DAILY_QEST_CLAIMED);
    const DailyMissionBase& mission = *CurrentMission(cell);
    // Anything other than gems is paid in coins.
    if (mission.DailyMissionReward == DailyMissionReward::Gems) {
        ProgressManager::Instance()->AddGems(mission.RewardValue);
    } else {
        ProgressManager::Instance()->AddCoins(mission.RewardValue);
    }
    return true;
}

bool AchivementsManager::ClaimDailyChest() {
    if (!IsDailyChestClaimable()) {
        return false;
    }
    const CustomPrefs::Together together;
    // As with a mission, the mark is set before the chest is given.
    SetIsClaimedChest(true);
    AnalyticsManager::SendEvent(AnalyticsKeys::DAILY_CHEST_CLAIMED);
    ProgressManager::Instance()->AddChestsCountByType(ChestsType::Gold, 1);
    return true;
}
