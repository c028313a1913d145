/*
 * Checks controls, popups and screens, which build on each other: a control plays tweens to show
 * and hide, a popup or screen is such a control, and a manager decides which one is active.
 * Requests return at once while the animations need frames, so the tests run the world between a
 * request and its result. Screens write their opening and destruction into one shared diary, which
 * makes the order of events a string to compare. ScreenFlow stands at the top and turns changes of
 * the game's state into changes of screens.
 */
#include <gtest/gtest.h>

#include "GUIManager.h"
#include "GameManager.h"
#include "PopupType.h"
#include "Screen.h"
#include "ScreenFlow.h"
#include "TweenColor.h"
#include "TweenScale.h"

namespace {

// Writes down what happens to it.
class DiaryScreen : public GUIScreen {
public:
    // Shared by all screens, so that entries of different screens keep their order.
    static inline std::string diary;

    void OpenAnimationEnd() override {
        GUIScreen::OpenAnimationEnd();
        diary += Owner().name + " stands, ";
    }

protected:
    void OnDestroy() override { diary += Owner().name + " goes, "; }
};

// Creates an object with a control whose only animation is one tween of the given duration in
// seconds.
template <class Control>
Control* AddControl(const std::string& name, float duration = 0.2f, Transform* parent = nullptr) {
    SceneObject* const object = SceneObject::Create(name, parent);
    Control* const control = object->Add<Control>();
    TweenScale* const tween = object->Add<TweenScale>();
    tween->duration = duration;
    control->tweensData.emplace_back().tween = tween;
    return control;
}

class ControlTest : public testing::Test {
protected:
    void SetUp() override { DiaryScreen::diary.clear(); }
    // Reading also empties the diary, so each check covers only what happened since the last one.
    static std::string Said() { return std::exchange(DiaryScreen::diary, ""); }

    World world;
};

TEST_F(ControlTest, CallsBackWhenAllPartsHaveArrived) {
    GUIControl* const panel = AddControl<GUIControl>("Panel");
    GUIControl* const slow = AddControl<GUIControl>("Slow", 0.5f, &panel->GetTransform());
    GUIControl* const endless = AddControl<GUIControl>("Endless", 100, &panel->GetTransform());
    // Leaves this part out of the waiting; with its 100 seconds the callback would otherwise not
    // come within the test.
    endless->notUsedForScreenAnimatingCondition = true;
    panel->controlsData.resize(2);
    panel->controlsData[0].control = slow;
    panel->controlsData[0].showDelay = 0.2f;
    panel->controlsData[1].control = endless;
    SceneObject* const light = SceneObject::Create("Light");
    light->SetActive(false);
    panel->deactivateOnHideObjects = {light};

    bool isShown = false;
    panel->Show([&] { isShown = true; });
    EXPECT_TRUE(light->IsActive());
    // The slow part begins after 0.2 seconds and takes 0.5, so the panel is complete at 0.7. That
    // lies between the checks at 0.6 and 0.9, while the panel's own tween is long over.
    world.Run(0.6f);
    EXPECT_FALSE(isShown);
    world.Run(0.3f);
    EXPECT_TRUE(isShown && panel->IsShown());

    panel->Hide();
    world.Run(0.8f);
    EXPECT_FALSE(light->IsActive() || panel->Owner().IsActive()) << "it has shrunk to nothing";
}

TEST_F(ControlTest, TellsHowLongItTakes) {
    GUIControl* const panel = AddControl<GUIControl>("Panel", 1);
    panel->tweensData[0].showDurationScale = 2;
    panel->tweensData[0].showDelay = 0.5f;
    // A delay of 0.5 and a duration of 1 stretched by 2. Hiding uses neither setting.
    EXPECT_FLOAT_EQ(panel->ShowDuration(), 2.5f);
    EXPECT_FLOAT_EQ(panel->HideDuration(), 1);
}

TEST_F(ControlTest, WhatCannotBeSeenChangesAtOnce) {
    GUIControl* const panel = AddControl<GUIControl>("Panel", 1, &SceneObject::Create("Above")->GetTransform());
    // With its parent inactive the panel cannot be seen. No frame runs in this test, so both
    // changes must be complete when the calls return.
    panel->GetTransform().Parent()->Owner().SetActive(false);
    int calls = 0;
    panel->Show([&] { ++calls; });
    EXPECT_TRUE(panel->IsShown());
    // Show has not called back, and the only call comes with Hide.
    EXPECT_EQ(calls, 0);
    panel->Hide([&] { ++calls; });
    EXPECT_TRUE(panel->IsHidden());
    EXPECT_EQ(calls, 1);
}

class PopupTest : public ControlTest {
protected:
    void SetUp() override {
        ControlTest::SetUp();
        for (const PopupType type : {PopupType::PausePopup, PopupType::Confirmation, PopupType::NoNetwork}) {
            // Each popup has a tween of 0.2 seconds, so the 0.5 seconds used below are enough for
            // one to leave and the next to arrive.
            GUIPopup* const popup = AddControl<GUIPopup>(std::string(EnumToText(type)));
            popup->typePopup = type;
            popup->Owner().SetActive(false);
            manager->popups.emplace_back(popup);
        }
        GameManager::OnGameLoaded();
    }

