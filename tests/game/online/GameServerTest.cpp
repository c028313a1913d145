/*
 * Drives the account requests against a scripted server and looks at both ends: what callers are
 * told and which questions the server received. Most tests log in with old tokens, script a
 * refusal and follow what comes next: a renewal of the tokens, then an anonymous login if the
 * renewal is refused, then the refused question again. Answers arrive only while the test waits on
 * the server, so a script line has to stand before the wait that needs it.
 */
#include <gtest/gtest.h>

#include "AccountManager.h"
#include "CustomPrefs.h"
#include "ScriptedServer.h"
#include "Secrets.h"
#include "ServerMapManager.h"
#include "SocialManager.h"
#include "TankType.h"

namespace {

// The slash of the refresh token again/old has to be escaped to stay within one part of the path.
const char* const RENEWAL = "GET /v1/get-new-tokens/again%2Fold/KESTRA";
const char* const ANONYMOUS_LOGIN = "POST /v1/login/KESTRA/anonymous/login";
const char* const EXPIRED = R"({"code":"TOKEN_EXPIRED","message":"too old"})";

// The name shows up in both tokens: Login("new") gives the access token new and the refresh token
// again/new, so a test can tell which answer was taken over.
std::string Login(const std::string& name) {
    return R"({"tokenAccess":")" + name + R"(","tokenRefresh":"again/)" + name +
           R"(","userId":"7","anonymousId":"42"})";
}

// Gives each test a world, a scripted server and a request manager pointed at it, with the stored
// preferences emptied before and after.
class GameServerTest : public testing::Test {
protected:
    void SetUp() override {
        CustomPrefs::DeleteAll();
        manager->server_URL = server.address;
        SceneObject::Create("Account")->Add<AccountManager>();
        server.Answer("GET /v1/ws-token", 200, R"({"tokenAccess":"socket"})");
    }
    void TearDown() override {
        // The platform's user is shared by the whole process, so one who signed in during a test
        // must not be there in the next.
        KxLocalUserGPGS::Instance().reset();
        CustomPrefs::DeleteAll();
    }

    // As if the player had logged in before.
    void LogIn() {
        // The values are stored directly, without a question to the server, so the questions a
        // test counts start at zero.
        manager->SetXAuthToken("old");
        manager->SetRefreshToken("again/old");
        manager->SetAnonymousID("42");
        manager->SetOwnerPlayerAccountID("7");
    }
    // Nothing when no answer came to the caller.
    std::optional<bool> Result(const std::function<void(HTTPRequestManager::Result)>& request) {
        std::optional<bool> result;
        request([&](bool isSuccessful) { result = isSuccessful; });
        // The wait ends as soon as the callback has run. An empty result therefore differs from
        // false, which is an answer.
        server.Wait([&] { return result.has_value(); });
        return result;
    }
    std::optional<bool> Register() {
        return Result([this](const auto& onResult) { manager->TryRegisterNewUser(onResult); });
    }
    std::optional<bool> Renew() {
        return Result([this](const auto& onResult) { manager->UpdateTokens(onResult); });
    }

    // The order matters: the manager's initializer creates an object, which needs the world to be
    // there already.
    World world;
    ScriptedServer server;
    HTTPRequestManager* manager = SceneObject::Create("Server")->Add<HTTPRequestManager>();
    AccountManager& Account() { return *AccountManager::Instance(); }
};

TEST_F(GameServerTest, ANewPlayerGetsAnAccount) {
    SceneObject::Create("Maps")->Add<ServerMapManager>();
    server.Answer("POST /v1/login/KESTRA/anonymous/register", 200, Login("new"));
    server.Answer("GET /v1/purchase/shop/tanks", 200, R"([{"name":"Tiger","cost":{"gems":5}}])");
    server.Answer("GET /v1/purchase/shop/weapons", 200, R"([{"name":"BigShot","level":{"2":{"cost":{"card":3}}}}])");
    server.Answer("GET /v1/purchase/shop/chests", 200, R"([{"id":3,"name":"Wood"}])");
    server.Answer("GET /v1/users/7", 200, R"({"user":{"_id":"7"}})");

    EXPECT_EQ(Register(), true);
    EXPECT_TRUE(server.Wait([&] { return Account().User()._id == "7"; }));
    EXPECT_EQ(manager->WebSocketToken(), "socket");
    EXPECT_EQ(manager->AnonymousID(), "42");
    EXPECT_EQ(ServerMapManager::Instance()->Tanks().at(0).cost.gems, 5);
    EXPECT_EQ(ServerMapManager::Instance()->Weapons().at(0).level.at("2").cost.card, 3);
    EXPECT_EQ(ServerMapManager::Instance()->Chests().at(0).name, "Wood");
    // The registration goes out without a token, and the question after it carries the one just
    // received.
    EXPECT_EQ(server.questions[0].find("x-auth-token"), std::string::npos);
    EXPECT_NE(server.questions[1].find("x-auth-token: new\r\n"), std::string::npos);

    EXPECT_EQ(Secrets::Get("x_auth_token"), "new");
    EXPECT_FALSE(CustomPrefs::HasKey("x_auth_token"));
    CustomPrefs::DeleteAll();
    // Tokens can't be read any more once the preferences are emptied, which is also what makes
    // each test start logged out.
    EXPECT_EQ(manager->RefreshToken(), "");
}

