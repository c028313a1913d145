/*
 * Writes skeletons as JSON into a temporary folder, loads them into a SkeletonAnimation and lets a
 * World move them. Handlers note starts, ends, completions and notices in a diary, which shows
 * their order; bone and slot matrices show the pose. Animations are played on numbered tracks, and
 * a pose depends on what was sampled before, so the steps within a test build on each other.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "BoneFollower.h"
#include "SceneObject.h"
#include "TemporaryFolder.h"
#include "World.h"

namespace {

class SkeletonTest : public testing::Test {
protected:
    void SetUp() override { Resources::SetFolder(folder); }
    void TearDown() override { Resources::UnloadAll(); }
    // Writes the file before loading it; whatever it refers to must be in the folder by then. The
    // diary reads "+" for a start, "-" for an end, "=" for a completion and the bare name for a
    // notice.
    SkeletonAnimation* Make(const std::string& text) {
        std::ofstream(folder / "Tank.json") << text;
        SkeletonAnimation* const tank = SceneObject::Create("Tank")->Add<SkeletonAnimation>();
        tank->skeleton = Resources::Load<SkeletonData>("Tank");
        const auto note = [this](std::string_view what) {
            return [this, what](TrackEntry& entry) { diary += std::string(what) + entry.animation->name + " "; };
        };
        listening.push_back(tank->OnStart.Subscribe(note("+")));
        listening.push_back(tank->OnEnd.Subscribe(note("-")));
        listening.push_back(tank->OnComplete.Subscribe(note("=")));
        listening.push_back(
            tank->OnNotice.Subscribe([this](TrackEntry&, const std::string& notice) { diary += notice + " "; }));
        return tank;
    }
    std::string Said() { return std::exchange(diary, ""); }

    const TemporaryFolder folder;
    World world;
    std::string diary;
    // Declared last and so destroyed first, before the diary that the handlers write to.
    std::vector<Subscription> listening;
};

// At rest the barrel's bone is at (0, 10) + (20, 0) = (20, 10) and the flash 5 further right.
// "shot" gives no duration and lasts until its last key at 0.4 s.
constexpr const char* TANK = R"({
    "bones": [
        { "name": "hull", "position": [0, 10] },
        { "name": "barrel", "parent": "hull", "position": [20, 0] }
    ],
    "slots": [
        { "name": "barrel", "bone": "barrel", "sprite": "barrel" },
        { "name": "flash", "bone": "barrel", "position": [5, 0] }
    ],
    "animations": {
        "idle": { "duration": 1, "bones": { "hull": { "y": [[0, 0]] } } },
        "shot": {
            "bones": { "barrel": { "x": [[0, 0], [0.2, -10], [0.4, 0]] } },
            "slots": { "flash": { "sprites": [{ "sprite": "flash" }, { "time": 0.1 }], "color": [[0, "#FF0000"]] } },
            "notices": [{ "name": "Load" }, { "time": 0.3, "name": "Fire" }]
        },
        "aim": { "duration": 1, "bones": { "barrel": { "rotation": [[0, -90, 180, 180], [1, 90, 180, 180]] } } }
    }
})";

TEST_F(SkeletonTest, AnimationsFollowEachOtherAndTellOfIt) {
    SkeletonAnimation* const tank = Make(TANK);
    tank->SetAnimation(0, "idle", true);
    // Waits for the round of the looping "idle" to end at 1 s, so the shot is about 0.1 s old
    // after the first run.
    tank->AddAnimation(0, "shot", false);
    EXPECT_EQ(Said(), "+idle ");
    world.Run(1.1f);
    EXPECT_EQ(Said(), "=idle -idle +shot Load ");
    EXPECT_EQ(tank->SlotSprite(1), "flash");
    EXPECT_EQ(tank->SlotColor(1), (Color{1, 0, 0, 1}));
    world.Run(0.4f);
    EXPECT_EQ(Said(), "Fire =shot -shot ");
    EXPECT_EQ(tank->SlotSprite(1), "");
    EXPECT_FALSE(tank->Current(0));
    EXPECT_EQ(tank->AnimationName(), "shot");

    // What a handler adds when something is replaced comes after the new one.
    listening.push_back(tank->OnEnd.Subscribe([tank](TrackEntry& entry) {
        if (entry.animation->name == "idle") {
            tank->AddAnimation(0, "aim", false, 0.5f);
        }
    }));
    tank->SetAnimation(0, "idle", true);
    // Replaces "idle" before a round is complete, hence no "=idle". "aim" follows 0.5 s after the
    // shot's 0.4 s, at 0.9 s, between the two checks below.
    tank->SetAnimation(0, "shot", false);
    EXPECT_EQ(Said(), "+idle -idle +shot ");
    world.Run(0.8f);
    EXPECT_EQ(tank->AnimationName(), "shot");
    world.Run(0.2f);
    EXPECT_EQ(tank->AnimationName(), "aim");
}

TEST_F(SkeletonTest, PartsStandWhereTheyWereDrawnAndTurnWithTheirBones) {
    SkeletonAnimation* const tank = Make(TANK);
    const auto placeOf = [&](int slot, Vector2 point) { return XY(tank->SlotMatrix(slot) * Vector4(point, 0, 1)); };
    EXPECT_LT(Length(placeOf(0, {30, 10}) - Vector2(30, 10)), 0.001f);
    // The same point of a drawing lands 5 further right, by the position of the flash's slot.
    EXPECT_LT(Length(placeOf(1, {30, 10}) - Vector2(35, 10)), 0.001f);

    // A pose that was sampled stays when its track is cleared, and other tracks go on below it.
    TrackEntry* const aim = tank->SetAnimation(1, "aim", false);
    aim->time = 1;
    // Holds the track at its last key, a barrel turned by 90 degrees. UpdatePose samples that
    // without letting time pass. The point 10 to the right of the bone at (20, 10) then lies 10
    // above it, at (20, 20).
    aim->speed = 0;
    tank->UpdatePose();
    tank->ClearTracks();
    world.Run(0.1f);
    EXPECT_LT(Length(placeOf(0, {30, 10}) - Vector2(20, 20)), 0.001f);

    SceneObject* const muzzle = SceneObject::Create("Muzzle", &tank->GetTransform());
    muzzle->Add<BoneFollower>()->bone = "barrel";
    tank->GetTransform().SetPosition({100, 0, 0});
    // The step brings the shot to 0.2 s, where the barrel is pulled back by 10: 100 + 20 - 10 =
    // 110. The shot has no keys for rotation, so the 90 degrees from "aim" remain.
    tank->SetAnimation(0, "shot", false)->time = 0.18f;
    world.Step(0.02f);
    EXPECT_LT(Length(muzzle->GetTransform().Position() - Vector3(110, 10, 0)), 0.001f);
    EXPECT_NEAR(muzzle->GetTransform().Angle(), 90, 0.001f);
}

TEST_F(SkeletonTest, OneAnimationTurnsIntoTheNext) {
    SkeletonAnimation* const tank = Make(R"({
        "bones": [{ "name": "arm" }], "mix": 0.2,
        "animations": { "down": { "duration": 1, "bones": { "arm": { "rotation": [[0, 0]] } } },
                        "up": { "duration": 1, "bones": { "arm": { "rotation": [[0, 90]] } } } }
    })");
    const auto angle = [&] { return AngleOf(XY(tank->BoneMatrix(0)[0])); };
    tank->SetAnimation(0, "down", true);
    world.Run(0.4f);
    tank->SetAnimation(0, "up", true);
    // Half of the 0.2 s of mixing has passed, so the arm is halfway between 0 and 90 degrees.
    world.Run(0.1f);
    EXPECT_NEAR(angle(), 45, 0.1f);
    world.Run(0.2f);
    EXPECT_NEAR(angle(), 90, 0.1f);
}

TEST_F(SkeletonTest, AHandlerMayPutAnotherSkeletonInPlace) {
    SkeletonAnimation* const tank = Make(TANK);
    std::ofstream(folder / "Crate.json") << R"({ "bones": [{ "name": "lid", "position": [3, 4] }] })";
    // Called in the middle of an update. The new skeleton has one bone and no slots, so nothing
    // may go on with the indices of the old one.
    listening.push_back(tank->OnNotice.Subscribe(
        [tank](TrackEntry&, const std::string&) { tank->skeleton = Resources::Load<SkeletonData>("Crate"); }));
    tank->SetAnimation(0, "shot", false);
    world.Run(0.1f);
    EXPECT_EQ(XY(tank->BoneMatrix(0)[3]), Vector2(3, 4));
}

TEST_F(SkeletonTest, CharactersThatMoveAlikeStartFromOneFile) {
    std::ofstream(folder / "Base.json") << TANK;
    // Bones and animations come from Base.json. "places" moves the barrel to (50, 0) from the
    // hull, which is (50, 10) in all.
    SkeletonAnimation* const tank = Make(R"({
        "base": "Base", "places": { "barrel": [50, 0] },
        "slots": [{ "name": "hull", "bone": "hull" }, { "name": "flash", "bone": "barrel", "sprite": "light" }]
    })");
    EXPECT_EQ(XY(tank->BoneMatrix(1)[3]), Vector2(50, 10));
    EXPECT_EQ(tank->SlotSprite(1), "light");
    EXPECT_TRUE(tank->SetAnimation(0, "shot", false));
}

TEST_F(SkeletonTest, MistakesNameTheirPlaceAndLeaveTheRest) {
    LogCapture log;
    // A parent has to be listed before its child, so "a" is a mistake too. The slot "lost" is left
    // out, which makes "found" slot 0.
    SkeletonAnimation* const tank = Make(R"({
        "bones": [{ "name": "a", "parent": "b" }, { "name": "b" }],
        "slots": [{ "name": "lost", "bone": "c" }, { "name": "found", "bone": "b", "sprite": "face" }],
        "animations": { "wave": { "bones": { "d": { "x": [[0, 1]] } }, "slots": { "e": {} } } }
    })");
    for (const char* const culprit : {"Tank.json", "\"b\"", "\"c\"", "wave: there is no bone \"d\"", "\"e\""}) {
        EXPECT_TRUE(log.Mentions(culprit)) << culprit;
    }
    EXPECT_EQ(tank->SlotSprite(0), "face");
    EXPECT_FALSE(tank->SetAnimation(0, "dance", false));
    EXPECT_TRUE(log.Mentions("dance"));
    tank->SetAnimation(0, "wave", true);
    world.Run(0.1f);
}

}  // namespace
