/*
 * Plays fingers against buttons and compares the events they cause. Button makes an item with a
 * touch area and subscribes handlers that write to a shared diary; Press, Move and Lift feed Input
 * and then run one frame, whose entries Frame hands back and clears. An expected string therefore
 * covers that frame alone and also fixes the order of events. Positions are given from the middle
 * of the window, and a button reaches half its width to either side.
 */
#include <gtest/gtest.h>

#include "Input.h"
#include "Screen.h"
#include "SpriteUIManager.h"
#include "TouchArea.h"
#include "World.h"

namespace {

// A window of 1000 x 500 pixels, seen by a camera that shows one unit as one pixel.
class TouchTest : public testing::Test {
protected:
    void SetUp() override {
        Input::Reset();
        Screen::SetSize(1000, 500);
        AddCamera(0, "Default");
        manager = SpriteUIManager::Instance();
    }

    static void AddCamera(float depth, std::string_view layer) {
        SceneObject* const object = SceneObject::Create("Camera");
        Camera* const camera = object->Add<Camera>();
        // This is half the height of the view, so 500 units fill the 500 pixels.
        camera->orthographicSize = 250;
        camera->depth = depth;
        camera->cullingMask = LayerMask({layer});
        object->Add<SpriteUICamera>();
    }

    SpriteUIItem* Button(const std::string& name, Vector3 position, Transform* parent = nullptr, float width = 100) {
        SceneObject* const object = SceneObject::Create(name, parent);
        object->GetTransform().SetPosition(position);
        object->Add<TouchArea>()->size = {width, 100};
        SpriteUIItem* const item = object->Add<SpriteUIItem>();
        const auto note = [&, name](Event<>& event, const char* what) {
            // The handler outlives this call, so it copies the name instead of referring to it.
            listening.push_back(event.Subscribe([this, name, what] { diary += name + what; }));
        };
        note(item->OnDown, " down, ");
        note(item->OnUp, " up, ");
        note(item->OnClick, " click, ");
        note(item->OnRelease, " release, ");
        return item;
    }

    std::string Frame() {
        Input::BeginFrame(0.02f);
        world.Step(0.02f);
        return std::exchange(diary, "");
    }
    // In units from the middle of the window.
    std::string Press(float x, int finger = 0) {
        Input::Press(finger, {500 + x, 250});
        return Frame();
    }
    // Lets 25 * 0.02 = 0.5 seconds go by first, so that the press does not count as a quick second
    // tap. What the diary gathers meanwhile is thrown away.
    std::string PressLater(float x) {
        for (int i = 0; i < 25; ++i) {
            Frame();
        }
        return Press(x);
    }
    std::string Move(float x, int finger = 0) {
        Input::Move(finger, {500 + x, 250});
        return Frame();
    }
    std::string Lift(float x, int finger = 0) {
        Input::Release(finger, {500 + x, 250});
        return Frame();
    }