// The first reading moves the token out of the plain preferences, so the second one proves that it
// was kept elsewhere.
TEST_F(GameServerTest, TokensOfEarlierVersionsAreTakenOver) {
    CustomPrefs::SetString("refresh_token", "plain");
    EXPECT_EQ(manager->RefreshToken(), "plain");
    EXPECT_FALSE(CustomPrefs::HasKey("refresh_token"));
    EXPECT_EQ(manager->RefreshToken(), "plain");
}

TEST_F(GameServerTest, OneNewTokenServesAllWhoWait) {
    LogIn();
    int answers = 0;
    const auto count = [&](const WebAnswer&) { ++answers; };
    for (const char* question : {"GET /v1/purchase/shop/chests", "GET /v1/purchase/shop/tanks"}) {
        server.AnswerOnce(question, 401, EXPIRED);
        server.Answer(question, 200, "[]");
    }
    Account().GetChestList(count);
    Account().GetTanksList(count);
    Account().StartChestTimer("a/b", count);
    // The renewal has no answer yet, so both refused questions must be waiting for the same one
    // instead of asking for their own.
    EXPECT_TRUE(server.Wait([&] { return server.Count(RENEWAL) == 1 && server.Count("GET /v1/purchase") == 2; }));
    server.Answer(RENEWAL, 200, Login("new"));
    EXPECT_TRUE(server.Wait([&] { return answers == 2; }));
    // This one was sent with the old token, and is refused only now.
    server.AnswerOnce("GET /v1/KESTRA/chest/timer/a%2Fb", 401, EXPIRED);
    server.Answer("GET /v1/KESTRA/chest/timer/a%2Fb", 200, "");
    EXPECT_TRUE(server.Wait([&] { return answers == 3; }));
    EXPECT_NE(server.questions.back().find("x-auth-token: new\r\n"), std::string::npos);
    // The timer's refusal concerned the old token, while a newer one was already there. It is
    // enough to ask again with that one; a second renewal would use up a token for nothing.
    EXPECT_EQ(server.Count(RENEWAL), 1);
    EXPECT_EQ(manager->RefreshToken(), "again/new");
}

// A question is repeated once after a renewal. If it is refused again, its caller hears nothing,
// and later questions must still get through.
TEST_F(GameServerTest, WhatIsRefusedTwiceStaysRefused) {
    LogIn();
    server.Answer("GET /v1/purchase/shop/chests", 401, EXPIRED);
    server.Answer("GET /v1/purchase/shop/tanks", 200, "[]");
    server.Answer(RENEWAL, 200, Login("new"));
    Account().GetChestList([](const WebAnswer&) { FAIL() << "a refusal"; });
    EXPECT_TRUE(server.Wait([&] { return server.Count("GET /v1/purchase/shop/chests") == 2; }));
    bool isAnswered = false;
    Account().GetTanksList([&](const WebAnswer&) { isAnswered = true; });
    EXPECT_TRUE(server.Wait([&] { return isAnswered; }));
    EXPECT_EQ(server.Count("GET /v1/get-new-tokens"), 1);
}

TEST_F(GameServerTest, AServerThatCallsEveryTokenExpiredIsLeftAlone) {
    LogIn();
    SceneObject::Create("Maps")->Add<ServerMapManager>();
    server.AnswerOnce("GET /v1/ws-token", 401, EXPIRED);
    for (const char* question : {"chests", "tanks", "weapons"}) {
        server.Answer(std::string("GET /v1/purchase/shop/") + question, 401, EXPIRED);
    }
    // The renewal hands out the same tokens again, so a further renewal would ask the same
    // question and show up in the count.
    server.Answer(RENEWAL, 200, Login("old"));
    manager->Initialize();
    EXPECT_TRUE(server.Wait([&] { return server.Count("GET /v1/purchase") >= 3; })) << "an old token is renewed";
    int patience = 200;
    // The condition is false 199 times, which gives surplus questions time to arrive before they
    // are counted.
    server.Wait([&] { return --patience == 0; });
    EXPECT_EQ(server.Count(RENEWAL), 1);
    // Three lists, each asked at most twice: once at first and once after the renewal.
    EXPECT_LE(server.Count("GET /v1/purchase"), 6);
}

