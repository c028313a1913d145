/*
 * Checks the two pieces of tank arithmetic that need no battle: how an angle is brought within
 * reach of the barrel, and how a way is followed along the points of the ground.
 */
#include <gtest/gtest.h>

#include "GroundRoute.h"
#include "TankAim.h"

namespace {

TEST(TankAimTest, AnglesBeyondTheReachOfTheBarrel) {
    struct Case {
        float angle, body, expected;
    };
    // The barrel reaches from 190 below the angle of the body to 10 above it: from -10 to 190 on a
    // body at 180. Angles count modulo 360, so 355 becomes -5 and is allowed, while 280 is -80 and
    // ends at the nearer limit, -10.
    for (const Case& c : {Case{45, 180, 45},
                          {-45, 180, -10},
                          {200, 180, 190},
                          {280, 180, -10},
                          {-175, 180, 185},
                          {-20, 200, 10},
                          {215, 200, 210},
                          {230, 210, 220},
                          {355, 180, -5},
                          {-20, 155, -20},
                          {700, 180, -10}}) {
        EXPECT_FLOAT_EQ(AllowedAimAngle(c.angle, c.body), c.expected) << c.angle << " on " << c.body;
    }
}

TEST(GroundRouteTest, FollowsHillsAtTheSameSpeed) {
    // Flat up to the third point, then a slope of 3 to 4.
    const GroundRoute route([](int i) { return Vector2(i * 40.0f, i <= 3 ? 0.0f : (i - 3) * 30.0f); });
    std::vector<int> passed;
    const auto note = [&](int point) { passed.push_back(point); };
    EXPECT_EQ(route.Follow({50, 0}, 20, 2, note).position, Vector2(70, 0));
    EXPECT_TRUE(passed.empty());
    // Length is measured along the ground: 70 of the 95 lead to the third point at x 120, and the
    // other 25 go up the slope, 20 across and 15 up.
    const GroundRoute::Step uphill = route.Follow({50, 0}, 95, 2, note);
    EXPECT_NEAR(uphill.position.x, 140, 1e-3);
    EXPECT_NEAR(uphill.position.y, 15, 1e-3);
    EXPECT_EQ(passed, (std::vector<int>{2, 3}));
    // The index names the next point in the direction of travel, so the way back from x 140 starts
    // with point 3.
    EXPECT_NEAR(route.Follow(uphill.position, -95, 3, note).position.x, 50, 1e-3);
}

TEST(GroundRouteTest, StaysOnSpikesThatItLevels) {
    float spike = 200;
    const GroundRoute route([&](int i) { return Vector2(i * 40.0f, i == 2 ? spike : 0.0f); });
    // Point 2 is levelled while it is being passed, so its height must be read again afterwards;
    // the old one would leave the end on the side of the spike.
    EXPECT_EQ(route.Follow({80, 200}, 10, 2, [&](int) { spike = 0; }).position, Vector2(90, 0));
}

}  // namespace
