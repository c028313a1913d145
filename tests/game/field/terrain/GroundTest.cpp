/*
 * Checks the ground polygon and what reshapes it: craters, shafts, raising and smoothing. The
 * polygon runs clockwise from the bottom left corner, over the surface points, which count from 1,
 * and back along the bottom. Tests of digging and raising start from level ground and compare the
 * new heights with the geometry of the circle or shaft. The returned change lists the moved points
 * and the earth left falling.
 */
#include "Ground.h"

#include <gtest/gtest.h>

#include <limits>
#include <map>
#include <numeric>

#include "Random.h"

namespace {

constexpr float STEP = 48.0f;
constexpr Ground::Limits LIMITS;

// Replaces the whole polygon to move one point. Index 0 is a bottom corner, so surfacePoint starts
// at 1. A polygon that SetPoints refuses goes unnoticed here, as its result is dropped.
void SetHeight(Ground& ground, int surfacePoint, float height) {
    std::vector<Vector2> points = ground.Points();
    points[surfacePoint].y = height;
    ground.SetPoints(points);
}

Ground FlatGround(float height, int surfaceCount = 101) {
    Ground ground(surfaceCount, STEP, 0.0f);
    for (int i = 1; i <= surfaceCount; ++i) {
        SetHeight(ground, i, height);
    }
    return ground;
}

std::vector<int> Sequence(int first, int last) {
    std::vector<int> numbers(last - first + 1);
    std::iota(numbers.begin(), numbers.end(), first);
    return numbers;
}

TEST(Ground, PairsEachSurfacePointWithTheBottomBelowIt) {
    const Ground ground(5, STEP, -100.0f);
    const auto& points = ground.Points();
    ASSERT_EQ(points.size(), 10u);
    EXPECT_EQ(points[0], Vector2(0.0f, -100.0f));
    for (int k = 1; k <= 5; ++k) {
        EXPECT_EQ(points[k].x, STEP * (k - 1));
        // The bottom runs from right to left: point 5 lies above point 6 and, through the
        // remainder, point 1 above point 0.
        EXPECT_EQ(points[(11 - k) % 10], Vector2(STEP * (k - 1), -100.0f)) << k;
    }
}

TEST(Ground, TrianglesCoverThePolygonOnce) {
    Ground ground(60, STEP, 0.0f);
    ground.ShapeSurface(Curve(std::vector<Curve::Key>{{0, 0, 0, 0}, {0.3f, 1, 0, 0}, {1, 0.2f, 0, 0}}), 1200, 3000);
    const auto& points = ground.Points();
    const auto cross = [](Vector2 a, Vector2 b) { return a.x * b.y - a.y * b.x; };

    double polygonArea = 0;
    for (size_t i = 0; i < points.size(); ++i) {
        // The cross products of a clockwise polygon add up to a negative number, hence the minus.
        // With the same sign below, a triangle wound the other way fails.
        polygonArea -= cross(points[i], points[(i + 1) % points.size()]) / 2.0;
    }
    const std::vector<uint32_t> triangles = Triangulator::TriangulateTerrain(59);
    ASSERT_EQ(triangles.size(), 6u * 59u);
    double area = 0;
    for (size_t i = 0; i < triangles.size(); i += 3) {
        const Vector2 a = points[triangles[i]];
        const double part = -cross(points[triangles[i + 1]] - a, points[triangles[i + 2]] - a) / 2.0;
        EXPECT_GT(part, 0) << "triangle " << i / 3 << " faces away";
        area += part;
    }
    EXPECT_NEAR(area, polygonArea, 1.0);
}

TEST(Ground, TakesSurfaceHeightsFromTheCurve) {
    Ground ground(10, STEP, 0.0f);
    const auto platforms = ground.ShapeSurface(
        Curve(std::vector<Curve::Key>{{0, 1, 0, 0}, {0.31f, 1, 0, 0}, {0.7f, 0, 0, 0}, {1, 0, 0, 0}}), 1200, 2000);
    EXPECT_FLOAT_EQ(ground.SurfaceHeight(1), 2000);
    EXPECT_FLOAT_EQ(ground.SurfaceHeight(10), 1200);
    ASSERT_EQ(platforms.size(), 2u);
    // The first platform covers points 1 to 4 and the second 8 to 10. With an even length, the
    // lower of the two middle points counts.
    EXPECT_EQ(platforms[0].length, 4);
    EXPECT_EQ(platforms[0].endPointIndex, 4);
    EXPECT_EQ(platforms[0].middlePointIndex, 2);
    EXPECT_EQ(platforms[1].length, 3);
    EXPECT_EQ(platforms[1].endPointIndex, 10);
}

TEST(Ground, ReadsBesideTheSurfaceGiveItsEnds) {
    Ground ground = FlatGround(1500, 10);
    SetHeight(ground, 1, 1300);
    SetHeight(ground, 10, 1700);
    for (const auto& [index, height] :
         std::map<int, float>{{-4, 1300}, {0, 1300}, {1, 1300}, {10, 1700}, {500, 1700}}) {
        EXPECT_EQ(ground.SurfaceHeight(index), height) << index;
    }
    EXPECT_EQ(Ground().SurfaceHeight(3), 0);
}

TEST(Ground, TakesOverOnlyAPolygonThatFits) {
    Ground ground = FlatGround(1500, 10);
    std::vector<Vector2> points = FlatGround(1800, 10).Points();
    EXPECT_TRUE(ground.SetPoints(points));
    EXPECT_EQ(ground.SurfaceHeight(5), 1800);

    points[7].y = std::numeric_limits<float>::quiet_NaN();
    // A polygon with a NaN, with one surface point too many or without points is refused as a
    // whole, so the 1800 stays.
    EXPECT_FALSE(ground.SetPoints(points));
    EXPECT_FALSE(ground.SetPoints(FlatGround(1200, 11).Points()));
    EXPECT_FALSE(ground.SetPoints({}));
    EXPECT_EQ(ground.SurfaceHeight(5), 1800);
}

TEST(Ground, CraterTakesTheCircleAndAllAboveIt) {
    const Vector2 center(STEP * 50, 1600);  // surface point 51
    struct Case {
        const char* name;
        float surface, radius;
        float middle, besideMiddle;  // heights after it, the second 5 steps away
        size_t moved, fallen;
    };
    // Radius 400 reaches 8 whole steps of 48 to either side, so 2 * 8 + 1 = 17 points move; 800
    // reaches 16 steps, so 33. Five steps are 240, where the circle is sqrt(400² - 240²) = 320
    // deep. A circle reaching down to 800 is stopped at 990 by LIMITS. Under the hill the circle
    // ends at 2000, so the earth above it falls, with two entries for each column.
    for (const Case& c : std::vector<Case>{
             {"at the surface", 1600, 400, 1200, 1600 - 320, 17, 0},
             {"deep below a hill", 2600, 400, 1200, 1600 - 320, 17, 17},
             {"in the air without touching", 1100, 400, 1100, 1100, 0, 0},
             {"below the lowest floor", 1600, 800, 990, 990, 33, 0},
         }) {
        Ground ground = FlatGround(c.surface);
        const Ground::Change change = ground.CutCrater(center, c.radius, LIMITS);
        EXPECT_FLOAT_EQ(ground.SurfaceHeight(51), c.middle) << c.name;
        EXPECT_FLOAT_EQ(ground.SurfaceHeight(51 + 5), c.besideMiddle) << c.name;
        EXPECT_EQ(change.movedPoints.size(), c.moved) << c.name;
        EXPECT_EQ(change.fallingEarth.size(), 2 * c.fallen) << c.name;
        EXPECT_FLOAT_EQ(ground.SurfaceHeight(20), c.surface) << c.name;
    }
}

TEST(Ground, AirBurstCutsAHillsideBesideIt) {
    Ground ground = FlatGround(1100);
    for (int i = 54; i <= 101; ++i) {
        SetHeight(ground, i, 2800);
    }
    const Ground::Change change = ground.CutCrater({STEP * 50, 1900}, 320, LIMITS);
    // The low ground at 1100 is under the circle's lowest point, 1580, so it stays. Point 55 is
    // 192 from the center, where the circle is sqrt(320² - 192²) = 256 deep.
    EXPECT_EQ(change.movedPoints, Sequence(54, 57));
    EXPECT_FLOAT_EQ(ground.SurfaceHeight(55), 1900 - 256);
    ASSERT_EQ(change.fallingEarth.size(), 8u);
    // Entries 2 and 3 are the column of point 55: its old height, then its new one.
    EXPECT_EQ(change.fallingEarth[2], Vector2(STEP * 54, 2800));
    EXPECT_EQ(change.fallingEarth[3], Vector2(STEP * 54, 1900 - 256));
}

TEST(Ground, ShaftHasAFlatFloorAndLeavesLowerGround) {
    Ground ground = FlatGround(1500);
    SetHeight(ground, 52, 1250);
    const Ground::Change change = ground.CutShaft({STEP * 50, 1500}, 300, 200, LIMITS);
    // 300 is half the width, 6 whole steps to either side of point 51, and 200 is the depth. Point
    // 52 is listed too, although its height stays.
    EXPECT_EQ(change.movedPoints, Sequence(45, 57));
    EXPECT_EQ(ground.SurfaceHeight(45), 1300);
    EXPECT_EQ(ground.SurfaceHeight(51), 1300);
    EXPECT_EQ(ground.SurfaceHeight(52), 1250);
}

TEST(Ground, RaiseEndsAtTheCirclesUpperEdge) {
    struct Case {
        const char* name;
        float surface, centerHeight, middle;
    };
    // The target is the circle's upper edge, 1500 + 400 = 1900, for lower and higher ground alike,
    // and 2900 + 400 is cut to 3000. Ground at 1000 is below the circle's lower edge, 1100, and is
    // not touched.
    for (const Case& c : std::vector<Case>{
             {"ground in the circle rises", 1500, 1500, 1900},
             {"ground above it is levelled", 2500, 1500, 1900},
             {"it stops at the highest ground", 2900, 2900, 3000},
             {"ground below it stays", 1000, 1500, 1000},
         }) {
        Ground ground = FlatGround(c.surface);
        const Ground::Change change = ground.Raise({STEP * 50, c.centerHeight}, 400, LIMITS);
        EXPECT_FLOAT_EQ(ground.SurfaceHeight(51), c.middle) << c.name;
        EXPECT_TRUE(change.fallingEarth.empty()) << c.name;
    }
}

TEST(Ground, RightmostPointNeverMoves) {
    Ground ground = FlatGround(1500);
    // Four steps fit into the radius of 200, which gives 97 to 101, but the last point is left
    // out.
    EXPECT_EQ(ground.CutCrater({STEP * 100, 1500}, 200, LIMITS).movedPoints, Sequence(97, 100));
    EXPECT_EQ(ground.SurfaceHeight(101), 1500);
}

TEST(Ground, SmoothingLevelsOnlySpikesNearby) {
    Ground ground = FlatGround(1500);
    EXPECT_FALSE(ground.Smooth(50, LIMITS));
    SetHeight(ground, 45, 1800);  // first point that is looked at
    SetHeight(ground, 50, 1100);  // a notch, no spike
    SetHeight(ground, 55, 1800);  // one too far
    EXPECT_TRUE(ground.Smooth(50, LIMITS));
    EXPECT_EQ(ground.SurfaceHeight(45), 1500);
    EXPECT_EQ(ground.SurfaceHeight(50), 1100);
    EXPECT_EQ(ground.SurfaceHeight(55), 1800);
    // Indices at and beyond the ends have to be accepted; the result does not matter here.
    for (int index : {-20, 0, 101, 900}) {
        ground.Smooth(index, LIMITS);
    }
}

TEST(KeyFrames, StayInTheirBandAndEndPastOne) {
    for (uint32_t seed = 1; seed <= 200; ++seed) {
        Random::Seed(seed);
        // Odd seeds give two steps per height, so frames come in level pairs. With one step,
        // neighbours have to differ.
        const int stepsPerHeight = 1 + static_cast<int>(seed % 2);
        const auto frames = GenerateKeyFrames({.stepsPerHeight = stepsPerHeight});
        ASSERT_EQ(frames[0].x, 0);
        ASSERT_GE(frames[0].y, 0.4f);
        // The frames may end before 1 when there are 51 of them.
        ASSERT_TRUE(frames.back().x > 1 || frames.size() == 51);
        for (size_t i = 1; i < frames.size(); ++i) {
            ASSERT_GT(frames[i].x, frames[i - 1].x);
            ASSERT_LE(frames[i - 1].x, 1);
            ASSERT_GE(frames[i].y, 0.2f);
            ASSERT_LE(frames[i].y, 1);
            const bool isLevel = stepsPerHeight == 2 && i % 2 == 1;
            ASSERT_EQ(frames[i].y == frames[i - 1].y, isLevel) << "seed " << seed << ", frame " << i;
        }
    }
}

}  // namespace
