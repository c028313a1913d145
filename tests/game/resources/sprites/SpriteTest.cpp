/*
 * Checks what sprites draw by reading pixels back from the window, and what they do to the
 * collection they share. The fixture's Add creates a sprite of the wanted type, the test changes
 * its fields, and Seen steps the world once before it reads, so a change needs no further call to
 * become visible. Colour names are joined into one string, in the order the points are asked for.
 * The last two tests need no window: they check the rounding arithmetic and the messages a mesh
 * sends to a component beside it.
 */
#include <thread>

#include "SlicedSprite.h"
#include "SpriteCollectionsManager.h"
#include "SpriteFixture.h"
#include "SpriteMesh.h"
#include "SpriteProgressBar.h"
#include "SpriteRoundShiftExtentions.h"
#include "TiledSprite.h"

class SpriteTest : public SpriteFixture {};

TEST_F(SpriteTest, ShowsItsPictureWhereItsFieldsSay) {
    Sprite* const sprite = Add<Sprite>();
    EXPECT_EQ(Seen(-7, 7) + Seen(7, 7) + Seen(-7, -7) + Seen(7, -7), "redgreenblueyellow");
    sprite->flipX = true;
    EXPECT_EQ(Seen(-7, 7) + Seen(7, -7), "greenblue");
    sprite->flipX = false;
    // Only the width is given, and the height follows it: the picture reaches 20 units up as well,
    // so 17 is still on it. With its old height it would end at 10.
    sprite->size = {40, 0};
    EXPECT_EQ(Seen(-17, 17) + Seen(17, -17), "redyellow");
    sprite->anchor = SpriteAnchor::LowerLeft;
    // With its lower left corner at the origin the picture covers 0 to 40 on both axes, so (-3,
    // -3) shows the background.
    EXPECT_EQ(Seen(3, 3) + Seen(37, 37) + Seen(-3, -3), "bluegreen#000000");
    sprite->color.a = 0.5f;
    // Half of blue over the black background is 255 * 0.5 = 127.5, which is rounded up to 0x80.
    EXPECT_EQ(Seen(3, 3), "#000080");
}

TEST_F(SpriteTest, KeepsItsPictureWithAMaterialOfItsOwn) {
    Sprite* const sprite = Add<Sprite>();
    sprite->OwnMaterial();
    EXPECT_EQ(Seen(-7, 7), "red") << "it was asked for before the picture was there";
    // The material's colour is multiplied with the picture: without its red part red turns black,
    // while green stays as it was.
    sprite->OwnMaterial().color = {0, 1, 1, 1};
    EXPECT_EQ(Seen(-7, 7) + Seen(7, 7), "#000000green");
    Flags()->ResetPlatformData();
    EXPECT_EQ(Seen(-7, 7) + Seen(7, 7), "#000000green") << "it keeps its colour when the picture is read again";
}

