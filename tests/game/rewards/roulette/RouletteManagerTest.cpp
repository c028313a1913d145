/*
 * Plays roulette chests against a real ProgressManager and checks what the player ends up with.
 * Run builds the managers in a fresh world and reports the game as loaded; since preferences
 * outlive the world, a second Run inside a test stands for a restart. DecideChest fixes a prize
 * without paying it, AddChests makes the row longer and ShowChest pays, while OpenChest does it
 * all in one call.
 */
#include "RouletteManager.h"
#include "TankType.h"
#include "WeaponType.h"

#include <gtest/gtest.h>

#include "ContentManager.h"
#include "GameManager.h"
#include "ProgressManager.h"

namespace {

// A player with one tank and one weapon, and chests that hold 5 cards of either, or 100 coins.
class RouletteManagerTest : public testing::Test {
protected:
    void SetUp() override {
        CustomPrefs::DeleteAll();
        // The second number is how many cards a level takes, so 5 + 10 = 15 fill a tank or a
        // weapon.
        steps.steps = {{1, 0, 0}, {2, 5, 0}, {3, 10, 0}};
        Run();
    }
    void TearDown() override { CustomPrefs::DeleteAll(); }

    // The next run of the game finds what the last one saved.
    void Run() {
        world.reset();
        world = std::make_unique<World>();
        SceneObject* const object = SceneObject::Create("Managers");
        object->SetActive(false);
        auto& content = *object->Add<ContentManager>();
        content.allTanks.emplace_back().type = TankType::Abrams;
        content.allTanks.back().enoughCardsForLevel = &steps;
        content.allWeapons.emplace_back().type = WeaponType::BigShot;
        content.allWeapons.back().enoughCardsForLevel = &steps;
        content.tankWeaponsInfos = {{TankType::Abrams, {WeaponType::BigShot}}};
        progress = object->Add<ProgressManager>();
        progress->startOpenedTankTypes = {TankType::Abrams};
        roulette = object->Add<RouletteManager>();
        roulette->rewardsTypes = {RouletteRewardType::Coins1, RouletteRewardType::Weapon5,
                                  RouletteRewardType::TankUpgrade1};
        for (const RouletteChestType type : {RouletteChestType::Ad, RouletteChestType::Gold, RouletteChestType::Crystal,
                                             RouletteChestType::CrystalFake}) {
            RouletteInfo& info = roulette->infosByType.emplace_back();
            info.type = type;
            // One weight for each entry of rewardsTypes, in the same order: coins come once in 201
            // draws.
            info.weights = {1, 100, 100};
            info.coins1 = 100;
            info.coins2 = 200;
            info.coins4 = 400;
            info.weapons1 = 5;
            info.weapons2 = 10;
            info.tankCardCount1 = 5;
            info.rewardSlotsRatioWeapons = 5;
            info.rewardSlotsRatioTanks = 5;
            info.rewardSlotsRatioCoins = 10;
        }
        object->SetActive(true);
        world->Step(0.02f);
        GameManager::OnGameLoaded();
    }
    int Cards() const {
        return progress->GetTankCardsCount(TankType::Abrams) + progress->GetWeaponCardsCount(WeaponType::BigShot);
    }

