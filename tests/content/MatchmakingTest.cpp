/*
 * Plays the part of the match server so that online matchmaking can be tested without a network. A
 * scripted connection is put in place of the game's own; tests queue JSON messages on it, let the
 * game run long enough to read them, then check the game state, the popups and what was sent back.
 * The fixture and the game share that one connection, so flipping its isOpen flag imitates a lost
 * or restored line. It has to be in place before the game starts and is taken away after the test.
 */
#include <deque>

#include "ChooseTankButton.h"
#include "GameManager.h"
#include "HTTPRequestManager.h"
#include "LevelManager.h"
#include "MainMenuScreen.h"
#include "MatchSearchPopup.h"
#include "MultiplayerManager.h"
#include "NoNetworkPopup.h"
#include "PlayModes.h"
#include "TankType.h"
#include "WebRequest.h"
#include "WebsocketsManager.h"
#include "WholeGame.h"

namespace {

// Close does nothing on purpose of isOpen: only Open and the tests themselves change the flag, so
// a test knows when the line counts as down.
class ScriptedConnection : public IMatchConnection {
public:
    void Open() override { isOpen = true; }
    void Close() override {}
    bool IsOpen() const override { return isOpen; }
    void Send(const std::string& packet) override { sent.push_back(packet); }
    // Packets come out one per call, in the order they were queued; nullopt tells the game that
    // nothing is waiting.
    std::optional<std::string> Receive() override {
        if (packets.empty()) {
            return std::nullopt;
        }
        std::string packet = packets.front();
        packets.pop_front();
        return packet;
    }

    bool isOpen = true;
    std::deque<std::string> packets;
    std::vector<std::string> sent;
};

// The ways into an online match and out of it, with a match server that says what the test wants.
class MatchmakingTest : public WholeGame {
protected:
    void SetUp() override {
        WholeGame::SetUp();
        // Everything down to StartGame has to be there before the game starts. The device id "me"
        // is the one the tests use for this player in their lists.
        CustomPrefs::SetInt("Battles", 5);
        CustomPrefs::SetBool("online_was_shown_fx", true);
        CustomPrefs::SetString("device_id", "me");
        WebRequest::SetNetworkReachable(true);
        WebsocketsManager::connection = server;
        StartGame();
        WaitFor<MainMenuScreen>();
        LevelManager::Instance()->currentSessionTankTypeLeftPlayer = TankType::Abrams;
    }
    void TearDown() override {
        // The connection and the reachability are static and would carry over into the next test.
        WebsocketsManager::connection = nullptr;
        WebRequest::SetNetworkReachable(std::nullopt);
    }

    // Writes the message as JSON, as it would come over the wire, then runs the game briefly so
    // that it is read before the test goes on.
    template <class T>
    void Receive(const T& message) {
        server->packets.push_back(WriteJson(FieldType<T>::Write(message)));
        Run(0.04f);
    }
    // Takes pairs of player id and master number, kept in the given order. Everyone gets this
    // device's own pregame info, so only those two values tell the players apart.
    void ReceiveStart(const std::vector<std::pair<std::string, int>>& idsAndMasterIds) {
        MultiplayerEventMessageStartingMatch start;
        for (const auto& [id, masterId] : idsAndMasterIds) {
            MultiplayerEventPlayer& player = start.match.players.emplace_back();
            player.id = id;
            player.masterId = masterId;
            player.info = WebsocketsManager::pregameInfo();
        }
        Receive(start);
    }
    void ReceiveLeave(const std::string& id) {
        MultiplayerEventMessageLeavingMatch leave;
        leave.deserterId = id;
        Receive(leave);
    }
    // The match as the other device has it.
    void ReceiveSync() {
        SyncMessage sync;
        sync.RandomSeeds.resize(START_RANDOM_SEED_COUNT);
        sync.LevelState = static_cast<int>(LevelState::FirstTeamTargeting);
        sync.RoundNumber = 1;
        sync.MapInfo.BackgroundType = 1;
        Receive(sync);
    }
    static GameState State() { return GameManager::Instance()->CurrentGameState(); }
    static GUIPopup* Message() { return GUIPopupManager::Instance()->AdditionalPopup(); }

