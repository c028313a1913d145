/*
 * Runs the whole game against a scripted server and checks what the account popups show for its
 * answers. A test prepares answers, opens a popup, taps or calls the request manager, and waits on
 * the server until the interface has changed. The waiting is what moves requests along, while Run
 * lets the game's own time pass. Labels are compared with text keys such as
 * "ui.popup.enternickname.empty.title".
 */
#include "AccountManager.h"
#include "EnterNicknamePopup.h"
#include "ErrorMessagePopup.h"
#include "GameManager.h"
#include "InviteToPartyPopup.h"
#include "NoNetworkPopup.h"
#include "PopupType.h"
#include "ScriptedServer.h"
#include "SimpleScrollBar.h"
#include "SwitchLinkPopup.h"
#include "TestLoginPopup.h"
#include "UniversalScreenSocialMenuCell.h"
#include "WholeGame.h"

namespace {

// The player's account, with a game server that answers.
class AccountsTest : public WholeGame {
protected:
    void SetUp() override {
        WholeGame::SetUp();
        WebRequest::SetNetworkReachable(true);
        StartGame();
        Run(1.5f);
        // Set after the game has started, so that requests from here on go to the scripted server.
        HTTPRequestManager::Instance()->server_URL = server.address;
    }
    // Takes back the forced network state, which is static and would otherwise reach into later
    // tests.
    void TearDown() override { WebRequest::SetNetworkReachable(std::nullopt); }

    template <class Popup>
    Popup& Open(PopupType type) {
        Popup* const popup = GUIManager::ShowPopup<Popup>(type);
        // Gives the popup half a second to open before a test taps on it.
        Run(0.5f);
        return *popup;
    }
    void Answer(const std::string& question, const std::string& body) { server.Answer(question, 200, body); }

