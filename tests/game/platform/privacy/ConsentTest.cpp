/*
 * Plays the consent of a player from the location question through the dialogs to the services and
 * the privacy server. The fixture puts its own functions in place of the phone's dialogs, the
 * advertising id and the services, and these write into its fields. A test prepares the answers
 * first, then calls Start, answers the location if it wants to, and lets Run pass messages between
 * server, requests and world. Saved preferences decide whether a start counts as the first or a
 * later one.
 */
#include <gtest/gtest.h>

#include "ConsentReceiver.h"
#include "DeviceIdentifiers.h"
#include "KxActivity.h"
#include "KxPrivacyManager.h"
#include "KxPrivacySettings.h"
#include "ScriptedLibrary.h"
#include "ScriptedServer.h"
#include "Secrets.h"

namespace {

// A player who answers the phone's dialogs as he is told, and a privacy server that may do what it wants.
class ConsentTest : public testing::Test {
protected:
    void SetUp() override {
        CustomPrefs::DeleteAll();
        WebRequest::SetNetworkReachable(true);
        KxPrivacySettings& settings = *KxPrivacySettings::Instance();
        settings.appID = "game";
        // Both addresses lead to the scripted server, so it doesn't matter which of them is
        // chosen.
        settings.developmentServerUri = settings.productionServerUri = server.address + "api";
        settings.termsOfUseUri = "https://example.org/terms";
        // Short enough for several attempts within one Run: 0.1 seconds are about five frames of
        // 0.02.
        settings.secondsForSendDataOnServer = 0.1f;
        DeviceIdentifiers::requestAdvertisingId = [this](const auto& answer) { answer(advertisingId, true); };
        KxActivity::showPopup = [this](const std::string&, const std::string& message, bool,
                                       const KxActivity::Buttons& buttons, bool) {
            // Noted before a button is looked for, so a dialog that nobody answers is counted too.
            // It then simply stays open.
            dialogs.push_back(message);
            for (const KxAndroidButtonOnPopup& button : buttons) {
                if (!answers.empty() && button.label == answers.front()) {
                    // Removed before the click, because the click may open the next dialog at
                    // once, and that one must find its own answer in front.
                    answers.erase(answers.begin());
                    button.clickCallback();
                    return;
                }
            }
        };
        for (const char* const bridge : {"KxTapjoyManager", "KxTenjinManager"}) {
            // The name is captured by value, since the loop variable is gone when consent is
            // given.
            ConsentReceiver::all[bridge] = [=, this](bool consent) {
                told.push_back(fmt::format("{} {}", bridge, consent));
            };
        }
    }
    void TearDown() override {
        // The functions set in SetUp point to this fixture, so they are replaced before it is
        // destroyed.
        KxActivity::showPopup = {};
        DeviceIdentifiers::requestAdvertisingId = [](const auto& answer) { answer("", false); };
        WebRequest::SetNetworkReachable(std::nullopt);
        CustomPrefs::DeleteAll();
    }

    void Start() {
        isOver = false;
        manager->Initialize([this](PrivacyPluginResponse) { isOver = true; });
    }
    void AnswerLocation(bool isInEurope) {
        std::vector<NativeProxyCallback>& waiting = library.callbacks["KxEEALocationManagerRequestLocation"];
        // The request may take some frames to arrive. A failed assertion leaves this helper only,
        // and the test goes on.
        ASSERT_TRUE(Run([&] { return !waiting.empty(); }));
        waiting.front()({isInEurope});
        // Forgets the answered request, so that the next start has to wait for a new one.
        waiting.clear();
    }
    // Until it is so, but not for ever.
    bool Run(const std::function<bool()>& isDone, int frames = 400) {
        // The limit of 400 frames of 0.02 makes 8 seconds of world time, after which a condition
        // that never comes true fails the test instead of hanging it.
        for (; frames > 0 && !isDone(); --frames) {
            server.Serve();
            WebRequest::DeliverAnswers();
            world.Step(0.02f);
            // The requests need real time to travel, which steps of the world don't give them.
            usleep(100);
        }
        // Asked again, because the last frame may have fulfilled it.
        return isDone();
    }

