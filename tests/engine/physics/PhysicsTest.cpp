/*
 * Drops, throws and pushes bodies in a world with a ground of a thousand points, and checks where
 * they end up, what rays and circles find and which contacts are reported. MakeCollider and
 * MakeGround build the scene, world.Run lets time pass, and heights are compared with HillHeight,
 * the formula the ground is made from. Ground, shapes and settings are also changed in the middle
 * of a test, as the physics has to follow without being told.
 */
#include "Physics.h"

#include <gtest/gtest.h>

#include "Body.h"
#include "Contact.h"
#include "Random.h"

namespace {

constexpr int COLUMNS = 500;
constexpr float WIDTH = 20000.0f;

// Stays between -1150 and 1150, far above the bottom at -6000. The tests use this to tell points
// of the surface from those of the bottom.
float HillHeight(float x) { return 900 * std::sin(x / 900) + 250 * std::sin(x / 140); }

// A thousand points, as a battlefield has them: the surface from left to right, and back along the bottom.
std::vector<Vector2> Hills(float raisedBy = 0) {
    std::vector<Vector2> points;
    for (int i = 0; i < COLUMNS; ++i) {
        const float x = WIDTH * static_cast<float>(i) / (COLUMNS - 1);
        points.emplace_back(x, HillHeight(x) + raisedBy);
    }
    // From right to left, so that the outline closes without crossing itself. The bottom isn't
    // raised.
    for (int i = COLUMNS - 1; i >= 0; --i) {
        points.emplace_back(WIDTH * static_cast<float>(i) / (COLUMNS - 1), -6000);
    }
    return points;
}

class PhysicsTest : public testing::Test {
protected:
    // Without a body the collider stays where it is, as the ground does.
    template <class C>
    C* MakeCollider(std::string_view name, Vector2 position, bool hasBody = false) {
        SceneObject* const object = SceneObject::Create(name);
        object->GetTransform().SetPosition(WithZ(position));
        if (hasBody) {
            object->Add<Body>();
        }
        return object->Add<C>();
    }
    PolygonCollider* MakeGround() {
        PolygonCollider* const ground = MakeCollider<PolygonCollider>("Ground", {0, 0});
        ground->SetPoints(Hills());
        return ground;
    }

