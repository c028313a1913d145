/*
 * Checks how a GUILayouter shares its length among the cells below it, how layouts nest and follow
 * the window, and how a Grid arranges its children. Most tests build a layouter with Layouter and
 * Cell, hand it a rectangle, and compare the middles of the cells as given by Places. Layouters
 * without a given rectangle are laid out by a step of the world. The screen size and the Retina
 * setting are shared by the whole program, so the fixture sets both before each test.
 */
#include <gtest/gtest.h>

#include "GUILayoutCell.h"
#include "GUILayouter.h"
#include "Grid.h"
#include "Retina.h"
#include "Screen.h"
#include "TweenGUICellSize.h"
#include "World.h"

namespace {

using CellType = GUILayoutCellType;

class LayoutTest : public testing::Test {
protected:
    void SetUp() override {
        Screen::SetSize(2208, 1242);
        // Keeps sizes as they are written, without the doubling that some tests switch on again.
        Retina::Set(false);
    }
    void TearDown() override { Retina::Set(true); }

    static GUILayouter* Layouter(GUILayouterType type, Transform* parent = nullptr) {
        GUILayouter* const layouter = SceneObject::Create("Layouter", parent)->Add<GUILayouter>();
        layouter->type = type;
        return layouter;
    }
    static GUILayoutCell* Cell(GUILayouter* layouter, CellType type, float size) {
        GUILayoutCell* const cell = SceneObject::Create("Cell", &layouter->GetTransform())->Add<GUILayoutCell>();
        cell->type = type;
        // Written directly, because SetSizeValue would double the number on a Retina screen.
        cell->sizeValue = size;
        return cell;
    }
    // The middles of the cells along the direction of the layouter, in the order of the children.
    static std::vector<float> Places(const GUILayouter* layouter) {
        std::vector<float> places;
        for (const Transform* const cell : layouter->GetTransform().Children()) {
            const Vector3 place = cell->LocalPosition();
            places.push_back(layouter->type == GUILayouterType::Horizontal ? place.x : place.y);
        }
        return places;
    }
    static void ExpectNear(const std::vector<float>& found, const std::vector<float>& expected) {
        ASSERT_EQ(found.size(), expected.size());
        for (size_t i = 0; i < found.size(); ++i) {
            EXPECT_NEAR(found[i], expected[i], 1e-3) << "cell " << i;
        }
    }

