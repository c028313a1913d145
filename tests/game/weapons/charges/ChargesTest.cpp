/*
 * Fires weapons that lay rows of charges and compares where their blasts come, and in which order,
 * with a written list. BlastsOf flattens the ground, fires from above the middle and turns each
 * blast's x into a whole number of steps.
 */
#include "game/weapons/FiringRange.h"

namespace {

class ChargesTest : public FiringRange {
protected:
    // Where the blasts come, from left to right of each pair, in steps of a row.
    std::vector<int> BlastsOf(const std::string& name, int level, float step) {
        Shape([](float) { return GROUND; });
        battle->explosions.clear();
        Fire(name, level, {0, GROUND + 400, 200}, -90, 1500);
        EXPECT_TRUE(Run(10)) << name << ", level " << level;
        std::vector<int> places;
        for (const DamageInfo& blast : battle->explosions) {
            // Rounding forgives small shifts: with a step of 400, a blast at -790 is -1.975 steps
            // and counts as place -2.
            places.push_back(RoundToInt(blast.position.x / step));
        }
        return places;
    }
};

TEST_F(ChargesTest, ARowGoesOutwardsAndFromTheSecondLevelOnBack) {
    const struct {
        const char* name;
        float step;
        int level;
        std::vector<int> places;
    } cases[] = {
        {"AreaStrike", 400, 1, {0, 0, -1, 1}},
        {"AreaStrike", 400, 2, {0, 0, -1, 1, -2, 2, -1, 1}},
        {"Sinkhole", 300, 6, {0, 0, -1, 1, -2, 2, -3, 3, -2, 2, -1, 1}},
        {"FlamePillar", 360, 6, {0, 0, -1, 1, -2, 2, -3, 3}},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(BlastsOf(c.name, c.level, c.step), c.places) << c.name << ", level " << c.level;
    }
}

TEST_F(ChargesTest, ChargesLieInTheGroundOnBothSidesOfAHill) {
    // The top is at x = 0 and the ground falls by 1 for every 2 sideways, so at 400 on either side
    // it lies at GROUND + 400. Blasts are compared with this first shape, whatever they have done
    // to the ground since.
    const auto height = [](float x) { return GROUND + 600 - std::abs(x) / 2; };
    Shape(height);
    Fire("AreaStrike", 4, {0, GROUND + 900, 200}, -90, 1500);
    EXPECT_TRUE(Run(10));
    for (const DamageInfo& blast : battle->explosions) {
        EXPECT_NEAR(blast.position.y, height(blast.position.x), 50);
    }
}

}  // namespace
