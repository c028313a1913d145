/*
 * Checks that a spline of cubic curves passes through known points and keeps its handles in step
 * with their anchors, and that a strip yields matching triangles, texture coordinates and outline.
 * Neighbouring curves share an anchor, so seven points make two curves, with anchors at 0, 3 and
 * 6.
 */
#include <gtest/gtest.h>

#include "BezierSpline.h"
#include "Strip.h"

namespace {

// A hump from (0, 0) over (1.5, 1.5) to (3, 0), and a straight line on to (9, 0).
const std::vector<Vector2> HUMP{{0, 0}, {1, 2}, {2, 2}, {3, 0}, {5, 0}, {7, 0}, {9, 0}};

void ExpectNear(const Vector3& actual, const Vector3& expected, const std::string& what) {
    EXPECT_LT(Length(actual - expected), 1e-4f)
        << what << ": " << actual.x << ", " << actual.y << " instead of " << expected.x << ", " << expected.y;
}

TEST(BezierSpline, FollowsItsSegments) {
    BezierSpline spline;
    spline.SetPointsInRange(HUMP, 0, 7);
    EXPECT_EQ(spline.CurveCount(), 2);
    ExpectNear(spline.GetPoint(-1), {0, 0, 0}, "before the start");
    // The parameter spans both curves, so 0.25 is the middle of the first: x = (0 + 3 * 1 + 3 * 2
    // + 3) / 8 = 1.5.
    ExpectNear(spline.GetPoint(0.25f), {1.5f, 1.5f, 0}, "top of the hump");
    ExpectNear(spline.GetPoint(0.5f), {3, 0, 0}, "joint");
    ExpectNear(spline.GetPoint(0.75f), {6, 0, 0}, "on the line");
    ExpectNear(spline.GetPoint(1), {9, 0, 0}, "end");
    ExpectNear(spline.GetDirection(0.25f), {1, 0, 0}, "direction at the top");
    ExpectNear(spline.GetNormale(0.25f), {0, 1, 0}, "left of it");
    // The curve starts towards (1, 2), and a quarter turn to the left gives (-2, 1).
    ExpectNear(spline.GetNormale(0), Normalized(Vector3(-2, 1, 0)), "left of the climb");
}

TEST(BezierSpline, TakesPointsUpToAnIndex) {
    BezierSpline spline;
    // The end is exclusive: 1 to 4 takes the points 1, 2 and 3.
    spline.SetPointsInRange(HUMP, 1, 4);
    ASSERT_EQ(spline.ControlPointCount(), 3);
    ExpectNear(spline.GetControlPoint(0), {1, 2, 0}, "first");
    // Too few for a curve: still no crash.
    EXPECT_EQ(spline.CurveCount(), 0);
    spline.GetPoint(0.5f);
    BezierSpline().GetNormale(1);
}

TEST(BezierSpline, HandlesObeyTheModeOfTheirAnchor) {
    BezierSpline spline;
    BezierSpline::SetPoints(spline, HUMP, std::vector<BezierControlPointMode>(3));

    spline.SetControlPoint(3, {3, 1, 0});
    ExpectNear(spline.GetControlPoint(2), {2, 3, 0}, "handle before the moved anchor");
    ExpectNear(spline.GetControlPoint(4), {5, 1, 0}, "handle after it");

    // Handle 4 stands for its anchor 3 and stays put, while handle 2 is reflected: 2 * (3, 1) -
    // (5, 1) = (1, 1).
    spline.SetControlPointMode(4, BezierControlPointMode::Mirrored);
    ExpectNear(spline.GetControlPoint(2), {1, 1, 0}, "mirrored handle");
    spline.SetControlPointMode(3, BezierControlPointMode::Aligned);
    spline.SetControlPoint(4, {3, 5, 0});
    // Handle 2 was 2 away from the anchor (3, 1). With handle 4 straight above, it goes 2 straight
    // below.
    ExpectNear(spline.GetControlPoint(2), {3, -1, 0}, "aligned handle keeps its length");

    spline.SetLoop(true);
    spline.SetControlPoint(6, {9, 9, 0});
    ExpectNear(spline.GetControlPoint(0), {9, 9, 0}, "closed loop");
}

TEST(Strip, EachStretchHasItsPartOfTheTexture) {
    Strip strip(2);
    for (int i = 0; i <= 3; ++i) {
        strip.Add({i, 0, 0}, {i, 1, 0});
    }
    ASSERT_EQ(strip.StretchCount(), 3);
    const std::vector<uint32_t> triangles = strip.Triangles([](int stretch) { return stretch != 1; });
    ASSERT_EQ(triangles.size(), 12u);
    for (int i = 0; i < 2; ++i) {
        // The filter drops stretch 1, so the second six indices belong to stretch 2. One texture
        // spans two stretches, so stretch 2 starts it again at 0.
        const int stretch = 2 * i;
        for (int corner = 0; corner < 6; ++corner) {
            const uint32_t vertex = triangles[6 * i + corner];
            const float along = strip.Vertices()[vertex].x - static_cast<float>(stretch);
            EXPECT_TRUE(along == 0 || along == 1);
            EXPECT_EQ(strip.TextureUV()[vertex], Vector2(along / 2, strip.Vertices()[vertex].y));
        }
    }
    EXPECT_EQ(strip.Outline(), (std::vector<Vector2>{{0, 0}, {1, 0}, {2, 0}, {3, 0}, {3, 1}, {2, 1}, {1, 1}, {0, 1}}));
}

}  // namespace