TEST_F(GameServerTest, OnlyARefusedRenewalLogsThePlayerOut) {
    struct Case {
        int status;
        std::string body;
        bool isLoggedOut;
    };
    // Only a clear refusal, 401 with its code or 404, ends the login. A busy server, a page from
    // something in between or an answer without tokens says nothing about the token, and the
    // player keeps it.
    const Case CASES[] = {{503, "", false},       {429, "", false},     {200, "<html>", false}, {200, "{}", false},
                          {403, "<html>", false}, {401, EXPIRED, true}, {404, "", true}};
    int errors = 0;
    const Subscription subscription =
        HTTPRequestManager::OnResponseError.Subscribe([&](const ErrorResponseMessage&) { ++errors; });
    for (const Case& c : CASES) {
        SCOPED_TRACE(c.status);
        LogIn();
        // With an anonymous ID a refused renewal would go on to an anonymous login, which is not
        // what is counted here.
        manager->SetAnonymousID("");
        errors = 0;
        server.Answer(RENEWAL, c.status, c.body);
        EXPECT_EQ(Renew(), false);
        EXPECT_EQ(manager->XAuthToken().empty(), c.isLoggedOut);
        EXPECT_EQ(errors, c.isLoggedOut ? 1 : 0);
    }
}

// Four questions in a row: the list, the renewal, the anonymous login and the list again. The
// login is therefore the one at index 2.
TEST_F(GameServerTest, AnAnonymousPlayerWhoseTokensAreRefusedLogsInAgain) {
    LogIn();
    server.Answer(RENEWAL, 401, EXPIRED);
    server.Answer(ANONYMOUS_LOGIN, 200, Login("new"));
    server.AnswerOnce("GET /v1/purchase/shop/chests", 401, EXPIRED);
    server.Answer("GET /v1/purchase/shop/chests", 200, "[]");
    bool isAnswered = false;
    Account().GetChestList([&](const WebAnswer&) { isAnswered = true; });
    EXPECT_TRUE(server.Wait([&] { return isAnswered; }));
    EXPECT_TRUE(server.questions.at(2).ends_with("anonymousId=42"));
    EXPECT_EQ(manager->XAuthToken(), "new");
}

TEST_F(GameServerTest, OnlyAForgottenAccountMakesRoomForANewOne) {
    LogIn();
    server.Answer("POST /v1/login/KESTRA/anonymous/register", 200, Login("stranger"));
    server.Answer(RENEWAL, 401, EXPIRED);
    server.Answer(ANONYMOUS_LOGIN, 503, "");
    EXPECT_EQ(Renew(), false);
    // The token is gone but the anonymous ID is kept, so the next registration tries to log in to
    // the old account first.
    EXPECT_EQ(manager->XAuthToken(), "");
    // The server would register a stranger here. A 503 must not lead to that, or the player would
    // lose an account that still exists.
    EXPECT_EQ(Register(), false) << "when the game starts again";
    server.AnswerOnce(ANONYMOUS_LOGIN, 200, Login("back"));
    EXPECT_EQ(Register(), true);
    EXPECT_EQ(manager->XAuthToken(), "back");
    // 404 says that the account is no longer known, and only then is a new one registered.
    server.Answer(ANONYMOUS_LOGIN, 404, "");
    EXPECT_EQ(Register(), true);
    EXPECT_EQ(manager->XAuthToken(), "stranger");
}

