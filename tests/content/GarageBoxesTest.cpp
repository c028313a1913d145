/*
 * Runs the garage of the whole game against a scripted game server and follows reward boxes from
 * login to opening. A test first logs in with a list of boxes, then taps buttons in the box popup,
 * whose requests get the prepared answers. The state of all places is compared as one line of
 * text. Answers must be set before the tap or login that asks for them, and waiting on the server
 * lets them arrive.
 */
#include "BoxPopup.h"
#include "Files.h"
#include "GameManager.h"
#include "GarageBoxManager.h"
#include "GarageMenuScreen.h"
#include "GraphicsWindow.h"
#include "MainMenuScreen.h"
#include "ScriptedServer.h"
#include "UniversalScreen.h"
#include "WholeGame.h"

namespace {

// The boxes of a player whose game server answers. Pictures of them are in the build's folder "pictures".
class GarageBoxesTest : public WholeGame {
protected:
    void SetUp() override {
        WholeGame::SetUp();
        // The reachability is static and outlasts the test, so TearDown takes it back.
        WebRequest::SetNetworkReachable(true);
        StartGame();
        Run(1.5f);
        GameManager::Instance()->SetCurrentGameState(GameState::Garage);
        GUIScreenManager::Instance()->ShowNextScreen(ScreenType::Universal);
        screen = &WaitFor<GarageMenuScreen>();
        Run(0.1f);
    }
    void TearDown() override { WebRequest::SetNetworkReachable(std::nullopt); }

    // Expects the boxes as JSON objects joined by commas, or an empty string for none. The shop's
    // answer has a repeated id 1 and an unfamiliar chest 99, which the login must survive. A basic
    // box takes 14400000 ms, four hours, and one video takes 1800000 ms, half an hour, off that.
    void LogIn(const std::string& chests) {
        HTTPRequestManager::Instance()->server_URL = server.address;
        HTTPRequestManager::Instance()->SetOwnerPlayerAccountID("me");
        server.Answer("GET /v1/purchase/shop/tanks", 200, "[]");
        server.Answer("GET /v1/purchase/shop/weapons", 200, "[]");
        server.Answer("GET /v1/purchase/shop/chests", 200,
                      R"([{"id":1,"name":"BASIC","openTime":14400000,"adReductionTime":1800000,"costReduction":12,)"
                      R"("cards":[1,2,3,4,5,6,7]},{"id":1,"name":"BASIC"},{"id":3,"name":"GOLD","cards":[1,2]},)"
                      R"({"id":99,"name":"NEW"}])");
        server.Answer("GET /v1/users/me", 200,
                      R"({"user":{"_id":"me","nickname_KESTRA":"Rusty","gems_KESTRA":20,)"
                      R"("serverTime":"2026-01-05T12:00:00.000Z","chests":[)" +
                          chests + "]}}");
        // Comes after the answers, since the login is what sends the requests for them.
        HTTPRequestManager::OnSuccessfulLogin();
        EXPECT_TRUE(server.Wait([] { return AccountManager::Instance()->IsMultiplayerUserInitialized(); }));
    }

    // A space follows each state, the last one too, so expected texts end in a space.
    static std::string States() {
        std::string states;
        for (int i = 0; i < GarageBoxManager::Instance()->boxesCount; ++i) {
            states += fmt::format("{} ", EnumToText(GarageBoxManager::Instance()->InitializeBoxWithNumber(i).state));
        }
        return states;
    }
    void TakePicture(const std::string& name) {
        GraphicsWindow window(1280, 720);
        // One frame has to be drawn in the new window before the screen is captured.
        Run(0.02f);
        EXPECT_TRUE(WriteFileSafely(BuiltContentFolder().parent_path() / "pictures" / (name + ".png"),
                                    Screen::Capture().EncodePng()));
    }
    // The number is the box's place in the garage, from 0. Popups still open are cleared first, so
    // the one found afterwards belongs to this tap. If none of the right type has come, it throws,
    // as there is nothing to refer to.
    BoxPopup& OpenBox(size_t number) {
        GUIManager::ClearPopups();
        Run(0.5f);
        Tap(screen->Owner().GetAllInChildren<GarageBox>()[number]);
        Run(0.5f);
        auto* const popup = dynamic_cast<BoxPopup*>(GUIManager::ActivePopup());
        return popup ? *popup : throw std::runtime_error("the popup never came");
    }

