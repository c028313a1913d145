/*
 * Checks the conversion from window sizes to reference pixels, the factors derived from the
 * screen, and the report of turns by GUIOrientationManager. Screen, Retina and Input keep their
 * values between tests, so each test sets what it depends on. The orientation tests also need a
 * World, in which the manager notices turns and the setters live on objects.
 */
#include <gtest/gtest.h>

#include "GUIOrientationManager.h"
#include "Retina.h"
#include "Screen.h"
#include "ScreenDimensions.h"
#include "SizeHelper.h"
#include "SizeSetter.h"
#include "World.h"

namespace {

TEST(ScreenDimensionsTest, BringEveryWindowToReferencePixels) {
    struct {
        int width, height;
        bool isRetina;
        int referenceWidth, referenceHeight;
    } const WINDOWS[] = {
        {1920, 1080, true, 2208, 1242}, {1920, 1080, false, 1104, 621}, {2208, 1242, true, 2208, 1242},
        {1280, 720, true, 2208, 1242},  {2340, 1080, true, 2428, 1120}, {1080, 1920, true, 1242, 2208},
        {1024, 768, true, 2208, 1656},
    };
    for (const auto& window : WINDOWS) {
        Screen::SetSize(window.width, window.height);
        Retina::Set(window.isRetina);
        EXPECT_EQ(ScreenDimensions::Width(), window.referenceWidth) << window.width << " x " << window.height;
        EXPECT_EQ(ScreenDimensions::Height(), window.referenceHeight) << window.width << " x " << window.height;
    }
    Retina::Set(true);
    Screen::SetSize(1920, 1080);
    // 2208 / 1920.
    EXPECT_FLOAT_EQ(ScreenDimensions::GuiScale(), 1.15f);
}

TEST(SizeHelperTest, HalvesAreRoundedAwayFromZero) {
    // 1.25 can be stored exactly, so it is a true half and not a value slightly beside one.
    const Vector3 vector(1.25f, -1.25f, 0.04f);
    const Vector3 rounded = SizeHelper::RoundVector3(vector, RoundFloatEnum::RoundTo1DiginAfterPoint);
    EXPECT_NEAR(glm::distance(rounded, Vector3(1.3f, -1.3f, 0)), 0, 1e-5);
    EXPECT_EQ(SizeHelper::RoundVector3(vector, RoundFloatEnum::DontRoundFloat), vector);
}

class OrientationTest : public testing::Test {
protected:
    void SetUp() override {
        Screen::SetSize(2208, 1242);
        Input::SetOrientation(DeviceOrientation::LandscapeLeft);
    }
    void TearDown() override { Input::SetOrientation(DeviceOrientation::LandscapeLeft); }

    World world;
};

TEST_F(OrientationTest, FactorsAreForLandscapeFromTheFirstRead) {
    EXPECT_FLOAT_EQ(SizeHelper::WidthFactor(), 2208 / 1136.0f);
    EXPECT_FLOAT_EQ(SizeHelper::HeightFactor(), 1242 / 640.0f);
}

TEST_F(OrientationTest, TellsEveryTurnOnce) {
    std::string turns;
    // The subscription has to be kept in a variable, as it ends together with this object.
    const Subscription listening = GUIOrientationManager::OnDeviceOrientationChanged.Subscribe(
        [&](GUILayouterRotationType type) { turns += std::string(EnumToText(type)) + " "; });
    GUIOrientationManager::Instance();
    world.Run(0.1f);
    // Reported as plain Portrait, and only once although several frames pass.
    Input::SetOrientation(DeviceOrientation::PortraitUpsideDown);
    world.Run(0.1f);
    // The device is still held upright, but the wide window is reported as Landscape, and without
    // a step of the world.
    Screen::SetSize(1280, 720);
    EXPECT_EQ(turns, "Landscape Portrait Landscape ") << "a window of another size is laid out anew";
    EXPECT_EQ(GUIOrientationManager::CurrentRotationType(), GUILayouterRotationType::Landscape);
}

TEST_F(OrientationTest, SettersActOnceUnlessTheyAreForced) {
    SceneObject* const object = SceneObject::Create("Badge");
    ScaleSetter* const setter = object->Add<ScaleSetter>();
    const float factor = SizeHelper::MinFactor();
    EXPECT_FLOAT_EQ(object->GetTransform().LocalScale().x, factor);
    setter->Init();
    EXPECT_FLOAT_EQ(object->GetTransform().LocalScale().x, factor);
    setter->ForceInit();
    // The setter multiplies the scale the object already has, so forcing it applies the factor
    // twice.
    EXPECT_FLOAT_EQ(object->GetTransform().LocalScale().x, factor * factor);
}

}  // namespace
