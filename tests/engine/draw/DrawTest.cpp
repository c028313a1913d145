/*
 * Draws small scenes into a real window and compares single pixels with the colors expected there.
 * A test places objects in the world, and Seen then runs one frame and reads one pixel of the
 * captured picture, so each look also moves time on by 0.02 seconds. A smaller z is nearer to the
 * camera, and the squares of a test share one mesh. The last tests need no window: they check the
 * arithmetic of Image and Screen, and that a world without a display keeps running.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "Camera.h"
#include "GraphicsWindow.h"
#include "MeshRenderer.h"
#include "ParticleSystem.h"
#include "Screen.h"
#include "TemporaryFolder.h"
#include "TrailRenderer.h"
#include "World.h"

// GoogleTest looks for this in the namespace of Color32, so it stands outside the unnamed one.
// Failed comparisons then show red as #FF0000; alpha is left out.
static void PrintTo(const Color32& color, std::ostream* out) {
    *out << fmt::format("#{:02X}{:02X}{:02X}", color.r, color.g, color.b);
}

namespace {

using Mask = Material::Mask;

constexpr Color RED{1, 0, 0, 1}, GREEN{0, 1, 0, 1}, BLUE{0, 0, 1, 1}, BLACK{0, 0, 0, 1}, WHITE;

// A picture of 80 x 60 pixels, one for each unit of the world; (0, 0) is in its middle.
class DrawTest : public testing::Test {
protected:
    // The square has sides of 1 around its middle, so the scale of an object is its side in units.
    // Its texture coordinates grow to the right and upwards.
    DrawTest() {
        square.SetVertices({{-0.5f, -0.5f, 0}, {-0.5f, 0.5f, 0}, {0.5f, 0.5f, 0}, {0.5f, -0.5f, 0}});
        square.SetUV({{0, 0}, {0, 1}, {1, 1}, {1, 0}});
        square.SetTriangles({0, 1, 2, 0, 2, 3});
    }

    // ASSERT_TRUE returns from the function it is in and can't be used in a constructor, so the
    // window is checked here.
    void SetUp() override {
        ASSERT_TRUE(window.CanDraw());
        camera = AddCamera();
    }

    Camera* AddCamera() {
        Camera* const added = SceneObject::Create("Camera")->Add<Camera>();
        // Half of the height that is seen: 60 units on 60 pixels.
        added->orthographicSize = 30;
        return added;
    }

    // The material isn't copied, so a test may change it later and see the effect. It has to live
    // as long as frames are drawn with it.
    MeshRenderer* AddSquare(Vector3 center, float size, Color color, Material* material = nullptr) {
        SceneObject* const object = SceneObject::Create("Square");
        object->GetTransform().SetPosition(center);
        object->GetTransform().SetLocalScale(Vector3(size));
        MeshRenderer* const renderer = object->Add<MeshRenderer>();
        renderer->mesh = &square;
        renderer->color = color;
        renderer->SetSharedMaterial(material);
        return renderer;
    }

    // Takes world units from the middle of the picture. Rows are counted from the top, so y is
    // turned around: (20, 10) is the pixel (60, 20).
    Color32 Seen(int x, int y) {
        world.Step(0.02f);
        return Screen::Capture().At(40 + x, 30 - y);
    }

    // Members are made in this order and destroyed in reverse, so the window is there during the
    // whole life of the world.
    GraphicsWindow window{80, 60};
    World world;
    Mesh square;
    Camera* camera = nullptr;
};

TEST_F(DrawTest, ShapesStandWhereTheyAre) {
    AddSquare({20, 10, 0}, 10, RED);
    // The square reaches from 15 to 25 and from 5 to 15. An upside-down picture would show it at
    // (20, -10).
    EXPECT_EQ(Seen(20, 10), Color32(RED));
    EXPECT_EQ(Seen(16, 14), Color32(RED));
    EXPECT_EQ(Seen(20, -10), Color32(BLACK));
    EXPECT_EQ(Seen(13, 10), Color32(BLACK));
}

TEST_F(DrawTest, TexturesStandUpright) {
    Texture texture(2, 2);
    texture.filter = Texture::Filter::Nearest;
    // Pixels go row by row from the top: red and green above, blue and white below.
    texture.ChangePixels().pixels = {RED, GREEN, BLUE, WHITE};
    Material material(&texture);
    MeshRenderer* const renderer = AddSquare({0, 0, 0}, 20, WHITE, &material);
    EXPECT_EQ(Seen(-5, 5), Color32(RED));
    EXPECT_EQ(Seen(5, 5), Color32(GREEN));
    EXPECT_EQ(Seen(-5, -5), Color32(BLUE));

    texture.ChangePixels().At(0, 0) = WHITE;
    EXPECT_EQ(Seen(-5, 5), Color32(WHITE)) << "a change of the pixels must be seen";

    // OwnMaterial gives this renderer a material of its own. With half the scale and no offset,
    // the lower left quarter fills the square, and that is blue.
    renderer->OwnMaterial().textureScale = {0.5f, 0.5f};
    EXPECT_EQ(Seen(5, 5), Color32(BLUE)) << "a quarter of the texture covers all";
    EXPECT_EQ(material.textureScale, Vector2(1.0f)) << "others keep the shared material as it was";
}

TEST_F(DrawTest, ASecondTextureTintsTheFirst) {
    Texture texture(2, 1), shade(2, 1);
    texture.filter = shade.filter = Texture::Filter::Nearest;
    texture.ChangePixels().pixels = {RED, WHITE};
    shade.ChangePixels().pixels = {BLACK, GREEN};
    Material material(&texture);
    material.secondTexture = &shade;
    // The second texture has coordinates of its own; here they are the same as those of the first.
    square.SetUV2(square.UV());
    AddSquare({0, 0, 0}, 20, WHITE, &material);
    // The two colors are multiplied: red by black is black, white by green is green.
    EXPECT_EQ(Seen(-5, 5), Color32(BLACK));
    EXPECT_EQ(Seen(5, 5), Color32(GREEN));
    // The first texture now shows only its white half, but the left side stays black because the
    // second one still begins with black there.
    material.textureOffset.x = material.textureScale.x = 0.5f;
    EXPECT_EQ(Seen(-5, 5), Color32(BLACK)) << "each shows a part of its own";
    material.secondTextureOffset.x = material.secondTextureScale.x = 0.5f;
    EXPECT_EQ(Seen(-5, 5), Color32(GREEN));
}

TEST_F(DrawTest, WhatIsHalfTransparentLetsTheRestThrough) {
    AddSquare({0, 0, 1}, 20, RED);
    Material veil;
    veil.color = GREEN.WithAlpha(0.5f);
    AddSquare({0, 0, 0}, 20, WHITE, &veil);
    const Color32 seen = Seen(0, 0);
    // Half of the red stays and half of the green is added, 127.5 each, so either rounding is
    // accepted.
    EXPECT_NEAR(seen.r, 127, 1);
    EXPECT_NEAR(seen.g, 128, 1);
    EXPECT_EQ(seen.b, 0);
}

TEST_F(DrawTest, LightBrightensWhatIsBehindIt) {
    AddSquare({0, 0, 1}, 20, RED);
    ParticleSystem* const glow = SceneObject::Create("Glow")->Add<ParticleSystem>();
    glow->isLight = true;
    glow->color = {0.2f, 0.4f, 0, 1};
    glow->speed = {0, 0};
    glow->Emit(1);
    // Light is added to what is there: 255 + 51 red stops at 255, and 0.4 of 255 makes 102 green.
    EXPECT_EQ(Seen(0, 0), Color32(255, 102, 0));
}

// Each step changes one thing that outweighs everything before it. From weakest to strongest: age,
// distance, render order of the material, sorting order, sorting layer.
TEST_F(DrawTest, WhatIsInFrontIsDecidedStepByStep) {
    SortingLayer::SetOrder({"Default", "Front"});
    Material early, late;
    late.renderOrder = 1;
    MeshRenderer* const first = AddSquare({0, 0, 0}, 20, RED, &early);
    MeshRenderer* const second = AddSquare({0, 0, 0}, 20, GREEN, &early);
    EXPECT_EQ(Seen(0, 0), Color32(GREEN)) << "the younger one";
    first->GetTransform().SetPosition({0, 0, -1});
    EXPECT_EQ(Seen(0, 0), Color32(RED)) << "the nearer one";
    second->SetSharedMaterial(&late);
    EXPECT_EQ(Seen(0, 0), Color32(GREEN)) << "the later material";
    first->sortingOrder = 1;
    EXPECT_EQ(Seen(0, 0), Color32(RED)) << "the higher sorting order";
    second->sortingLayer = "Front";
    EXPECT_EQ(Seen(0, 0), Color32(GREEN)) << "the layer in front";
    // A name that isn't in the order gives no place in front, so red shows again.
    second->sortingLayer = "Unknown";
    EXPECT_EQ(Seen(0, 0), Color32(RED));
}

class Hole : public Renderer {
public:
    // The bounds lie around the object, in the middle of the picture, so that it isn't left out as
    // unseen.
    Bounds GetBounds() const override { return {Position(), Vector3(10)}; }
    void Draw(Batch&) override { throw std::runtime_error("nothing to see"); }
};

TEST_F(DrawTest, WhatCantBeDrawnHidesNobody) {
    AddSquare({0, 0, 0}, 20, RED);
    Hole* const hole = SceneObject::Create("Hole")->Add<Hole>();
    // Farthest away, so its turn comes before the two squares, and an exception that got out would
    // take them along.
    hole->SetPosition({0, 0, 5});
    const MeshRenderer* const green = AddSquare({0, 0, -5}, 10, GREEN);
    LogCapture log;
    EXPECT_EQ(Seen(0, 0), Color32(GREEN));
    // Outside the green square, which ends at 5, but inside the red one, which ends at 10.
    EXPECT_EQ(Seen(8, 0), Color32(RED));
    EXPECT_TRUE(log.Mentions("Hole of \"Hole\" failed: nothing to see"));
    DestroyNow(&hole->Owner());
    DestroyNow(&green->Owner());
    EXPECT_EQ(Seen(0, 0), Color32(RED));
}

TEST_F(DrawTest, MasksShowInsideOrOutside) {
    Material hole, inside, outside;
    hole.mask = Mask::Write;
    inside.mask = Mask::ShowInside;
    outside.mask = Mask::ShowOutside;
    // The mask reaches from -15 to -5. It lies behind the other squares because a mask only works
    // on what is drawn after it.
    AddSquare({-10, 0, 4}, 10, WHITE, &hole);
    AddSquare({0, 0, 3}, 40, RED, &inside);
    AddSquare({0, 0, 2}, 30, BLUE, &outside);
    EXPECT_EQ(Seen(-10, 0), Color32(RED));
    EXPECT_EQ(Seen(0, 0), Color32(BLUE));
    // Inside the red square, but outside the mask and beyond the blue square's edge at 15, so
    // nothing is drawn here.
    EXPECT_EQ(Seen(18, 0), Color32(BLACK));

    // A second mask knows nothing of the first one.
    AddSquare({10, 0, 1}, 10, WHITE, &hole);
    // Green would reach from -20 to 20 but is kept to the new mask, from 5 to 15. At -10 the red
    // drawn earlier remains.
    AddSquare({0, 0, 0}, 40, GREEN, &inside);
    EXPECT_EQ(Seen(10, 0), Color32(GREEN));
    EXPECT_EQ(Seen(-10, 0), Color32(RED));
}

TEST_F(DrawTest, CamerasShowTheirLayersInTheirPartOfTheWindow) {
    Camera* const map = AddCamera();
    map->depth = 1;
    // The right half of the window, 40 pixels wide, so the middle of this camera is seen at x =
    // 20.
    map->viewport = {0.5f, 0, 0.5f, 1};
    map->clears = true;
    map->background = BLUE;
    map->cullingMask = {"Map"};
    AddSquare({0, 0, 0}, 10, RED);
    AddSquare({0, 0, 0}, 10, GREEN)->Owner().layer = Layers::Index("Map");
    camera->cullingMask = {"Default"};
    EXPECT_EQ(Seen(-3, 0), Color32(RED));
    // The red square reaches to 5, but the second camera is drawn later and first fills its half
    // with blue.
    EXPECT_EQ(Seen(3, 0), Color32(BLUE));
    EXPECT_EQ(Seen(20, 0), Color32(GREEN));

    // A turned camera: its right is the world's up.
    map->GetTransform().SetAngle(90);
    map->GetTransform().SetPosition({0, -10, 0});
    // Ten pixels right of its middle, this camera looks ten units up from y = -10, which is where
    // the green square is.
    EXPECT_EQ(Seen(20 + 10, 0), Color32(GREEN));
}

TEST_F(DrawTest, BehindAClosedCurtainNothingIsDrawn) {
    Camera* const front = AddCamera();
    front->depth = 1;
    front->cullingMask = {"UI"};
    camera->cullingMask = {"Default"};
    AddSquare({0, 0, 0}, 100, RED);
    AddSquare({0, 0, 0}, 100, GREEN)->Owner().layer = Layers::Index("UI");
    // One that shows what it hides, and doesn't reach the window's upper edge yet.
    MeshRenderer* const curtain = AddSquare({0, -11, -1}, 80, {0, 0, 1, 0.5f});
    curtain->Owner().layer = Layers::Index("UI");
    curtain->isOpaque = true;
    AddSquare({0, 0, -2}, 10, WHITE)->Owner().layer = Layers::Index("UI");
    EXPECT_GT(Seen(20, 0).g, 100);
    // Now it reaches from -50 to 30 and covers the window exactly. Being marked as opaque, it
    // stands for all behind it, so no green comes through its half-transparent blue.
    curtain->SetPosition({0, -10, -1});
    EXPECT_EQ(Seen(20, 0).g, 0);
    EXPECT_GT(Seen(20, 0).b, 100);
    EXPECT_EQ(Seen(0, 0), Color32(WHITE)) << "that is in front of it";
}

TEST_F(DrawTest, CamerasKnowWhereThingsAreOnTheScreen) {
    camera->viewport = {0.5f, 0, 0.5f, 1};
    camera->GetTransform().SetPosition({100, 50, -10});
    camera->GetTransform().SetAngle(90);
    const Vector3 pixel = camera->WorldToScreen({100, 65, 5});
    // The viewport's middle is the pixel (60, 30). The point is 15 units above the camera, which
    // is to the right for a camera turned by 90 degrees. Its depth is 5 - (-10) = 15, and the way
    // back needs that too.
    EXPECT_NEAR(pixel.x, 60 + 15, 1e-3f);
    EXPECT_NEAR(pixel.y, 30, 1e-3f);
    EXPECT_NEAR(pixel.z, 15, 1e-3f);
    EXPECT_LT(Length(camera->ScreenToWorld(pixel) - Vector3(100, 65, 5)), 1e-3f);
}

TEST_F(DrawTest, ClonesTakeTheirMaterialAlong) {
    MeshRenderer* const original = AddSquare({-20, 0, 0}, 10, WHITE);
    original->OwnMaterial().color = RED;
    MeshRenderer* const copy = Clone(original);
    copy->SetPosition({20, 0, 0});
    // Both renderers change their own material after cloning, and the original is destroyed. The
    // copy stays red only if it shares nothing with it.
    copy->OwnMaterial().renderOrder = 1;
    original->OwnMaterial().color = GREEN;
    DestroyNow(&original->Owner());
    EXPECT_EQ(Seen(20, 0), Color32(RED));
}

TEST_F(DrawTest, PicturesComeFromFilesAndBrokenOnesAreSeen) {
    const TemporaryFolder folder;
    std::ofstream(folder / "good.png") << Image(3, 2, RED).EncodePng();
    // Signature and header take the first 33 bytes of a PNG, so the size of the picture is still
    // readable but its data breaks off.
    std::ofstream(folder / "broken.png") << Image(30, 20, RED).EncodePng().substr(0, 60);
    std::ofstream(folder / "red.json") << R"({ "texture": "good", "mask": "ShowOutside" })";
    Resources::SetFolder(folder);

    Texture* const good = Resources::Load<Texture>("good");
    ASSERT_TRUE(good);
    EXPECT_EQ(good->Width(), 3);
    EXPECT_EQ(good->Pixels().At(2, 1), Color32(RED));
    EXPECT_EQ(Resources::Load<Texture>("missing"), nullptr);

    Material* const material = Resources::Load<Material>("red");
    ASSERT_TRUE(material);
    // The very same object as the one loaded by name, not a second copy of the file.
    EXPECT_EQ(material->texture, good);
    EXPECT_EQ(material->mask, Mask::ShowOutside);

    AddSquare({0, 0, 0}, 50, WHITE, material);
    // No mask has been drawn, so everywhere counts as outside.
    EXPECT_EQ(Seen(20, 20), Color32(RED));
    EXPECT_EQ(good->Pixels().At(2, 1), Color32(RED)) << "also when only the graphics card had them";

    LogCapture log;
    // Unlike a missing file, a broken one gives a texture, one bright enough to be noticed, and
    // the log names the file.
    Material broken(Resources::Load<Texture>("broken"));
    AddSquare({0, 0, 0}, 50, WHITE, &broken);
    const Color32 seen = Seen(20, 20);
    EXPECT_TRUE(log.Mentions("broken.png"));
    EXPECT_GT(seen.r + seen.b, 200);
    // Resources are kept outside of the test, so what came from this temporary folder must not
    // stay for the next one.
    Resources::UnloadAll();
}

TEST_F(DrawTest, LinesAreBandsThroughTheirPoints) {
    LineRenderer* const line = SceneObject::Create("Line")->Add<LineRenderer>();
    // One point comes twice: a piece without length has no direction and must not spoil the band.
    line->points = {{-20, -10, 0}, {20, -10, 0}, {20, -10, 0}, {20, 20, 0}};
    line->width = 6;
    // A width of 6 is 3 to each side, so the band lies between -13 and -7.
    EXPECT_EQ(Seen(-19, -8), Color32(WHITE));
    EXPECT_EQ(Seen(-19, -6), Color32(BLACK));
    EXPECT_EQ(Seen(22, -12), Color32(WHITE)) << "corners are filled";
    EXPECT_EQ(Seen(18, 15), Color32(WHITE));
    line->colorAlong = Gradient({{0, RED}, {1, BLUE}});
    // The colors run along the whole length of 70: this place is 1 behind the start, the next one
    // 2 before the end.
    EXPECT_GT(Seen(-19, -10).r, 240);
    EXPECT_GT(Seen(20, 18).b, 240);
}

TEST_F(DrawTest, TrailsFollowAndFade) {
    TrailRenderer* const trail = SceneObject::Create("Shell")->Add<TrailRenderer>();
    trail->time = 0.2f;
    trail->minimumStep = 1;
    trail->width = 4;
    // Two units in 0.02 seconds, so a trail of 0.2 seconds is about 20 units long.
    for (int x = -20; x <= 20; x += 2) {
        trail->SetPosition({x, 0, 0});
        world.Step(0.02f);
    }
    EXPECT_EQ(Seen(19, 0), Color32(WHITE));
    // The head passed here about 7.5 steps before the loop ended, and two calls of Seen make it
    // 9.5, just under the ten that a trail lives. At -5 it is long over.
    EXPECT_EQ(Seen(5, 0), Color32(WHITE));
    EXPECT_EQ(Seen(-5, 0), Color32(BLACK));
    world.Run(0.3f);
    EXPECT_EQ(Seen(19, 0), Color32(BLACK));
}

// Whether or not the delay ends with a frame.
TEST_F(DrawTest, ABurstComesOnce) {
    // 0.05 is the delay that isn't a whole number of 0.02 second steps.
    for (const float delay : {0.0f, 0.02f, 0.05f, 0.06f}) {
        ParticleSystem* const sparks = SceneObject::Create("Sparks")->Add<ParticleSystem>();
        sparks->startDelay = delay;
        sparks->rate = 0;
        sparks->bursts = {{0, 3}, {0.04f, 2}};
        sparks->Stop();
        sparks->Play();
        // Even the longest delay has its second burst at 0.06 + 0.04 = 0.1 seconds, so by now 3 +
        // 2 particles have come, and any more would be a burst repeated.
        world.Run(0.2f);
        EXPECT_EQ(sparks->Count(), 5) << delay;
    }
}

TEST_F(DrawTest, ParticlesFlyAndVanish) {
    SceneObject* const object = SceneObject::Create("Sparks");
    object->GetTransform().SetLocalScale(Vector3(2));
    ParticleSystem* const sparks = object->Add<ParticleSystem>();
    sparks->rate = 0;
    sparks->bursts = {{0, 3}};
    sparks->duration = 0.5f;
    sparks->direction = 0;
    sparks->spread = 0;
    sparks->speed = {10, 10};
    sparks->size = {2, 2};
    sparks->lifetime = {1, 1};
    world.Step(0.02f);
    EXPECT_EQ(sparks->Count(), 3);
    // Moved after the burst: the particles are still looked for at height 0.
    object->GetTransform().SetPosition({0, 20, 0});
    world.Run(0.5f);
    // A speed of 10 at twice the scale is 20 units a second, about 10 units in the half second.
    EXPECT_EQ(Seen(10, 0), Color32(WHITE)) << "twice as fast with twice the scale, and not tied to the object";
    // It stops playing after its duration of 0.5 seconds, but stays alive until its particles
    // reach their lifetime of 1.
    EXPECT_FALSE(sparks->IsPlaying());
    EXPECT_TRUE(sparks->IsAlive());
    world.Run(0.5f);
    EXPECT_FALSE(sparks->IsAlive());

    // Followers stay with their object, and a hidden object has none left.
    sparks->staysInWorld = false;
    sparks->speed = {0, 0};
    sparks->Play();
    world.Step(0.02f);
    object->GetTransform().SetPosition({-30, 0, 0});
    EXPECT_EQ(Seen(-30, 0), Color32(WHITE));
    object->SetActive(false);
    // No step in between: hiding the object removes the particles at once.
    EXPECT_EQ(sparks->Count(), 0);
}

TEST(Image, HalvesAnySize) {
    Image picture(3, 2);
    picture.pixels = {RED, RED, WHITE, BLACK, BLACK, WHITE};
    const Image half = picture.Halved();
    EXPECT_EQ(std::pair(half.width, half.height), std::pair(1, 1));
    // Only the left 2 x 2 pixels count, two red and two black: 510 / 4, rounded down. The odd
    // third column is left out.
    EXPECT_EQ(half.pixels[0], Color32(127, 0, 0));
    Image column(1, 3);
    column.pixels = {GREEN, GREEN, BLACK};
    EXPECT_EQ(column.Halved().pixels, std::vector<Color32>{GREEN});
    // A side of 1 stays 1, so halving never ends in an empty picture.
    EXPECT_EQ(column.Halved().Halved().pixels, std::vector<Color32>{GREEN});
}

TEST(Screen, HasBarsInAWindowThatIsTooHighOrTooWide) {
    Screen::SetMaxHeightToWidth(0.75f);
    Screen::SetSize(600, 1000);
    EXPECT_EQ(std::pair(Screen::Width(), Screen::Height()), std::pair(600, 450));
    // The bars take (1000 - 450) / 2 = 275 pixels each. The argument is a share of the whole
    // window, so half of the height is 500 - 275 = 225, and 0.275 is just the lower edge.
    EXPECT_EQ(Screen::PixelAt({0.5f, 0.5f}), Vector2(300, 225));
    EXPECT_EQ(Screen::PixelAt({1, 0.275f}), Vector2(600, 0));
    Screen::SetSize(600, 300);
    EXPECT_EQ(Screen::PixelAt({1, 1}), Vector2(600, 300));

    Screen::SetMaxWidthToHeight(1.5f);
    EXPECT_EQ(std::pair(Screen::Width(), Screen::Height()), std::pair(450, 300));
    EXPECT_EQ(Screen::PixelAt({0.5f, 0.5f}), Vector2(225, 150));
    // The bars are now at the sides, 75 pixels each, and an eighth of 600 is exactly where the
    // left one ends.
    EXPECT_EQ(Screen::PixelAt({0.125f, 1}), Vector2(0, 300));
    Screen::SetMaxWidthToHeight(INFINITY);
    EXPECT_EQ(Screen::Width(), 600);
    // The limits are static, so they are lifted again for the tests that follow.
    Screen::SetMaxHeightToWidth(INFINITY);
}

TEST(NoDisplay, TheWorldGoesOn) {
    World world;
    const Camera* const camera = SceneObject::Create("Camera")->Add<Camera>();
    SceneObject::Create("Shape")->Add<MeshRenderer>();
    Screen::SetSize(200, 100);
    world.Run(0.1f);
    EXPECT_EQ(camera->Aspect(), 2);
    EXPECT_TRUE(Screen::Capture().IsEmpty());
}

}  // namespace
