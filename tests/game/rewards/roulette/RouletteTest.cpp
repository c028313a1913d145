/*
 * Spins a Roulette with drawn numbers and checks both the prize and the slots around it. A test
 * adjusts info (weights, amounts, slot ratios) and needs (who still has use for cards); Spin then
 * builds a new Roulette from them, so the change counts from the next spin. Win looks at the
 * winning slot alone, CountItems at the mix of the slots.
 */
#include "Roulette.h"
#include "TankType.h"
#include "WeaponType.h"

#include <gtest/gtest.h>

#include <map>

#include "Random.h"

namespace {

using enum RouletteRewardType;

class RouletteTest : public testing::Test {
protected:
    RouletteTest() {
        info.type = RouletteChestType::Simple;
        // Parallel to types, and the sum is 1000: Coins2 with its 200 wins one chest in five.
        info.weights = {100, 200, 0, 100, 50, 250, 100, 200};
        info.coins1 = 10;
        info.coins2 = 20;
        info.coins3 = 30;
        info.coins4 = 400;
        info.gems1 = 3;
        info.gems2 = 5;
        info.weapons1 = 5;
        info.weapons2 = 10;
        info.tankCardCount1 = 2;
        info.tankCardCount2 = 4;
        info.rewardSlotsRatioWeapons = 8;
        info.rewardSlotsRatioCoins = 6;
        info.rewardSlotsRatioGems = 3;
        info.rewardSlotsRatioTanks = 3;
        needs = {{{WeaponType::BigShot, 5}, {WeaponType::Napalm, 6}}, {TankType::Abrams, TankType::T34}};
    }

    Roulette::Slots Spin(std::optional<RouletteRewardType> fixedWinner = {}) {
        const Roulette roulette(info, types, needs, [this](int from, int to) { return generator.Range(from, to); });
        return roulette.Spin(fixedWinner);
    }
    RouletteReward Win() { return Spin()[Roulette::WINNER_SLOR_NUMBER]; }
    std::map<RewardItem, int> CountItems() {
        std::map<RewardItem, int> counts;
        Roulette::Slots slots = Spin();
        // The winner follows the weights and not the slot ratios, so a copy of slot 0 takes its
        // place; that one is counted twice, which the tolerance of 1 allows for.
        slots[Roulette::WINNER_SLOR_NUMBER] = slots[0];
        for (const RouletteReward& slot : slots) {
            ++counts[slot.Item()];
        }
        return counts;
    }

