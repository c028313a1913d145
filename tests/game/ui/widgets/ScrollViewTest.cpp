/*
 * Drives a scroll view with a simulated finger and checks where its content comes to rest. The
 * fixture builds a camera, the view and its buttons. Drag turns a movement into input events with
 * a frame after each, and Frames passes every frame first to the input and then to the world. The
 * offset of the content is then compared with the distance dragged.
 */
#include <gtest/gtest.h>

#include "Input.h"
#include "Screen.h"
#include "SpriteUICamera.h"
#include "SpriteUIScrollView.h"
#include "TouchArea.h"
#include "World.h"

namespace {

// A window of 400 x 800 pixels, filled by a view with five buttons below each other, 200 units apart.
class ScrollViewTest : public testing::Test {
protected:
    void SetUp() override {
        Input::Reset();
        Screen::SetSize(400, 800);
        SceneObject* const camera = SceneObject::Create("Camera");
        // This is half the height of the window, so one pixel is one unit and finger distances can
        // be compared directly with offsets.
        camera->Add<Camera>()->orthographicSize = 400;
        camera->Add<SpriteUICamera>();

        SceneObject* const object = SceneObject::Create("View");
        object->Add<TouchArea>()->size = {400, 800};
        SpriteUIItem* const background = object->Add<SpriteUIItem>();
        background->registerPressFromChildren = true;
        SceneObject* const content = SceneObject::Create("Content", &object->GetTransform());
        for (int i = 0; i < 5; ++i) {
            SceneObject* const button = SceneObject::Create("Button", &content->GetTransform());
            button->GetTransform().SetLocalPosition({0, -200.0f * static_cast<float>(i), -1});
            button->Add<TouchArea>()->size = {300, 150};
            buttons.push_back(button->Add<SpriteUIItem>());
            buttons.back()->isChildOfAnotherUIItem = true;
        }
        // The view is added and filled in while the object is inactive, so that it finds its
        // container and length set when it starts.
        object->SetActive(false);
        view = object->Add<SpriteUIScrollView>();
        view->contentContainer = &content->GetTransform();
        view->backgroundBtn = background;
        view->contentLength = 800;
        object->SetActive(true);
        Frames(1);
    }

    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            // The input goes first so that the world handles this frame's events in the same
            // frame.
            Input::BeginFrame(0.02f);
            world.Step(0.02f);
        }
    }
    // Upwards from the middle of the window, in steps of one frame.
    void Drag(float distance, int steps, bool isLifted = true) {
        Input::Press(0, {200, 400});
        Frames(1);
        for (int i = 1; i <= steps; ++i) {
            Input::Move(0, {200, 400 + distance * static_cast<float>(i) / static_cast<float>(steps)});
            Frames(1);
        }
        if (isLifted) {
            Input::Release(0, {200, 400 + distance});
            Frames(1);
        }
    }

    World world;
    SpriteUIScrollView* view = nullptr;
    std::vector<SpriteUIItem*> buttons;
};

TEST_F(ScrollViewTest, FollowsTheFingerAndTakesThePressFromTheButtons) {
    int clicks = 0;
    const Subscription listening = buttons[0]->OnClick.Subscribe([&] { ++clicks; });
    // Ten units are still a click. The long drag later starts on the same button but must not add
    // a second one.
    Drag(10, 1);
    EXPECT_EQ(clicks, 1);
    Frames(50);
    view->ResetContentPosition();
    Drag(300, 30, false);
    Frames(20);
    EXPECT_NEAR(view->ContentOffsetValue(), 290, 1);  // the first step of the finger is the start
    Input::Release(0, {200, 700});
    Frames(100);
    EXPECT_GT(view->ContentOffsetValue(), 320);  // coasts on
    EXPECT_FALSE(view->IsInProgress());
    EXPECT_EQ(clicks, 1);
}

TEST_F(ScrollViewTest, FollowsAHastyFingerThatSwipesAgainAndAgain) {
    // Without coasting each swipe counts for itself. Of its eight steps of 27.5 the first is lost,
    // which leaves 192.5, more than the 150 asked for each time.
    view->momentum = false;
    for (const float place : {150, 300, 450}) {
        Drag(220, 8);  // another button is under the finger each time
        EXPECT_GT(view->ContentOffsetValue(), place);
    }
}

TEST_F(ScrollViewTest, GivesWayBeyondItsEndAndComesBack) {
    // Downwards, against the beginning of the content. Without the first step 90 units remain, and
    // a third of that is 30.
    Drag(-100, 10, false);
    Frames(50);
    EXPECT_NEAR(view->ContentOffsetValue(), -30, 5);  // held back to a third
    Input::Release(0, {200, 300});
    Frames(100);
    EXPECT_EQ(view->ContentOffsetValue(), 0);
}

TEST_F(ScrollViewTest, ComesToRestAtTheNearestItem) {
    view->snap = true;
    Transform* reached = nullptr;
    const Subscription listening = view->OnFinishedSnap.Subscribe([&](Transform* item) { reached = item; });
    // About 253 units count, which is nearer to the second button at 200 than to the third at 400.
    Drag(260, 40);
    Frames(200);
    EXPECT_FLOAT_EQ(view->ContentOffsetValue(), 200);
    EXPECT_EQ(reached, &buttons[1]->GetTransform());
}

TEST_F(ScrollViewTest, MayGoWhileAFingerHoldsIt) {
    const LogCapture log;
    view->snap = true;
    // The buttons here reach down to 325 and up to 275, so a press at 300 lands on the view
    // itself.
    Input::Press(0, {200, 300});  // between two buttons
    Frames(1);
    Input::Move(0, {200, 500});
    Frames(5);
    // The content goes first, so the view must cope with a lost container while the finger is
    // still down, and then with its own end.
    DestroyNow(&view->contentContainer->Owner());
    DestroyNow(&view->Owner());
    EXPECT_EQ(log.messages, std::vector<std::string>());
}

TEST_F(ScrollViewTest, NoSwipeGoesFartherThanAPage) {
    view->snap = true;
    view->pageSize = 290;
    // Two steps of 100 make a fast swipe. With a page of 290 the item at 200 is the farthest it
    // may reach from 0.
    Drag(200, 2);
    Frames(200);
    EXPECT_FLOAT_EQ(view->ContentOffsetValue(), 200);
}

}  // namespace
