/*
 * Checks how progress on achievements is kept and passed on to the phone's game service. SetUp
 * reads a small table and signs the player in, the tests change progress, and Reports both answers
 * the waiting callbacks and returns the calls that were made. The answer decides whether an
 * achievement counts as reached, so Reports has to run before that is checked.
 */
#include <gtest/gtest.h>

#include "Achievements.h"
#include "GameCenterManager.h"
#include "ScriptedLibrary.h"

namespace {

class AchievementsTest : public testing::Test {
protected:
    void SetUp() override {
        CustomPrefs::DeleteAll();
        // An empty line and a row whose steps are no number stand before the last row, which must
        // be read all the same.
        achievements.Read(
            "type,text,steps,id\n\n4,Weaponsmith,5,smith\n7,no number,many,eye\n3,BattleMaster,10,master");
        GameCenterManager::isAuthenticated = true;
    }
    void TearDown() override {
        GameCenterManager::isAuthenticated = false;
        CustomPrefs::DeleteAll();
    }
    // What the phone was told since the last time; it answers now.
    std::vector<std::string> Reports() {
        // The callbacks are taken out before they are called, so none is answered twice.
        for (const auto& [method, callbacks] : std::exchange(phone.callbacks, {})) {
            callbacks.front()({isAccepted});
        }
        return std::exchange(phone.calls, {});
    }

    World world;
    ScriptedLibrary phone;
    Achievements achievements;
    bool isAccepted = true;
};

TEST_F(AchievementsTest, ProgressNeverFallsAndIsReportedUntilItWasConfirmed) {
    const std::vector<std::string> NOTHING, UNLOCKED{"KxSocialGPGSUnlockAchievement(smith, callback)"};
    // A lower value is ignored: 2 after 3 leaves 3. The 6 that was refused is sent again when the
    // same value comes once more, and after the confirmation 7 raises the progress without another
    // report.
    const struct {
        float value;
        bool isAccepted;
        std::vector<std::string> reports;
        float progress;
        bool isReached;
    } STEPS[] = {
        {3, true, NOTHING, 3, false},  {2, true, NOTHING, 3, false},
        {5, true, UNLOCKED, 5, false}, {6, false, UNLOCKED, 6, false},  // nobody heard of it
        {6, true, UNLOCKED, 6, true},  {7, true, NOTHING, 7, true},
    };
    for (const auto& step : STEPS) {
        isAccepted = step.isAccepted;
        achievements.Change(AchivementType::Weaponsmith, step.value);
        EXPECT_EQ(Reports(), step.reports);
        const AchievementBase& smith = *achievements.Find(AchivementType::Weaponsmith);
        EXPECT_EQ(smith.Progress(), step.progress);
        EXPECT_EQ(smith.IsReached(), step.isReached) << step.value;
    }
}

TEST_F(AchievementsTest, WinsAreAlsoAScore) {
    achievements.Change(AchivementType::BattleMaster, 1);
    // One win of the ten steps is sent as a score, but unlocks nothing yet.
    EXPECT_EQ(Reports(), std::vector<std::string>{"KxSocialGPGSSubmitScore(1, stars, callback)"});
    GameCenterManager::isAuthenticated = false;
    achievements.Change(AchivementType::BattleMaster, 2);
    // Without a signed-in player nothing is sent, but the win is still counted.
    EXPECT_TRUE(Reports().empty());
    EXPECT_EQ(achievements.Find(AchivementType::BattleMaster)->Progress(), 2);
}

TEST_F(AchievementsTest, WhatWasReachedElsewhereIsShownOnce) {
    // The first round makes one call to the phone, the second none. The unknown id is passed over
    // in both.
    for (const size_t reports : {1, 0}) {
        achievements.Synchronize({"smith", "another game's"});
        EXPECT_EQ(Reports().size(), reports);
        EXPECT_TRUE(achievements.Find(AchivementType::Weaponsmith)->IsReached());
    }
}

TEST_F(AchievementsTest, WhatTheTableLacksIsOnlyMentioned) {
    const LogCapture log;
    achievements.Add(AchivementType::DeadEye, 1);
    EXPECT_TRUE(log.Mentions("DeadEye"));
}

}  // namespace