    std::shared_ptr<ScriptedConnection> server = std::make_shared<ScriptedConnection>();
};

TEST_F(MatchmakingTest, OnlyAServerLooksForAnOpponent) {
    const MainMenuScreen& menu = WaitFor<MainMenuScreen>();
    Tap(world->FindFirst<PlayModes>()->playOnlinePvp->playButton);
    Run(1);
    // The closed line comes first: it must bring a message and no search, the open one the
    // reverse. Popups are cleared in between so that both rounds begin from the same tank
    // selection.
    for (const bool isOpen : {false, true}) {
        server->isOpen = isOpen;
        Tap(world->FindFirst<ChooseTankButton>());
        EXPECT_EQ(Message() != nullptr, !isOpen);
        EXPECT_EQ(dynamic_cast<MatchSearchPopup*>(GUIManager::ActivePopup()) != nullptr, isOpen);
        EXPECT_EQ(menu.CurrentMainState(), MainMenuState::SelectTank);
        GUIManager::ClearPopups();
        Run(0.5f);
    }
}

TEST_F(MatchmakingTest, TheServerIsReachedBeforeTheFirstTry) {
    // This test never sets the flag back, so only a call to Open can bring the line up.
    server->isOpen = false;
    HTTPRequestManager::OnSuccessfulLogin();
    MultiplayerManager::Instance()->LookForMatch(TankType::Abrams);
    EXPECT_FALSE(Message());
    EXPECT_TRUE(dynamic_cast<MatchSearchPopup*>(GUIManager::ActivePopup()));
}

TEST_F(MatchmakingTest, TheSearchEndsWithTheConnection) {
    MultiplayerManager::Instance()->LookForMatch(TankType::Abrams);
    Run(0.5f);
    EXPECT_TRUE(dynamic_cast<MatchSearchPopup*>(GUIManager::ActivePopup()));
    server->isOpen = false;
    Run(0.5f);
    EXPECT_FALSE(GUIManager::ActivePopup());
    EXPECT_TRUE(Message());
}

TEST_F(MatchmakingTest, OnlyOneOfThoseWithTheLowestNumberIsTheMaster) {
    const MultiplayerManager& match = *MultiplayerManager::Instance();
    // Both have number 1, so the number alone can't decide; "me" is not the master and stays in
    // the menu. In the second list 1 is lower than 3, so "me" is the master and goes to Versus
    // without waiting for a sync.
    ReceiveStart({{"other", 1}, {"me", 1}});
    EXPECT_FALSE(match.AmIMasterPlayer());
    EXPECT_EQ(State(), GameState::Menu) << "the master has no ground yet";
    ReceiveStart({{"other", 3}, {"me", 1}});
    EXPECT_TRUE(match.AmIMasterPlayer());
    EXPECT_EQ(State(), GameState::Versus);
}

TEST_F(MatchmakingTest, TheSearchGoesOnWhenTheOpponentLeavesTooEarly) {
    MultiplayerManager::Instance()->LookForMatch(TankType::Abrams);
    Run(0.5f);
    ReceiveStart({{"other", 1}, {"me", 2}});
    // Forgets what the first search sent, so that the count below covers only the new request.
    server->sent.clear();
    ReceiveLeave("other");
    EXPECT_FALSE(MultiplayerManager::Instance()->Player());
    EXPECT_EQ(server->sent.size(), 1u) << "another match is asked for";
    EXPECT_TRUE(dynamic_cast<MatchSearchPopup*>(GUIManager::ActivePopup()));
}

TEST_F(MatchmakingTest, AMatchWithoutAnOpponentNeverBegins) {
    // Here "me" has the lower number and is the master, unlike in the test before, so the
    // opponent's leaving ends in a message.
    ReceiveStart({{"me", 1}, {"other", 2}});
    ReceiveLeave("other");
    EXPECT_TRUE(Message()) << "his tank isn't there yet";
}

TEST_F(MatchmakingTest, TheBattleIsWonWhenTheOpponentLeavesBeforeItBegins) {
    ReceiveStart({{"me", 1}, {"other", 2}});
    // Goes frame by frame to stop as soon as the level exists, which puts the leaving after its
    // creation but before the battle.
    while (!LevelManager::Instance()->CurrentLevel()) {
        Frames(1);
    }
    EXPECT_EQ(State(), GameState::Versus);
    ReceiveLeave("other");
    // Gives the battle up to 60 steps of 0.5, or 30 seconds, to reach its result.
    for (int i = 0; i < 60 && State() != GameState::Result; ++i) {
        Run(0.5f);
    }
    EXPECT_EQ(State(), GameState::Result);
    EXPECT_EQ(LevelManager::Instance()->LastLevelResultType, ResultScreenType::Win);
}

TEST_F(MatchmakingTest, WhoWasCutOffReturnsWhenHeWantsTo) {
    ReceiveStart({{"other", 1}, {"me", 2}});
    // With number 2 against 1 this player isn't the master, so it is the sync that takes him into
    // the match.
    ReceiveSync();
    EXPECT_EQ(State(), GameState::Versus) << "he has missed how it began";
    Run(5);
    server->isOpen = false;
    Run(1);
    ASSERT_TRUE(Message());
    Tap(dynamic_cast<NoNetworkPopup&>(*Message()).okButton);
    WaitFor<MainMenuScreen>();

    server->isOpen = true;
    GameManager::OnGameFocus(true);
    // A sync alone must not pull him out of the menu once the line is back. Only after
    // ReturnToMatch does the next one lead into Versus.
    ReceiveSync();
    EXPECT_EQ(State(), GameState::Menu);
    MultiplayerManager::Instance()->ReturnToMatch();
    ReceiveSync();
    EXPECT_EQ(State(), GameState::Versus);
}

}  // namespace
