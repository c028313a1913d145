/*
 * Lets whole weapons go off and counts what they leave behind. Drop levels the ground, forgets
 * earlier explosions and fires straight down at the middle; Run then plays the scene until every
 * weapon has ended. The tests compare the number and place of the explosions, the tanks hit and
 * the height of the ground at the middle.
 */
#include "Tank.h"
#include "TerrainManager.h"
#include "game/weapons/FiringRange.h"

namespace {

class BlastsTest : public FiringRange {
protected:
    float HeightAtTheMiddle() const { return terrain->CurrentTerrain()->SurfaceAt(0).y; }
    void Drop(const std::string& name, int level) {
        // Fills in the crater of the previous drop, so that depths at different levels are
        // measured from the same ground.
        Shape([](float) { return GROUND; });
        battle->explosions.clear();
        Fire(name, level, {0, GROUND + 400, 200}, -90, 1500);
    }
};

TEST_F(BlastsTest, ABlackHoleTearsAgainAndAgainAndDigsOnce) {
    float depths[2] = {};
    for (const int level : {1, 5}) {
        Drop("Hyperblast", level);
        int craters = 0;
        const auto count = [&](Vector3, float) { ++craters; };
        const Subscription listening = TerrainManager::OnTerrainChanged.Subscribe(count);
        EXPECT_TRUE(Run(5));
        EXPECT_EQ(battle->explosions.size(), 3u);
        EXPECT_EQ(craters, 1);
        // Whole-number division turns level 1 into index 0 and level 5 into index 1.
        depths[level / 5] = GROUND - HeightAtTheMiddle();
    }
    EXPECT_GT(depths[0], 300);
    EXPECT_GT(depths[1], depths[0]);
}

// Whoever stands in the rainbow is hit ten times a second; nobody else ever is.
TEST_F(BlastsTest, ARainbowHurtsThoseWhoStandAtItsEnd) {
    Tank* const enemy = AddTank(0, true);
    AddTank(1500, true);
    for (const auto& [level, hits] : {std::pair(1, 6u), std::pair(6, 8u)}) {
        battle->hits.clear();
        Fire("RainbowBlast", level, {-1000, GROUND + 150, 200}, 0, 4000);
        EXPECT_TRUE(Run(5));
        // Compares the whole list, so a hit on the second tank fails the test just as a wrong
        // count does.
        EXPECT_EQ(battle->hits, std::vector<Tank*>(hits, enemy)) << "level " << level;
    }
    battle->hits.clear();
    // Comes down far from every tank, so the rainbow has nobody standing in it.
    Fire("RainbowBlast", 1, {-3000, GROUND + 400, 200}, -90, 4000);
    EXPECT_TRUE(Run(5));
    EXPECT_TRUE(battle->hits.empty());
}

TEST_F(BlastsTest, CorrosiveShotsGoOffAgainAndAgainInOnePlace) {
    const struct {
        const char* name;
        int level;
        size_t explosions;
    } cases[] = {{"CorrosiveShot", 1, 3}, {"CorrosiveShot", 6, 5}, {"Counter", 1, 4}, {"Rupture", 1, 3}};
    for (const auto& [name, level, explosions] : cases) {
        Drop(name, level);
        EXPECT_TRUE(Run(10));
        ASSERT_EQ(battle->explosions.size(), explosions) << name << " " << level;
        // First and last may be at most one unit apart, so the weapon must not slide or sink into
        // its crater between explosions.
        EXPECT_NEAR(Length(battle->explosions.front().position - battle->explosions.back().position), 0, 1) << name;
    }
}

TEST_F(BlastsTest, ANukeStaysToBeWatchedAboveItsCrater) {
    float depths[2] = {};
    for (const int level : {1, 4}) {
        Drop("Nuke", level);
        // Single steps up to the first explosion make the times below count from the bang. The
        // weapon is still there after 1.9 seconds and gone by 2.2.
        while (battle->explosions.empty()) {
            Run(STEP);
        }
        EXPECT_FALSE(Run(1.9f));
        EXPECT_TRUE(Run(0.3f));
        depths[level / 4] = GROUND - HeightAtTheMiddle();
    }
    EXPECT_GT(depths[0], 300);
    EXPECT_GE(depths[1], depths[0]);
}

TEST_F(BlastsTest, AnAcidVolcanoRaisesTheGroundAndSpits) {
    Drop("AcidVolcano", 1);
    EXPECT_TRUE(Run(15));
    // The ground must end up higher than it was, so this weapon adds earth where others dig.
    EXPECT_GT(HeightAtTheMiddle(), GROUND + 100);
    EXPECT_EQ(battle->explosions.size(), 4u);
}

TEST_F(BlastsTest, AnArrowEndsWithALargerBangExceptAtTheHighestLevel) {
    for (const auto& [level, bangs] : {std::pair(1, 6u), std::pair(3, 6u), std::pair(6, 5u)}) {
        Drop("MagicArrow", level);
        EXPECT_TRUE(Run(5));
        EXPECT_EQ(battle->explosions.size(), bangs) << level;
        // Comparing two truth values checks both directions: below level 6 the last bang must dig
        // more than 50 deep, and at level 6 the ground must not sink that far.
        EXPECT_EQ(HeightAtTheMiddle() < GROUND - 50, level < 6) << level;
    }
}

}  // namespace
