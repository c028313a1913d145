/*
 * Drags a trail behind a moving object and checks the points it gives its line renderer, first
 * without drift and then with it.
 */
#include "Trail.h"

#include <gtest/gtest.h>

#include "LineRenderer.h"
#include "World.h"

namespace {

TEST(TrailTest, AStraightWayStaysStraightAndDrifts) {
    World world;
    SceneObject* const object = SceneObject::Create("Smoke");
    Trail* const trail = object->Add<Trail>();
    trail->vertexCount = 4;
    const auto move = [&](int frames) {
        for (int i = 0; i < frames; ++i) {
            object->GetTransform().SetPosition(object->GetTransform().Position() + Vector3(10, 0, 0));
            world.Step(0.02f);
        }
    };
    move(3);
    EXPECT_FALSE(object->Get<LineRenderer>());
    move(20);
    const std::vector<Vector3>& points = object->Get<LineRenderer>()->points;
    ASSERT_EQ(points.size(), 4);
    for (size_t i = 0; i < points.size(); ++i) {
        // The newest point comes first: after 23 moves of 10 the points lie at 230, 220, 210 and
        // 200.
        EXPECT_NEAR(points[i].x, 230 - 10 * static_cast<float>(i), 0.01f);
    }
    // Older points have drifted for longer, so the last one must end up highest.
    trail->speed = {0, 1, 0};
    move(20);
    EXPECT_GT(points.back().y, points.front().y);
}

}  // namespace
