/*
 * Measures what the scene itself costs: updating many components, cloning a tree of objects, and
 * running a scene at rest. Each test builds its own World and takes the shortest of many tries.
 * Updates are judged against plain virtual calls, which makes that figure a ratio, while the other
 * two are in milliseconds.
 */
#include "Body.h"
#include "Collider.h"
#include "Measure.h"
#include "World.h"

namespace {

constexpr int COUNT = 10000;

// Does the least that a frame update can do.
class Counter : public Component {
public:
    int64_t count = 0;

protected:
    void Update() override { ++count; }
};

// The yardstick for Counter: as many objects, each reached through a pointer and a virtual call,
// without any scene around them.
class Plain {
public:
    virtual ~Plain() = default;
    virtual void Update() = 0;
};

// Of two kinds, so that the compiler can't know which function is meant.
template <int STEP>
class PlainCounter : public Plain {
public:
    void Update() override { count += STEP; }
    int64_t count = 0;
};

double MillisecondsOfVirtualFunctions() {
    std::vector<std::unique_ptr<Plain>> counters{};
    // A single counter of the other kind is enough, the remaining 9,999 add 1.
    counters.push_back(std::make_unique<PlainCounter<2>>());
    while (counters.size() < COUNT) {
        counters.push_back(std::make_unique<PlainCounter<1>>());
    }
    return ShortestOf(1000, [&] {
        for (const auto& counter : counters) {
            counter->Update();
        }
    });
}

TEST(SceneBench, UpdatingObjects) {
    World world;
    for (int i = 0; i < COUNT; ++i) {
        SceneObject::Create("Counter")->Add<Counter>();
    }
    const double time = ShortestOf(1000, [&] { world.Step(0.001f); });
    ExpectTime("times of virtual functions", time / MillisecondsOfVirtualFunctions(), 2);
}

class Part : public Component {
public:
    void Describe(Fields& fields) { FIELDS(speed, color, other); }

    float speed = 1;
    Color color;
    Ref<Part> other;
};

// 40 objects with 2 components each.
TEST(SceneBench, CloningATemplate) {
    World world;
    SceneObject* const original = SceneObject::Create("Part");
    std::vector<SceneObject*> objects{original};
    while (objects.size() < 40) {
        // Object n hangs below object n / 3, so number 39 lies under 13, 4, 1 and 0. The clone
        // thus has to copy a branching tree rather than a flat list.
        objects.push_back(SceneObject::Create("Part", &objects[objects.size() / 3]->GetTransform()));
    }
    for (SceneObject* object : objects) {
        object->Add<Part>()->other = original->Get<Part>();
        object->Add<Part>();
    }
    const std::unique_ptr<SceneObject> scheme(original->CloneAsTemplate());
    SceneObject* copy = nullptr;
    const auto destroy = [&] {
        // Runs after each try and outside its time, so that copies don't pile up in the world and
        // slow down later tries.
        DestroyNow(copy);
        world.Step(0);
    };
    ExpectTime("ms of a clone",
               ShortestOf(
                   100, [&] { copy = Clone(scheme.get()); }, destroy),
               0.05);
}

// A second of a scene in which nothing happens.
TEST(SceneBench, RunningAQuietScene) {
    World world;
    for (int i = 0; i < 1000; ++i) {
        SceneObject::Create("Scenery");
    }
    SceneObject* const ground = SceneObject::Create("Ground");
    ground->Add<BoxCollider>()->size = {100000, 100};
    for (int i = 0; i < 20; ++i) {
        SceneObject* const crate = SceneObject::Create("Crate");
        crate->GetTransform().SetPosition({i * 500, 100, 0});
        crate->Add<BoxCollider>()->size = {100, 100};
        crate->Add<Body>();
    }
    // Gives the crates time to settle before the clock runs, as moving bodies would be no quiet
    // scene.
    world.Run(5);
    ExpectTime("ms of a quiet second", ShortestOf(100, [&] { world.Run(1); }), 1);
}

}  // namespace