    // The world belongs to the base class and therefore exists before this line asks for the
    // manager.
    GUIPopupManager* manager = GUIPopupManager::Instance();
};

TEST_F(PopupTest, TheNextOneComesWhenTheLastOneHasGone) {
    GUIPopup* const pause = manager->ShowPopup(PopupType::PausePopup);
    EXPECT_EQ(manager->ActivePopup(), pause);
    EXPECT_EQ(manager->ShowPopup(PopupType::PausePopup), pause) << "an open one stays as it is";
    world.Run(0.5f);
    EXPECT_TRUE(pause->IsShown() && pause->Owner().IsActive());

    GUIPopup* const question = manager->ShowPopup(PopupType::Confirmation);
    EXPECT_EQ(question->typePopup, PopupType::Confirmation);
    // The new popup is returned at once but becomes active only when the old one has finished
    // hiding, so for now there is none.
    EXPECT_FALSE(manager->ActivePopup());
    world.Run(0.5f);
    EXPECT_EQ(manager->ActivePopup(), question);
    EXPECT_FALSE(pause->Owner().IsActive());
    LogCapture log;
    // No popup of this type was registered. The request brings null and must leave the open popup
    // alone.
    EXPECT_FALSE(manager->ShowPopup(PopupType::Roulette));
    EXPECT_EQ(manager->ActivePopup(), question);
}

TEST_F(PopupTest, OfSeveralRequestsTheLastOneCounts) {
    manager->ShowPopup(PopupType::PausePopup);
    world.Run(0.5f);
    manager->ShowPopup(PopupType::Confirmation);
    // Replaces the waiting request for Confirmation, so the popup that is just hiding has to turn
    // round and come back.
    manager->ShowPopup(PopupType::PausePopup);
    world.Run(0.5f);
    EXPECT_EQ(manager->ActivePopup()->typePopup, PopupType::PausePopup);
    EXPECT_TRUE(manager->ActivePopup()->Owner().IsActive()) << "it was asked for again while it was still hiding";
    manager->ShowPopup(PopupType::Confirmation);
    // Has to drop the popup that is waiting as well as the one that is leaving.
    manager->ClearPopups();
    world.Run(0.5f);
    EXPECT_FALSE(manager->ActivePopup());
    EXPECT_FALSE(manager->ReturnPopupWithId(PopupType::Confirmation)->Owner().IsActive());
}

TEST_F(PopupTest, ASecondTapOnCloseCostsNothing) {
    int gone = 0;
    const Subscription listening = GUIPopup::OnHideActivePopup.Subscribe([&](GUIPopup*) { ++gone; });
    // Moves the second tap from 0 to 0.22 seconds after the first, one frame at a time. As hiding
    // takes 0.2 seconds, the tap falls before, during and just after it.
    for (int frames = 0; frames < 12; ++frames) {
        GUIPopup* const pause = manager->ShowPopup(PopupType::PausePopup);
        world.Run(0.5f);
        manager->ShowPopup(PopupType::Confirmation);
        world.Run(0.02f * static_cast<float>(frames));
        // The popup is already leaving to make room, and this second request to hide must not cost
        // the next one its turn.
        pause->Hide();
        world.Run(0.6f);
        ASSERT_EQ(manager->ActivePopup(), manager->ReturnPopupWithId(PopupType::Confirmation)) << frames;
        // The change of popups above may have been counted, and only the hiding that follows is of
        // interest.
        gone = 0;
        bool isOver = false;
        manager->ActivePopup()->Hide([&] { isOver = true; });
        world.Run(0.02f * static_cast<float>(frames));
        manager->ReturnPopupWithId(PopupType::Confirmation)->Hide();
        world.Run(0.6f);
        // Despite the second Hide, the callback given to the first must still run, and listeners
        // must hear of it exactly once.
        EXPECT_TRUE(isOver && gone == 1) << frames;
    }
    GUIPopup* const pause = manager->ShowPopup(PopupType::PausePopup);
    world.Run(0.5f);
    GUIPopup* const question = manager->ShowPopup(PopupType::Confirmation);
    // Ends the leaving at once, so the waiting popup becomes active without another frame.
    pause->HideImmediately();
    EXPECT_EQ(manager->ActivePopup(), question);
}

TEST_F(PopupTest, AnAdditionalOneStaysInFront) {
    GUIPopup* const message = manager->ShowAdditionalPopup(PopupType::NoNetwork);
    GUIPopup* const pause = manager->ShowPopup(PopupType::PausePopup);
    world.Run(0.5f);
    EXPECT_TRUE(message->IsShown() && pause->IsShown());
    // A smaller z is nearer to the viewer. The message must stay there although the other popup
    // was opened after it.
    EXPECT_LT(message->Position().z, pause->Position().z);
}

class ScreenTest : public ControlTest {
protected:
    void SetUp() override {
        ControlTest::SetUp();
        for (const ScreenType type : {ScreenType::MainMenu, ScreenType::Shop, ScreenType::Game, ScreenType::Versus,
                                      ScreenType::Result, ScreenType::ChestShop}) {
            DiaryScreen* const screen = AddControl<DiaryScreen>(std::string(EnumToText(type)));
            screen->type = type;
            manager->screens.emplace_back(
                static_cast<DiaryScreen*>(screen->Owner().CloneAsTemplate()->Get<DiaryScreen>()));
            templates.emplace_back(&manager->screens.back()->Owner());
            DestroyNow(&screen->Owner());
        }
        // Destroying the originals has written to the diary, and no test should find those
        // entries.
        Said();
        manager->switchScreen = SceneObject::Create("Curtain")->Add<GUISwitchScreen>();
        GameManager::OnGameLoaded();
    }
    // The services are static and hold functions that refer to the finished test, so they must not
    // stay behind.
    void TearDown() override { ScreenFlow::services = {}; }

