/*
 * Runs a camera shake to its end, with and without curves, and checks that it moves the picture
 * visibly and that its last step gives back an offset of exactly zero.
 */
#include "CameraShake.h"

#include <gtest/gtest.h>

namespace {

TEST(CameraShakeTest, LeavesThePictureWhereItWas) {
    CurvesForCameraShake curves;
    curves.xAnimationCurve = Curve::Smooth({{0, 0}, {0.3f, 1}, {0.6f, -1}, {1, 0}});
    curves.yAnimationCurve = Curve::Linear(0, 0, 1, 0);
    // The cast gives both list entries one pointer type, without which the loop's list could not
    // be deduced.
    for (const CurvesForCameraShake* kind : {&curves, static_cast<CurvesForCameraShake*>(nullptr)}) {
        CameraShake shake{.curves = kind, .duration = 1, .amplitude = 100};
        Vector2 slide(0.0f);
        float farthest = 0;
        while (shake.IsRunning()) {
            slide = shake.Step(0.02f);
            farthest = std::max(farthest, std::abs(slide.x));
        }
        EXPECT_GT(farthest, 50);
        EXPECT_EQ(slide, Vector2(0.0f));
    }
}

}  // namespace
