#include "Ballistics.h"

#include <gtest/gtest.h>

#include "FlightGeometry.h"

namespace {

TEST(BallisticsTest, AShellPassesThroughItsTarget) {
    for (const Vector2& target : {Vector2(3000, 0), Vector2(-6000, 400), Vector2(9000, -1500)}) {
        const float angle = target.x > 0 ? 55.0f : 125.0f;
        const float speed = SpeedToHit({100, 200}, target + Vector2(100, 200), angle);
        const Vector2 velocity = DirectionOf(angle) * speed;
        const float time = target.x / velocity.x;
        EXPECT_NEAR(velocity.y * time - GRAVITY / 2 * time * time, target.y, 2) << target.x;
    }
    EXPECT_NEAR(SpeedToHit({0, 0}, {3000, 0}, 45), 3719, 1);
    EXPECT_FALSE(std::isnan(SpeedToHit({0, 0}, {3000, 0}, 0)));
    EXPECT_FALSE(std::isnan(SpeedToHit({0, 0}, {0, 500}, 90)));
}

TEST(BallisticsTest, BarrelsKeepToTheirReach) {
    struct Case {
        float angle, body, expected;
    };
    for (const Case& c :
         {Case{100, 0, 100}, {200, 0, 190}, {10, 30, 20}, {230, 30, 220}, {350, 0, -10}, {340, 0, -10}}) {
        EXPECT_FLOAT_EQ(ReachableBarrelAngle(c.angle, c.body), c.expected) << c.angle << " on " << c.body;
    }
}

}  // namespace
