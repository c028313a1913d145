/*
 * Runs small components through a World that is stepped by hand and checks which of their hooks
 * ran, in which order and with what result. The components append words to one shared string, and
 * Said() takes them out, so an expectation covers just what happened since the text was last
 * taken. The later tests put transforms, events and JSON templates through the same world.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "Resources.h"
#include "SceneObject.h"
#include "TemporaryFolder.h"
#include "World.h"

namespace {

// Global because the components can't reach the fixture; it outlives a test, so SetUp clears it.
std::string diary;

class IMarked {
public:
    virtual ~IMarked() = default;
    virtual int Mark() const = 0;
};

class Witness : public Component, public IMarked {
public:
    void Describe(Fields& fields) {
        FIELDS(mark);
        // A member can't be called friend, a keyword in C++, so the key that the templates use is
        // given by hand.
        fields.Add("friend", companion);
        FIELDS(place);
        fields.AddFunction("Shout", this, &Witness::Shout);
    }

    int mark = 0;
    Ref<Witness> companion;
    Ref<Transform> place;

    int Mark() const override { return mark; }
    void Shout() { diary += "shout "; }

    // Gives up the frame after the last number too, so Count(1) ends one frame after its "0 ".
    Routine Count(int times) {
        for (int i = 0; i < times; ++i) {
            diary += std::to_string(i) + " ";
            co_await NextFrame();
        }
    }
    Routine CountTwice() {
        co_await Count(1);
        diary += "| ";
        co_await Seconds(0.1f);
        co_await Count(1);
    }

protected:
    void Awake() override { diary += "awake "; }
    void OnEnable() override { diary += "enable "; }
    void Start() override { diary += "start "; }
    void FixedUpdate() override { diary += "fixed "; }
    void Update() override { diary += "update "; }
    void LateUpdate() override { diary += "late "; }
    void OnDisable() override { diary += "disable "; }
    void OnDestroy() override { diary += "destroy "; }
};
COMPONENT(Witness);

// Takes its object along as soon as it is disabled.
class Hasty : public Component {
protected:
    // Asks for the destruction again while DestroyNow may already be at work on the same object.
    void OnDisable() override {
        diary += "disable ";
        DestroyNow(&Owner());
    }
    void OnDestroy() override { diary += "destroy "; }
};

// Lacks all that it uses.
class Needy : public Component {
public:
    Ref<Witness> missing;

    Routine Wait() {
        co_await Until([this] { return missing->mark > 0; });
        diary += "over ";
    }

protected:
    void Start() override { StartRoutine(Wait()); }
    void Update() override { missing->Shout(); }
    void OnApplicationPause(bool) override { missing->Shout(); }
};

// The copy has a Rabbit as well, whose Awake would copy it again, without end, unless Clone
// refuses.
class Rabbit : public Component {
protected:
    void Awake() override { Clone(&Owner()); }
};

class SceneTest : public testing::Test {
protected:
    void SetUp() override { diary.clear(); }
    std::string Said() { return std::exchange(diary, ""); }

    World world;
};

TEST_F(SceneTest, HooksRunInTheirOrder) {
    SceneObject* const object = SceneObject::Create("Witness");
    object->Add<Witness>();
    EXPECT_EQ(Said(), "awake enable ");
    // 0.02 s is enough for one fixed step, the 0.001 s below is not, so "fixed" is missing there.
    // "start" doesn't come again after switching off and on.
    world.Step(0.02f);
    EXPECT_EQ(Said(), "start fixed update late ");
    object->SetActive(false);
    object->SetActive(true);
    EXPECT_EQ(Said(), "disable enable ");
    world.Step(0.001f);
    EXPECT_EQ(Said(), "update late ");
    // Only marks the object: it still gets both updates of the next step and goes at the end of
    // it.
    Destroy(object);
    EXPECT_EQ(Said(), "");
    world.Step(0.001f);
    EXPECT_EQ(Said(), "update late disable destroy ");
}

TEST_F(SceneTest, RefsReadAsNoneOnceTheirObjectIsDestroyed) {
    SceneObject* const parent = SceneObject::Create("Parent");
    const Ref<Witness> below = SceneObject::Create("Child", &parent->GetTransform())->Add<Witness>();
    const Ref<IMarked> byInterface = below.Get();
    Destroy(parent);
    EXPECT_TRUE(below && byInterface);
    world.Step(0.02f);
    EXPECT_FALSE(below || byInterface);
}

TEST_F(SceneTest, WhatLacksAPartIsNamedAndTheRestGoesOn) {
    SceneObject::Create("Lonely")->Add<Needy>();
    SceneObject::Create("Witness")->Add<Witness>();
    Said();
    LogCapture log;
    world.Step(0.02f);
    EXPECT_EQ(Said(), "start fixed update late ");
    world.Step(0.001f);
    // Routines go on between Update and LateUpdate, which puts "over " between their words. The
    // failed condition ends the wait, and the routine continues behind it.
    EXPECT_EQ(Said(), "update over late ") << "a wait that fails is over";
    const std::string complaint = "Needy of \"Lonely\" failed: it needs a Witness, but there is none";
    EXPECT_EQ(log.messages, std::vector(3, complaint)) << "two updates and the wait";
    log.messages.clear();
    world.SetPaused(true);
    EXPECT_EQ(log.messages.size(), 1u);
    SceneObject::Create("Hutch")->Add<Rabbit>();
    EXPECT_TRUE(log.Mentions("\"Hutch\" makes copies of itself"));
}

TEST_F(SceneTest, WhatDestroysItselfMeanwhileIsDestroyedOnce) {
    // OnDisable destroys the object once more in the middle of this call. The step afterwards
    // shows that nothing was left to be destroyed later.
    DestroyNow(&SceneObject::Create("Hasty")->Add<Hasty>()->Owner());
    world.Step(0.02f);
    EXPECT_EQ(Said(), "disable destroy ");
}

TEST_F(SceneTest, TimeScaleChangesHowManyFixedStepsRun) {
    SceneObject::Create("Witness")->Add<Witness>();
    world.Step(0.02f);
    Said();
    // 0.02 s now count as 0.04 s, two fixed steps, while Update and LateUpdate still run once.
    world.timeScale = 2;
    world.Step(0.02f);
    EXPECT_EQ(Said(), "fixed fixed update late ");
    world.timeScale = 0;
    world.Step(0.02f);
    EXPECT_EQ(Said(), "update late ");
}

TEST_F(SceneTest, RoutinesWaitForFramesTimesAndEachOther) {
    Witness* const witness = SceneObject::Create("Witness")->Add<Witness>();
    // A disabled component writes no "update ", so the diary holds the routine's words alone;
    // routines run all the same.
    witness->SetEnabled(false);
    Said();
    const RoutineHandle routine = witness->StartRoutine(witness->CountTwice());
    EXPECT_EQ(Said(), "0 ");
    world.Step(0.02f);
    EXPECT_EQ(Said(), "| ");
    // The 0.1 s began in the step above. 0.08 s are too few; another 0.04 s make 0.12 s and let
    // the second count begin, which needs one more frame to end.
    world.Run(0.08f);
    EXPECT_EQ(Said(), "");
    world.Run(0.04f);
    EXPECT_EQ(Said(), "0 ");
    world.Run(0.04f);
    EXPECT_FALSE(routine.IsRunning());

    // One routine is stopped by its handle, the next by switching its object off, and switching on
    // doesn't revive it. Said() drops the "0 " that both wrote at once.
    witness->StopRoutine(witness->StartRoutine(witness->Count(100)));
    witness->StartRoutine(witness->Count(100));
    witness->Owner().SetActive(false);
    witness->Owner().SetActive(true);
    Said();
    world.Run(0.1f);
    EXPECT_EQ(Said(), "");
}

TEST_F(SceneTest, CopiesPointIntoTheCopyAndOutsideAsBefore) {
    Witness* const outside = SceneObject::Create("Outside")->Add<Witness>();
    SceneObject* const original = SceneObject::Create("Original");
    Witness* const top = original->Add<Witness>();
    Witness* const below = SceneObject::Create("Below", &original->GetTransform())->Add<Witness>();
    top->mark = 7;
    top->companion = below;
    below->companion = outside;
    below->place = &original->GetTransform();

    // Copies the whole object with its children and returns the matching component of the copy.
    // References into the original must lead to the counterpart in the copy, while the one to the
    // outside object stays as it is.
    Witness* const copy = Clone(top);
    EXPECT_EQ(copy->mark, 7);
    EXPECT_NE(copy->companion, below);
    EXPECT_EQ(&copy->companion->GetTransform(), copy->GetTransform().Children()[0]);
    EXPECT_EQ(copy->companion->companion, outside);
    EXPECT_EQ(copy->companion->place, &copy->GetTransform());
}

class Listener : public Component {
public:
    static inline Event<int> OnNumber;
    int sum = 0;

    void Listener_OnNumber(int number) { sum += number; }

protected:
    // Relies on disabling to end the earlier subscription. Otherwise the sum in the test below
    // would be 1 + 10 + 2 * 100 = 211 instead of 101.
    void OnEnable() override { Listen(OnNumber, &Listener::Listener_OnNumber); }
};

TEST_F(SceneTest, ListeningEndsWithTheListener) {
    Listener* const listener = SceneObject::Create("Listener")->Add<Listener>();
    Listener::OnNumber(1);
    listener->SetEnabled(false);
    Listener::OnNumber(10);
    listener->SetEnabled(true);
    Listener::OnNumber(100);
    EXPECT_EQ(listener->sum, 101);
    DestroyNow(&listener->Owner());
    EXPECT_FALSE(Listener::OnNumber.HasSubscribers());
}

TEST_F(SceneTest, PosesBelowTurnedMirroredAndFlatParents) {
    Transform& parent = SceneObject::Create("Parent")->GetTransform();
    Transform& child = SceneObject::Create("Child", &parent)->GetTransform();
    parent.SetLocalPosition({10, 0, 0});
    parent.SetLocalScale({-2, 2, 1});
    // The x of 1 is mirrored and doubled to -2, which puts the child at 10 - 2 = 8. Mirroring also
    // reverses its turn: 30 degrees become -30, read as 330.
    child.SetLocalPosition({1, 1, 0});
    child.SetLocalAngle(30);
    EXPECT_NEAR(child.Position().x, 8, 1e-4);
    EXPECT_NEAR(child.Angle(), 330, 1e-3);
    child.SetAngle(45);
    EXPECT_NEAR(child.Angle(), 45, 1e-3);

    // The child's offset, scaled to (-2, 2), turns by 90 degrees into (-2, -2), so it stands at
    // (8, -2).
    parent.SetAngles({0, 0, 90});
    EXPECT_NEAR(child.Position().y, -2, 1e-4);

    // A scale of zero can't be divided out again to find a local x, yet no NaN may come of it.
    parent.SetLocalScale({0, 1, 1});
    child.SetPosition({3, 4, 5});
    EXPECT_FALSE(std::isnan(child.Position().x) || std::isnan(child.LocalPosition().x));

    const Vector3 angles = AnglesFromRotation(RotationFromAngles({20, 200, 300}));
    EXPECT_NEAR(angles.x, 20, 1e-3);
    EXPECT_NEAR(angles.y, 200, 1e-3);
    EXPECT_NEAR(angles.z, 300, 1e-3);
}

class TemplateTest : public SceneTest {
protected:
    void SetUp() override {
        SceneTest::SetUp();
        Resources::SetFolder(folder);
    }
    // Runs before the members are destroyed, so the templates are dropped while the folder and the
    // world still exist.
    void TearDown() override { Resources::UnloadAll(); }
    void Write(const std::string& name, const std::string& text) { std::ofstream(folder / name) << text; }

    const TemporaryFolder folder;
};

TEST_F(TemplateTest, TemplatesBecomeObjectsAndStartFromEachOther) {
    // "Other" finds the first of two children with that name, and "..:Witness#2" leads from there
    // to the second Witness of the parent.
    Write("Pair.json", R"(// Two friends.
        { "layer": "Terrain", "position": [1, 2], "Witness": { "mark": 3, "friend": "Other" },
          "children": [ { "name": "Other", "Witness": { "friend": "..:Witness#2" } }, { "name": "Other" } ],
          "Witness#2": { "mark": 9 } })");
    // Mark 3 becomes 4. The child is matched by name with the first "Other", so there are still
    // two children and its friend is kept.
    Write("Changed.json", R"({ "template": "Pair.json", "Witness": { "mark": 4 },
          "children": [ { "name": "Other", "Witness": { "mark": 5 } } ] })");
    const SceneObject* const original = Resources::Load<SceneObject>("Changed");
    ASSERT_TRUE(original);
    EXPECT_EQ(Said(), "");
    SceneObject* const object = Clone(original);
    const Witness* const witness = object->Get<Witness>();
    EXPECT_EQ(object->name, "Changed");
    EXPECT_EQ(object->layer, Layers::Index("Terrain"));
    EXPECT_EQ(object->GetTransform().Children().size(), 2u);
    EXPECT_EQ(witness->mark, 4);
    EXPECT_EQ(witness->companion->mark, 5);
    EXPECT_EQ(witness->companion->companion->mark, 9);
    EXPECT_EQ(witness->companion->Owner().layer, object->layer);
}

TEST_F(TemplateTest, MistakesNameTheirFileAndPlace) {
    Write("Wrong.json",
          R"({ "Witness": { "mark": "many", "friend": "Nobody", "colour": 1 }, "Wheel": {}, "size": 2 })");
    // 1e300 is a valid number in JSON but far beyond the range of a float, about 3.4e38.
    Write("Types.json", R"({ "template": 3, "scale": 1e300, "active": 1, "children": [7] })");
    Write("Broken.json", "{ \"name\": ");
    // Contains itself, so loading has to break the circle instead of following it down.
    Write("Endless.json", R"({ "children": [ { "template": "Endless.json" } ] })");
    LogCapture log;
    EXPECT_TRUE(Resources::Load<SceneObject>("Wrong"));
    EXPECT_TRUE(Resources::Load<SceneObject>("Types"));
    EXPECT_FALSE(Resources::Load<SceneObject>("Broken"));
    EXPECT_TRUE(Resources::Load<SceneObject>("Endless"));
    for (const char* const culprit :
         {"Witness.mark", "Witness.friend", "Witness.colour", "Wheel", "size", "Types.template", "Types.scale",
          "Types.active", "Types.children", "Broken.json", "Endless.json"}) {
        EXPECT_TRUE(log.Mentions(culprit)) << culprit;
    }
}

}  // namespace