    World world;
};

TEST_F(LayoutTest, CellsShareTheLength) {
    for (const GUILayouterType type : {GUILayouterType::Horizontal, GUILayouterType::Vertical}) {
        GUILayouter* const layouter = Layouter(type);
        Cell(layouter, CellType::FixedSize, 200);
        Cell(layouter, CellType::Flexible, 1);
        const GUILayoutCell* const wide = Cell(layouter, CellType::Flexible, 3);
        Cell(layouter, CellType::RelativeFixedSize, 0.1f);
        layouter->SetOccupiedPixels({0, 0, 1000, 1000});
        // Fixed cells take 200 and a tenth of 1000, which leaves 700 for shares of 1 and 3: 175
        // and 525. The cells thus begin at 0, 200, 375 and 900, and half their length further on
        // are the middles.
        ExpectNear(Places(layouter), {100, 287.5f, 637.5f, 950});
        EXPECT_EQ(wide->ReceivedRect().Size(),
                  type == GUILayouterType::Horizontal ? Vector2(525, 1000) : Vector2(1000, 525));
        layouter->isInversed = true;
        layouter->UpdateLayout();
        // Each place is now 1000 less the one before.
        ExpectNear(Places(layouter), {900, 712.5f, 362.5f, 50});
    }
}

TEST_F(LayoutTest, CellsBeginAtWholePixels) {
    GUILayouter* const layouter = Layouter(GUILayouterType::Horizontal);
    GUILayoutCell* const first = Cell(layouter, CellType::Flexible, 1);
    for (int i = 0; i < 2; ++i) {
        Cell(layouter, CellType::Flexible, 1);
    }
    layouter->SetOccupiedPixels({0, 0, 100, 10});
    // A third of 100 is 33.333, but the second and third cell begin at 33 and 66. Adding half a
    // cell, 16.667, gives the middles.
    ExpectNear(Places(layouter), {16.667f, 49.667f, 82.667f});

    for (const Transform* const cell : layouter->GetTransform().Children()) {
        // The shares now add up to zero, and dividing by that sum must not spoil the places.
        cell->Get<GUILayoutCell>()->sizeValue = 0;
    }
    layouter->UpdateLayout();
    ExpectNear(Places(layouter), {0, 0, 0});
    DestroyNow(&first->Owner());
    // There is nothing to compare here: the update only has to cope with a cell that is gone.
    layouter->UpdateLayout();
}

TEST_F(LayoutTest, DesignersPixelsAreDoubledOnceOnARetinaScreen) {
    Retina::Set(true);
    GUILayoutCell* const cell = SceneObject::Create("Cell")->Add<GUILayoutCell>();
    cell->SetSizeValue(140);
    EXPECT_FLOAT_EQ(cell->SizeValue(), 280);
    // The copy must not double the size a second time to 560.
    EXPECT_FLOAT_EQ(Clone(cell)->SizeValue(), 280);
    cell->SetFixedSizeValue(140);
    EXPECT_FLOAT_EQ(Clone(cell)->SizeValue(), 140);
}

TEST_F(LayoutTest, LayoutsFillTheWindowAndTheCellsOfOthers) {
    Retina::Set(true);
    GUILayouter* const outer = Layouter(GUILayouterType::Horizontal);
    Cell(outer, CellType::Flexible, 1);
    GUILayoutCell* const right = Cell(outer, CellType::Flexible, 1);
    GUILayouter* const inner = Layouter(GUILayouterType::Vertical, &right->GetTransform());
    right->cellContentAnchor = AnchorType::Bottom;
    // Hands the rectangle of the right cell on to the inner layouter.
    right->layoutHandlerObjects = {&inner->Owner()};
    Cell(inner, CellType::Flexible, 1);
    const Transform& topRight = Cell(inner, CellType::Flexible, 1)->GetTransform();
    world.Step(0.02f);
    // Positions count from the middle of the window.
    EXPECT_EQ(XY(topRight.Position()), Vector2(552, 310.5f));

    Screen::SetSize(2760, 1242);
    GUIOrientationManager::OnDeviceOrientationChanged(GUILayouterRotationType::Landscape);
    world.Step(0.02f);
    // A quarter of each side again: 2428 / 4 and 1092 / 4.
    EXPECT_EQ(XY(topRight.Position()), Vector2(607, 273)) << "a tall phone has 2428 x 1092 reference pixels";
}

TEST_F(LayoutTest, LayoutsForOtherRotationsAreHidden) {
    GUILayouter* const portrait = Layouter(GUILayouterType::Horizontal);
    portrait->rotationType = GUILayouterRotationType::Portrait;
    world.Step(0.02f);
    EXPECT_FALSE(portrait->Owner().IsActive());
    GUIOrientationManager::OnDeviceOrientationChanged(GUILayouterRotationType::Portrait);
    EXPECT_TRUE(portrait->Owner().IsActive());
}

TEST_F(LayoutTest, ACellMovesItsNeighboursWhileItGrows) {
    GUILayouter* const layouter = Layouter(GUILayouterType::Horizontal);
    GUILayoutCell* const cell = Cell(layouter, CellType::FixedSize, 0);
    Cell(layouter, CellType::FixedSize, 100);
    layouter->SetOccupiedPixels({0, 0, 1000, 100});
    TweenGUICellSize* const tween = cell->Owner().Add<TweenGUICellSize>();
    tween->target = cell;
    tween->endSize = 200;
    tween->SetEndState();
    world.Run(0.5f);
    // Halfway the first cell is 100 long, so the middle of its neighbour is at 100 + 50.
    EXPECT_NEAR(Places(layouter)[1], 150, 5);
}

TEST_F(LayoutTest, GridsBeginANewLineWhenOneIsFull) {
    Grid* const grid = SceneObject::Create("Grid")->Add<Grid>();
    for (const char* name : {"d", "c", "b", "a"}) {
        SceneObject::Create(name, &grid->GetTransform());
    }
    grid->maxPerLine = 3;
    world.Step(0.02f);
    // Unsorted, the line holds d, c and b at steps of 200, and a begins the next one. Sorted and
    // vertical, a, b and c fill the first column and d begins the second.
    EXPECT_EQ(grid->GetTransform().FindChild("b")->LocalPosition(), Vector3(400, 0, 0));
    EXPECT_EQ(grid->GetTransform().FindChild("a")->LocalPosition(), Vector3(0, -200, 0));
    grid->sorted = true;
    grid->arrangement = Arrangement::Vertical;
    grid->Reposition();
    EXPECT_EQ(grid->GetTransform().FindChild("b")->LocalPosition(), Vector3(0, -200, 0));
    EXPECT_EQ(grid->GetTransform().FindChild("d")->LocalPosition(), Vector3(200, 0, 0));
}

}  // namespace
