/*
 * Checks the daily missions: how they are chosen, renewed at a fixed hour, saved and paid. Run
 * stands for a start of the game: it builds a new world and a new manager, while the saved
 * preferences stay, so whatever is still known afterwards was saved. The tests move the clock,
 * fulfil missions by cell and claim them. Time passes for the manager either through another Run
 * or through a Frame in the running world, and both have to notice a new day.
 */
#include <set>

#include "AchivementsManager.h"
#include "DayFixture.h"
#include "ProposalManager.h"

namespace {

DateTime At(int day, int hour, int minute = 0) { return {2024, 5, day, hour, minute, 0, DateTime::Kind::Utc}; }

// A player who knows the missions already, on a first of May at noon.
class MissionsTest : public DayFixture {
protected:
    void SetUp() override {
        Clock::Set(At(1, 12));
        Run();
    }
    void Run() {
        StartWorld();
        // With only two battles nothing counts towards a mission, as the last test shows, so every
        // run begins with three.
        progress->SetBattleCount(3);
        progress->SetTotalSessionsCount(3);
        SceneObject* const object = SceneObject::Create("Missions");
        // The manager stays inactive until its list is complete, so it doesn't start with an empty
        // one. The kinds are never activated, as they only serve as patterns.
        object->SetActive(false);
        SceneObject* const kinds = SceneObject::Create("Kinds");
        kinds->SetActive(false);
        manager = object->Add<AchivementsManager>();
        // Four kinds for three cells, so there is a choice that a restart could get wrong.
        for (const DailyMissionType type : {DailyMissionType::DamageTanks, DailyMissionType::Fires,
                                            DailyMissionType::PickUpBoxes, DailyMissionType::KillTanks}) {
            auto* const base = SceneObject::Create("Kind", &kinds->GetTransform())->Add<DailyMissionBaseFloat>();
            base->type = type;
            // With a single reward and a single value it doesn't matter which kinds are chosen:
            // each pays 100 coins and asks for 20.
            base->possibleReward = {100};
            base->possibleValue = {20};
            manager->missionBases.emplace_back(base);
        }
        object->SetActive(true);
        Frame();
    }

    std::vector<DailyMissionType> Kinds() const {
        std::vector<DailyMissionType> kinds;
        for (int cell = 0; cell < AchivementsManager::MISSION_COUNT; ++cell) {
            kinds.push_back(manager->CurrentMission(cell)->type);
        }
        return kinds;
    }
    // Progress is reported by type, not by cell, which works because no two cells have the same
    // type.
    void Fulfil(int cell) { manager->UpdateMission(manager->CurrentMission(cell)->type, 20, true); }
    int32_t GoldChests() const { return progress->GetChestsCountByType(ChestsType::Gold); }

