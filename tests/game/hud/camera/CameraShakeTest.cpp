#include "CameraShake.h"

#include <gtest/gtest.h>

namespace {

// Whatever else has moved it meanwhile stays.
TEST(CameraShakeTest, LeavesTheCameraWhereItWouldBeWithoutIt) {
    CurvesForCameraShake curves;
    curves.xAnimationCurve = Curve::Smooth({{0, 0}, {0.3f, 1}, {0.6f, -1}, {1, 0}});
    curves.yAnimationCurve = Curve::Linear(0, 0, 1, 0);
    CameraShake shake{.curves = &curves, .duration = 1, .amplitude = 100};
    Vector2 camera(500, 200);
    float farthest = 0;
    int steps = 0;
    for (; shake.IsRunning(); ++steps) {
        camera = shake.Step(camera + Vector2(0, 3), 0.125f);
        farthest = std::max(farthest, std::abs(camera.x - 500));
    }
    EXPECT_EQ(steps, 9);
    EXPECT_GT(farthest, 50);
    EXPECT_NEAR(camera.x, 500, 0.01f);
    EXPECT_NEAR(camera.y, 200 + 3 * steps, 0.01f);
}

}  // namespace
