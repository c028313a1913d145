/*
 * Checks the arithmetic behind the flights with fixed numbers: where a path crosses the ground,
 * how hits are rounded, how a path adds up from its steps, and at which angles children leave.
 * None of it needs a world or a weapon.
 */
#include <gtest/gtest.h>

#include "Emission.h"
#include "FlightGeometry.h"
#include "Random.h"

namespace {

TEST(FlightGeometryTest, APathThroughACornerOfTheGroundCrossesOnce) {
    const Vector2 left(0, 0), corner(100, 50), right(200, 0);
    const auto crossings = [&](Vector2 from, Vector2 to) {
        // Adds up the hits on both slopes, so a path that meets their common corner would give 2
        // if both of them claimed it.
        return CrossSegments(from, to, left, corner).has_value() + CrossSegments(from, to, corner, right).has_value();
    };
    EXPECT_EQ(crossings({100, 200}, {100, 0}), 1);
    EXPECT_EQ(crossings({50, 200}, {50, 0}), 1);
    EXPECT_EQ(crossings({50, 200}, {50, 100}), 0);
    // One step ends exactly on the ground, and the next goes on from there.
    EXPECT_EQ(crossings({50, 200}, {50, 25}) + crossings({50, 25}, {50, -50}), 1);
}

TEST(FlightGeometryTest, HitsMoveToTheGridOfTen) {
    struct Case {
        int number;
        bool toLeft;
        int expected;
    };
    // A number already on the grid only ever moves away from zero: 20 stays put to the left but
    // becomes 30 to the right, and -20 does the reverse. Zero goes with the positive numbers.
    for (const Case& c : {Case{23, false, 30},
                          {23, true, 20},
                          {20, false, 30},
                          {20, true, 20},
                          {0, false, 10},
                          {-23, false, -20},
                          {-23, true, -30},
                          {-20, false, -20},
                          {-20, true, -30}}) {
        EXPECT_EQ(RoundOff(c.number, 10, c.toLeft), c.expected)
            << c.number << (c.toLeft ? " to the left" : " to the right");
    }
}

TEST(FlightGeometryTest, ThePathDoesNotDependOnTheSteps) {
    FlightPath path;
    path.speed = 9400;
    path.cosAngle = path.sinAngle = std::sqrt(0.5f);
    path.wind = 300;
    const auto fly = [&](int steps) {
        Vector2 position(0.0f);
        for (int i = 0; i < steps; ++i) {
            const float step = 2.0f / static_cast<float>(steps);
            position += path.MoveBetween(static_cast<float>(i) * step, step);
        }
        return position;
    };
    // Two steps of a whole second must end where 77 short ones do, so each step has to take in the
    // bend of the path.
    EXPECT_NEAR(fly(2).x, fly(77).x, 1);
    EXPECT_NEAR(fly(2).y, fly(77).y, 1);
    // Gravity takes GRAVITY * 2 * 2 / 2 off the height after two seconds. The wind is left out
    // because it acts sideways only.
    EXPECT_NEAR(fly(2).y, 9400 * std::sqrt(0.5f) * 2 - GRAVITY * 2, 1);
}

TEST(EmissionTest, ChildrenSpreadByTheSettings) {
    struct Case {
        const char* name;
        EmissionSpread spread;
        std::vector<float> angles;
    };
    EmissionSpread even, stepped, alternating, horizontal, odd;
    even.spreadAngle = horizontal.spreadAngle = 60;
    stepped.spreadAngle = 60;
    stepped.stepAngle = 10;
    alternating.isAlternateAngle = odd.isAlternateAngle = true;
    alternating.stepAngle = odd.stepAngle = 20;
    horizontal.divideOnHorizontal = true;
    RandomGenerator random;
    // The base direction is 90. Five even children share 60 degrees in four gaps of 15, while
    // fixed steps are centred: 90 - 1.5 * 10 = 75. Alternating children swing by 0, -10, +20 and
    // -30 if their number is even, and by 0, -20 and +20 if it is odd. A single child has no gap
    // to share and takes the first edge.
    for (const Case& c : {Case{"even", even, {60, 75, 90, 105, 120}},
                          {"stepped", stepped, {75, 85, 95, 105}},
                          {"alternating", alternating, {90, 80, 110, 60}},
                          {"horizontal", horizontal, {0, -180}},
                          {"an odd number", odd, {90, 70, 110}},
                          {"alone", even, {60}}}) {
        for (int child = 0; child < static_cast<int>(c.angles.size()); ++child) {
            EXPECT_FLOAT_EQ(c.spread.Angle(child, static_cast<int>(c.angles.size()), 90, random), c.angles[child])
                << c.name << ", child " << child;
        }
    }
}

}  // namespace