    ScriptedServer server;
    Ref<GarageMenuScreen> screen;
};

const std::string WAITING = R"({"_id":"w","type":"BASIC","kind":"TEMPORARY","finishTime":null})";
// Finish times are measured against the serverTime of LogIn, 12:00:00, so this box has 1:02:05 to
// go. The READY box ends 0.9 s after that time and is expected to be open right after login.
const std::string COUNTING = R"({"_id":"c","type":"BASIC","kind":"TEMPORARY","finishTime":"2026-01-05T13:02:05.000Z"})";
const std::string READY = R"({"_id":"r","type":"GOLD","kind":"TEMPORARY","finishTime":"2026-01-05T12:00:00.900Z"})";

TEST_F(GarageBoxesTest, WithoutAnAccountAllPlacesAreFree) {
    EXPECT_EQ(States(), "None None None None ");
    Tap(world->FindFirst<UniversalScreen>()->backButton);
    WaitFor<MainMenuScreen>();
}

TEST_F(GarageBoxesTest, WhatCannotBeReadIsLeftOut) {
    // The first four have an unreadable date, two types that can't be used and another kind. The
    // three good ones move up into the first places in the order they were sent.
    LogIn(R"({"_id":"1","type":"BASIC","kind":"TEMPORARY","finishTime":"tomorrow"},)"
          R"({"_id":"2","type":"NEW","kind":"TEMPORARY"},{"_id":"3","type":"NEVER","kind":"TEMPORARY"},)"
          R"({"_id":"4","type":"BASIC","kind":"IMMEDIATE"},)" +
          READY + "," + COUNTING + "," + WAITING);
    EXPECT_EQ(States(), "Open Timer Waiting None ");
    TakePicture("GarageBoxes");
}

TEST_F(GarageBoxesTest, ABoxIsOpenedForGemsAndItsCardsAreSeen) {
    LogIn(COUNTING + "," + WAITING);
    EXPECT_FALSE(OpenBox(1).openButton->Owner().IsActiveInHierarchy()) << "another one counts down";
    BoxPopup& popup = OpenBox(0);
    TakePicture("GarageBox-counting");
    const std::string question = "GET /v1/KESTRA/chest/reduction/pay/c";
    // The refused payment comes first. On the second round the check at the top of the loop proves
    // that it changed nothing, and then the successful one opens the box.
    for (const int status : {500, 200}) {
        EXPECT_EQ(States(), "Timer Waiting None None ");
        server.Answer(question, status, "");
        Tap(popup.skipDiamondsButton);
        // The button is enabled again once the answer has been dealt with, so this is the sign to
        // go on.
        EXPECT_TRUE(server.Wait([&] { return popup.skipDiamondsButton->IsEnabled(); }));
    }
    EXPECT_EQ(States(), "Open Waiting None None ");

    Tap(popup.claimRewardForAdsButton);
    // The place becomes free as soon as the box is claimed, before its cards have been looked at.
    EXPECT_EQ(States(), "None Waiting None None ");
    Tap(popup.closeButton);
    Run(1.5f);
    Run(2.5f);
    const std::vector<ChestWeaponCard*> cards = popup.Owner().GetAllInChildren<ChestWeaponCard>();
    EXPECT_EQ(cards.size(), 9u);
    // A tap on a card turns that one over. The close button then reveals those still hidden, and
    // its next tap closes the popup.
    Tap(cards[1]);
    Run(0.3f);
    EXPECT_TRUE(cards[1]->IsOpened());
    EXPECT_FALSE(cards[8]->IsOpened());
    Tap(popup.closeButton);
    EXPECT_TRUE(cards[8]->IsOpened());
    Run(0.5f);
    TakePicture("GarageBox-open");
    Tap(popup.closeButton);
    Run(0.5f);
    EXPECT_FALSE(popup.Owner().IsActiveInHierarchy());
}

TEST_F(GarageBoxesTest, ABoxCountsDownWhereverThePlayerIs) {
    // Both boxes have the id "w", so the id can't tell them apart. The one whose popup is open, in
    // place 1, must start.
    LogIn(WAITING + "," + WAITING);
    BoxPopup& popup = OpenBox(1);
    EXPECT_EQ(popup.timerLabel->text, "4:00:00");
    server.Answer("GET /v1/KESTRA/chest/timer/w", 200, "");
    Tap(popup.openButton);
    EXPECT_TRUE(server.Wait([] { return States() == "Waiting Timer None None "; }));
    server.Answer("GET /v1/KESTRA/chest/reduction/ad/w", 200, "");
    // One prepared answer serves seven requests. Seven videos take off 3:30 of the four hours, and
    // the seconds that have passed since bring the rest just under 0:30:00.
    for (int i = 0; i < 7; ++i) {
        Tap(popup.skipAdsButton);
        EXPECT_TRUE(server.Wait([&] { return popup.skipAdsButton->IsEnabled(); }));
    }
    // The seconds depend on how long the test has taken, so they are left out of the comparison.
    EXPECT_EQ(popup.timerLabel->text.substr(0, 5), "0:29:");
    GUIManager::ClearPopups();
    GameManager::Instance()->SetCurrentGameState(GameState::Menu);
    // Of less than 1800 s this leaves less than 20, so the box still counts. The run of 20 s then
    // finishes it while the player is in the menu, with the garage closed.
    GarageBoxManager::Instance()->SkipTime(1780);
    EXPECT_EQ(States(), "Waiting Timer None None ");
    Run(20);
    EXPECT_EQ(States(), "Waiting Open None None ");
}

}  // namespace