    GUIScreenManager* manager = GUIScreenManager::Instance();
    // Owns the templates, to which the manager's list only refers.
    std::vector<std::unique_ptr<SceneObject>> templates;
};

TEST_F(ScreenTest, OneScreenAtATimeAndTheWayBack) {
    manager->ShowNextScreen(ScreenType::MainMenu);
    manager->ShowNextScreen(ScreenType::Shop);
    EXPECT_EQ(manager->ActiveScreen()->type, ScreenType::MainMenu) << "the second change waits for the first";
    world.Run(1);
    // The second request begins only when MainMenu has fully opened. The old screen is destroyed
    // before the new one has finished opening.
    EXPECT_EQ(Said(), "MainMenu stands, MainMenu goes, Shop stands, ");
    EXPECT_FALSE(world.Find("MainMenu"));

    bool isBack = false;
    manager->ShowPreviousScreen([&] { isBack = true; });
    world.Run(1);
    EXPECT_EQ(Said(), "Shop goes, MainMenu stands, ");
    EXPECT_TRUE(isBack);
    // Going back has used up the history, so this request changes nothing.
    manager->ShowPreviousScreen();
    world.Run(1);
    EXPECT_EQ(Said(), "") << "there is nothing before the first screen";
}

TEST_F(ScreenTest, AMissingScreenKeepsTheOldOne) {
    manager->ShowNextScreen(ScreenType::MainMenu);
    world.Run(1);
    Said();
    LogCapture log;
    bool isOver = false;
    // No template was registered for Room. The callback must run all the same, and at once, or a
    // caller waiting for it would hang.
    manager->ShowNextScreen(ScreenType::Room, [&] { isOver = true; });
    EXPECT_TRUE(isOver && log.Mentions("Room"));
    EXPECT_EQ(manager->ActiveScreen()->type, ScreenType::MainMenu);
}

TEST_F(ScreenTest, SomeScreensLeaveNoWayBack) {
    manager->screensClearingHistory = {ScreenType::Shop};
    manager->ShowNextScreen(ScreenType::MainMenu);
    manager->ShowNextScreen(ScreenType::Shop);
    // All three requests are made before the first frame and are handled in turn. Shop has cleared
    // the history by the time this one is reached.
    manager->ShowPreviousScreen();
    world.Run(2);
    EXPECT_EQ(manager->ActiveScreen()->type, ScreenType::Shop);
}

TEST_F(ScreenTest, ALayeredScreenStandsInFront) {
    manager->ShowNextScreen(ScreenType::MainMenu);
    manager->ShowOverlayerScreen(ScreenType::ChestShop);
    // Asking twice must open only one, so the diary has a single entry for it.
    manager->ShowOverlayerScreen(ScreenType::ChestShop);
    world.Run(1);
    EXPECT_EQ(Said(), "MainMenu stands, ChestShop stands, ");
    EXPECT_LT(manager->LayeredScreen()->Position().z, manager->ActiveScreen()->Position().z);
    manager->HideLayeredScreen(false);
    // No frame runs after HideLayeredScreen(false), so the screen must go without an animation.
    EXPECT_EQ(Said(), "ChestShop goes, ");
}

// A hasty player taps the shop, and then something that leads elsewhere.
TEST_F(ScreenTest, ALayeredScreenGoesWithTheOneBehindIt) {
    manager->Owner().Add<ScreenFlow>();
    for (const GameState state : {GameState::Versus, GameState::Shop}) {
        GameManager::OnGameStateChanged(GameState::None, GameState::Menu);
        world.Run(1);
        // The layered screen is requested and the state changes before a single frame has run, so
        // it must not turn up after its background has gone.
        manager->ShowOverlayerScreen(ScreenType::ChestShop);
        GameManager::OnGameStateChanged(GameState::Menu, state);
        world.Run(2);
        EXPECT_FALSE(manager->LayeredScreen());
    }
}

TEST_F(ScreenTest, StatesFollowEachOtherInOrder) {
    std::string& diary = DiaryScreen::diary;
    ScreenFlow::services.showBackground = [&] { diary += "background, "; };
    ScreenFlow::services.hideBackground = [&] { diary += "no background, "; };
    ScreenFlow::services.createLevel = [&] { diary += "level, "; };
    ScreenFlow::services.showBanner = [&] { diary += "banner, "; };
    manager->Owner().Add<ScreenFlow>();

    GameManager::OnGameStateChanged(GameState::None, GameState::Menu);
    GameManager::OnGameStateChanged(GameState::Menu, GameState::Versus);
    world.Run(2);
    // The level is created before MainMenu goes, so the Game screen finds it ready. The Versus
    // screen lies in front of Game by now, though its opening leaves no entry.
    EXPECT_EQ(Said(), "background, MainMenu stands, no background, level, MainMenu goes, Game stands, ");
    EXPECT_TRUE(manager->VersusScreen()->IsShown());
    GameManager::OnGameStateChanged(GameState::Versus, GameState::Game);
    world.Run(1);
    // The banner has to wait until the Versus screen has gone.
    EXPECT_EQ(Said(), "Versus goes, banner, ");

    ScreenFlow::services.isTutorial = [] { return true; };
    GameManager::OnGameStateChanged(GameState::Game, GameState::Versus);
    world.Run(1);
    // In the tutorial the same state replaces the Game screen with a new one and shows no Versus
    // screen.
    EXPECT_EQ(Said(), "no background, level, Game goes, Game stands, ");
    EXPECT_FALSE(manager->VersusScreen());
}

TEST_F(ScreenTest, ScreensChangeBehindTheCurtain) {
    GUIControl* const curtain = AddControl<GUIControl>("Curtain", 0.3f);
    curtain->HideImmediately();
    manager->switchScreen->control = curtain;
    // Only the screens listed here use the curtain, so the opening of MainMenu leaves it hidden.
    manager->screensWithSwitchAnimation = {ScreenType::Shop};
    manager->ShowNextScreen(ScreenType::MainMenu);
    world.Run(1);
    EXPECT_TRUE(curtain->IsHidden());
    manager->ShowNextScreen(ScreenType::Shop);
    bool isCovered = false;
    // Notes the curtain before every step, so after the loop isCovered tells how it stood just
    // before the step that removed the old screen. The limit of 100 steps, or two seconds, keeps a
    // failure from running forever.
    for (int i = 0; i < 100 && world.Find("MainMenu"); ++i) {
        isCovered = curtain->IsShown();
        world.Step(0.02f);
    }
    EXPECT_TRUE(isCovered) << "when the old screen went";
    world.Run(1);
    EXPECT_TRUE(curtain->IsHidden());
    EXPECT_TRUE(manager->ActiveScreen()->IsOpen());

    // Closing means that the curtain is shown, and opening that it is hidden.
    manager->switchScreen->Close();
    world.Run(0.5f);
    manager->switchScreen->Open();
    world.Run(0.1f);
    bool isClosed = false;
    // Comes 0.1 seconds into an opening that takes 0.3. The curtain has to turn round, and the
    // callback may run only once it covers the screen again.
    manager->switchScreen->Close([&] { isClosed = curtain->IsShown(); });
    world.Run(0.5f);
    EXPECT_TRUE(isClosed) << "it was just opening";
}

TEST_F(ControlTest, TheInterfaceIsMeasuredInReferencePixels) {
    SceneObject* const root = SceneObject::Create("Interface");
    // Keeps GUIManager from starting before it has its camera and the window has its size.
    root->SetActive(false);
    GUIManager* const manager = root->Add<GUIManager>();
    manager->guiCamera = SceneObject::Create("Camera")->Add<Camera>();
    Screen::SetSize(1280, 720);
    root->SetActive(true);
    // Half of 2208 x 1242 from the centre is the upper right corner, whatever the real size of the
    // window.
    const Vector3 corner = root->GetTransform().ToWorld({1104, 621, 0});
    EXPECT_NEAR(glm::distance(XY(manager->guiCamera->WorldToScreen(corner)), Vector2(1280, 720)), 0, 0.1f);
    // After the change of size the same reference point must lie in the corner again, without any
    // call to the manager.
    Screen::SetSize(2208, 1242);
    EXPECT_NEAR(glm::distance(XY(manager->guiCamera->WorldToScreen(root->GetTransform().ToWorld({1104, 621, 0}))),
                              Vector2(2208, 1242)),
                0, 0.1f);
}

}  // namespace
