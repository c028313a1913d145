/*
 * Drops weapons that split and checks that everything ends, how many explosions there were and how
 * far apart they lie. Drop restores flat ground and clears the explosions, so Width covers a
 * single shot.
 */
#include "game/weapons/FiringRange.h"

namespace {

class ScatterTest : public FiringRange {
protected:
    void Drop(const std::string& name, int level) {
        Shape([](float) { return GROUND; });
        battle->explosions.clear();
        Fire(name, level, {0, GROUND + 600, 200}, -80, 2500);
    }
    float Width() const {
        float left = 1e9f, right = -1e9f;
        for (const DamageInfo& blow : battle->explosions) {
            left = std::min(left, blow.position.x);
            right = std::max(right, blow.position.x);
        }
        // With no explosions this is -2e9, which fails even a lower bound of 0.
        return right - left;
    }
};

// Each ends by itself, and scatters about as wide as it is meant to.
TEST_F(ScatterTest, ChildrenSpreadAndTheirParentsEnd) {
    const struct {
        const char* name;
        int level;
        // The least number of explosions is a lower bound only, while the width is limited on both
        // sides: too narrow means no spread, too wide means strays.
        size_t least;
        float narrowest, widest;
    } cases[] = {{"ScatterShot", 1, 5, 100, 3000}, {"ScatterShot", 5, 10, 100, 4000}, {"Magnets", 1, 5, 100, 4000},
                 {"MiniV", 1, 5, 100, 5000},       {"SweetBomb", 1, 7, 300, 1400},    {"SweetBomb", 3, 8, 300, 1600},
                 {"Needler", 1, 5, 0, 2500}};
    for (const auto& c : cases) {
        Drop(c.name, c.level);
        EXPECT_TRUE(Run(20)) << c.name;
        EXPECT_GE(battle->explosions.size(), c.least) << c.name << ", level " << c.level;
        EXPECT_GE(Width(), c.narrowest) << c.name;
        EXPECT_LE(Width(), c.widest) << c.name;
    }
}

// One blast for each wave that came back.
TEST_F(ScatterTest, ACircleShotWaitsForItsChildren) {
    // The number of waves grows more slowly than the level: 1, 2 and 3 at levels 1, 2 and 5.
    for (const auto& [level, waves] : {std::pair(1, 1u), std::pair(2, 2u), std::pair(5, 3u)}) {
        Drop("CircleShot", level);
        EXPECT_TRUE(Run(20));
        EXPECT_EQ(battle->explosions.size(), waves) << "level " << level;
    }
}

}  // namespace
