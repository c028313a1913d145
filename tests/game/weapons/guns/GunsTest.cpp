/*
 * Checks weapons that find their target themselves or strike around a mark, by the tanks hit and
 * the places of the explosions.
 */
#include "Tank.h"
#include "game/weapons/FiringRange.h"

namespace {

class GunsTest : public FiringRange {};

TEST_F(GunsTest, ATurretFiresAtAnEnemyWhereverItWasThrown) {
    Tank* const enemy = AddTank(2500, true);
    // Thrown straight up, so that the hits can't come from the direction of the throw.
    Fire("MinigunTurret", 1, {0, GROUND + 2500, 200}, 90, 1500);
    EXPECT_TRUE(Run(10));
    EXPECT_GE(battle->hits.size(), 3u);
    EXPECT_EQ(battle->hits.front(), enemy);
}

// From the side of its owner, in the middle of the mark.
TEST_F(GunsTest, ABomberDropsItsBombsAroundTheMark) {
    for (const float ownerPlace : {-5000.0f, 5000.0f}) {
        owner->SetPosition({ownerPlace, GROUND, 240});
        battle->explosions.clear();
        Fire("PlaneBombing", 1, {0, GROUND + 400, 200}, -90, 1000);
        Run(8);  // the plane flies on
        // The plane has not ended by itself, so it is removed before the second round starts.
        battle->weapons.clear();
        ASSERT_GE(battle->explosions.size(), 3u);
        float sum = 0;
        for (const DamageInfo& blow : battle->explosions) {
            sum += blow.position.x;
        }
        // Only the mean place counts: single bombs may fall far from 0 if the others balance them.
        EXPECT_NEAR(sum / static_cast<float>(battle->explosions.size()), 0, 900);
    }
}

TEST_F(GunsTest, ARampageGoesThroughTheGroundUntilItMeetsATank) {
    // With no enemy there, it starts downwards from 800 above the ground and must still end within
    // 60 seconds, with one explosion.
    Fire("Rampage", 1, {0, GROUND + 800, 200}, -30, 0);
    EXPECT_TRUE(Run(60));
    EXPECT_EQ(battle->explosions.size(), 1u);
    AddTank(2500, true);
    battle->explosions.clear();
    Fire("Rampage", 1, {1000, GROUND + 150, 200}, 0, 0);
    EXPECT_TRUE(Run(1));
    ASSERT_EQ(battle->explosions.size(), 1u);
    EXPECT_NEAR(battle->explosions.front().position.x, 2500, 500);
}

}  // namespace
