#pragma once

#include <array>

#include "Achievements.h"
#include "BonusType.h"
#include "DailyMissionBase.h"
#include "GameState.h"
#include "LevelState.h"
#include "MissionRecords.h"
#include "Resources.h"
#include "SingletonComponent.h"

// Watches battles and upgrades for all that rewards them: three missions a day, drawn at two in the morning, and the
// achievements.
class AchivementsManager : public SingletonComponent<AchivementsManager>, public MissionRecords {
public:
    static constexpr int MISSION_COUNT = 3;

    void Describe(Fields& fields);

    static inline Event<> OnNewMissions;

    std::vector<Ref<DailyMissionBase>> missionBases;  // one template of each kind
    Ref<TextAsset> achievAsset;

    const ::Achievements& Achievements() const { return achievements; }
    // With those that a social platform knows to be reached.
    void InitializeAchievements(const std::vector<std::string>& reachedIds = {});

    // None only before the first frame.
    DailyMissionBase* CurrentMission(int cell) const { return currentMission.at(static_cast<size_t>(cell)); }
    void UpdateMission(DailyMissionType type, float newValue, bool isAppend);
    bool IsAllMissionComplete() const;
    // Until the missions that were drawn at a moment are replaced.
    static TimeSpan GetResetTournamentTimeNeed(const DateTime& lastReset);

    int ClaimedMissionCount() const;
    bool IsMissionClaimable(int cell) const;
    bool IsDailyChestClaimable() const;
    bool ShouldMissionNotification() const;  // any of them
    // False when there is nothing to pay, or nothing any more.
    bool ClaimMission(int cell);
    bool ClaimDailyChest();

protected:
    void OnEnable() override;
    void LateUpdate() override { CheckMissionGenerator(); }

private:
    void CheckMissionGenerator();
    bool IsTimeForNewMissions() const;
    void ClaimEverything();
    void LoadMission(int cell);
    void GenerateMission(int cell);
    DailyMissionBase* FindMission(DailyMissionType type) const;
    void SaveMissions() const;

    void Level_OnApplyHit(const AchivementInfo& hit);
    void Level_OnLevelStateChanged(LevelState state, LevelState previous);
    void Level_OnPlayerFire() { UpdateMission(DailyMissionType::Fires, 1, true); }
    void TankEngine_OnMoveSomeDistance(float distance) { UpdateMission(DailyMissionType::DriveMiles, distance, true); }
    void BonusBox_OnBonusReceived(const std::string& driverId, const WeaponBar& weapons, BonusType type);
    void ProgressManager_OnMathWin(int wins, LevelType levelType);
    void ProgressManager_OnWeaponUpgraded(int level);
    void ProgressManager_OnTankUpgraded(int) { UpdateMission(DailyMissionType::UpgradeSomething, 1, false); }
    void Tank_OnEnemyDamaged(float damage, bool isFirstRound);
    void AnimationProposalBase_OnChestOpened() { achievements.Add(AchivementType::ChestMaster, 1); }
    void GameManager_OnGameLoaded() { InitializeAchievements(); }
    void GameManager_OnGameStateChanged(GameState previous, GameState state);
    void GameManager_OnGamePause(bool isPaused);
    void GameManager_OnGameUnload() { SaveMissions(); }

    std::array<Ref<DailyMissionBase>, MISSION_COUNT> currentMission;
    ::Achievements achievements;
};
