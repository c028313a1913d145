#include <gtest/gtest.h>

#include "Achievements.h"
#include "SocialPlatform.h"

namespace {

class AchievementsTest : public testing::Test {
protected:
    void SetUp() override {
        CustomPrefs::DeleteAll();
        achievements.Read(
            "type,text,steps,id\n\n4,Weaponsmith,5,smith\n7,no number,many,eye\n3,BattleMaster,10,master");
        SocialPlatform::isAuthenticated = true;
        SocialPlatform::reportProgress = [this](const std::string& id, double percent, const auto& answer) {
            reports += fmt::format("{} {} ", id, percent);
            answer(isAccepted);
        };
        SocialPlatform::reportScore = [this](int64_t score, const std::string&, const auto&) {
            reports += fmt::format("score {} ", score);
        };
    }
    void TearDown() override {
        SocialPlatform::isAuthenticated = false;
        CustomPrefs::DeleteAll();
    }
    std::string Reports() { return std::exchange(reports, {}); }

    Achievements achievements;
    std::string reports;
    bool isAccepted = true;
};

TEST_F(AchievementsTest, ProgressNeverFallsAndIsReportedUntilItWasConfirmed) {
    const struct {
        float value;
        bool isAccepted;
        const char* reports;
        float progress;
        bool isReached;
    } STEPS[] = {
        {3, true, "smith 60 ", 3, false},  {2, true, "", 3, false},
        {5, true, "smith 100 ", 5, false}, {6, false, "smith 120 ", 6, false},  // nobody heard of it
        {6, true, "smith 120 ", 6, true},  {7, true, "", 7, true},
    };
    for (const auto& step : STEPS) {
        isAccepted = step.isAccepted;
        achievements.Change(AchivementType::Weaponsmith, step.value);
        const AchievementBase& smith = *achievements.Find(AchivementType::Weaponsmith);
        EXPECT_EQ(Reports(), step.reports);
        EXPECT_EQ(smith.Progress(), step.progress);
        EXPECT_EQ(smith.IsReached(), step.isReached) << step.value;
    }
}

TEST_F(AchievementsTest, WinsAreAlsoAScore) {
    achievements.Change(AchivementType::BattleMaster, 1);
    EXPECT_EQ(Reports(), "master 10 score 1 ");
    SocialPlatform::isAuthenticated = false;
    achievements.Change(AchivementType::BattleMaster, 2);
    EXPECT_EQ(Reports(), "");
    EXPECT_EQ(achievements.Find(AchivementType::BattleMaster)->Progress(), 2);
}

TEST_F(AchievementsTest, WhatWasReachedElsewhereIsShownOnce) {
    for (const char* const expected : {"smith 100 ", ""}) {
        achievements.Synchronize({"smith", "another game's"});
        EXPECT_EQ(Reports(), expected);
        EXPECT_TRUE(achievements.Find(AchivementType::Weaponsmith)->IsReached());
    }
}

TEST_F(AchievementsTest, WhatTheTableLacksIsOnlyMentioned) {
    const LogCapture log;
    achievements.Add(AchivementType::DeadEye, 1);
    EXPECT_TRUE(log.Mentions("DeadEye"));
}

}  // namespace
