/*
 * Checks the computer's aiming arithmetic by flying the shell: a speed found for an angle is put
 * into the equation of motion, and an angle found for a speed is put back into the speed function.
 */
#include "Ballistics.h"

#include <gtest/gtest.h>

#include "FlightGeometry.h"

namespace {

TEST(BallisticsTest, AShellPassesThroughItsTarget) {
    for (const Vector2& target : {Vector2(3000, 0), Vector2(-6000, 400), Vector2(9000, -1500)}) {
        const float angle = target.x > 0 ? 55.0f : 125.0f;
        // Start and target are shifted alike, so a result that depended on more than their
        // difference would miss.
        const float speed = SpeedToHit({100, 200}, target + Vector2(100, 200), angle);
        const Vector2 velocity = DirectionOf(angle) * speed;
        const float time = target.x / velocity.x;
        EXPECT_NEAR(velocity.y * time - GRAVITY / 2 * time * time, target.y, 2) << target.x;
    }
    EXPECT_NEAR(SpeedToHit({0, 0}, {3000, 0}, 45), 3719, 1);
    // Flat at a level target and straight up have no ordinary solution; the result must still be a
    // number that can be compared.
    EXPECT_FALSE(std::isnan(SpeedToHit({0, 0}, {3000, 0}, 0)));
    EXPECT_FALSE(std::isnan(SpeedToHit({0, 0}, {0, 500}, 90)));
}

TEST(BallisticsTest, OnlyAnAimTooFlatForItsShellIsRaised) {
    constexpr float FULL_SPEED = 7379;
    for (const Vector2& way : {Vector2(9000, 0), Vector2(-9000, 0), Vector2(8000, 1200), Vector2(-10000, -2000)}) {
        // Angles to the left are counted from the right, so an elevation of 3 becomes 177. The
        // same call turns it back.
        const auto mirror = [&](float elevation) { return way.x < 0 ? 180 - elevation : elevation; };
        const float raised = RaiseToReach(way, mirror(3), FULL_SPEED);
        EXPECT_GT(mirror(raised), 10) << way.x;
        EXPECT_NEAR(SpeedToHit({0, 0}, way, raised), FULL_SPEED, 10) << way.x;
        EXPECT_NEAR(RaiseToReach(way, mirror(60), FULL_SPEED), mirror(60), 0.01f) << way.x;
    }
    EXPECT_NEAR(RaiseToReach({3000, 0}, 25, FULL_SPEED), 25, 0.01f);
    // By the 3719 above, full speed carries about 7379² / 3719² * 3000, or 11800, on level ground.
    // 30000 is out of reach, so the best that is left is 45 degrees, here 135.
    EXPECT_NEAR(RaiseToReach({-30000, 0}, 170, FULL_SPEED), 135, 0.01f);
}

}  // namespace
