/*
 * Draws offers of upgrade cards and checks their mix: five places at most, the first a tank card
 * for a video, the others drawn by weight, and no tank or weapon twice.
 */
#include "CardChances.h"

#include <gtest/gtest.h>

#include "Random.h"

namespace {

class CardChancesTest : public testing::Test {
protected:
    CardChancesTest() {
        // Tanks to weapons is 1 to 3, and their chances to cost coins are 1 and 0, so tanks cost
        // coins and weapons gems.
        chances.tankUpgradeChance = 1;
        chances.weaponUpgradeChance = 3;
        chances.tankUpgradeByCoinsChance = 1;
        chances.weaponUpgradeByCoinsChance = 0;
    }
    std::vector<UpgradeCardInfo> Draw(int tanks, int weapons) {
        std::vector<TankType> tankTypes;
        std::vector<WeaponType> weaponTypes;
        for (int i = 1; i <= tanks; ++i) {
            // Plain numbers stand for the types, as it only matters here that they differ.
            tankTypes.push_back(static_cast<TankType>(i));
        }
        for (int i = 1; i <= weapons; ++i) {
            weaponTypes.push_back(static_cast<WeaponType>(i));
        }
        return chances.Draw(tankTypes, weaponTypes, [this](int from, int to) { return generator.Range(from, to); });
    }

    CardChances chances;
    RandomGenerator generator{5};
};

TEST_F(CardChancesTest, EachOfferIsMixedAsDesignersWant) {
    constexpr int OFFERS = 5000;
    int tankCards = 0;
    for (int i = 0; i < OFFERS; ++i) {
        const std::vector<UpgradeCardInfo> offer = Draw(16, 30);
        ASSERT_EQ(offer.size(), 5u);
        EXPECT_EQ(offer[0].cardState, CardState::ByVideo);
        EXPECT_TRUE(offer[0].IsOfTank());
        // The first place is left out, as it holds a tank in each offer and would raise the share
        // above 1 / (1 + 3).
        for (size_t place = 1; place < offer.size(); ++place) {
            tankCards += offer[place].IsOfTank() ? 1 : 0;
            EXPECT_EQ(offer[place].cardState, offer[place].IsOfTank() ? CardState::ByCoins : CardState::ByGems);
            for (size_t other = 0; other < place; ++other) {
                EXPECT_FALSE(offer[place].IsFor(offer[other]));
            }
        }
    }
    EXPECT_NEAR(tankCards / (4.0 * OFFERS), 0.25, 0.01);
}

TEST_F(CardChancesTest, AnOfferEndsWhenThereIsNothingLeft) {
    EXPECT_TRUE(Draw(0, 0).empty());
    EXPECT_EQ(Draw(0, 2).size(), 2u);
    // One tank cannot fill five places, so weapons take the rest.
    EXPECT_EQ(Draw(1, 9).size(), 5u);
}

}  // namespace