    World world;
};

TEST_F(PhysicsTest, NothingFallsThroughHillsOrSticksInThem) {
    PolygonCollider* const ground = MakeGround();
    RandomGenerator random(5);
    std::vector<Body*> bodies;
    for (int i = 0; i < 60; ++i) {
        // Above 1500, so over the highest hill, and away from both ends of the ground.
        const Vector2 place(random.Range(500.0f, WIDTH - 500), random.Range(1500.0f, 4000.0f));
        Collider* collider = nullptr;
        if (i % 3 == 0) {
            collider = MakeCollider<CircleCollider>("Ball", place, true);
        } else if (i % 3 == 1) {
            collider = MakeCollider<BoxCollider>("Box", place, true);
        } else {
            PolygonCollider* const hook = MakeCollider<PolygonCollider>("Hook", place, true);
            // A U, 200 wide and 150 high: a shape with a hollow, which a hill may reach into.
            hook->SetPoints({{0, 0}, {200, 0}, {200, 150}, {150, 150}, {150, 50}, {50, 50}, {50, 150}, {0, 150}});
            collider = hook;
        }
        bodies.push_back(collider->AttachedBody());
        // At 30000 units a second a body covers 600 units in 0.02 seconds, many times its own
        // size.
        bodies.back()->SetVelocity({random.Range(-9000.0f, 9000.0f), random.Range(-30000.0f, 0.0f)});
    }
    const auto expectOnGround = [&](float raisedBy) {
        for (const Body* body : bodies) {
            const Vector3 position = body->Position();
            // Bodies thrown past an end of the ground have nothing to lie on and don't count.
            if (position.x > 0 && position.x < WIDTH) {
                EXPECT_GT(position.y, HillHeight(position.x) + raisedBy - 20) << body->Owner().name;
            }
        }
    };
    world.Run(3);
    expectOnGround(0);
    // The surface jumps up by 500 at once, and whatever lay on it has to come out on top.
    ground->SetPoints(Hills(500));
    world.Run(3);
    expectOnGround(500);
    for (int i = 0; i < 20; ++i) {
        // Sinks in steps of 20, the last one to 500 - 380 = 120, and the bodies have to stay above
        // it all the way.
        ground->SetPoints(Hills(500.0f - 20 * static_cast<float>(i)));
        world.Run(0.1f);
    }
    expectOnGround(120);
}

// Where two edges of the ground meet is no gap.
TEST_F(PhysicsTest, NoRayGetsIntoTheGroundUnseen) {
    MakeGround();
    for (const Vector2& direction : {Vector2(0, -1), Vector2(0.3f, -1), Vector2(-0.2f, -1)}) {
        for (const Vector2& point : Hills()) {
            // Goes back along the ray, so that it aims exactly at a corner between two edges.
            const Vector2 start = point - direction * 9000.0f;
            const std::optional<RayHit> hit = Physics::Raycast(start, direction, 20000);
            // Leaves out the points of the bottom and those near the ends, where a leaning ray
            // could pass beside the ground.
            if (point.y > -6000 && point.x > 500 && point.x < WIDTH - 500) {
                ASSERT_TRUE(hit) << point.x;
                // A leaning ray may meet another hill first, so the height isn't known exactly.
                // But no surface is below -1150, and a ray that slipped through would be stopped
                // only by the bottom.
                EXPECT_GT(hit->point.y, -1200) << point.x;
            }
        }
    }
}

TEST_F(PhysicsTest, RaysSeeTheWorldAsItIsNow) {
    PolygonCollider* const ground = MakeGround();
    BoxCollider* const box = MakeCollider<BoxCollider>("Box", {3000, 3000});
    box->isTrigger = true;
    box->Owner().layer = Layers::Index("Tank");
    // The direction has a length of 3 on purpose: distances have to come out in units all the
    // same.
    const auto below = [](float x, float y, LayerMask mask = LayerMask::All()) {
        return Physics::Raycast({x, y}, {0, -3}, 20000, mask);
    };
    EXPECT_EQ(below(3000, 4000)->collider, box);
    // The upper side of the box is at 3050, half of its side of 100 above its middle.
    EXPECT_NEAR(below(3000, 4000)->distance, 950, 0.1f);
    EXPECT_EQ(below(3000, 4000, {"Default"})->collider, ground);
    // The ground is straight between columns about 40 apart, so it differs a little from the
    // formula.
    EXPECT_NEAR(below(3000, 4000, {"Default"})->point.y, HillHeight(3000), 15);
    EXPECT_FALSE(below(3000, 4000, {"Terrain"}));

    // Starts inside the box and inside the ground: the hit is at the start itself, and its normal
    // points against the ray.
    for (const Vector2& inside : {Vector2(3000, 3010), Vector2(3000, -3000)}) {
        const std::optional<RayHit> hit = below(inside.x, inside.y);
        ASSERT_TRUE(hit);
        EXPECT_EQ(hit->distance, 0);
        EXPECT_EQ(hit->normal, Vector2(0, 1));
    }
    EXPECT_EQ(Physics::RaycastAll({3000, 4000}, {0, -1}).size(), 2u);

    std::vector<Vector2> lower = Hills();
    for (Vector2& point : lower) {
        point.y -= point.x > 4000 && point.x < 5000 ? 800 : 0;
    }
    ground->SetPoints(lower);
    // No step has run since the points were changed; a query has to see the new shape by itself.
    // The same goes for the moves of the box below.
    EXPECT_NEAR(below(4500, 4000, {"Default"})->point.y, HillHeight(4500) - 800, 15);
    box->GetTransform().SetPosition({3300, 3000, 0});
    EXPECT_EQ(below(3000, 4000)->collider, ground);
    box->GetTransform().SetAngle(45);
    box->size = Vector2(200);
    // Turned by 45 degrees, a square with sides of 200 has its corner 141.4 above its middle.
    EXPECT_NEAR(below(3300, 4000)->point.y, 3000 + 100 * std::sqrt(2.0f), 0.1f);
    EXPECT_TRUE(box->ContainsPoint({3430, 3000}));
    // The right corner is at 3441.4, which is 108.6 from the middle of the circle: out of reach
    // for 100, within reach for 110.
    EXPECT_EQ(Physics::OverlapCircle({3550, 3000}, 100).size(), 0u);
    EXPECT_EQ(Physics::OverlapCircle({3550, 3000}, 110), std::vector<Collider*>{box});
    box->SetEnabled(false);
    EXPECT_EQ(below(3300, 4000)->collider, ground);
    EXPECT_FALSE(box->ContainsPoint({3300, 3000}));
}

// Writes down what it is told as one line of text, so that a test can compare kinds, names and
// order of the calls at once. With a victim set, it also destroys that object and makes a new
// collider in the middle of the call.
class Diary : public Component {
public:
    std::string text;
    // Taken anew at every begin, so it is the first contact only where there is just one.
    Contact first{};
    SceneObject* victim = nullptr;

protected:
    void OnContactBegin(const Contact& contact) override {
        first = contact;
        text += "begin " + contact.other->Owner().name + " ";
        if (victim) {
            DestroyNow(victim);
            SceneObject::Create("New")->Add<BoxCollider>();
        }
    }
    // However many steps a contact lasts, it is written as a single dot.
    void OnContactPersist(const Contact&) override { text += text.ends_with(". ") ? "" : ". "; }
    void OnTriggerBegin(const Contact& contact) override { text += "in " + contact.other->Owner().name + " "; }
};

TEST_F(PhysicsTest, BothSidesAndTheirBodiesHearOfContacts) {
    PolygonCollider* const ground = MakeGround();
    Diary* const ofGround = ground->Owner().Add<Diary>();
    BoxCollider* const zone = MakeCollider<BoxCollider>("Zone", {5000, 1500});
    zone->isTrigger = true;
    SceneObject* const tank = SceneObject::Create("Tank");
    tank->GetTransform().SetPosition({5000, 2000, 0});
    Body* const body = tank->Add<Body>();
    Diary* const ofBody = tank->Add<Diary>();
    // The collider is on the child and the body on its parent, and both have to hear the same.
    Diary* const ofHull = SceneObject::Create("Hull", &tank->GetTransform())->Add<Diary>();
    ofHull->GetTransform().SetLocalPosition(Vector3(0));
    ofHull->Owner().Add<BoxCollider>();
    body->SetVelocity({0, -1000});
    world.Run(3);

    EXPECT_EQ(ofBody->text, "in Zone begin Ground . ");
    EXPECT_EQ(ofHull->text, ofBody->text);
    // The ground is told the name of the collider's object, Hull, while otherBody is the body of
    // the tank.
    EXPECT_EQ(ofGround->text, "begin Hull . ");
    EXPECT_EQ(ofGround->first.otherBody, body);
    // The speed from before the impact, since the contact has already slowed the body. The
    // relative velocity is that of the other side as seen from here, so the resting ground comes
    // upwards.
    EXPECT_LT(ofBody->first.speedBefore.y, -2000);
    EXPECT_GT(ofBody->first.relativeVelocity.y, 2000);
    EXPECT_GT(ofBody->first.normal.y, 0.3f);
    EXPECT_EQ(ofGround->first.speedBefore, Vector2(0));
}

TEST_F(PhysicsTest, HandlersMayDestroyWhatTouches) {
    MakeGround();
    BoxCollider* const box = MakeCollider<BoxCollider>("Box", {5000, 2000}, true);
    Diary* const diary = box->Owner().Add<Diary>();
    // On the same object as the first diary, so it is gone as well and must not be told of the
    // contact any more.
    Diary* const after = box->Owner().Add<Diary>();
    diary->victim = &box->Owner();
    const Ref<Diary> alive(diary);
    std::string heard;
    for (int i = 0; i < 100 && alive; ++i) {
        // Copied before each step, as the diary can't be read once the box is destroyed.
        heard = after->text;
        world.Step(0.02f);
    }
    EXPECT_FALSE(alive);
    EXPECT_EQ(heard, "");
    EXPECT_TRUE(world.Find("New"));
    // The collider made during the contact has to work in the steps after it.
    world.Run(0.1f);
}

TEST_F(PhysicsTest, WhatRestsWakesWhenItsSupportGoes) {
    PolygonCollider* const ground = MakeGround();
    BoxCollider* const shelf = MakeCollider<BoxCollider>("Shelf", {5000, 3000}, true);
    shelf->size = {600, 50};
    // Hangs in the air as a shelf while frozen, and can fall later.
    shelf->AttachedBody()->isPositionFrozen = true;
    Body* const onShelf = MakeCollider<BoxCollider>("Box", {5000, 3100}, true)->AttachedBody();
    Body* const onGround = MakeCollider<BoxCollider>("Box", {9000, HillHeight(9000) + 200}, true)->AttachedBody();
    // Enough to keep the box from sliding down the slope, or it would never fall asleep.
    onGround->Get<BoxCollider>()->friction = 5;
    world.Run(8);
    // The rest only means something if both sleep: a body that is awake would fall anyway.
    ASSERT_TRUE(onShelf->IsSleeping() && onGround->IsSleeping());
    // The shelf ends at 3025, and half a box comes on top.
    EXPECT_NEAR(onShelf->Position().y, 3075, 10);

    const float rest = onGround->Position().y;
    std::vector<Vector2> cut = Hills();
    for (Vector2& point : cut) {
        point.y -= point.x > 8000 && point.x < 10000 && point.y > -6000 ? 400 : 0;
    }
    ground->SetPoints(cut);
    // Now the shelf falls too, and the sleeping box on it has to wake and follow.
    shelf->AttachedBody()->isPositionFrozen = false;
    world.Run(0.5f);
    EXPECT_LT(onGround->Position().y, rest - 300);
    EXPECT_LT(onShelf->Position().y, 2800);
    EXPECT_LT(shelf->Position().y, 2800);
}

TEST_F(PhysicsTest, APushCarriesAsFarAsItsImpulseSays) {
    MakeCollider<BoxCollider>("Floor", {0, 0})->size = {20000, 100};
    BoxCollider* const tank = MakeCollider<BoxCollider>("Tank", {0, 110}, true);
    // So much friction that it stops where it lands. The distance then depends on the flight
    // alone.
    tank->friction = 100;
    Body& body = *tank->AttachedBody();
    body.mass = 1000;
    body.isRotationFrozen = true;
    body.AddForce(Normalized(Vector2(1, 1.7f)) * 2e6f, Body::ForceMode::Impulse);
    // An impulse of 2,000,000 on a mass of 1000 makes 2000, and it shows before any step has run.
    EXPECT_NEAR(Length(body.Velocity()), 2000, 0.1f);
    world.Run(0.7f);
    EXPECT_GT(body.Position().y, 150);
    world.Run(0.3f);
    // About 1014 of the 2000 go sideways, so 760 units are a flight of about three quarters of a
    // second.
    EXPECT_NEAR(body.Position().x, 760, 60);
    EXPECT_NEAR(body.Position().y, 100, 8);

    body.isPositionFrozen = true;
    // Would speed it up by a million units a second each second if its position weren't frozen.
    body.AddForce({0, 1e9f});
    world.Run(0.1f);
    EXPECT_NEAR(body.Position().y, 100, 8);
}

TEST_F(PhysicsTest, BodiesMoveInTheWorldWhateverTheyHangOn) {
    SceneObject* const parent = SceneObject::Create("Parent");
    parent->GetTransform().SetPosition({100, 0, 7});
    // Mirrored, scaled and turned, so that mixing up local and world values would show in place,
    // direction or angle.
    parent->GetTransform().SetLocalScale({-2, 2, 1});
    parent->GetTransform().SetAngle(90);
    SceneObject* const child = SceneObject::Create("Child", &parent->GetTransform());
    child->GetTransform().SetPosition({500, 500, 7});
    child->GetTransform().SetAngle(180);
    child->Add<BoxCollider>();
    Body* const body = child->Add<Body>();
    // Without drag and gravity, one second is simply 100 units to the right and 30 degrees from
    // 180 to 210.
    body->angularDrag = 0;
    body->gravityScale = 0;
    body->SetVelocity({100, 0});
    body->SetAngularVelocity(30);
    world.Run(1);
    EXPECT_NEAR(child->GetTransform().Position().x, 600, 0.1f);
    EXPECT_NEAR(child->GetTransform().Position().y, 500, 0.1f);
    // The physics is flat, and the depth has to stay as it was.
    EXPECT_EQ(child->GetTransform().Position().z, 7);
    EXPECT_NEAR(child->GetTransform().Angle(), 210, 0.1f);
    // Moved by hand, it goes on from there.
    child->GetTransform().SetPosition({0, 0, 0});
    world.Run(1);
    EXPECT_NEAR(child->GetTransform().Position().x, 100, 0.1f);
}

// Whatever its size and shape, and wherever the mound grows below it.
TEST_F(PhysicsTest, RaisedGroundSwallowsNothing) {
    PolygonCollider* const ground = MakeGround();
    RandomGenerator random(3);
    std::vector<Body*> bodies;
    std::vector<Vector2> raised = Hills();
    // Eighteen bodies, boxes and balls in turn, each with a mound of its own near it.
    for (float x = 1000; x < WIDTH - 1000; x += 1000) {
        const float size = random.Range(60.0f, 500.0f);
        const Vector2 place(x, HillHeight(x) + size);
        if (bodies.size() % 2 == 0) {
            BoxCollider* const box = MakeCollider<BoxCollider>("Box", place, true);
            box->size = {1.4f * size, 0.7f * size};
            bodies.push_back(box->AttachedBody());
            // It can't tip over and roll aside, so it has to be lifted.
            bodies.back()->isRotationFrozen = true;
        } else {
            CircleCollider* const ball = MakeCollider<CircleCollider>("Ball", place, true);
            ball->radius = size / 3;
            bodies.push_back(ball->AttachedBody());
        }
        bodies.back()->drag = 3;
        const float middle = x + random.Range(-200.0f, 200.0f), radius = random.Range(160.0f, 480.0f);
        for (Vector2& point : raised) {
            const float side = point.x - middle;
            if (point.y > -6000 && std::abs(side) < radius) {
                // A half circle on the hill: with a radius of 300, a point 180 beside the middle
                // is raised to 240 above the hill's height there. Where two mounds overlap, the
                // later one sets the point.
                point.y = HillHeight(middle) + std::sqrt(radius * radius - side * side);
            }
        }
    }
    world.Run(1);
    ground->SetPoints(raised);
    // Time to be pushed out. From then on no body may have its middle in the ground, at 50 moments
    // over five seconds.
    world.Run(2);
    for (int i = 0; i < 50; ++i) {
        world.Run(0.1f);
        for (const Body* body : bodies) {
            EXPECT_FALSE(ground->ContainsPoint(XY(body->Position()))) << body->Owner().name << body->Position().x;
        }
    }
}

// From broken content or a slip in a formula.
TEST_F(PhysicsTest, WildNumbersStopNothing) {
    constexpr float NONE = std::numeric_limits<float>::quiet_NaN();
    constexpr float ENDLESS = std::numeric_limits<float>::infinity();
    // No number, no end, a value whose square overflows a float, and the two that make no sense as
    // a size or a mass.
    for (const float wild : {NONE, ENDLESS, -ENDLESS, 3e38f, -1.0f, 0.0f}) {
        PolygonCollider* const ground = MakeGround();
        std::vector<Vector2> points = Hills();
        points[100].y = wild;
        ground->SetPoints(points);
        ground->friction = wild;
        // Each box gets the value in one place: the first eight in a setting, the next seven
        // through a call. The last one is left alone and only meets the others and the broken
        // ground.
        for (int i = 0; i < 16; ++i) {
            BoxCollider* const box = MakeCollider<BoxCollider>("Box", {5000 + 300 * i, 2000}, true);
            Body& body = *box->AttachedBody();
            float* const settings[] = {&box->friction, &box->bounce,       &box->size.x, &box->offset.y,
                                       &body.mass,     &body.gravityScale, &body.drag,   &body.angularDrag};
            if (i < 8) {
                *settings[i] = wild;
            } else if (i == 8) {
                body.SetVelocity({wild, 0});
            } else if (i == 9) {
                body.AddForce({0, wild});
            } else if (i == 10) {
                body.AddForce({0, wild}, Body::ForceMode::Impulse);
            } else if (i == 11) {
                body.AddTorque(wild);
            } else if (i == 12) {
                body.SetPosition({wild, 2000, 0});
            } else if (i == 13) {
                body.GetTransform().SetLocalScale({wild, 1, 1});
            } else if (i == 14) {
                body.GetTransform().SetAngle(wild);
            }
        }
        world.Run(1);
        // The answers don't matter here, only that the calls come back.
        Physics::Raycast({wild, 0}, {wild, wild}, wild);
        Physics::OverlapCircle({wild, 0}, wild);
        // Find gives one box at a time, and none once all are destroyed.
        while (SceneObject* const box = world.Find("Box")) {
            DestroyNow(box);
        }
        ground->friction = 0.4f;
        ground->SetPoints(Hills());
        // The world is still the same one, so anything the wild value left behind in it would
        // disturb this box.
        const BoxCollider* const healthy = MakeCollider<BoxCollider>("Healthy", {15000, 2000}, true);
        world.Run(1);
        // Allows anything from the surface to 400 above it: not sunk, not thrown away.
        EXPECT_NEAR(healthy->Position().y, HillHeight(healthy->Position().x) + 200, 200) << wild;
        DestroyNow(&healthy->Owner());
        DestroyNow(&ground->Owner());
    }
}

}  // namespace