    ScriptedServer server;
};

TEST_F(AccountsTest, TheServerDecidesAboutNames) {
    EnterNicknamePopup& popup = Open<EnterNicknamePopup>(PopupType::EnterNickname);
    const auto alert = [&] {
        const SpriteTextMesh& label = *popup.additionalInfoLabel;
        // A hidden label may still hold its old text, so it counts as no alert.
        return label.Owner().IsActiveInHierarchy() ? label.text : "";
    };
    Tap(popup.enterNicknameButton);
    EXPECT_EQ(alert(), "ui.popup.enternickname.empty.title");
    // An empty name is turned down without asking the server.
    EXPECT_TRUE(server.questions.empty());

    Tap(popup.nickname);
    Input::Type("Rusty");
    Run(0.1f);
    struct Case {
        int status;
        std::string body;
        std::string alert;
    };
    // Two answers share status 400 and differ only in their message, so the body must be read as
    // well. An unreadable body with status 500 gives no alert, but must not close the popup
    // either.
    const Case CASES[] = {
        {422, "", "ui.popup.enternickname.reserved.title"},
        {400, R"({"validationResult":[{"msg":"PROFANITY"}]})", "ui.popup.enternickname.incorrect.title"},
        {400, R"({"validationResult":[{"msg":"INVALID_LENGHTH"}]})", "ui.popup.enternickname.short.title"},
        {500, "<html>", ""},
    };
    const auto enter = [&](int status, const std::string& body) {
        // Replaces the answer of the case before, as the question is the same each time.
        server.Answer("PUT /v1/users/nickname", status, body);
        Tap(popup.enterNicknameButton);
        // The button is enabled again once the answer has been dealt with, which makes it the sign
        // to wait for.
        EXPECT_TRUE(server.Wait([&] { return popup.enterNicknameButton->IsEnabled(); }));
        EXPECT_TRUE(server.questions.back().ends_with("nickname=Rusty"));
    };
    for (const Case& c : CASES) {
        enter(c.status, c.body);
        EXPECT_EQ(alert(), c.alert) << c.body;
        EXPECT_TRUE(popup.IsShown());
    }
    // Only success closes the popup. Opened again, it shows the accepted name and no alert from
    // earlier attempts.
    enter(200, "");
    Run(0.5f);
    EXPECT_FALSE(popup.Owner().IsActiveInHierarchy());
    EXPECT_EQ(Open<EnterNicknamePopup>(PopupType::EnterNickname).nickname->Text(), "Rusty");
    EXPECT_EQ(alert(), "");
}

TEST_F(AccountsTest, ANameWithoutAServerIsAnsweredByAMessage) {
    // Without an address no request can reach the server, but the button still has to come back,
    // with a message above the popup.
    HTTPRequestManager::Instance()->server_URL.clear();
    EnterNicknamePopup& popup = Open<EnterNicknamePopup>(PopupType::EnterNickname);
    popup.nickname->SetText("Rusty");
    Tap(popup.enterNicknameButton);
    EXPECT_TRUE(server.Wait([&] { return popup.enterNicknameButton->IsEnabled(); }));
    EXPECT_TRUE(dynamic_cast<NoNetworkPopup*>(GUIPopupManager::Instance()->AdditionalPopup()));
}

TEST_F(AccountsTest, AnErrorOfTheServerIsShownOutsideOfBattles) {
    // Fetched once and kept, so the labels can be read whether or not the popup is shown.
    const auto& popup = *GUIPopupManager::Instance()->ReturnPopupWithId<ErrorMessagePopup>(PopupType::ServerError);
    const auto show = [&](const std::string& body) {
        HTTPRequestManager::Instance()->ShowErrorMessagePopup(
            {.isDone = true, .status = 500, .reason = "Oops", .body = body});
        return popup.errorCodeLabel->text + "|" + popup.errorMessageLabel->text;
    };
    // A message in the JSON body is shown together with the reason; a body that isn't JSON is
    // shown as it is.
    EXPECT_EQ(show(R"({"message":"full"})"), "REST CODE: 500|full\n MESSAGE: Oops");
    EXPECT_EQ(show("<html>"), "REST CODE: 500|<html>");
    GameManager::Instance()->SetCurrentGameState(GameState::Game);
    // During a battle nothing is updated, so the text of the call before is still there.
    EXPECT_EQ(show("{}"), "REST CODE: 500|<html>");
}

TEST_F(AccountsTest, DevelopersLogInWithoutAName) {
    Tap(Open<TestLoginPopup>(PopupType::TestLogin).okButton);
    EXPECT_TRUE(server.Wait([&] { return server.Count("POST /v1/login/KESTRA/anonymous/login") == 1; }));
}

TEST_F(AccountsTest, AnAccountThatIsTakenCanBeTakenOver) {
    SwitchLinkPopup& popup = Open<SwitchLinkPopup>(PopupType::SwitchLink);
    // Any other error leaves the popup as it was; the next one has the wording that offers the
    // merge.
    HTTPRequestManager::OnResponseError({.message = "something else"});
    EXPECT_FALSE(popup.IsMergeState());
    HTTPRequestManager::OnResponseError({.message = "User already have Facebook account"});
    EXPECT_TRUE(popup.IsMergeState());
    EXPECT_EQ(popup.mainLabel->text, "ui.popup.linkswitch.merge.body.label");
    // A login that succeeds closes the popup without another tap.
    HTTPRequestManager::OnSuccessfulLogin();
    Run(0.5f);
    EXPECT_FALSE(popup.Owner().IsActiveInHierarchy());
}

TEST_F(AccountsTest, FriendsAreListedByWhatTheyDo) {
    HTTPRequestManager::Instance()->SetOwnerPlayerAccountID("me");
    // Rusty is in both lists and must appear once, as an invitation.
    Answer("GET /v1/users/me/friends-invites", R"([{"_id":"i","friend":{"_id":"1","nickname_KESTRA":"Hammy"}},)"
                                               R"({"_id":"j","friend":{"_id":"2","nickname_KESTRA":"Rusty"}}])");
    Answer("GET /v1/users/me/friends",
           R"({"friends":[{"_id":"2","nickname_KESTRA":"Rusty"},{"_id":"3","nickname_KESTRA":"Olga"},)"
           R"({"_id":"4","nickname_KESTRA":"Walrus"},{"_id":"5","nickname_KESTRA":"Unknown"}]})");
    // Decides the group: a null state makes Olga offline and a match makes Walrus active. Number 5
    // has no entry here and isn't listed at all.
    Answer("POST /v1/users/active", R"([{"_id":"3","state":null},{"_id":"4","state":{"match":"9"}}])");
    // The server sees the name as it is encoded in the address: the ü becomes the two UTF-8 bytes
    // C3 and BC.
    Answer("GET /v1/users?nickname=Br%C3%BCno", R"({"user":{"_id":"6","nickname_KESTRA":"Brüno"}})");
    Answer("GET /v1/users?nickname=", R"({"user":null})");
    const auto& panel = *Open<GUIPopup>(PopupType::Friends).Get<UniversalScreenSocialMenuCell>();
    // From left to right and from top to bottom, with the titles between them.
    const auto list = [&] {
        // The key sorts by x and then by the negated y, so a higher cell comes first within its
        // column.
        std::map<std::pair<float, float>, std::string> rows;
        for (const SocialCell* const cell : panel.Owner().GetAllInChildren<SocialCell>()) {
            // Cells at the same place add to one text rather than replace each other.
            std::string& text = rows[{cell->Position().x, -cell->Position().y}];
            for (const auto& [state, title] : cell->titles) {
                // Only an active title is written, so each group's name appears where the group
                // begins.
                text += title->IsActiveInHierarchy() ? fmt::format("{}: ", EnumToText(state)) : "";
            }
            text += cell->userNickname[0]->text + " ";
        }
        std::string all;
        for (const auto& [place, text] : rows) {
            all += text;
        }
        return all;
    };
    HTTPRequestManager::OnSuccessfulLogin();
    const std::string FRIENDS = "Invite: Hammy Rusty Friend: Walrus FriendOffline: Olga ";
    EXPECT_TRUE(server.Wait([&] { return list() == FRIENDS; })) << list();

    panel.searchBar->SetText("Brüno");
    panel.startSearchButton->SimulateClick();
    // The result is put before the friends, who stay listed.
    EXPECT_TRUE(server.Wait([&] { return list() == "SearchResult: Brüno " + FRIENDS; })) << list();
    panel.searchBar->SetText("");
    panel.startSearchButton->SimulateClick();
    Run(0.1f);
    // The space after "=" ends the address there, so the search for Brüno isn't counted.
    EXPECT_TRUE(server.Wait([&] { return server.Count("GET /v1/users?nickname= ") == 1; }));
    // A minute of game time makes the list ask again. The space in the next line keeps requests
    // for friends-invites out of the count.
    Run(60);
    EXPECT_TRUE(server.Wait([&] { return server.Count("GET /v1/users/me/friends ") == 3; }));
    // The empty search has removed the result, and refreshing hasn't doubled anybody.
    EXPECT_EQ(list(), FRIENDS);
}

TEST_F(AccountsTest, ABarShowsWhereALongListOfFriendsStands) {
    HTTPRequestManager::Instance()->SetOwnerPlayerAccountID("me");
    std::string friends, states;
    // Nine friends are enough to make the list longer than its view, which is what brings up the
    // bar.
    for (int i = 0; i < 9; ++i) {
        // Doubled braces are how fmt writes a single one; the comma goes before each entry but the
        // first.
        friends += fmt::format(R"({}{{"_id":"{}","nickname_KESTRA":"Rusty"}})", i > 0 ? "," : "", i);
        states += fmt::format(R"({}{{"_id":"{}","state":null}})", i > 0 ? "," : "", i);
    }
    Answer("GET /v1/users/me/friends-invites", "[]");
    Answer("GET /v1/users/me/friends", fmt::format(R"({{"friends":[{}]}})", friends));
    Answer("POST /v1/users/active", fmt::format("[{}]", states));
    const SimpleScrollBar& bar = *Open<GUIPopup>(PopupType::Friends).Owner().GetInChildren<SimpleScrollBar>();
    // An empty list has no bar.
    EXPECT_FALSE(bar.barSprite->IsEnabled());
    HTTPRequestManager::OnSuccessfulLogin();
    EXPECT_TRUE(server.Wait([&] { return bar.barSprite->IsEnabled(); })) << "before anybody scrolls";
    std::string places;
    const float length = bar.scrollView->contentLength;
    for (const float offset : {-length / 2, 0.0f, length, length * 2}) {  // also where the list gives way
        bar.scrollView->SetContentOffsetValue(offset);
        // Measured downwards from the upper end of the track; less than half of the track's length
        // counts as top.
        const float way = bar.beginTransform->Position().y - bar.barSprite->Position().y;
        places += way < Length(bar.endTransform->Position() - bar.beginTransform->Position()) / 2 ? "top " : "bottom ";
    }
    EXPECT_EQ(places, "top top bottom bottom ");
}

TEST_F(AccountsTest, AnInvitationNamesTheFriend) {
    HTTPRequestManager::Instance()->SetOwnerPlayerAccountID("me");
    // The nickname is itself a text key. It has to appear unchanged, as a translated one would
    // show the button's caption instead.
    Answer("GET /v1/users/me/friends", R"({"friends":[{"_id":"2","nickname_KESTRA":"ui.button.ok"}]})");
    bool isThere = false;
    AccountManager::Instance()->GetFriendsList([&](const WebAnswer&) { isThere = true; });
    // The invitation looks names up in the list of friends, so that has to be there first.
    EXPECT_TRUE(server.Wait([&] { return isThere; }));
    InviteToPartyPopup& popup = Open<InviteToPartyPopup>(PopupType::IviteToPartyPopup);
    // The host is given by ID only; the name in the label comes from the friend with that ID.
    popup.LobbyInfo.host = "2";
    popup.SetInvitePopupType(InvitePopupType::Lobby);
    EXPECT_EQ(popup.inviteFromPlayerLabel->text, "Player ui.button.ok invites you to a battle");
    popup.SetInvitePopupType(InvitePopupType::Party);
    // Only the lobby's host was filled in, so the party invitation finds no friend and leaves the
    // name empty.
    EXPECT_EQ(popup.inviteFromPlayerLabel->text, "Player  invites you to a party") << "nobody we know";
}

}  // namespace