TEST_F(SpriteTest, ShowsAPictureThatComesLaterWithEachMaterial) {
    // This must be set before the first step draws anything, or the picture would be there at once
    // and nothing would be waited for.
    Flags()->textureLoadAsync = true;
    Add<Sprite>()->OwnMaterial();
    SpriteMesh* const shape = Add<SpriteMesh>();
    // A square from 20 to 40 beside the sprite, with the whole picture on it. (23, 17) lies near
    // its upper left corner and is therefore red.
    shape->SetMeshVertices({{20, 0, 0}, {20, 20, 0}, {40, 20, 0}, {40, 0, 0}});
    shape->SetMeshUV({{0, 0}, {0, 1}, {1, 1}, {1, 0}});
    shape->SetMeshTriangles({0, 1, 2, 0, 2, 3});
    const auto seen = [this] { return Seen(-7, 7) + Seen(23, 17); };
    // Each round draws a frame and then sleeps, which gives the loading real time to go on. It
    // ends as soon as both shapes are red, and after 1000 rounds at the latest, so a failure can't
    // hang the test.
    for (int i = 0; i < 1000 && seen() != "redred"; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_EQ(seen(), "redred");
}

TEST_F(SpriteTest, StretchesOnlyTheMiddleOfASlicedOne) {
    SlicedSprite* const sprite = Add<SlicedSprite>();
    sprite->size = {80, 80};
    const Rect bounds = sprite->LocalBounds();
    EXPECT_EQ(bounds, (Rect{-40, -40, 80, 80}));
    // The borders of 5 units keep their size, so the corner covers 35 to 40 and holds the point at
    // 38. The picture's middle is stretched over -35 to 35, with the change from red to green
    // still at 0.
    EXPECT_EQ(Seen(-38, 38) + Seen(-10, 38) + Seen(10, 38) + Seen(38, -38), "redredgreenyellow");
    // Only a little higher than its corners: the middle stays as sharp as they are.
    sprite->size = {20, 14};
    EXPECT_EQ(Seen(-2, 1) + Seen(1, 1), "redgreen");
    // Smaller than its corners together: they share the room.
    sprite->size = {4, 4};
    EXPECT_EQ(Seen(-1, 1) + Seen(1, -1), "redyellow");
}

TEST_F(SpriteTest, RepeatsATiledOne) {
    TiledSprite* const sprite = Add<TiledSprite>();
    sprite->anchor = SpriteAnchor::LowerLeft;
    sprite->size = {35, 20};
    // A tile is 20 units wide, so 35 units hold one whole tile and 15 units of the next: blue from
    // 20 to 30, yellow from 30 to 35, and nothing at 37.
    EXPECT_EQ(Seen(3, 3) + Seen(17, 3) + Seen(23, 3) + Seen(33, 3) + Seen(37, 3), "blueyellowblueyellow#000000");
}

TEST_F(SpriteTest, FillsACellOrKeepsItsSizeInIt) {
    const LayoutCellInfo cell{GUILayouterType::Horizontal, AnchorType::Right, {0, 0, 60, 40}};
    Sprite* const filling = Add<Sprite>();
    filling->RepositionForCell(cell);
    EXPECT_EQ(filling->LocalBounds(), (Rect{-30, -20, 60, 40}));
    SlicedSprite* const sliced = Add<SlicedSprite>();
    sliced->scale = Vector3(2.0f);
    sliced->RepositionForCell(cell);
    // The scale is taken out of the size: 30 x 20 drawn at twice its size fills the cell of 60 x
    // 40.
    EXPECT_EQ(sliced->size, Vector2(30, 20));
    Sprite* const locked = Add<Sprite>();
    locked->isLayoutSizeLocked = true;
    locked->RepositionForCell(cell);
    EXPECT_EQ(locked->LocalBounds().Size(), Vector2(20, 20));
    // The cell reaches from -30 to 30. A picture 20 units wide at its right edge has its centre at
    // 30 - 10 = 20.
    EXPECT_EQ(locked->Position(), Vector3(20, 0, 0));
}

TEST_F(SpriteTest, ReportsWrongNamesWhenItsTemplateIsLoaded) {
    // The collection is named without its folder and still has to be found, since only the
    // sprite's name may be reported here.
    Write("Wrong.json", R"({"Sprite": {"collection": "flags", "sprite": "flug"}})");
    Write("Missing.json", R"({"Sprite": {"collection": "flogs"}})");
    LogCapture log;
    Resources::Load<SceneObject>("Wrong");
    EXPECT_TRUE(log.Mentions("flug"));
    Resources::Load<SceneObject>("Missing");
    EXPECT_TRUE(log.Mentions("flogs"));
    // One message for each template: a missing collection isn't followed by a second complaint
    // about its sprite.
    EXPECT_EQ(log.messages.size(), 2u);
}

TEST_F(SpriteTest, RetainsItsCollectionOnceAndDrawsAgainAfterAReset) {
    Sprite* const sprite = Add<Sprite>();
    sprite->SetSprite("flag");
    // A name that isn't in the collection is refused, and the sprite keeps the picture it had, as
    // the red pixel below shows.
    EXPECT_FALSE(sprite->SetSprite("unknown"));
    EXPECT_EQ(Flags()->RetainCount(), 1);
    EXPECT_EQ(Seen(-7, 7), "red");
    Flags()->ResetPlatformData();
    EXPECT_FALSE(Flags()->IsInitialized());
    EXPECT_EQ(Seen(-7, 7), "red");
    SceneObject* const copy = Clone(&sprite->Owner());
    // The copy retains the collection for itself, so both owners have to be destroyed before the
    // count is back at 0.
    EXPECT_EQ(Flags()->RetainCount(), 2);
    DestroyNow(copy);
    DestroyNow(&sprite->Owner());
    EXPECT_EQ(Flags()->RetainCount(), 0);

    SceneObject* const idle = SceneObject::Create("Idle");
    idle->SetActive(false);
    EXPECT_TRUE(idle->Add<Sprite>()->SetSprite(Flags(), "flag"));
    EXPECT_EQ(Flags()->RetainCount(), 0) << "what was never shown would never let go";
}

TEST_F(SpriteTest, PicturesGoWhenTheyAreUnusedAfterAChangeOfScreens) {
    Sprite* const sprite = Add<Sprite>();
    SpriteCollectionsManager& manager = world.System<SpriteCollectionsManager>();
    // The argument is a delay in seconds. A collection that a visible sprite uses survives even a
    // delay of 0.
    manager.UnloadGeneralSpriteCollections(0);
    world.Run(1);
    EXPECT_TRUE(Flags()->IsInitialized());
    sprite->Owner().SetActive(false);
    world.Run(1);
    EXPECT_TRUE(Flags()->IsInitialized()) << "it may be back for the next shot";
    // Now the sprite is hidden and the second counts: after 0.5 the picture is still there, after
    // 1.5 it is gone.
    manager.UnloadGeneralSpriteCollections(1);
    world.Run(0.5f);
    EXPECT_TRUE(Flags()->IsInitialized()) << "it may be on the next screen, too";
    world.Run(1);
    EXPECT_FALSE(Flags()->IsInitialized());
    sprite->Owner().SetActive(true);
    // Showing the sprite again is enough to have the picture loaded once more.
    EXPECT_EQ(Seen(-7, 7), "red");
    sprite->Owner().SetActive(false);
    // A negative delay works within the call, for no frame runs before the check.
    manager.UnloadGeneralSpriteCollections(-1);
    EXPECT_FALSE(Flags()->IsInitialized());
}

TEST_F(SpriteTest, ShowsThePartThatABarIsFilledTo) {
    SpriteProgressBar* const bar = Add<SpriteProgressBar>();
    struct Case {
        FillDirection direction;
        float fill;
        bool invert;
        std::string seen;  // at the upper left, upper right, lower left, lower right
    };
    const std::string none = "-";
    // The bar is shared by all cases, so each sets all three fields. A quarter of the full circle
    // shows the upper left, and three quarters inverted leave out just that part. An amount of -2
    // shows nothing, like an empty bar.
    for (const Case& c : std::vector<Case>{
             {FillDirection::Horizontal, 0.5f, false, "red - blue -"},
             {FillDirection::Horizontal, 0.5f, true, "- green - yellow"},
             {FillDirection::Vertical, 0.5f, false, "- - blue yellow"},
             {FillDirection::Vertical, 0.5f, true, "red green - -"},
             {FillDirection::Radial360, 0.25f, false, "red - - -"},
             {FillDirection::Radial360, 0.75f, true, "- green blue yellow"},
             {FillDirection::Radial180, 0.5f, false, "- - blue yellow"},
             {FillDirection::Radial90, 1, false, "red green blue yellow"},
             {FillDirection::Radial360, -2, false, "- - - -"},
         }) {
        bar->fillDirection = c.direction;
        bar->SetFillAmount(c.fill);
        bar->invert = c.invert;
        std::string seen;
        // One point in each quarter of the picture. None lies on an axis or a diagonal, where the
        // edge of a partly filled bar could run.
        for (const auto& [x, y] : {std::pair{-6, 4}, {4, 6}, {-4, -6}, {6, -4}}) {
            const std::string color = Seen(x, y);
            seen += (seen.empty() ? "" : " ") + (color == Name(NOTHING) ? none : color);
        }
        EXPECT_EQ(seen, c.seen) << EnumToText(c.direction) << " " << c.fill << " " << c.invert;
    }
}

TEST_F(SpriteTest, ShowsWholeUnitsOfABarWhenItIsToldTo) {
    SpriteProgressBar* const bar = Add<SpriteProgressBar>();
    bar->size = {100, 100};
    bar->fillDirection = FillDirection::Horizontal;
    bar->isRoundShiftDisabled = false;
    bar->SetFillAmount(0.257f);
    // Unrounded, the edge would be at -50 + 25.7 = -24.3, and the pixel at -25 with its centre at
    // -24.5 would be red. It is black because the bar ends on the whole unit -25.
    EXPECT_EQ(Seen(-26, 30) + Seen(-25, 30), "red#000000");
    bar->invert = true;
    // Filled from the right the edge would be at 50 - 25.7 = 24.3. The whole unit below it is 24,
    // so that pixel is the last green one.
    EXPECT_EQ(Seen(24, 30) + Seen(23, 30), "green#000000");
}

TEST(SpriteRoundShift, SumsTheFractionsUpToTheRoot) {
    World world;
    Transform& parent = SceneObject::Create("Parent")->GetTransform();
    Transform& child = SceneObject::Create("Child", &parent)->GetTransform();
    parent.SetLocalPosition({3.5f, -0.25f, 0});
    child.SetLocalPosition({10.25f, 0, 0.5f});
    // Fractions are counted from the next lower whole number: x gives 0.5 + 0.25, and y gives 0.75
    // for -0.25. With false the child's own fraction is left out.
    EXPECT_EQ(SpriteRoundShiftExtentions::RoundShift(child, true), Vector2(0.75f, 0.75f));
    EXPECT_EQ(SpriteRoundShiftExtentions::RoundShift(child, false), Vector2(0.5f, 0.75f));
    // Halves go to the even neighbour: 0.5 to 0, 1.5 to 2 and -2.5 to -2.
    EXPECT_EQ(SpriteRoundShiftExtentions::RoundVector({0.5f, 1.5f, -2.5f}), Vector3(0, 2, -2));
}

// Stands in for whatever merges meshes and writes down each message it gets, so that the order can
// be compared as one string.
class MergingObject : public Component, public IBatchObject {
public:
    tmBatchingType BatchingType() const override { return type; }
    void SetBatchingType(tmBatchingType value) override {
        type = value;
        diary += value == tmBatchingType::None ? "off " : "on ";
    }
    void MarkMeshModified() override { diary += "mesh "; }
    void MarkMaterialModified() override { diary += "material "; }

    tmBatchingType type = tmBatchingType::None;
    std::string diary;
};

TEST(SpriteBaseMesh, TellsWhoMergesItWhatChanged) {
    World world;
    SceneObject* const object = SceneObject::Create("Merged");
    MergingObject* const merging = object->Add<MergingObject>();
    SpriteBaseMesh* const shape = object->Add<SpriteBaseMesh>();
    Material first, second;
    shape->SetMeshVertices({{0, 0, 0}});
    shape->SetCurrentMaterial(&first);
    shape->SetCurrentMaterial(&first);
    shape->SetMeshVertices({{1, 0, 0}});
    shape->SetCurrentMaterial(&second);
    shape->SetCurrentMaterial(nullptr);
    // The first vertices leave no entry, as there is no material yet. The first material switches
    // merging on, the same one again says nothing, new vertices and another material are told one
    // by one, and no material switches it off.
    EXPECT_EQ(merging->diary, "on mesh material off ");
}
