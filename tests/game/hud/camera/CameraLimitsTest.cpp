/*
 * Checks the camera's limits when the window's shape counts too. Constrain takes a position, a
 * scale and an aspect ratio and gives back a position inside the limits, while HalfView tells how
 * much of the world is seen to each side of the centre. The second test ties both together by
 * comparing the edges of the view instead of its centre.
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
    const CameraLimits limits(settings);
    const auto constrain = [&](Vector2 position, float scale, bool isSwipe) {
        return limits.Constrain(position, scale, 2, isSwipe);
    };

    EXPECT_EQ(constrain({5000, 5000}, 10, false).position, Vector2(100, 1000));
    // Each step of scale below 10 gives 1242 more room sideways, so scale 5 gives 5 * 1242 = 6210.
    EXPECT_EQ(constrain({-9000, 500}, 5, false).position, Vector2(-100 - 6210, 500));

    const CameraLimits::Result swiped = constrain({600, 500}, 9, true);
    EXPECT_TRUE(swiped.IsStretched() == (swiped.position.x > swiped.springBack.x));
    const CameraLimits::Result far = constrain({99000, 500}, 9, true);
    EXPECT_FLOAT_EQ(far.stretch.x, 1);
    EXPECT_FLOAT_EQ(far.springBack.x, 100 + 1242);
    // The stretched position starts from maxSwipeX, the spring-back place from maxX; both get the
    // 1242 that belong to scale 9.
    EXPECT_FLOAT_EQ(far.position.x, 1100 + 1242);
}

TEST(CameraLimitsTest, ANarrowWindowSeesAsMuchOfTheFieldAndMoreSky) {
    LevelCameraSettings settings;
    settings.minScale = settings.maxScale = settings.maxUserZoomScale = 4;
    settings.minY = 2500;
    settings.maxY = 5000;
    const CameraLimits limits(settings);
    const float wide = 16.0f / 9, narrow = 4.0f / 3;
    const Vector2 usual = CameraLimits::HalfView(4, wide), tall = CameraLimits::HalfView(4, narrow);
    EXPECT_FLOAT_EQ(tall.x, usual.x);
    EXPECT_GT(tall.y, usual.y);
    // A window still narrower than 4:3 gains no more height.
    EXPECT_FLOAT_EQ(CameraLimits::HalfView(4, 9.0f / 16).y, tall.y);
    for (const float height : {-9000.0f, 9000.0f}) {
        const float inWide = limits.Constrain({0, height}, 4, wide, false).position.y;
        const float inNarrow = limits.Constrain({0, height}, 4, narrow, false).position.y;
        const float side = height > 0 ? 1.0f : -1.0f;
        EXPECT_NEAR(inWide + side * usual.y, inNarrow + side * tall.y, 1);  // the same edge of the world
        for (const float aspect : {wide, narrow}) {
            // At scale 12, far beyond minScale, both starting heights must end at the same place,
            // with the lower edge of the view where the usual view has it at its lowest.
            const float wholeField = limits.Constrain({0, height}, 12, aspect, false).position.y;
            EXPECT_NEAR(wholeField - CameraLimits::HalfView(12, aspect).y, settings.minY - usual.y, 1);
        }
    }
}

}  // namespace
