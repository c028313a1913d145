/*
 * Opens a popup over the real interface in windows of several sizes and plays a finger on its
 * buttons. The window gets its size before the interface template is cloned, so the layout starts
 * out with it. Presses and releases are followed by a number of frames before their effect is
 * checked, and the callbacks write into one string that shows their order.
 */
#include "GameManager.h"
#include "InfoPopup.h"
#include "PopupType.h"
#include "WholeGame.h"

namespace {

// The game's own interface, as its templates put it together, in different windows.
class InterfaceTest : public WholeGame, public testing::WithParamInterface<Window> {
protected:
    void SetUp() override {
        WholeGame::SetUp();
        Screen::SetSize(GetParam().width, GetParam().height);
        Clone(Resources::Load<SceneObject>("templates/ui/Interface"));
        GameManager::OnGameLoaded();
        Frames(2);
    }
};

TEST_P(InterfaceTest, APopupAsksAndIsAnswered) {
    std::string answers;
    InfoPopupSettings settings;
    settings.IsWithCloseButton = true;
    settings.RightButtonCallback = [&] { answers += "right "; };
    settings.CloseButtonCallback = [&] { answers += "close "; };
    InfoPopup* const popup = GUIManager::ShowPopup<InfoPopup>(PopupType::InfoPopup);
    popup->InitPopup(settings);
    Frames(25);
    ASSERT_TRUE(popup->IsShown());

    // More than 40 pixels have to remain to the window's width and height: at 1280 x 720, x below
    // 1240 and y below 680.
    const Vector2 corner = Pixel(popup->closeButton);
    EXPECT_TRUE(corner.x < static_cast<float>(GetParam().width - 40) &&
                corner.y < static_cast<float>(GetParam().height - 40));

    Input::Press(0, Pixel(popup->rightButton));
    Frames(5);
    EXPECT_FLOAT_EQ(popup->rightButton->GetTransform().LocalScale().x, 0.94f);
    Input::Release(0, Pixel(popup->rightButton));
    Frames(10);
    EXPECT_FLOAT_EQ(popup->rightButton->GetTransform().LocalScale().x, 1);

    Input::Press(0, corner);
    Frames(1);
    Input::Release(0, corner);
    Frames(25);
    EXPECT_EQ(answers, "right close ");
    EXPECT_FALSE(popup->Owner().IsActive());
}

INSTANTIATE_TEST_SUITE_P(Windows, InterfaceTest,
                         testing::Values(Window{2208, 1242}, Window{1280, 720}, Window{2400, 1080}, Window{1024, 768}),
                         NAME_OF_WINDOW);

}  // namespace
