/*
 * Compares the physics of a World with bare Box2D on the same hills and the same starting places,
 * and measures how fast the ground can be replaced. Hills and PlaceOf supply both sides of the
 * comparison, so a change to either keeps the two scenes alike. Building a scene isn't timed, only
 * its steps are.
 */
#include <box2d/box2d.h>

#include "Body.h"
#include "Measure.h"
#include "Physics.h"

namespace {

constexpr int COLUMNS = 500;
constexpr float COLUMN_WIDTH = 40.0f;
constexpr int BODIES = 200;
constexpr float STEP = 0.02f;

// The outline of the ground, 1000 points in all: the surface from left to right, then the bottom
// from right to left, which makes it clockwise. Only the surface is raised, the bottom stays at
// -3000.
std::vector<Vector2> Hills(float raisedBy = 0) {
    std::vector<Vector2> points;
    for (int i = 0; i < COLUMNS; ++i) {
        const float x = COLUMN_WIDTH * static_cast<float>(i);
        points.emplace_back(x, 300 * std::sin(x / 900) + raisedBy);
    }
    for (int i = COLUMNS - 1; i >= 0; --i) {
        points.emplace_back(COLUMN_WIDTH * static_cast<float>(i), -3000);
    }
    return points;
}

// Neighbours are 80 apart while the solver's boxes are 100 wide, so heights that differ by at
// least 120 keep them from overlapping at the start. Body 8, for example, begins at (2640, 1120).
Vector2 PlaceOf(int body) {
    return {2000.0f + 80 * static_cast<float>(body), 1000.0f + static_cast<float>(body % 7) * 120};
}

// Boxes fall onto hills and come to rest.
constexpr int FRAMES = 250;

double MillisecondsOfTheSolverAlone() {
    const auto toMetres = [](Vector2 v) { return b2Vec2(v.x / 470, v.y / 470); };
    b2World world(b2Vec2(0, -9.81f));
    std::vector<b2Vec2> points;
    for (const Vector2& point : Hills()) {
        // Inserting at the front reverses the outline. Box2D's chains collide on one side only,
        // and a loop has to run counter-clockwise for that side to face outwards.
        points.insert(points.begin(), toMetres(point));
    }
    b2ChainShape chain;
    chain.CreateLoop(points.data(), static_cast<int32>(points.size()));
    world.CreateBody(std::make_unique<b2BodyDef>().get())->CreateFixture(&chain, 0);
    for (int i = 0; i < BODIES; ++i) {
        b2BodyDef definition;
        definition.type = b2_dynamicBody;
        definition.position = toMetres(PlaceOf(i));
        b2PolygonShape box;
        box.SetAsBox(50 / 470.0f, 50 / 470.0f);
        world.CreateBody(&definition)->CreateFixture(&box, 1)->SetFriction(0.4f);
    }
    return MillisecondsOf([&] {
        for (int i = 0; i < FRAMES; ++i) {
            world.Step(STEP, 8, 3);
        }
    });
}

double MillisecondsOfOurWorld() {
    World world;
    SceneObject::Create("Ground")->Add<PolygonCollider>()->SetPoints(Hills());
    for (int i = 0; i < BODIES; ++i) {
        SceneObject* const box = SceneObject::Create("Box");
        box->GetTransform().SetPosition(WithZ(PlaceOf(i)));
        box->Add<BoxCollider>();
        box->Add<Body>();
    }
    Physics::Raycast({0, 5000}, {0, -1});
    return MillisecondsOf([&] {
        for (int i = 0; i < FRAMES; ++i) {
            world.Step(STEP);
        }
    });
}

TEST(PhysicsBench, BodiesOnHillsCostWhatTheirSolverDoes) {
    double alone = MillisecondsOfTheSolverAlone(), ours = MillisecondsOfOurWorld();
    // Five runs of each, taken in turn, of which the shortest count, so that a passing disturbance
    // doesn't distort the ratio.
    for (int i = 0; i < 4; ++i) {
        alone = std::min(alone, MillisecondsOfTheSolverAlone());
        ours = std::min(ours, MillisecondsOfOurWorld());
    }
    ExpectTime("times of the solver alone", ours / alone, 1.5);
}

// Every point of the ground moves, and is seen to have moved.
TEST(PhysicsBench, RewriteHills) {
    World world;
    PolygonCollider* const ground = SceneObject::Create("Ground")->Add<PolygonCollider>();
    float raisedBy = 0;
    const auto raise = [&] {
        // Alternates between 10 and 0, so that each call really changes the surface.
        raisedBy = 10 - raisedBy;
        ground->SetPoints(Hills(raisedBy));
        EXPECT_TRUE(Physics::Raycast({5000, 5000}, {0, -1}));
    };
    const double shortest = ShortestOf(100, raise, [&] { world.Step(STEP); });
    ExpectTime("ms of new hills", shortest, 1);
}

}  // namespace
