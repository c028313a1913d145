/*
 * Builds a curved band with stands and marks, reads its description and applies it to a second,
 * bare object, which must come out the same. This is done for a platform and for earth. The
 * description has to carry the object's identity and changes made after building, not just the
 * values it was given.
 */
#include <gtest/gtest.h>

#include "BezierObstacle.h"
#include "Collider.h"
#include "Folders.h"
#include "World.h"

namespace {

class ObstaclesTest : public testing::Test {
protected:
    void SetUp() override { Resources::SetFolder(ProjectFolder() / "content"); }
    // Runs before the fixture's members are destroyed, so the resources are unloaded while the
    // world still exists.
    void TearDown() override { Resources::UnloadAll(); }

    static SceneObject* Picture(const char* name, Transform* parent = nullptr) {
        SceneObject* const object = SceneObject::Create(name, parent);
        object->Add<Sprite>()->size = {100, 40};
        return object;
    }
    template <class Band, class Obstacle>
    static BezierObstacle* CreateBand() {
        SceneObject* const object = SceneObject::Create("Band");
        Transform* const place = &object->GetTransform();
        object->Add<PolygonCollider>();
        object->Add<Band>();
        BezierObstacle* const band = object->Add<Obstacle>();
        // Both parents hang below the band, so stands and marks are placed relative to it and can
        // be counted as children.
        band->standParent = &SceneObject::Create("Stands", place)->GetTransform();
        band->decalsParent = &SceneObject::Create("Marks", place)->GetTransform();
        // The pattern for the stands is kept outside the band, so it is not among the children
        // counted later.
        SceneObject* const support = SceneObject::Create("Support");
        auto* const stand = support->Add<BezierPlatformStand>();
        stand->lowerPart = Picture("Lower", &support->GetTransform())->Get<Sprite>();
        band->platformTypeInfos = {{BezierPlatformType::PortGrass, stand, Picture("Mark"), "", ""}};
        return band;
    }

    LogCapture log;  // pictures are packed elsewhere
    // Declared after log, so it is built later and destroyed earlier.
    World world;
};

TEST_F(ObstaclesTest, ABandIsBuiltAgainFromItsDescription) {
    // The two functions differ in their template arguments alone. Each call makes objects of its
    // own, the support included.
    for (BezierObstacle* (*const create)() :
         {&CreateBand<BezierPlatform, BezierObstacle>, &CreateBand<BezierGround, BezierGroundObstacle>}) {
        BezierObstacle& original = *create();
        original.GetTransform().SetLocalPosition({10, 20, 0});
        original.description = {.stepPerPoint = 4,
                                .basePoints = {{0, 300}, {100, 500}, {200, 500}, {300, 300}},
                                .modes = std::vector<BezierControlPointMode>(2),
                                .platformType = BezierPlatformType::PortGrass,
                                .hasStands = true,
                                .distanceBetweenStands = 100,
                                .firstStandHeight = 50,
                                .standPositions = {{0, 10, 0}, {100, 20, 0}},
                                .hasDecals = true,
                                .distanceBetweenDecals = 100,
                                .decalsTransforms = {{{50, 5}, 30}}};
        original.Construct();
        // Moves a finished stand from x = 100 to 150. GetDescription has to report where it is
        // now, not where it was described.
        original.standParent->Children()[1]->SetLocalPosition({150, 30, 0});

        BezierObstacle& copy = *create();
        EXPECT_NE(copy.UID(), original.UID());
        copy.SetDescription(original.GetDescription());
        // The copy takes over the UID, so from here on both objects have the same one.
        EXPECT_EQ(copy.UID(), original.UID());
        EXPECT_EQ(copy.Owner().name, original.TemplateName());
        EXPECT_EQ(XY(copy.Position()), Vector2(10, 20));
        ASSERT_EQ(copy.standParent->Children().size(), 2u);
        EXPECT_EQ(copy.standParent->Children()[1]->LocalPosition().x, 150);
        EXPECT_EQ(copy.standParent->Children()[1]->Owner().template GetInChildren<Sprite>()->size.y, 80);
        ASSERT_EQ(copy.decalsParent->Children().size(), 1u);
        EXPECT_NEAR(copy.decalsParent->Children()[0]->LocalAngle(), 30, 0.01f);
        BezierPlatform& band = *copy.Get<BezierPlatform>();
        // Four base points make one curve, which stepPerPoint = 4 cuts into four stretches.
        EXPECT_EQ(band.Band().StretchCount(), 4);
        EXPECT_EQ(band.MeshVertices(), original.Get<BezierPlatform>()->MeshVertices());
        // Earth reaches down to the height of its object.
        EXPECT_EQ(copy.Get<PolygonCollider>()->ContainsPoint({160, 100}), copy.TemplateName() == "BezierGround");
    }
}

}  // namespace
