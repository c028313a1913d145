/*
 * Checks weapons that strike tanks with rays, mostly by the battle's list of hits, which keeps
 * both the order and the repeats. Drop clears that list and the explosions before firing down at
 * the middle, so a count needed later must be taken before the next Drop. The rail gun is fired
 * directly instead, and its collision event is compared with the hits.
 */
#include "RailGun.h"
#include "game/weapons/FiringRange.h"

namespace {

class RaysTest : public FiringRange {
protected:
    void Drop(const std::string& name, int level) {
        battle->hits.clear();
        battle->explosions.clear();
        Fire(name, level, {0, GROUND + 600, 200}, -90, 2500);
    }
    auto HitsOn(const Tank* tank) const { return std::ranges::count(battle->hits, tank); }
};

TEST_F(RaysTest, ARailGunHitsAllBehindAHill) {
    Shape([](float x) { return GROUND + (std::abs(x) < 500 ? 2000.0f : 0.0f); });
    // The farther tank is added first, so the expected order can only come from the distance.
    Tank* const farther = AddTank(3000, true);
    Tank* const nearer = AddTank(1500, true);
    std::vector<float> places;
    std::vector<Tank*> met;
    const Subscription listening = RailGun::OnRailgunCollision.Subscribe(
        [&](const std::vector<Vector3>& points, const std::vector<Ref<Tank>>& tanks) {
            // The event has to come before any damage is dealt.
            EXPECT_TRUE(battle->hits.empty());
            std::ranges::transform(points, std::back_inserter(places), [](Vector3 point) { return point.x; });
            met.assign(tanks.begin(), tanks.end());
        });

    const Vector3 muzzle(-4900, GROUND + 150, 200);  // still in its own tank
    Fire("Railgun", 1, muzzle, 0, 3000);
    EXPECT_TRUE(Run(5));
    const std::vector<Tank*> both{nearer, farther};
    EXPECT_EQ(battle->hits, both);
    EXPECT_EQ(met, both);
    ASSERT_EQ(places.size(), 2u);
    // Half a tank is 300, so the tanks at 1500 and 3000 are met at 1200 and 2700.
    EXPECT_NEAR(places[0], 1200, 1);  // half a tank before its middle
    EXPECT_NEAR(places[1], 2700, 1);

    met.clear();
    Fire("Railgun", 1, muzzle, 45, 3000);
    EXPECT_TRUE(Run(5));
    // The hits were not cleared after the first shot: the same two entries mean that the shot at
    // 45 degrees added none.
    EXPECT_EQ(battle->hits, both);
    EXPECT_TRUE(met.empty());
}

TEST_F(RaysTest, ProbesHitWhatIsBelowTheirWay) {
    Tank* const left = AddTank(-700, true);
    Tank* const right = AddTank(700, true);
    Tank* const farAway = AddTank(4000, true);
    Drop("AlienProbe", 1);
    EXPECT_TRUE(Run(5));
    EXPECT_GE(HitsOn(left), 5);
    EXPECT_GE(HitsOn(right), 5);
    EXPECT_EQ(HitsOn(farAway), 0);
}

TEST_F(RaysTest, AStaticLinkJumpsFromTankToTank) {
    // The shot falls at 0, where the first tank stands. The jump then goes to the one 900 away
    // before the one 2200 away, whatever the order in which they were added.
    Tank* const third = AddTank(2200, true);
    Tank* const first = AddTank(0, true);
    Tank* const second = AddTank(-900, true);
    AddTank(9000, true);  // too far to jump to
    const struct {
        // Level 1 makes no jump at all, and level 5 gets no further than level 3 with this set of
        // tanks.
        int level;
        std::vector<Tank*> hits;
    } cases[] = {{1, {}}, {3, {second, third}}, {5, {second, third}}};
    for (const auto& c : cases) {
        Drop("StaticLink", c.level);
        EXPECT_TRUE(Run(10));
        EXPECT_EQ(battle->hits, c.hits) << "level " << c.level;
        EXPECT_EQ(battle->explosions.size(), 1u);
    }
    // With the last entry gone from the list, level 5 makes four jumps instead of two and returns
    // to tanks that it has met.
    battle->second.pop_back();
    Drop("StaticLink", 5);
    EXPECT_TRUE(Run(10));
    EXPECT_EQ(battle->hits, (std::vector<Tank*>{second, third, second, first})) << "and back";
}

// It takes the first tank on its way: the one behind is safe.
TEST_F(RaysTest, ADeadZoneSweepsOnceFromRightToLeft) {
    Tank* const left = AddTank(-600, true);
    Tank* const right = AddTank(500, true);
    Tank* const behind = AddTank(900, true);
    Drop("DeadZone", 1);
    EXPECT_TRUE(Run(5));
    EXPECT_GE(HitsOn(left), 5);
    EXPECT_GE(HitsOn(right), 5);
    EXPECT_EQ(HitsOn(behind), 0);
    // Partitioned means that all hits on the right tank come before all hits on any other, so the
    // ray never returns to it.
    EXPECT_TRUE(std::ranges::is_partitioned(battle->hits, [&](const Tank* tank) { return tank == right; }));
}

TEST_F(RaysTest, ASpinnerHitsMuchMoreOftenWithASecondRay) {
    Tank* const tank = AddTank(600, true);
    Drop("SpinnerShot", 3);
    EXPECT_TRUE(Run(10));
    const auto once = HitsOn(tank);
    EXPECT_GE(once, 10);
    Drop("SpinnerShot", 4);
    EXPECT_TRUE(Run(10));
    // More than one and a half times as many, in whole numbers: after 10 hits at level 3, level 4
    // needs at least 16, as 32 is more than 30.
    EXPECT_GT(2 * HitsOn(tank), 3 * once);
    EXPECT_EQ(battle->explosions.size(), 1u);
}

}  // namespace