    const std::vector<RouletteRewardType> types = {Coins1, Coins2,  Coins3,   Coins4,
                                                   Gems1,  Weapon5, Weapon10, TankUpgrade1};
    RouletteInfo info;
    CardNeeds needs;
    RandomGenerator generator{7};
};

TEST_F(RouletteTest, AHundredThousandChestsKeepTheirPromise) {
    constexpr int CHESTS = 100'000;
    std::map<RouletteRewardType, int> wins;
    for (int i = 0; i < CHESTS; ++i) {
        ++wins[Win().type];
    }
    for (size_t i = 0; i < types.size(); ++i) {
        // With so many spins chance moves a share by much less than 0.005: the 0.25 of Weapon5 by
        // about 0.0014.
        EXPECT_NEAR(static_cast<double>(wins[types[i]]) / CHESTS, info.weights[i] / 1000.0, 0.005) << i;
    }
    EXPECT_EQ(wins[Coins3], 0);
}

TEST_F(RouletteTest, OnlyWhatHasUseForCardsWinsThem) {
    needs.weapons.clear();
    needs.tanks = {TankType::T34};
    for (int i = 0; i < 1000; ++i) {
        for (const RouletteReward& slot : Spin()) {
            EXPECT_EQ(slot.weapon, WeaponType::None);
            EXPECT_EQ(slot.tank, slot.Item() == RewardItem::TankCards ? TankType::T34 : TankType::None);
            EXPECT_NE(slot.Item(), RewardItem::WeaponCards);
        }
    }
    EXPECT_NEAR(CountItems()[RewardItem::Coins], 6 + 8, 1) << "coins take the places of weapons";
    // A fixed winner is given even though no weapon is in need now.
    EXPECT_EQ(Spin(WeaponBigShot10)[Roulette::WINNER_SLOR_NUMBER].weapon, WeaponType::BigShot);
}

TEST_F(RouletteTest, CrystalChestsHoldCardsUntilThereIsNoUseForThem) {
    info.type = RouletteChestType::Crystal;
    info.rewardSlotsRatioWeapons = 14;
    info.rewardSlotsRatioCoins = 15;
    info.rewardSlotsRatioGems = 5;
    // Kept aside, as the loop empties and refills needs.
    const CardNeeds all = needs;
    // Each row adds up to 20 slots. Weapons take their 14 and tanks the 6 that remain, though
    // their ratio is 3; when one kind has no use for cards, the other takes all 20, and money
    // comes only when both have none.
    const struct {
        bool hasWeapons, hasTanks;
        int weapons, tanks, money;
    } CASES[] = {{true, true, 14, 6, 0}, {true, false, 20, 0, 0}, {false, true, 0, 20, 0}, {false, false, 0, 0, 20}};
    for (const auto& one : CASES) {
        needs.weapons = one.hasWeapons ? all.weapons : std::vector<CardNeeds::Weapon>();
        needs.tanks = one.hasTanks ? all.tanks : std::vector<TankType>();
        std::map<RewardItem, int> counts = CountItems();
        EXPECT_NEAR(counts[RewardItem::WeaponCards], one.weapons, 1);
        EXPECT_NEAR(counts[RewardItem::TankCards], one.tanks, 1);
        EXPECT_NEAR(counts[RewardItem::Coins] + counts[RewardItem::Gems], one.money, 1);
        EXPECT_EQ(Win().IsCards(), one.money == 0);
    }
}

TEST_F(RouletteTest, AWeaponGetsAsManyCardsAsItsNextLevelNeeds) {
    // Only Weapon10 can win. BigShot lacks 5 cards and gets 5; Napalm lacks 6, which 5 would not
    // cover, and gets 10.
    info.weights = {0, 0, 0, 0, 0, 0, 2, 0};
    for (int i = 0; i < 50; ++i) {
        const RouletteReward reward = Win();
        EXPECT_EQ(reward.count, reward.weapon == WeaponType::BigShot ? 5 : 10);
    }
}

TEST_F(RouletteTest, OddTablesStillPay) {
    info.weights = {1, 0, 0, 0, 0, 0, 0, 0};
    EXPECT_EQ(Win().type, Coins1) << "a sum of one";
    // Four weights for eight types: those without a weight do not win.
    info.weights = {0, 3, 0, 1};
    for (int i = 0; i < 100; ++i) {
        EXPECT_EQ(Win().type, Coins2) << "the last one lacks a chance";
    }
    // Only weapon cards have a weight, and no weapon needs them.
    info.weights = {0, 0, 0, 0, 0, 9, 9, 0};
    needs = {};
    EXPECT_EQ(Win().type, Coins1) << "nothing else is left";
    info.type = RouletteChestType::Crystal;
    // Coins and gems ask for 2 + 3 slots, far fewer than there are; the rest must be filled all
    // the same.
    info.rewardSlotsRatioCoins = 2;
    for (const RouletteReward& slot : Spin()) {
        EXPECT_GT(slot.count, 0) << "no slot stays empty";
    }
}

TEST_F(RouletteTest, TheFirstChestsAfterBattlesAreTheSameForEverybody) {
    // The place in this list is the number given to FirstWinner; an empty entry leaves the prize
    // to chance, as for Gold.
    const std::optional<RouletteRewardType> winners[] = {WeaponBigShot5, Coins2, WeaponBigShot10, Coins4, Coins4, {}};
    for (int i = 0; i < 6; ++i) {
        EXPECT_EQ(Roulette::FirstWinner(RouletteChestType::Ad, i), winners[i]);
        EXPECT_EQ(Roulette::FirstWinner(RouletteChestType::Gold, i), std::nullopt);
    }
}

}  // namespace
