/*
 * Checks how far the camera may move at a given scale. At scale 10, which is minScale plus
 * scaleRangeOnBounce, positions are cut to the bare limits; at scale 5 there is 5000 more room
 * sideways.
 */
#include "CameraLimits.h"

#include <gtest/gtest.h>

namespace {

TEST(CameraLimitsTest, ACloserViewMayComeNearerToTheEdges) {
    LevelCameraSettings settings;
    settings.minScale = 9;
    settings.scaleRangeOnBounce = 1;
    settings.maxScale = settings.maxUserZoomScale = 4;
    settings.minX = -100;
    settings.maxX = 100;
    settings.minY = 0;
    settings.maxY = 1000;
    settings.minSwipeX = -1100;
    settings.maxSwipeX = 1100;
    const CameraLimits limits(settings, {20000, 10000});

    EXPECT_EQ(limits.Constrain({5000, 5000}, 10, false).position, Vector2(100, 1000));
    EXPECT_EQ(limits.Constrain({-9000, 500}, 5, false).position, Vector2(-5100, 500));

    const CameraLimits::Result swiped = limits.Constrain({600, 500}, 9, true);
    EXPECT_TRUE(swiped.IsStretched() == (swiped.position.x > swiped.springBack.x));
    // At scale 9 the room is 1000, so the view springs back to 100 + 1000 and stretches at most to
    // 1100 + 1000.
    const CameraLimits::Result far = limits.Constrain({99000, 500}, 9, true);
    EXPECT_FLOAT_EQ(far.stretch.x, 1);
    EXPECT_FLOAT_EQ(far.springBack.x, 1100);
    EXPECT_FLOAT_EQ(far.position.x, 2100);
}

}  // namespace
