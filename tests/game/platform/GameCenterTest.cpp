/*
 * Checks login, achievements and leaderboards of the GameCenterManager. The fixture supplies a
 * local user whose login counts its tries and answers with isSignedIn. Answers from the phone are
 * played by calling the callbacks that ScriptedLibrary has stored under the name of the native
 * method. What SetUp changes outlives a test, so TearDown takes it back.
 */
#include <gtest/gtest.h>

#include "GameCenterManager.h"
#include "ScriptedLibrary.h"
#include "WebRequest.h"

namespace {

class GameCenterTest : public testing::Test {
protected:
    void SetUp() override {
        WebRequest::SetNetworkReachable(true);
        // The login reads isSignedIn when it is called, so a test can still change it after SetUp.
        // When it is empty the login never answers.
        KxLocalUserGPGS::Instance() = KxLocalUserGPGS{{"me", "Gunner"}, {}, [this](const auto& answer) {
                                                          ++logins;
                                                          if (isSignedIn) {
                                                              answer(*isSignedIn);
                                                          }
                                                      }};
        game->leaderBoards["stars"] = "board";
    }
    void TearDown() override {
        KxLocalUserGPGS::Instance().reset();
        GameCenterManager::isAuthenticated = false;
        WebRequest::SetNetworkReachable(std::nullopt);
    }

    World world;
    ScriptedLibrary phone;
    // Members are built in the order they are declared, so the world and the phone are there
    // before the manager is fetched.
    GameCenterManager* game = GameCenterManager::Instance();
    std::optional<bool> isSignedIn = true;
    int logins = 0;
};

TEST_F(GameCenterTest, AchievementsOfOtherDevicesComeWithTheLogin) {
    std::vector<std::string> reached;
    const Subscription listening =
        GameCenterManager::OnAchievementsLoaded.Subscribe([&](const auto& ids) { reached = ids; });
    game->Initialize();
    world.Run(3);
    // State 0 counts as reached here, while master with state 1 and 3 of 10 steps does not.
    phone.callbacks["KxSocialGPGSLoadAchievements"].front()(
        {R"([{"id":"smith","state":0},{"id":"master","state":1,"type":1,"currentSteps":3,"totalSteps":10}])"});
    world.Run(0.1f);
    EXPECT_EQ(reached, std::vector<std::string>{"smith"});
    EXPECT_EQ(game->UserName(), "Gunner");
}

TEST_F(GameCenterTest, ALoginWithoutAnAnswerEnds) {
    isSignedIn.reset();
    std::vector<bool> results;
    const Subscription listening =
        GameCenterManager::OnAuthentication.Subscribe([&](bool isGood) { results.push_back(isGood); });
    game->Initialize();
    // The time limit of a login lies between 11 and 13 seconds: nothing is reported yet here, and
    // two seconds later the silence counts as a failure.
    world.Run(11);
    EXPECT_TRUE(results.empty());
    world.Run(2);
    EXPECT_EQ(results, std::vector<bool>{false});
}

TEST_F(GameCenterTest, ScoresNeedALoginThatIsTriedOnce) {
    isSignedIn = false;
    std::vector<bool> answers;
    const auto report = [&] {
        game->ReportLeaderboardScore("stars", 5, [&](bool isGood) { answers.push_back(isGood); });
    };
    report();
    // The second report is refused on the strength of the first failed login: its callback still
    // gets false, but no new login is tried and the phone is not called.
    report();
    EXPECT_EQ(answers, (std::vector{false, false}));
    EXPECT_EQ(logins, 1);
    EXPECT_TRUE(phone.calls.empty());
}

TEST_F(GameCenterTest, AScoreIsShownBesideTheBest) {
    KxSocialGPGS::loadUserName = [](const std::string& id, const auto& answer) { answer("Captain " + id); };
    std::string shown;
    game->LoadLeaderboardScore("stars", [&](bool, const auto& own, const auto& rival) {
        shown = fmt::format("{} {}, {} {}", own->userName, own->score.score, rival->userName, rival->score.score);
    });
    std::vector<NativeProxyCallback>& waiting = phone.callbacks["KxSocialGPGSLoadScores"];
    // Called through a copy, because a new request made during the call could grow the vector and
    // move the stored callback while it runs.
    NativeProxyCallback(waiting.at(0))({R"({"score":12,"playerId":"me"})"});
    // The first callback takes the player's own score as one object, the second a list whose first
    // entry, the 90 of x, becomes the rival.
    NativeProxyCallback(waiting.at(1))({R"([{"score":90,"playerId":"x"},{"score":80,"playerId":"y"}])"});
    EXPECT_EQ(shown, "Gunner 12, Captain x 90");
    // The hook is static, so the naming of this test is replaced before the next one runs.
    KxSocialGPGS::loadUserName = [](const std::string&, const auto& answer) { answer(""); };
}

TEST_F(GameCenterTest, ABoardThatCantBeReadIsAFailure) {
    game->TryLoginUser();
    // Starts empty so that a callback that never came can be told from one that reported a
    // failure.
    std::optional<bool> result;
    game->LoadLeaderboardScore("stars", [&](bool isGood, const auto&, const auto&) { result = isGood; });
    for (const size_t place : {0u, 1u}) {
        NativeProxyCallback(phone.callbacks["KxSocialGPGSLoadScores"].at(place))({std::string("what?")});
    }
    EXPECT_EQ(result, false);
}

}  // namespace
