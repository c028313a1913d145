/*
 * Checks the two touch sticks: the one that turns a drag into a driving direction, and the one
 * that turns a drag into an aim with a power.
 */
#include "Sticks.h"

#include <gtest/gtest.h>

namespace {

TEST(DriveDirectionTest, OnlyALongPushDrivesRight) {
    struct Case {
        Vector2 drag;
        MovingState expected;
    };
    // Length is measured in both axes: {30, 39} is about 49 long and passes 40, though neither
    // part does. A drag leaning left goes left however long it is.
    for (const Case& c : {Case{{60, 0}, MovingState::MoveRight},
                          {{30, 39}, MovingState::MoveRight},
                          {{0, -60}, MovingState::MoveRight},
                          {{39, 0}, MovingState::MoveLeft},
                          {{0, 0}, MovingState::MoveLeft},
                          {{-10, 200}, MovingState::MoveLeft},
                          {{-60, 0}, MovingState::MoveLeft}}) {
        EXPECT_EQ(DriveDirection(c.drag, 40), c.expected) << c.drag.x << ", " << c.drag.y;
    }
}

TEST(AimStickTest, ADragGoesOnFromTheAimThatItFinds) {
    AimStick stick;
    stick.reach = 200;
    stick.Begin({60, 0});
    EXPECT_EQ(stick.Drag({20, 30}, 0).stretch, Vector2(80, 30));
    // Drags are measured from where the finger began, not from the last step: 60 - 560 gives -500,
    // which is cut to the reach of 200.
    const AimStick::Step far = stick.Drag({-560, 0}, 0);
    EXPECT_EQ(far.stretch, Vector2(-200, 0));
    EXPECT_FLOAT_EQ(stick.Power(far.stretch), 1);
    EXPECT_FLOAT_EQ(stick.Power({0, 50}), 0.25f);
}

TEST(AimStickTest, AFingerThatLeavesDoesNotShakeTheAim) {
    AimStick stick;
    stick.reach = 200;
    stick.lag = 0.1f;
    stick.Begin({0, 0});
    stick.Drag({50, 0}, 1);
    stick.Drag({50, 50}, 1.3f);
    stick.Drag({90, 50}, 1.36f);
    // Release looks back by the lag: 1.42 - 0.1 is 1.32, when the drag of 1.3 still held, so the
    // jerk at 1.36 is dropped.
    EXPECT_EQ(stick.Release(1.42f).stretch, Vector2(50, 50));
    // A drag that ends sooner leaves the former aim.
    stick.Begin({50, 50});
    stick.Drag({-20, 0}, 5);
    EXPECT_EQ(stick.Release(5.05f).stretch, Vector2(50, 50));
}

}  // namespace