    World world;
    SpriteUIManager* manager = nullptr;
    std::string diary;
    // Declared last and so destroyed first: the subscriptions end before the diary they write to
    // and the world.
    std::vector<Subscription> listening;
};

TEST_F(TouchTest, ClicksOnlyWhereTheFingerWentDown) {
    Button("A", {0, 0, 0});
    Button("B", {200, 0, 0});
    EXPECT_EQ(Press(0), "A down, ");
    EXPECT_EQ(Lift(10), "A up, A click, A release, ");

    EXPECT_EQ(Press(0), "A down, ");
    // Sliding off ends the hold on A, but B gets no down, since the press did not begin there. The
    // later release brings no click.
    EXPECT_EQ(Move(200), "A up, ");
    EXPECT_EQ(Lift(200), "A release, ");

    // Nothing lies under the finger: the press ends when the finger is gone.
    EXPECT_EQ(Press(0), "A down, ");
    EXPECT_EQ(Lift(100), "");
    EXPECT_EQ(Frame(), "A up, A release, ");
}

TEST_F(TouchTest, FingersPressSideBySide) {
    for (int i = 0; i < 6; ++i) {
        Button(std::to_string(i), {i * 70 - 250, 0, 0}, nullptr, 60);
        Input::Press(i, {250 + i * 70, 250});
    }
    // Buttons 60 wide stand 70 apart, and finger i lands on the middle of button i.
    EXPECT_EQ(Frame(), "0 down, 1 down, 2 down, 3 down, 4 down, ") << "the sixth finger is one too many";
    EXPECT_EQ(Lift(-110, 2), "2 up, 2 click, 2 release, ");
}

TEST_F(TouchTest, CellsAnswerToTheButtonsInThemWhenTheyWant) {
    for (const bool doesRegister : {true, false}) {
        SpriteUIItem* const cell = Button("cell", {0, 0, 0}, nullptr, 400);
        cell->registerPressFromChildren = doesRegister;
        SpriteUIItem* const button = Button("button", {0, 0, 0}, &cell->GetTransform());
        button->isChildOfAnotherUIItem = true;
        Frame();
        // The button covers -50 to 50 and the cell -200 to 200, so x = 150 below leaves the button
        // but not the cell.
        EXPECT_EQ(PressLater(0), doesRegister ? "button down, cell down, " : "button down, ");
        EXPECT_EQ(Move(150), "button up, ") << "the cell is still under the finger";
        // A cell that does not register presses from its children still gets the release, though
        // it had no down.
        EXPECT_EQ(Lift(150), doesRegister ? "button release, cell up, cell click, cell release, "
                                          : "button release, cell release, ");
        DestroyNow(&cell->Owner());
    }
}

TEST_F(TouchTest, TheNearestItemOfTheLastCameraIsTouched) {
    Button("far", {0, 0, 10});
    Button("near", {0, 0, -10});
    // A smaller z is nearer to the camera.
    EXPECT_EQ(Press(0), "near down, ");
    Lift(0);
    AddCamera(5, "Overlay");
    Button("overlay", {0, 0, 100})->Owner().layer = Layers::Index("Overlay");
    // The camera with the greater depth is asked first, so its item wins even at z = 100, behind
    // the others of the first camera.
    EXPECT_EQ(PressLater(0), "overlay down, ");
    Lift(0);
    DestroyNow(world.Find("overlay"));
    // An item scaled to nothing has no area to hit, so the touch goes on to the one behind it.
    world.Find("near")->GetTransform().SetLocalScale({0, 0, 1});
    EXPECT_EQ(PressLater(0), "far down, ");
}

TEST_F(TouchTest, ASecondTapLeavesAloneWhatHasTakenThePlaceOfTheFirst) {
    for (const bool hasManyFingers : {true, false}) {
        manager->useMultiTouch = hasManyFingers;
        SpriteUIItem* const buy = Button("buy", {0, 0, 0});
        SpriteUIItem* const open = Button("open", {0, 0, 0});
        SpriteUIItem* const other = Button("other", {200, 0, 0});
        open->Owner().SetActive(false);
        // The click swaps two buttons in the same place, as when a purchase turns "buy" into
        // "open". A quick tap at 5 must not reach the new one, while a button elsewhere answers at
        // once.
        listening.push_back(buy->OnClick.Subscribe([=] {
            buy->Owner().SetActive(false);
            open->Owner().SetActive(true);
        }));
        PressLater(0);
        Lift(0);
        EXPECT_EQ(Press(5) + Lift(5), "");
        EXPECT_EQ(Press(200) + Lift(200), "other down, other up, other click, other release, ");
        EXPECT_EQ(PressLater(0), "open down, ");
        Lift(0);
        for (SpriteUIItem* const item : {buy, open, other}) {
            DestroyNow(&item->Owner());
        }
    }
}

TEST_F(TouchTest, OfTwoFingersOnlyOneReachesWhatTheOtherCovers) {
    Button("buy", {0, 0, 0});
    SpriteUIItem* const shop = Button("shop", {200, 0, 0});
    SpriteUIItem* const popup = Button("popup", {0, 0, -10}, nullptr, 800);
    popup->Owner().SetActive(false);
    listening.push_back(shop->OnClick.Subscribe([=] { popup->Owner().SetActive(true); }));
    Press(0, 0);
    Press(200, 1);
    Input::Release(0, {500, 250});
    // Both fingers leave in the same frame. The click on the shop shows a popup 800 wide in front
    // of both buttons, so the other one gets its up and release but no click.
    EXPECT_EQ(Lift(200, 1), "shop up, shop click, shop release, buy up, buy release, ");
}

// Such as the two ways to drive: they lie side by side, and a thumb goes to and fro.
TEST_F(TouchTest, ATapBesideTheLastOneMeansTheNeighbour) {
    Button("left", {0, 0, 0});
    Button("right", {100, 0, 0});
    EXPECT_EQ(Press(45), "left down, ");
    Lift(45);
    // Only 10 units from the last tap, but across the border at x = 50. This neighbour was there
    // all along, so the quick tap counts.
    EXPECT_EQ(Press(55), "right down, ");
    Lift(55);
    EXPECT_EQ(Press(45), "left down, ");
}

TEST_F(TouchTest, LocksHoldPressesBack) {
    Button("A", {0, 0, 0});
    Press(0);
    manager->lockedForPopupAnimations = true;
    EXPECT_EQ(Lift(0), "");
    EXPECT_EQ(Frame(), "");
    manager->lockedForPopupAnimations = false;
    // The lift made during the lock is dealt with only now, and ends the press without a click.
    EXPECT_EQ(Frame(), "A up, A release, ");
    manager->SetInputEnabled(false);
    EXPECT_EQ(Press(0), "A down, ");
}

TEST_F(TouchTest, AnItemThatGoesAwayUnderTheFingerCanBePressedAgain) {
    SpriteUIItem* const item = Button("A", {0, 0, 0});
    Press(0);
    item->Owner().SetActive(false);
    // A press cut off by switching the item off ends with up alone, without click or release, and
    // leaves nothing behind that would block the next one.
    EXPECT_EQ(Lift(0), "A up, ");
    item->Owner().SetActive(true);
    EXPECT_EQ(Press(0), "A down, ");
}

TEST_F(TouchTest, ACellLetsGoWhenItsButtonGoes) {
    for (const bool hasManyFingers : {true, false}) {
        manager->useMultiTouch = hasManyFingers;
        SpriteUIItem* const cell = Button("cell", {0, 0, 0}, nullptr, 400);
        cell->registerPressFromChildren = true;
        SpriteUIItem* const button = Button("button", {0, 0, 0}, &cell->GetTransform());
        button->isChildOfAnotherUIItem = true;
        PressLater(0);
        button->Owner().SetActive(false);
        // The cell was pressed only through its button, so it lets go together with it, and
        // neither is clicked.
        EXPECT_EQ(Lift(0), "button up, cell up, ");
        EXPECT_EQ(Press(150), "cell down, ");
        Lift(150);

        // One that its own click switches off still counts for the cell.
        button->Owner().SetActive(true);
        listening.push_back(button->OnClick.Subscribe([=] { button->Owner().SetActive(false); }));
        Press(0);
        EXPECT_EQ(Lift(0), "button up, button click, button release, cell up, cell click, cell release, ");
        DestroyNow(&cell->Owner());
    }
}

TEST_F(TouchTest, WhateverIsPressedInsideGivesWayToTheWhole) {
    SpriteUIItem* const list = Button("list", {0, 0, 0}, nullptr, 400);
    list->registerPressFromChildren = true;
    Button("button", {0, 0, 0}, &list->GetTransform())->isChildOfAnotherUIItem = true;
    Frame();
    Press(0);
    // Takes the press from the button but leaves it with the list, which therefore still gets its
    // click when the finger lifts. The button's release waits until then.
    manager->OverrideClearAllChildrenPresses(list);
    EXPECT_EQ(Frame(), "button up, ");
    EXPECT_EQ(Lift(0), "button release, list up, list click, list release, ");
}

TEST_F(TouchTest, OneFingerAtATime) {
    manager->useMultiTouch = false;
    SpriteUIItem* const a = Button("A", {0, 0, 0});
    SpriteUIItem* const b = Button("B", {200, 0, 0});
    for (SpriteUIItem* const item : {a, b}) {
        item->isHoverEnabled = true;
        listening.push_back(item->OnHoverOver.Subscribe([&] { diary += "over "; }));
        listening.push_back(item->OnHoverOut.Subscribe([&] { diary += "out "; }));
    }
    EXPECT_EQ(Move(0), "over ");
    // The new item reports the hover before the old one loses it.
    EXPECT_EQ(Move(200), "over out ");
    EXPECT_EQ(Press(0), "A down, out ");
    // The second finger takes over: the first press ends without a click, and lifting the first
    // finger afterwards does nothing.
    EXPECT_EQ(Press(200, 1), "A up, A release, B down, ") << "the last finger counts";
    EXPECT_EQ(Lift(0), "");
    EXPECT_EQ(Lift(200, 1), "B up, B click, B release, ");

    // From here on just this item takes presses; a tap on the other one brings no events at all.
    manager->ForceUIItem(b);
    EXPECT_EQ(Press(0), "");
    EXPECT_EQ(Lift(0), "");
    EXPECT_EQ(Press(200), "B down, ");
    EXPECT_EQ(Lift(200), "B up, B click, B release, ");
}

}  // namespace
