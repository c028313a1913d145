/*
 * Fires weapons that split into several children and checks how many blasts or hits follow, how
 * far apart they lie and that parents and children end. Drop resets the ground and the list of
 * explosions before each shot, so cases in a loop don't disturb each other, and Width measures the
 * spread of what was recorded since. The last test builds a shot by hand to see what it draws at
 * random.
 */
#include "Emission.h"
#include "LuckyShot.h"
#include "WeaponLevels.h"
#include "WeaponType.h"
#include "game/weapons/FiringRange.h"

namespace {

class VolleysTest : public FiringRange {
protected:
    void Drop(const std::string& name, int level) {
        // Craters of an earlier case would change where the next children land.
        Shape([](float) { return GROUND; });
        battle->explosions.clear();
        Fire(name, level, {0, GROUND + 600, 200}, -80, 2500);
    }
    float Width() const {
        // The start values lie the wrong way round, so the first blast replaces both. Without a
        // blast the width is hugely negative and fails the lower limit, even one of 0.
        float left = 1e9f, right = -1e9f;
        for (const DamageInfo& blow : battle->explosions) {
            left = std::min(left, blow.position.x);
            right = std::max(right, blow.position.x);
        }
        return right - left;
    }
};

// Each ends by itself, and scatters about as wide as it is meant to.
TEST_F(VolleysTest, ChildrenSpreadAndTheirParentsEnd) {
    const struct {
        const char* name;
        int level;
        size_t least;
        // These are limits for the distance between the outermost blasts. A lower limit of 0
        // allows them to fall on one spot.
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

// The middle one falls straight down, the others part to its sides: a wide row with the same number on both.
TEST_F(VolleysTest, MagnetsPart) {
    Shape([](float) { return GROUND; });
    Fire("Magnets", 1, {0, GROUND + 3000, 200}, -90, 2000);
    EXPECT_TRUE(Run(20));
    // Counts blasts strictly between two places. One at 300 would belong to none of the three
    // ranges below, so the counts fail if a magnet parts too little.
    const auto fell = [&](float left, float right) {
        return std::ranges::count_if(battle->explosions, [&](const DamageInfo& blow) {
            return blow.position.x > left && blow.position.x < right;
        });
    };
    EXPECT_EQ(fell(-2500, -600), 2);
    EXPECT_EQ(fell(-100, 100), 1);
    EXPECT_EQ(fell(600, 2500), 2);
}

// One blast for each wave that came back.
TEST_F(VolleysTest, ACircleShotWaitsForItsChildren) {
    // Levels 1, 2 and 5 send one, two and three waves.
    for (const auto& [level, waves] : {std::pair(1, 1u), std::pair(2, 2u), std::pair(5, 3u)}) {
        Drop("CircleShot", level);
        EXPECT_TRUE(Run(20));
        EXPECT_EQ(battle->explosions.size(), waves) << "level " << level;
    }
}

TEST_F(VolleysTest, ATurretFiresAtAnEnemyWhereverItWasThrown) {
    Tank* const enemy = AddTank(2500, true);
    // Thrown straight up, so the throw itself doesn't bring it nearer to the enemy at 2500.
    Fire("MinigunTurret", 1, {0, GROUND + 2500, 200}, 90, 1500);
    EXPECT_TRUE(Run(10));
    EXPECT_GE(battle->hits.size(), 3u);
    EXPECT_EQ(battle->hits.front(), enemy);
}

TEST_F(VolleysTest, ACloudDriftsOnWhileItRains) {
    for (const float side : {-1.0f, 1.0f}) {
        battle->explosions.clear();
        // Side -1 gives 120 degrees and a drift to the left, side 1 gives 60 degrees and a drift
        // to the right.
        Fire("Rain", 1, {0, GROUND + 3000, 200}, 90 - side * 30, 3000);
        EXPECT_TRUE(Run(20));
        ASSERT_EQ(battle->explosions.size(), 8u);
        // Multiplying by the side turns both drifts positive, so one limit serves for both. The
        // first and the last drop stand for the start and the end of the way.
        EXPECT_GT(side * (battle->explosions.back().position.x - battle->explosions.front().position.x), 500);
    }
}

TEST_F(VolleysTest, ADiscoBallStopsAboveTheGroundAndShoots) {
    WeaponGeneral* const ball = Fire("parts/DiscoBallEmpty", 1, {0, GROUND + 3000, 200}, -90, 4000);
    Run(0.9f);
    // At 4000 the ball would have covered the 3000 down to the ground in 0.75 seconds, so at 0.9
    // it must have stopped.
    EXPECT_NEAR(ball->Position().y, GROUND + 900, 120);
    EXPECT_TRUE(Run(20));
    EXPECT_EQ(battle->explosions.size(), 7u);
}

// What it draws gives it its name, its type, and its one child.
TEST_F(VolleysTest, ALuckyShotBecomesWhatItDraws) {
    std::set<WeaponType> drawn;
    for (int i = 0; i < 20; ++i) {
        SceneObject* const object = SceneObject::Create("Shot");
        // Stays inactive until its components and its list of possible weapons are complete.
        object->SetActive(false);
        object->Add<Emission>();
        // One spawn entry without an object but with a count of 1, the same at each level: the
        // child has to come from the draw.
        object->Add<WeaponLevelUpgradeSettings>()->weaponLevelSettings.assign(6, {{{nullptr, 1}}, 0});
        LuckyShot* const shot = object->Add<LuckyShot>();
        shot->possibleWeapons = {WeaponType::BigShot, WeaponType::PlasmaBlast, WeaponType::Napalm};
        object->SetActive(true);
        shot->Arm(*owner, 3, "driver");
        // The drawn child, the name and the type are read after this call, which follows Arm.
        shot->AfterInstantiateAction();
        const std::vector<Ref<WeaponGeneral>>& children = shot->Emission()->EmittedObjects;
        ASSERT_EQ(children.size(), 1u);
        EXPECT_EQ(shot->WeaponName(), children.front()->WeaponName());
        EXPECT_EQ(shot->weaponType, children.front()->weaponType);
        drawn.insert(shot->weaponType);
    }
    // If the three are equally likely, twenty draws miss one of them with a chance of about 3 *
    // (2/3)^20, less than one in a thousand.
    EXPECT_EQ(drawn.size(), 3u);
}

}  // namespace
