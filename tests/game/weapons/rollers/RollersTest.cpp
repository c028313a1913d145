/*
 * Sets rolling parts on the ground with no speed of their own and checks how far they get, which
 * tanks they hit and what a tornado does to a tank's movement. EndOf places the owner, fires the
 * part at 0 and returns where it exploded. It doesn't clear the hits, so a test that counts them
 * twice does so itself.
 */
#include "Tornado.h"
#include "game/weapons/FiringRange.h"

namespace {

class RollersTest : public FiringRange {
protected:
    // Where its explosion was; it begins at 0.
    float EndOf(const std::string& name, int level, bool isOwnerToTheRight) {
        // The owner's side decides the direction: with the owner on the left, the part rolls to
        // the right.
        owner->SetPosition({isOwnerToTheRight ? 5000.0f : -5000.0f, GROUND, 240});
        battle->explosions.clear();
        Fire("parts/" + name, level, {0, GROUND + 40, 200}, 0, 0);
        EXPECT_TRUE(Run(10));
        return battle->explosions.empty() ? 0 : battle->explosions.front().position.x;
    }
};

TEST_F(RollersTest, RollAwayFromTheirOwnerAsFarAsTheirLevelAllows) {
    const float shortWay = EndOf("HeavyRollerEmpty", 1, false);
    EXPECT_NEAR(shortWay, 1400, 120);
    EXPECT_NEAR(EndOf("HeavyRollerEmpty", 1, true), -shortWay, 60);
    EXPECT_NEAR(EndOf("HeavyRollerEmpty", 3, false), 1900, 120);
}

TEST_F(RollersTest, ARollerGoesOffAtTheFirstTankAndASawCutsEachOnce) {
    AddTank(600, true);
    AddTank(900, true);
    EXPECT_LT(EndOf("HeavyRollerEmpty", 1, false), 600);
    EXPECT_EQ(battle->hits.size(), 1u);
    battle->hits.clear();
    // Beyond 1000 the saw has passed both tanks, where the roller stopped before the first.
    EXPECT_GT(EndOf("BuzzSawEmpty", 1, false), 1000);
    EXPECT_EQ(battle->hits.size(), 2u);
}

TEST_F(RollersTest, ASawCutsBothOfTwoThatStandInEachOther) {
    AddTank(600, true);
    AddTank(600, true);
    EndOf("BuzzSawEmpty", 1, false);
    // One cut for each tank, even though both are reached at the same moment.
    EXPECT_EQ(battle->hits.size(), 2u);
}

TEST_F(RollersTest, ATornadoDrawsTanksInAndLetsThemGo) {
    Tank* const tank = AddTank(900, true);
    Fire("Tornado", 1, {-200, GROUND + 400, 200}, -60, 2000);
    Run(0.6f);
    EXPECT_EQ(tank->MovingState(), MovingState::MoveLeft);
    // While the tank is being dragged its fuel must not go down; this has to be restored when the
    // tornado ends.
    EXPECT_FALSE(tank->Engine()->isNeedReduceFuel);
    EXPECT_TRUE(Run(10));
    EXPECT_FALSE(battle->hits.empty());
    EXPECT_EQ(tank->MovingState(), MovingState::None);
    EXPECT_TRUE(tank->Engine()->isNeedReduceFuel);
}

TEST_F(RollersTest, RollersEndWithTheGround) {
    // Far to the left, so that the part rolls right, towards the end of the ground.
    owner->SetPosition({-9000, GROUND, 240});
    const float end = 11'000;
    Fire("parts/HeavyRollerEmpty", 1, {end, GROUND + 40, 200}, 0, 0);
    EXPECT_TRUE(Run(10));
}

}  // namespace