    AchivementsManager* manager = nullptr;
};

TEST_F(MissionsTest, ThreeDifferentOnesStayTheSameAfterAKill) {
    const std::vector<DailyMissionType> kinds = Kinds();
    EXPECT_EQ(std::set(kinds.begin(), kinds.end()).size(), 3u);
    EXPECT_TRUE(manager->DailyMissionPopupShouldView());
    manager->SetDailyMissionPopupShouldView(false);
    Fulfil(1);
    Run();
    EXPECT_EQ(Kinds(), kinds);
    EXPECT_TRUE(manager->CurrentMission(1)->IsMissionComplete);
    EXPECT_FALSE(manager->CurrentMission(0)->IsMissionComplete);
    EXPECT_FALSE(manager->DailyMissionPopupShouldView());
}

TEST_F(MissionsTest, NewOnesComeAtTwoInTheMorning) {
    // A renewal counts for the calendar date in UTC on which it came: the one at one o'clock on
    // the sixth lasts until two on the seventh. One day back changes nothing, but from the seventh
    // back to the third is too far, and new missions come.
    const struct {
        DateTime now;
        const char* zone;
        bool isRenewed;
    } CASES[] = {
        {At(1, 23, 59), "UTC", false},
        {At(2, 1, 59), "UTC", false},
        {At(2, 2), "UTC", true},
        {At(3, 2), "UTC", true},
        {At(6, 1), "UTC", true},              // after a long absence at any hour
        {At(5, 12), "UTC", false},            // the clock was put back
        {At(6, 20), "Asia/Shanghai", false},  // where it is four in the morning of the seventh already
        {At(7, 1, 59), "UTC", false},
        {At(7, 2), "UTC", true},
        {At(3, 12), "UTC", true},  // the clock had been wrong by days
        {At(3, 20), "UTC", false},
    };
    for (const auto& one : CASES) {
        SCOPED_TRACE(testing::Message() << one.now.Day() << ". " << one.now.Hour() << ":" << one.now.Minute());
        SetZone(one.zone);
        // The flag is cleared before each case, so it can only be set again by a renewal in the
        // frame that follows.
        manager->SetDailyMissionPopupShouldView(false);
        Clock::Set(one.now);
        Frame();
        EXPECT_EQ(manager->DailyMissionPopupShouldView(), one.isRenewed);
    }
}

TEST_F(MissionsTest, RewardsArePaidOnce) {
    for (int cell = 0; cell < AchivementsManager::MISSION_COUNT; ++cell) {
        EXPECT_FALSE(manager->ClaimMission(cell)) << "it isn't fulfilled";
        Fulfil(cell);
        EXPECT_TRUE(manager->ShouldMissionNotification());
        // The chest needs claimed missions, not just fulfilled ones: even in the last round it is
        // refused until the third reward was taken.
        EXPECT_FALSE(manager->ClaimDailyChest());
        EXPECT_TRUE(manager->ClaimMission(cell));
        EXPECT_FALSE(manager->ClaimMission(cell));
        // This replaces the manager, so the refusal below rests on what was saved.
        Run();
        EXPECT_FALSE(manager->ClaimMission(cell)) << "nor after a kill";
    }
    EXPECT_EQ(progress->Coins(), 300);
    EXPECT_TRUE(manager->ClaimDailyChest());
    EXPECT_FALSE(manager->ClaimDailyChest());
    EXPECT_EQ(GoldChests(), 1);
    EXPECT_FALSE(manager->ShouldMissionNotification());
}

TEST_F(MissionsTest, WhatWasEarnedIsPaidWhenTheDayEnds) {
    Fulfil(0);
    Fulfil(1);
    manager->ClaimMission(1);
    Clock::Set(At(2, 12));
    Run();
    // 100 for the mission that was claimed and 100 for the one that was only fulfilled. The third
    // was not fulfilled, so there is no chest.
    EXPECT_EQ(progress->Coins(), 200);
    EXPECT_EQ(GoldChests(), 0);
    for (int cell = 0; cell < AchivementsManager::MISSION_COUNT; ++cell) {
        EXPECT_EQ(manager->CurrentMission(cell)->CurrentValue, 0);
        Fulfil(cell);
    }
    Clock::Set(At(3, 12));
    Frame();
    // This time all three were fulfilled and none claimed: 200 + 3 * 100 = 500, and the chest
    // comes with them. No restart is needed for it.
    EXPECT_EQ(progress->Coins(), 500);
    EXPECT_EQ(GoldChests(), 1);
}

// Kinds of tanks are numbers, too, but a larger one isn't more.
TEST_F(MissionsTest, OnlyTheTankThatIsAskedForCounts) {
    // A new object knows nothing of the one before, so what it has after LoadMission comes from
    // SaveMission.
    const auto create = [] {
        auto* const mission = SceneObject::Create("Mission")->Add<DailyMissionBaseTankType>();
        mission->type = DailyMissionType::KillTankType;
        mission->possibleReward = {100};
        mission->possibleValue = {TankType::German};
        return mission;
    };
    DailyMissionBase* mission = create();
    mission->Generate();
    const struct {
        TankType destroyed;
        bool isComplete;
    } CASES[] = {{TankType::T34, false}, {TankType::Abrams, false}, {TankType::German, true}, {TankType::Abrams, true}};
    for (const auto& one : CASES) {
        mission->SetValue(static_cast<float>(one.destroyed));
        EXPECT_EQ(mission->IsMissionComplete, one.isComplete);
        mission->SaveMission();
        mission = create();
        ASSERT_TRUE(mission->LoadMission());
        EXPECT_EQ(mission->IsMissionComplete, one.isComplete) << "in the next run";
    }
}

TEST_F(MissionsTest, NothingCountsBeforeThePlayerKnowsOfThem) {
    progress->SetBattleCount(2);
    Fulfil(0);
    // The value stays at 0, so the 20 isn't kept for later either.
    EXPECT_EQ(manager->CurrentMission(0)->CurrentValue, 0);
}

}  // namespace
