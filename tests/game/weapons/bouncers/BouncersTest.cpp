/*
 * Drops weapons that bounce, roll or burn from low above the ground and judges them by the
 * explosions and hits that the battle has recorded when they end. Those records grow from shot to
 * shot, so the tests clear them before each case of a loop. Drop shoots down and to the right
 * unless it is given another angle.
 */
#include "game/weapons/FiringRange.h"

namespace {

class BouncersTest : public FiringRange {
protected:
    // Lands at some x to the right of the owner, or to the left.
    WeaponGeneral* Drop(const std::string& name, int level, float x, float angle = -60) {
        return Fire(name, level, {x, GROUND + 600, 200}, angle, 2000);
    }
};

// A level counts in bounces, and each kind has its own way to spend them.
TEST_F(BouncersTest, ExplodeAsOftenAsTheirKindAndLevelSay) {
    const struct {
        const char* name;
        int level;
        size_t explosions;
    } cases[] = {
        {"Bounsplode", 1, 3},  {"Bounsplode", 3, 4},   {"Bounsplode", 6, 5},   {"MegaDigger", 1, 6},
        {"MegaDigger", 6, 10}, {"BouncingBomb", 1, 3}, {"BouncingBomb", 6, 5}, {"Boulder", 1, 1},
        {"Boulder", 6, 1},     {"Grenade", 1, 1},
    };
    for (const auto& [name, level, explosions] : cases) {
        // Flat ground again for each case, so that craters of the case before can't change the
        // number of bounces.
        Shape([](float) { return GROUND; });
        battle->explosions.clear();
        Drop(name, level, 0);
        EXPECT_TRUE(Run(20)) << name;
        EXPECT_EQ(battle->explosions.size(), explosions) << name << " " << level;
    }
}

TEST_F(BouncersTest, HopAwayFromTheirTank) {
    for (const float side : {-1.0f, 1.0f}) {
        battle->explosions.clear();
        // Starts 2000 to one side of the owner and heads further that way: -60 points down to the
        // right, -120 down to the left.
        Drop("BouncingBomb", 1, owner->Position().x + side * 2000, side > 0 ? -60 : -120);
        Run(20);
        ASSERT_EQ(battle->explosions.size(), 3u);
        // Multiplying by the side lets one comparison serve both directions: a way of -1200 on the
        // left counts as 1200.
        EXPECT_GT(side * (battle->explosions[2].position.x - battle->explosions[0].position.x), 1000);
    }
}

TEST_F(BouncersTest, AGrenadeDoesNotWaitForTheGround) {
    // Shot straight up from 9000 above the ground, it has to end within 6.1 seconds and with a
    // single explosion.
    WeaponGeneral* const grenade = Fire("Grenade", 1, {0, GROUND + 9000, 200}, 90, 7000);
    grenade->MovementsPhysics()->weaponFlyType = WeaponFlyType::Direct;
    EXPECT_TRUE(Run(6.1f));
    EXPECT_EQ(battle->explosions.size(), 1u);
}

TEST_F(BouncersTest, ABoulderRamsTheTankThatItRunsBackTo) {
    Tank* const enemy = AddTank(1000, true);
    // It starts 400 beyond the enemy and heads to the right, away from it, so a hit needs a way
    // back.
    Drop("Boulder", 6, enemy->Position().x + 400);
    EXPECT_TRUE(Run(20));
    EXPECT_GE(std::count(battle->hits.begin(), battle->hits.end(), enemy), 1);
}

// Both burn tanks while they rest, one by touch and one from near by.
TEST_F(BouncersTest, BurnTanksUntilTheyEnd) {
    Tank* const near = AddTank(1000, true);
    Tank* const far = AddTank(4000, true);
    for (const char* name : {"AtomShot", "Irradiation"}) {
        battle->hits.clear();
        Fire(name, 1, {near->Position().x, GROUND + 900, 200}, -90, 1000);
        EXPECT_TRUE(Run(20)) << name;
        // A single blow is not enough: at least two hits on the same tank show that the burning
        // repeats.
        EXPECT_GE(std::count(battle->hits.begin(), battle->hits.end(), near), 2) << name;
        EXPECT_EQ(std::count(battle->hits.begin(), battle->hits.end(), far), 0) << name;
    }
}

}  // namespace
