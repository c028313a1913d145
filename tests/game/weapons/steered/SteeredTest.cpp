#include "LoveStory.h"
#include "YinYangDown.h"
#include "game/weapons/FiringRange.h"

namespace {

class SteeredTest : public FiringRange {
protected:
    void Drop(const std::string& name, int level, float x = 0, float angle = -80) {
        battle->explosions.clear();
        Fire(name, level, {x, GROUND + 600, 200}, angle, 2500);
    }
    size_t HitsOn(Tank* tank) const {
        return static_cast<size_t>(std::count(battle->hits.begin(), battle->hits.end(), tank));
    }
    // How far the halves of its hearts get before all have ended, stepped as in a match.
    Bounds DrawHearts() {
        constexpr float MATCH_STEP = 1.3f * STEP;
        Vector3 least(1e6f), most(-1e6f);
        for (float time = 0; time < 6 && !battle->weapons.empty(); time += STEP) {
            world.Step(STEP);
            StepWeapons(MATCH_STEP);
            for (WeaponGeneral* weapon : battle->weapons) {
                if (dynamic_cast<LoveStoryEmpty*>(weapon)) {
                    least = glm::min(least, weapon->Position());
                    most = glm::max(most, weapon->Position());
                }
            }
        }
        EXPECT_TRUE(battle->weapons.empty());
        return Bounds::FromMinMax(least, most);
    }
};

// Both halves come back to where the letter fell, on a slope as well.
TEST_F(SteeredTest, HeartsCloseAtEveryLevel) {
    const auto flat = [](float) { return GROUND; };
    const auto slope = [](float x) { return GROUND + 0.4f * x; };
    for (const int level : {1, 3, 4, 6}) {
        for (const bool isSlope : {false, true}) {
            isSlope ? Shape(slope) : Shape(flat);
            Drop("LoveStory", level);
            const Bounds heart = DrawHearts();
            EXPECT_GT(heart.Max().y, GROUND + 900) << level;
            EXPECT_EQ(battle->explosions.size(), level < 4 ? 4u : 6u) << level << (isSlope ? " on a slope" : "");
            for (const DamageInfo& blow : battle->explosions) {
                EXPECT_LT(std::abs(blow.position.x - heart.center.x), 60) << level;
            }
        }
    }
}

// Half a heart that leaves the field counts as well: the letter waits for no one.
TEST_F(SteeredTest, ALetterEndsWithoutItsChildren) {
    Drop("LoveStory", 1);
    while (battle->weapons.size() < 3) {
        ASSERT_FALSE(Run(STEP));
    }
    for (const Ref<WeaponGeneral>& weapon : battle->weapons) {
        if (dynamic_cast<LoveStoryEmpty*>(weapon.Get())) {
            weapon->SetIsNeedDestroy(true);
        }
    }
    EXPECT_TRUE(Run(4));
    EXPECT_EQ(battle->explosions.size(), 2u);  // of the second pair, which came all the same
}

// It loops in front of the enemy, from either side, and lands on it; without one it just falls.
TEST_F(SteeredTest, ADeadWeightLoopsBeforeAnEnemy) {
    Tank* const enemy = AddTank(1000, true);
    const struct {
        float x, angle;
        bool isHit;
    } cases[] = {{-2000, 40, true}, {4000, 140, true}, {3000, 60, false}};
    for (const auto& c : cases) {
        battle->hits.clear();
        Fire("DeadWeight", 1, {c.x, GROUND + 400, 200}, c.angle, 3800);
        EXPECT_TRUE(Run(10));
        EXPECT_EQ(battle->hits, c.isHit ? std::vector{enemy} : std::vector<Tank*>()) << c.x;
    }
}

// No weapon of the catalogue flies like this: down into the ground, through a tank, and out again.
TEST_F(SteeredTest, AYinYangExplodesWhereItComesOutOfTheGround) {
    AddTank(0, true);
    SceneObject* const object =
        Clone(Resources::Load<SceneObject>("templates/weapons/Projectile"), &battle->GetTransform());
    object->Add<YinYangDown>()->terrainDestroyRadius = 2;
    Launch(object, 1, {-1000, GROUND + 400, 200}, 45, 5000);
    EXPECT_TRUE(Run(10));
    EXPECT_TRUE(battle->hits.empty());
    ASSERT_EQ(battle->explosions.size(), 1u);
    const Vector3 exit = battle->explosions.front().position;
    EXPECT_NEAR(exit.y, GROUND, 20);
    EXPECT_GT(exit.x, 2000);
}

// Fired so that none would come near its enemy by itself.
TEST_F(SteeredTest, ChasersFindTheirEnemyOnEitherSide) {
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

TEST_F(SteeredTest, ChasersKeepTheirCourseWithoutAnEnemy) {
    for (const char* name : {"Homing", "RocketSwarm", "SplitterBlast"}) {
        battle->explosions.clear();
        Fire(name, 1, {0, GROUND + 600, 200}, 60, 3000);
        EXPECT_TRUE(Run(20)) << name;
        ASSERT_FALSE(battle->explosions.empty()) << name;
        EXPECT_GT(battle->explosions.front().position.x, 500) << name;
    }
}

TEST_F(SteeredTest, AHatchlingSmellsTheNearestWithinItsReach) {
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

// Three sparklers; from level 4 on the carrier itself is the last of them.
TEST_F(SteeredTest, AWildfireThrowsItselfAfterItsSparklers) {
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

TEST_F(SteeredTest, ARampageGoesThroughTheGroundUntilItMeetsATank) {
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
