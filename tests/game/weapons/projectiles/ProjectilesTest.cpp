/*
 * Follows single projectiles in flight and checks when they fall, burst or gain strength. Some
 * tests stop the battle after a short run to read a position, others let the weapon end and read
 * the recorded explosion.
 */
#include "game/weapons/FiringRange.h"

namespace {

class ProjectilesTest : public FiringRange {};

TEST_F(ProjectilesTest, ALowPassFallsOnlyWhereTheGroundDoes) {
    const struct {
        float drop;
        bool falls;
    } cases[] = {{0, false}, {-300, false}, {15, false}, {400, true}};
    for (const auto& [drop, falls] : cases) {
        // The ground has a step at x = 0: a drop of 400 lowers the right side, -300 raises it, and
        // 15 is too little to make the rocket fall.
        Shape([drop = drop](float x) { return x < 0 ? GROUND : GROUND - drop; });
        const float height = GROUND + 500;
        WeaponGeneral* const rocket = Fire("Horizon", 1, {-1500, height, 200}, 360, 4000);
        Run(0.2f);
        EXPECT_NEAR(rocket->Position().y, height, 1);
        const float before = rocket->Position().x;
        Run(0.2f);
        const bool isFalling = rocket->Position().y < height - 1;
        EXPECT_EQ(isFalling, falls) << drop;
        // It bends down from its course instead of breaking off.
        EXPECT_GT(rocket->Position().x - before, 3 * (height - rocket->Position().y));
        // Only the flight matters here, so the rocket is removed by hand instead of waiting for
        // its end.
        Destroy(&rocket->Owner());
        battle->weapons.clear();
    }
}

TEST_F(ProjectilesTest, PaintHitsHarderTheLongerItFlies) {
    // The sign of the speed chooses the way: -3000 shoots straight down at 3000 for a short
    // flight, 5000 goes steeply up for a long one.
    const auto blow = [this](float speed) {
        battle->explosions.clear();
        Fire("ColorStrike", 1, {0, GROUND + 400, 200}, speed > 0 ? 80.0f : -90.0f, std::abs(speed));
        EXPECT_TRUE(Run(20));
        // Without an explosion this gives 0, which fails the check of the early blow instead of
        // reading from an empty list.
        return battle->explosions.empty() ? 0.0f : battle->explosions.front().explosionDamage;
    };
    const float early = blow(-3000);
    const float late = blow(5000);
    EXPECT_GT(early, 0);
    EXPECT_GT(late, 2 * early);
    EXPECT_LE(late, 357);
}

TEST_F(ProjectilesTest, ACactusBurstsOnceAndAboveTheGround) {
    Fire("Cactus", 1, {0, GROUND + 1500, 200}, 60, 2000);
    while (battle->weapons.size() == 1) {
        // Taken before the step, so the last value is the height just before the burst. The
        // assertion below also ends the loop if it sinks too low unburst.
        const float height = battle->weapons.front()->Position().y;
        Run(STEP);
        ASSERT_GT(height, GROUND + 200);
    }
    EXPECT_EQ(battle->weapons.size(), 7u);
    EXPECT_TRUE(Run(20));
    EXPECT_EQ(battle->explosions.size(), 7u);
}

}  // namespace