    World world;
    ScriptedLibrary library;
    ScriptedServer server;
    KxPrivacyManager* manager = KxPrivacyManager::Instance();
    std::string advertisingId = "ad-1";
    std::vector<std::string> answers;  // the labels of the buttons
    std::vector<std::string> dialogs;
    std::vector<std::string> told;
    bool isOver = false;
};

TEST_F(ConsentTest, ThePlayersChoiceReachesAllServicesAndTheServer) {
    server.Answer("POST /api/user", 200, R"({"id":"7"})");
    // In Europe two dialogs are shown and the answer to the second one decides. Elsewhere nobody
    // is asked and consent is taken as given.
    const struct {
        bool isInEurope;
        std::vector<std::string> answers;
        size_t dialogs;
        bool consent;
    } CASES[] = {
        {true, {"ACCEPT", "ACCEPT"}, 2, true},
        {true, {"ACCEPT", "Deny"}, 2, false},
        {false, {}, 0, true},
    };
    for (const auto& [isInEurope, labels, dialogCount, consent] : CASES) {
        Secrets::Set("KxPrivacySettings.productionSecretKey", "secret");
        answers = labels;
        Start();
        AnswerLocation(isInEurope);
        EXPECT_TRUE(Run([this] { return isOver; }));
        EXPECT_EQ(std::exchange(dialogs, {}).size(), dialogCount);
        // The order counts as well: Tenjin is told before Tapjoy.
        const std::vector<std::string> expected{fmt::format("KxTenjinManager {}", consent),
                                                fmt::format("KxTapjoyManager {}", consent)};
        EXPECT_EQ(std::exchange(told, {}), expected);
        EXPECT_EQ(manager->IsPrivacyButtonAvailable(), isInEurope);
        if (isInEurope) {
            EXPECT_TRUE(Run([this] { return manager->UserId() == "7"; }));
            // The last request must carry both the authorisation and the player's choice.
            const std::string request = server.questions.back();
            EXPECT_NE(request.find("Basic Z2FtZTpzZWNyZXQ="), request.npos) << request;
            // The doubled brace is how fmt writes a single one, so for a consent of true the text
            // ends with true and one closing brace.
            EXPECT_NE(request.find(fmt::format(R"("osType":"ANDROID","targeting":{}}})", consent)), request.npos);
        }
        // Wipes the saved choice, so that the next case is a first start again.
        CustomPrefs::DeleteAll();
    }
}

TEST_F(ConsentTest, WhatTheServerDoesntTakeIsSentAgain) {
    answers = {"ACCEPT", "Deny"};
    server.Answer("POST /api/user", 503, "");
    Start();
    AnswerLocation(true);
    EXPECT_TRUE(Run([this] { return isOver; })) << "nobody waits for the server";
    // Neither text that isn't JSON nor an object without an id counts as success, so sending goes
    // on until the third answer brings the 7.
    for (const char* const answer : {"what?", "{}", R"({"id":"7"})"}) {
        EXPECT_EQ(manager->UserId(), "");
        // Cleared so that the count below can only come from a new attempt.
        server.questions.clear();
        server.Answer("POST /api/user", 200, answer);
        EXPECT_TRUE(Run([this] { return server.Count("POST /api/user") > 0; }));
        // The wait above ends as soon as the server has the question. These five frames give the
        // answer time to reach the manager.
        Run([] { return false; }, 5);
    }
    EXPECT_EQ(manager->UserId(), "7");
    EXPECT_EQ(manager->SavedIdfa(), "ad-1");
}

TEST_F(ConsentTest, AnInertPhoneKeepsNobodyWaiting) {
    // The phone never answers in time here, so the flow has to end on the last known position,
    // which needs no dialogs.
    manager->SetIsLastPositionInEurope(false);
    Start();
    EXPECT_TRUE(Run([this] { return isOver; }));
    EXPECT_TRUE(dialogs.empty());
    // The request is still open, so it can be answered after the end. An answer of Europe must not
    // bring up dialogs any more.
    AnswerLocation(true);
    EXPECT_TRUE(dialogs.empty()) << "too late";
}

// What a later start finds on the server.
TEST_F(ConsentTest, OnlyAReadableAnswerChangesWhatIsKnown) {
    // Only a readable object with status 200 is believed. Without an ACTIVE status it means
    // deletion, even if the status is missing. The error that says DELETED, the web page and the
    // array change nothing, and the consent stays true.
    const struct {
        int status;
        const char* answer;
        bool consent;
        bool isDeleted;
    } CASES[] = {
        {200, R"({"targeting":true,"userStatus":"ACTIVE"})", true, false},
        {200, R"({"targeting":false,"userStatus":"ACTIVE"})", false, false},  // withdrawn
        {500, R"({"userStatus":"DELETED"})", true, false},
        {200, "<html>Log in to this network</html>", true, false},
        {200, "[]", true, false},
        {200, R"({"targeting":true,"userStatus":"DELETED"})", true, true},
        {200, R"({"targeting":true})", true, true},
        {0, "silence", true, false},
    };
    for (size_t i = 0; i < std::size(CASES); ++i) {
        const auto& [status, answer, consent, isDeleted] = CASES[i];
        CustomPrefs::DeleteAll();
        // These values make the start a later one: the dialogs are done, and the saved id equals
        // the one the phone gives.
        manager->SetWasPrivacyPopupsShown(true);
        manager->SetWasIdfaSavedOnServer(true);
        manager->SetSavedIdfa("ad-1");
        // A user of his own for each case gives each its own address, so the answer for an earlier
        // case can't be served again. The last user, 7, gets no answer prepared.
        manager->SetUserId(std::to_string(i));
        if (status) {
            server.Answer(fmt::format("GET /api/user/{}", i), status, answer);
        }
        Start();
        // A deletion opens a dialog that nobody answers, so the start doesn't end. Waiting for
        // isOver alone would use up all the frames.
        EXPECT_TRUE(Run([&] { return isOver || !dialogs.empty(); })) << answer;
        EXPECT_EQ(manager->IsUserConsentAvailable(), consent) << answer;
        EXPECT_EQ(std::exchange(dialogs, {}).size(), isDeleted ? 1u : 0u) << answer;
        EXPECT_EQ(isOver, !isDeleted) << answer;
    }
}

TEST_F(ConsentTest, DeletionLeavesOnlyWhatTellsOfIt) {
    int deletions = 0;
    const Subscription listening = KxPrivacyManager::OnPersonalDataDeletingDetect.Subscribe([&] { ++deletions; });
    // Progress and login must disappear. The key to the server, the user id and the mark that the
    // dialogs were shown must stay.
    CustomPrefs::SetInt("coins", 500);
    Secrets::Set("refresh_token", "abc");
    Secrets::Set("KxPrivacySettings.productionSecretKey", "secret");
    manager->SetUserId("7");
    manager->SetWasPrivacyPopupsShown(true);
    server.Answer("GET /api/user/7", 200, R"({"userStatus":"DELETED"})");
    // There is no Start in this test: coming back from a pause is enough to make the manager ask
    // the server.
    world.SetPaused(true);
    world.SetPaused(false);  // the player comes back
    EXPECT_TRUE(Run([&] { return deletions > 0; }));
    EXPECT_FALSE(CustomPrefs::HasKey("coins"));
    EXPECT_EQ(Secrets::Get("refresh_token"), "");
    EXPECT_EQ(Secrets::Get("KxPrivacySettings.productionSecretKey"), "secret");
    EXPECT_EQ(manager->UserId(), "7");
    EXPECT_TRUE(manager->WasPrivacyPopupsShown());
    EXPECT_EQ(dialogs.size(), 1u);
}

TEST_F(ConsentTest, TheTermsCarryATokenForKnownPlayers) {
    std::string address;
    const auto ask = [&] {
        // Tells an answer that never came from a failure, which leaves the address empty.
        address = "nothing yet";
        manager->GetTermsAndPolicyURI([&](bool isThere, const std::string& found) { address = isThere ? found : ""; });
        Run([&] { return address != "nothing yet"; });
        return address;
    };
    EXPECT_EQ(ask(), "https://example.org/terms");
    manager->SetUserId("7");
    server.Answer("GET /api/user/token/7", 200, "a b&dev=x");
    // The token is escaped. Unescaped, its & would begin a second parameter named dev.
    EXPECT_EQ(ask(), "https://example.org/terms?token=a%20b%26dev%3Dx");
    server.Answer("GET /api/user/token/7", 403, "no");
    // When the token is refused the call fails; it doesn't fall back to the address without one.
    EXPECT_EQ(ask(), "");
}

}  // namespace