    // Stands before the world and so is destroyed after it, as the content points here.
    UpgradeTable steps;
    std::unique_ptr<World> world;
    ProgressManager* progress = nullptr;
    RouletteManager* roulette = nullptr;
};

TEST_F(RouletteManagerTest, FirstChestsAfterBattlesFollowEachOther) {
    int calls = 0;
    for (int i = 0; i < 4; ++i) {
        roulette->OpenChest(RouletteChestType::Ad, [&] { ++calls; });
    }
    EXPECT_EQ(calls, 4);
    // The prizes follow a fixed order whatever the weights say: 5 cards, 200 coins, 10 cards, 400
    // coins.
    EXPECT_EQ(progress->GetWeaponCardsCount(WeaponType::BigShot), 5 + 10);
    EXPECT_EQ(progress->Coins(), 200 + 400);
    roulette->OpenChest(RouletteChestType::Gold);
    EXPECT_EQ(progress->NumberOfResultChest(), 4) << "others don't count";
}

TEST_F(RouletteManagerTest, WhatIsOwedIsPaidOnceAlsoByTheNextRun) {
    progress->SetChestsCountByType(ChestsType::Gold, 3);
    roulette->DecideChest(RouletteChestType::Gold, ChestsType::Gold);
    // A copy, since Run destroys the manager that made it.
    const RewardRequest first = roulette->CurrentReward();
    EXPECT_EQ(Cards() + progress->Coins(), 0);
    EXPECT_EQ(progress->GetChestsCountByType(ChestsType::Gold), 3);
    Run();
    // A card counts as 20 coins, so 5 cards and 100 coins are both worth 100 and it does not
    // matter which was drawn.
    const int worth = Cards() * 20 + progress->Coins();
    EXPECT_EQ(worth, 100);
    EXPECT_EQ(progress->GetChestsCountByType(ChestsType::Gold), 2);

    // The same request once more: it is already paid, so neither this call nor the next run adds
    // anything.
    OwedRewards::Pay(first);
    Run();
    EXPECT_EQ(Cards() * 20 + progress->Coins(), worth);

    roulette->DecideChest(RouletteChestType::Gold);
    roulette->ShowChest();
    // Nothing is left to pay here: 100 + 100 = 200, not 300.
    roulette->ShowChest();
    EXPECT_EQ(Cards() * 20 + progress->Coins(), worth * 2);
    EXPECT_EQ(progress->GetChestsCountByType(ChestsType::Gold), 2) << "this one was a present";
}

// 15 cards fit each; coins must come once the cards of the row itself have filled everything.
TEST_F(RouletteManagerTest, ARowOfChestsHoldsNoCardsThatNobodyCanUse) {
    progress->SetChestsCountByType(ChestsType::Crystal, 8);
    roulette->DecideChest(RouletteChestType::Crystal, ChestsType::Crystal);
    roulette->AddChests(9);
    ASSERT_EQ(roulette->CurrentForGetRewards().size(), 10u);
    // Nothing is paid yet, but the cards that the row owes already count.
    EXPECT_TRUE(roulette->IsNoWeaponsForUpgrade());
    EXPECT_TRUE(roulette->IsNoTanksForUpgrade());
    roulette->ShowChest();
    EXPECT_EQ(progress->GetTankCardsCount(TankType::Abrams), 15);
    EXPECT_EQ(progress->GetWeaponCardsCount(WeaponType::BigShot), 15);
    // Three chests of 5 fill the tank and three the weapon; the other 4 of the 10 hold 100 coins
    // each.
    EXPECT_EQ(progress->Coins(), 4 * 100);
    EXPECT_EQ(progress->GetChestsCountByType(ChestsType::Crystal), 0) << "never below";
}

// Two chests of a row; the first one's cards are enough for the next level.
TEST_F(RouletteManagerTest, CardsThatAreOwedMakeTheNextPrizeSmaller) {
    // The content points to this table, so the change works without another Run.
    steps.steps = {{1, 0, 0}, {2, 10, 0}, {3, 100, 0}};
    roulette->rewardsTypes = {RouletteRewardType::Weapon10};
    roulette->DecideChest(RouletteChestType::Gold);
    roulette->AddChests(1);
    const std::deque<RewardRequest>& rewards = roulette->CurrentForGetRewards();
    ASSERT_EQ(rewards.size(), 2u);
    EXPECT_EQ(rewards[0].count, 10);
    // Level 2 takes 10 cards and 10 are owed, so none is missing and the smaller prize comes,
    // though level 3 would take 100.
    EXPECT_EQ(rewards[1].count, 5);
}

}  // namespace
