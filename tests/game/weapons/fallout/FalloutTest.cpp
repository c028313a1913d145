/*
 * Drops weapons with a lasting effect on flat ground and checks how often they explode, how long
 * they stay and how they change the height at the middle. Drop restores the ground and clears the
 * explosions, so each case starts afresh.
 */
#include "TerrainManager.h"
#include "game/weapons/FiringRange.h"

namespace {

class FalloutTest : public FiringRange {
protected:
    float HeightAtTheMiddle() const { return terrain->CurrentTerrain()->SurfaceAt(0).y; }
    void Drop(const std::string& name, int level) {
        Shape([](float) { return GROUND; });
        battle->explosions.clear();
        Fire(name, level, {0, GROUND + 400, 200}, -90, 1500);
    }
};

TEST_F(FalloutTest, CorrosiveShotsGoOffAgainAndAgainInOnePlace) {
    const struct {
        const char* name;
        int level;
        size_t explosions;
    } cases[] = {{"CorrosiveShot", 1, 3}, {"CorrosiveShot", 6, 5}, {"Counter", 1, 4}, {"Rupture", 1, 3}};
    for (const auto& [name, level, explosions] : cases) {
        Drop(name, level);
        EXPECT_TRUE(Run(10));
        ASSERT_EQ(battle->explosions.size(), explosions) << name << " " << level;
        // Comparing the first blast with the last shows that the place did not drift between them.
        EXPECT_NEAR(Length(battle->explosions.front().position - battle->explosions.back().position), 0, 1) << name;
    }
}

TEST_F(FalloutTest, ANukeStaysToBeWatchedAboveItsCrater) {
    float depths[2] = {};
    for (const int level : {1, 4}) {
        Drop("Nuke", level);
        while (battle->explosions.empty()) {
            Run(STEP);
        }
        // Counted from the step of the explosion: the weapon is still there after 1.9 seconds and
        // gone by 2.2.
        EXPECT_FALSE(Run(1.9f));
        EXPECT_TRUE(Run(0.3f));
        // Integer division picks the slot: 1 / 4 is 0 and 4 / 4 is 1.
        depths[level / 4] = GROUND - HeightAtTheMiddle();
    }
    EXPECT_GT(depths[0], 300);
    EXPECT_GE(depths[1], depths[0]);
}

TEST_F(FalloutTest, AnAcidVolcanoRaisesTheGroundAndSpits) {
    Drop("AcidVolcano", 1);
    EXPECT_TRUE(Run(15));
    EXPECT_GT(HeightAtTheMiddle(), GROUND + 100);
    EXPECT_EQ(battle->explosions.size(), 4u);
}

}  // namespace
