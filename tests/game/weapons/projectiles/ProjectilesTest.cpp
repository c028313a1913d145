#include "game/weapons/FiringRange.h"

namespace {

class ProjectilesTest : public FiringRange {
protected:
    size_t HitsOn(Tank* tank) const {
        return static_cast<size_t>(std::count(battle->hits.begin(), battle->hits.end(), tank));
    }
};

// Fired so that none would come near its enemy by itself.
TEST_F(ProjectilesTest, ChasersFindTheirEnemyOnEitherSide) {
    for (const float side : {-1.0f, 1.0f}) {
        Tank* const enemy = AddTank(side * 1500, true);
        battle->second = {enemy};
        enemy->LastHealthPoints = 1000;
        for (const char* name : {"Homing", "RocketSwarm", "SplitterBlast"}) {
            for (const int level : {1, 6}) {
                Shape([](float) { return GROUND; });
                battle->hits.clear();
                Fire(name, level, {0, GROUND + 600, 200}, 90, 3000);
                EXPECT_TRUE(Run(20)) << name;
                EXPECT_GE(HitsOn(enemy), 1u) << name << " " << level << " to the side " << side;
            }
        }
    }
}

TEST_F(ProjectilesTest, ChasersKeepTheirCourseWithoutAnEnemy) {
    for (const char* name : {"Homing", "RocketSwarm", "SplitterBlast"}) {
        battle->explosions.clear();
        Fire(name, 1, {0, GROUND + 600, 200}, 60, 3000);
        EXPECT_TRUE(Run(20)) << name;
        ASSERT_FALSE(battle->explosions.empty()) << name;
        EXPECT_GT(battle->explosions.front().position.x, 500) << name;
    }
}

TEST_F(ProjectilesTest, AHatchlingSmellsTheNearestWithinItsReach) {
    const struct {
        float first, second;  // where the enemies stand
        bool turnsLeft;
    } cases[] = {{-1500, 1000, false}, {-1000, 1500, true}, {-3000, 3000, false}};
    for (const auto& [first, second, turnsLeft] : cases) {
        battle->second.clear();
        for (const float x : {first, second}) {
            AddTank(x, true)->LastHealthPoints = 1000;
        }
        WeaponGeneral* const chick = Fire("parts/SplitterBlastEmpty", 1, {0, GROUND + 500, 200}, 60, 2000);
        Run(0.3f);
        EXPECT_EQ(chick->MovementsPhysics()->VelocityVector.x < 0, turnsLeft) << first << " " << second;
        Run(20);
    }
}

TEST_F(ProjectilesTest, ALowPassFallsOnlyWhereTheGroundDoes) {
    const struct {
        float drop;
        bool falls;
    } cases[] = {{0, false}, {-300, false}, {15, false}, {400, true}};
    for (const auto& [drop, falls] : cases) {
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
        Destroy(&rocket->Owner());
        battle->weapons.clear();
    }
}

TEST_F(ProjectilesTest, PaintHitsHarderTheLongerItFlies) {
    const auto blow = [this](float speed) {
        battle->explosions.clear();
        Fire("ColorStrike", 1, {0, GROUND + 400, 200}, speed > 0 ? 80.0f : -90.0f, std::abs(speed));
        EXPECT_TRUE(Run(20));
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
        const float height = battle->weapons.front()->Position().y;
        Run(STEP);
        ASSERT_GT(height, GROUND + 200);
    }
    EXPECT_EQ(battle->weapons.size(), 7u);
    EXPECT_TRUE(Run(20));
    EXPECT_EQ(battle->explosions.size(), 7u);
}

// Three sparklers; from level 4 on the carrier itself is the last of them.
TEST_F(ProjectilesTest, AWildfireThrowsItselfAfterItsSparklers) {
    Tank* const enemy = AddTank(1200, true);
    for (const auto& [level, explosions] : {std::pair(1, 3u), std::pair(4, 5u)}) {
        Shape([](float) { return GROUND; });
        battle->explosions.clear();
        battle->hits.clear();
        Fire("Wildfire", level, {0, GROUND + 1500, 200}, 80, 2000);
        EXPECT_TRUE(Run(20));
        EXPECT_EQ(battle->explosions.size(), explosions) << level;
        EXPECT_GE(HitsOn(enemy), 1u) << level;
    }
}

TEST_F(ProjectilesTest, ACloudDriftsOnWhileItRains) {
    for (const float side : {-1.0f, 1.0f}) {
        battle->explosions.clear();
        Fire("Rain", 1, {0, GROUND + 3000, 200}, 90 - side * 30, 3000);
        EXPECT_TRUE(Run(20));
        ASSERT_EQ(battle->explosions.size(), 8u);
        EXPECT_GT(side * (battle->explosions.back().position.x - battle->explosions.front().position.x), 500);
    }
}

TEST_F(ProjectilesTest, ADiscoBallStopsAboveTheGroundAndShoots) {
    WeaponGeneral* const ball = Fire("parts/DiscoBallEmpty", 1, {0, GROUND + 3000, 200}, -90, 4000);
    Run(0.9f);
    EXPECT_NEAR(ball->Position().y, GROUND + 900, 120);
    EXPECT_TRUE(Run(20));
    EXPECT_EQ(battle->explosions.size(), 7u);
}

}  // namespace