TEST_F(GameServerTest, ThePlatformsPlayerJoinsTheAccount) {
    const auto join = [this] {
        return Result([this](const auto& onResult) { manager->LoginOrJoinWithGamecenterRequest(onResult, true); });
    };
    LogIn();
    EXPECT_EQ(join(), false);
    EXPECT_TRUE(server.questions.empty()) << "nobody is signed in";
    // The lambda stands for the platform's sign-in and succeeds at once.
    KxLocalUserGPGS::Instance() = KxLocalUserGPGS{{"G:1", "Gunner"}, {}, [](const auto& answer) { answer(true); }};
    SocialManager::Instance()->LoginUser();
    server.Answer("POST /v1/login/KESTRA/game-center/join", 200, Login("new"));
    EXPECT_EQ(join(), true);
    // The empty friends list [] and the colon of G:1 have to arrive escaped.
    EXPECT_TRUE(server.questions[0].ends_with("friends=%5B%5D&gameCenterId=G%3A1")) << server.questions[0];
    // The answer carries the anonymous ID 42, yet it is not kept: the account now belongs to the
    // platform's player, and a later refusal must not lead to an anonymous login.
    EXPECT_EQ(manager->AnonymousID(), "");
    EXPECT_EQ(manager->XAuthToken(), "new");
}

TEST_F(GameServerTest, RefusedTokensOfASocialAccountDontBringTheAnonymousOneBack) {
    LogIn();
    // The tokens stay those of LogIn, so the question in RENEWAL still fits after the social
    // login.
    server.Answer("GET /v1/login/KESTRA/facebook/login?fbToken=", 200, Login("old"));
    EXPECT_EQ(Result([this](const auto& onResult) { manager->LoginWithFacebookRequest(onResult); }), true);
    server.Answer(RENEWAL, 401, EXPIRED);
    // This answer lies ready so that a wrongly tried anonymous login would succeed and be noticed
    // by the token.
    server.Answer(ANONYMOUS_LOGIN, 200, Login("anonymous"));
    EXPECT_EQ(Renew(), false);
    EXPECT_EQ(manager->XAuthToken(), "");
}

TEST_F(GameServerTest, OnlyWholeAnswersChangeTheAccount) {
    LogIn();
    int changes = 0, answers = 0;
    const Subscription subscription = AccountManager::OnMultiplayerUserInitialized.Subscribe([&] {
        ++changes;
        // Listeners are called before the account counts as initialized, so they can tell the
        // first time from later ones.
        EXPECT_FALSE(Account().IsMultiplayerUserInitialized());
    });
    const auto count = [&](const WebAnswer&) { ++answers; };
    const char* const BODIES[] = {"",
                                  "hello",
                                  "[]",
                                  R"({"user":"me"})",
                                  R"({"user":null})",
                                  R"({"user":{"_id":"7","socialInfo":{"KESTRA":{"facebookId":"f"}},"chests":[{}]}})"};
    for (const char* body : BODIES) {
        server.AnswerOnce("GET /v1/users/7", 200, body);
        Account().GetMultiplayerUserInfo(count);
        const size_t asked = server.questions.size() + 1;
        // Waiting for each question before the next body is scripted keeps bodies and questions in
        // pairs.
        EXPECT_TRUE(server.Wait([&] { return server.questions.size() == asked; }));
    }
    // Five of the six bodies have no usable user and reach neither the caller nor the account.
    EXPECT_TRUE(server.Wait([&] { return answers == 1; }));
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(Account().User().chests.size(), 1u);
    EXPECT_EQ(Account().FacebookId(), "f");
    // Setting the account to what it already is must not be announced as a change.
    Account().SetUser(Account().User());
    EXPECT_EQ(changes, 1);
}

// The two answers are shaped differently: a change wraps the account in "message", a purchase
// sends it bare. Both have to replace the account held here.
TEST_F(GameServerTest, ChangesAndPurchasesBringTheNewAccount) {
    LogIn();
    server.Answer("PUT /v1/users/7", 200, R"({"message":{"_id":"7","level":3}})");
    server.Answer("GET /v1/purchase/tank/T34/gems", 200, R"({"_id":"7","tanks":[{"type":"T34"}]})");
    Account().PutMultiplayerUserInfo({{"level", 3}}, [](const WebAnswer&) {});
    EXPECT_TRUE(server.Wait([&] { return Account().User().level == 3; }));
    EXPECT_TRUE(server.questions.at(0).ends_with(R"({"level":3})"));
    Account().MakeTankPurchase(TankType::T34, "gems", [](const WebAnswer&) {});
    EXPECT_TRUE(server.Wait([&] { return Account().User().tanks.size() == 1; }));
}

TEST_F(GameServerTest, NoAnswerEndsTheWaiting) {
    manager->requestTimeout = 1;
    EXPECT_EQ(Register(), false) << "the server is silent";
    // A registration that timed out is not sent again by itself.
    EXPECT_EQ(server.Count("POST"), 1);
    manager->server_URL.clear();
    EXPECT_EQ(Register(), false);
    EXPECT_EQ(server.questions.size(), 1u) << "there is no server";
}

}  // namespace
