/*
 * Drops digging weapons on a thick layer of ground and measures what they leave: the number of
 * blows, their places and the depth of the hole. Drop reshapes the ground, so a depth has to be
 * read before the next Drop. Other tests step the battle until the weapon has split, then look at
 * its parts or interfere with them.
 */
#include "LandExploder.h"
#include "game/weapons/FiringRange.h"

namespace {

class DiggersTest : public FiringRange {
protected:
    static constexpr float HIGH_GROUND = 2600;  // enough of it for all diggers

    void Drop(const std::string& name, int level) {
        Shape([](float) { return HIGH_GROUND; });
        battle->explosions.clear();
        Fire(name, level, {0, HIGH_GROUND + 900, 200}, -90, 2000);
    }
    // Measured from the untouched surface: 0 where nothing was dug, and positive below it.
    float DepthAt(float x) const { return HIGH_GROUND - terrain->CurrentTerrain()->SurfaceAt(x).y; }
};

TEST_F(DiggersTest, HigherLevelsDigMoreOftenAndDeeper) {
    const struct {
        const char* name;
        size_t first, last;  // blows at levels 1 and 6
        float least;         // depth at level 1
    } cases[] = {{"Jackhammer", 4, 6, 500}, {"Sunrise", 2, 3, 300}, {"Unicorn", 3, 5, 400}};
    for (const auto& c : cases) {
        Drop(c.name, 1);
        EXPECT_TRUE(Run(20)) << c.name;
        EXPECT_EQ(battle->explosions.size(), c.first) << c.name;
        const float depth = DepthAt(0);
        EXPECT_GE(depth, c.least) << c.name;

        Drop(c.name, 6);
        EXPECT_TRUE(Run(20)) << c.name;
        EXPECT_EQ(battle->explosions.size(), c.last) << c.name;
        // Level 6 must get more than 50 deeper than level 1 did in fresh ground.
        EXPECT_GT(DepthAt(0), depth + 50) << c.name;
    }
}

TEST_F(DiggersTest, AUnicornLeavesAShaftWithALevelFloor) {
    Drop("Unicorn", 1);
    Run(20);
    // The floor is equally deep from -200 to 200, while the ground at 400 is untouched, so the
    // wall stands between 200 and 400.
    EXPECT_NEAR(DepthAt(-200), DepthAt(0), 1);
    EXPECT_NEAR(DepthAt(200), DepthAt(0), 1);
    EXPECT_EQ(DepthAt(400), 0);
}

TEST_F(DiggersTest, ALandExploderGoesOffInPairsFromItsEndsToItsMiddle) {
    Drop("LandExploder", 1);
    while (battle->weapons.size() < 7) {
        // This also bounds the wait: if Run reports the end before there are seven weapons, the
        // test stops here instead of looping on.
        ASSERT_FALSE(Run(STEP));
    }
    const TerrainBase& ground = *terrain->CurrentTerrain();
    EXPECT_EQ(ground.Owner().GetAllInChildren<LandExploderBorder>().size(), 2u);
    // Together the two runs say that it ends between 0.5 and 0.7 seconds after the split.
    EXPECT_FALSE(Run(0.5f));
    EXPECT_TRUE(Run(0.2f));
    EXPECT_EQ(ground.Owner().GetAllInChildren<LandExploderBorder>().size(), 0u);

    ASSERT_EQ(battle->explosions.size(), 6u);
    float reach = 1e6f;
    for (size_t pair = 0; pair < 6; pair += 2) {
        const float first = battle->explosions[pair].position.x;
        const float second = battle->explosions[pair + 1].position.x;
        EXPECT_NEAR(first + second, 0, 4 * ground.PointDistance());
        EXPECT_LT(first * second, 0);
        // Each pair must be more than 200 nearer to the middle than the pair before; the huge
        // first reach lets the outermost pair pass.
        EXPECT_LT(std::abs(first), reach - 200);
        reach = std::abs(first);
    }
}

TEST_F(DiggersTest, ASunDoesNotWaitForRaysThatAreLost) {
    Drop("Sunrise", 6);
    while (battle->weapons.size() < 3) {
        ASSERT_FALSE(Run(STEP));
    }
    // Takes one part away before it can finish; the rest must still end and explode at least
    // twice.
    battle->weapons.back()->SetIsNeedDestroy(true);
    EXPECT_TRUE(Run(10));
    EXPECT_GE(battle->explosions.size(), 2u);
}

TEST_F(DiggersTest, ASunriseThatFallsAsFastAsItSplitsHasOneSun) {
    Shape([](float) { return HIGH_GROUND; });
    // Only 10 above the ground and already falling, so it lands almost at once.
    Fire("Sunrise", 1, {0, HIGH_GROUND + 10, 200}, -90, 940);
    EXPECT_TRUE(Run(20));
    EXPECT_EQ(battle->explosions.size(), 2u);
}

}  // namespace
