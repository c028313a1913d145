/*
 * Checks how many daily gifts SubscriptionManager counts and when it takes a membership for
 * active, using a scripted store and a clock set by hand. Buy only adds a purchase to the store,
 * and DaysAt moves the clock before it asks, so each test reads as a course of days. The store
 * pointer, the clock and CustomPrefs are shared by the whole program, so TearDown has to reset
 * them.
 */
#include "SubscriptionManager.h"

#include <gtest/gtest.h>

#include "ProgressManager.h"
#include "ScriptedStore.h"
#include "ShopManager.h"

namespace {

class SubscriptionManagerTest : public testing::Test {
protected:
    void SetUp() override {
        CustomPrefs::DeleteAll();
        KxStoreManager::store = &store;
        SceneObject::Create("Shop")->Add<ShopManager>();
        membership = SceneObject::Create("Membership")->Add<SubscriptionManager>();
    }
    void TearDown() override {
        KxStoreManager::store = nullptr;
        Clock::Set(std::nullopt);
        CustomPrefs::DeleteAll();
    }

    // Day 0 is midnight UTC on 1 January 2026, and fractions are parts of a day: At(4.1) is 02:24
    // on 5 January.
    static DateTime At(double day) {
        return DateTime(2026, 1, 1, 0, 0, 0, DateTime::Kind::Utc) + TimeSpan::FromDays(day);
    }
    void Buy(const char* id, double from, double to) { store.memberships.push_back({"week", id, At(from), At(to)}); }
    int DaysAt(double day) {
        Clock::Set(At(day));
        return membership->SubscriptionRewardCount();
    }

    World world;
    ScriptedStore store;
    SubscriptionManager* membership = nullptr;
};

TEST_F(SubscriptionManagerTest, EachDayOfAMembershipBringsOneGift) {
    EXPECT_EQ(DaysAt(1), 0) << "no member yet";
    Buy("first", 1, 8);
    EXPECT_EQ(DaysAt(1), 1) << "the day of the purchase";
    // One gift for the purchase and one for each whole day since: 1 + 3. After the claim four days
    // are left until the end on day 8.
    EXPECT_EQ(DaysAt(4.1), 4);
    EXPECT_EQ(DaysAt(4.1), 4) << "asking changes nothing";
    membership->ClaimReward();
    EXPECT_EQ(DaysAt(4.9), 0);
    EXPECT_EQ(DaysAt(5), 1) << "a day after the last one, not after the moment it was taken";
    EXPECT_EQ(DaysAt(30), 4) << "until it ended";
    membership->ClaimReward();
    EXPECT_EQ(DaysAt(60), 0);
}

TEST_F(SubscriptionManagerTest, AWrongClockBringsNoDayTwiceAndTakesNoneAway) {
    Buy("first", 10, 17);
    // The rows build on each other, since each ends with a claim. Together they bring eight gifts:
    // one for the purchase and seven for the days from 10 to 17.
    const struct {
        double day;
        int gifts;
    } CASES[] = {
        {9.9, 1},  // behind that of the store
        {3, 0},   {11, 1}, {100, 6}, {12, 0}, {16, 0}, {17, 0},
    };
    for (const auto& one : CASES) {
        EXPECT_EQ(DaysAt(one.day), one.gifts) << "day " << one.day;
        membership->ClaimReward();
    }
    Buy("second", 20, 27);
    EXPECT_EQ(DaysAt(22), 2);
}

TEST_F(SubscriptionManagerTest, TimeBetweenTwoMembershipsIsNotCounted) {
    Buy("first", 0, 7);
    DaysAt(5);
    membership->ClaimReward();
    Buy("second", 20, 27);
    // Two days from 5 to 7, and three from 20 to 23.
    EXPECT_EQ(DaysAt(23), 2 + 3);
    membership->ClaimReward();
    EXPECT_EQ(DaysAt(24), 1);
}

TEST_F(SubscriptionManagerTest, SettingTheClockBackBringsNoMembershipBack) {
    Buy("first", 0, 7);
    Clock::Set(At(6.9));
    EXPECT_TRUE(membership->IsSubscriptionActive());
    Clock::Set(At(7));
    EXPECT_FALSE(membership->IsSubscriptionActive());
    CustomPrefs::SetDateTime("last_real_utc_date", At(7));
    Clock::Set(At(3));
    EXPECT_FALSE(membership->IsSubscriptionActive()) << "a clock that was set back";
    CustomPrefs::DeleteAll();
    Clock::Set(At(9));
    // The clock less the cheated time is day 6, which is before the end on day 7.
    ProgressManager::Instance()->SetCheatedTime(TimeSpan::FromDays(3));
    EXPECT_TRUE(membership->IsSubscriptionActive()) << "a clock that runs ahead";
    ProgressManager::Instance()->SetCheatedTime({});
}

}  // namespace
