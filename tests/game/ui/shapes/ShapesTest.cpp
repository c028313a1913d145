/*
 * Draws shape meshes with one small sprite and checks the colours found at chosen points. The
 * fixture writes the atlas that AddShape loads, and a test then sets fields, calls UpdateMesh and
 * asks Seen; after a further change of fields it calls UpdateMesh again before it looks. The
 * strings from Seen are joined, so an expected text names the points in the order they are
 * written.
 */
#include "../../resources/sprites/SpriteFixture.h"
#include "CircleColoredMesh.h"
#include "ColorQuad.h"
#include "GradientQuad.h"
#include "SizeHelper.h"
#include "TorMesh.h"
#include "TrapezoidMesh.h"

namespace {

class ShapesTest : public SpriteFixture {
protected:
    void SetUp() override {
        SpriteFixture::SetUp();
        Write("atlases/plain.png", Image(8, 8, Color32()).EncodePng());
        Write("atlases/plain.json", R"({"pages": [{"texture": "atlases/plain", "size": [8, 8]}],
            "sprites": [{"name": "white", "pixels": [0, 0, 8, 8], "size": [8, 8]}]})");
    }
    template <class T>
    T* AddShape() {
        T* const shape = SceneObject::Create("Shape")->Add<T>();
        shape->SetSprite(Resources::Load<SpriteCollectionData>("atlases/plain"), "white");
        return shape;
    }

    // The keys at 0.5 and 0.51 make a nearly sharp step, so a point well to either side is plain
    // red or plain blue, not a mixture.
    const Gradient redThenBlue{{{0, Color(RED)}, {0.5f, Color(RED)}, {0.51f, Color(BLUE)}, {1, Color(BLUE)}}};
    const float unit = 1 / SizeHelper::HeightFactor();
};

TEST_F(ShapesTest, QuadsChangeTheirColourAlongOneSide) {
    GradientQuad* const quad = AddShape<GradientQuad>();
    quad->size = {40, 20};
    quad->gradientColors = redThenBlue;
    quad->UpdateMesh();
    EXPECT_EQ(Seen(-18, 8) + Seen(18, -8) + Seen(0, 12), "redblue#000000");
    quad->gradientDirection = GradientDirectionEnum::Vertical;
    quad->anchor = SpriteAnchor::LowerLeft;
    quad->UpdateMesh();
    // The quad now covers 0 to 40 by 0 to 20, and the gradient runs upwards: y = 2 is at 0.1 and y
    // = 18 at 0.9.
    EXPECT_EQ(Seen(2, 2) + Seen(38, 18) + Seen(-2, 2), "redblue#000000");
}

TEST_F(ShapesTest, PlainOnesHaveOneColour) {
    ColorQuad* const quad = AddShape<ColorQuad>();
    quad->size = {40, 20};
    quad->anchor = SpriteAnchor::UpperRight;
    quad->color = RED;
    quad->UpdateMesh();
    EXPECT_EQ(Seen(-38, -18) + Seen(2, 2), "red#000000");
    quad->Owner().SetActive(false);
    CircleColoredMesh* const disc = AddShape<CircleColoredMesh>();
    disc->scale = {30, 10, 1};
    disc->color = BLUE;
    disc->UpdateMesh();
    EXPECT_EQ(Seen(0, 0) + Seen(24, 0) + Seen(0, 14) + Seen(26, 8), "blueblue#000000#000000");
}

TEST_F(ShapesTest, TrapezoidsNarrow) {
    TrapezoidMesh* const shape = AddShape<TrapezoidMesh>();
    shape->color = BLUE;
    shape->topWidth = 20 * unit;
    shape->bottomWidth = shape->height = 60 * unit;
    shape->UpdateMesh();
    // Half the width shrinks from 30 at y = -30 to 10 at y = 30. At y = 28 it is about 10.7, so x
    // = 8 is inside and x = 25 is not.
    EXPECT_EQ(Seen(-25, -28) + Seen(8, 28) + Seen(25, 28), "blueblue#000000");
}

TEST_F(ShapesTest, RingsHaveAHoleAndMayBeOpen) {
    TorMesh* const ring = AddShape<TorMesh>();
    ring->smallRadius = 20 * unit;
    ring->bigRadius = 40 * unit;
    ring->gradientColors = redThenBlue;
    ring->UpdateMesh();
    // The gradient runs outwards from the small radius to the big one: 24 is at (24 - 20) / 20 =
    // 0.2, red, and 36 is at 0.8, blue.
    EXPECT_EQ(Seen(0, 0) + Seen(24, 0) + Seen(-36, 0) + Seen(0, 45), "#000000redblue#000000");
    ring->gradientColors = Gradient({{0.5f, Color(RED)}, {1, Color(RED)}});
    ring->UpdateMesh();
    EXPECT_EQ(Seen(24, 0) + Seen(36, 0), "#000000red") << "it begins at its first key";
    ring->gradientColors = redThenBlue;
    ring->segmentAngle = 90;
    ring->UpdateMesh();
    EXPECT_EQ(Seen(17, 17) + Seen(-17, 17) + Seen(17, -17), "red#000000#000000");
    // Soft edges take nothing from the middle.
    ring->smoothWidth = 5;
    ring->UpdateMesh();
    EXPECT_EQ(Seen(25, 25), "red");
}

}  // namespace
