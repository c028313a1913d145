/*
 * Checks the calls that the offer wall, Appsflyer and Tenjin managers make to the phone, and how
 * they behave after a failure. The offer wall test walks through one session in order: start,
 * content, showing, spending, failure and withdrawal of consent. Its steps build on one another,
 * so they can't be rearranged.
 */
#include <gtest/gtest.h>

#include "ConsentReceiver.h"
#include "KxAppsflyerManager.h"
#include "KxTapjoyManager.h"
#include "KxTenjinManager.h"
#include "ScriptedLibrary.h"
#include "World.h"

class ServicesTest : public testing::Test {
protected:
    // Empties the list as it returns it, so a check sees just the calls made since the last one.
    std::vector<std::string> Calls() { return std::exchange(library.calls, {}); }

    World world;
    ScriptedLibrary library;
};

TEST_F(ServicesTest, TheOfferWallStartsWithoutConsentUntilThePlayerGivesIt) {
    std::vector<std::string> events;
    const auto wallShow = KxTapjoyManager::OnTapjoyOfferwallShow.Subscribe(
        [&](bool isShown) { events.push_back(isShown ? "shown" : "not shown"); });
    const auto spend =
        KxTapjoyManager::OnTapjoySpendCurrency.Subscribe([&](int amount) { events.push_back(std::to_string(amount)); });

    KxTapjoyManager::Initialize();
    const std::vector<std::string> start = Calls();
    ASSERT_EQ(start.size(), 3u);
    EXPECT_EQ(start[0], "KxTapjoySetUserConsent(false)");
    EXPECT_EQ(start[1], "KxTapjoyInit(, false, )");
    // The place is the position at which the manager registered the callback: 0 tells whether
    // there is content, 1 whether the wall is shown, 4 what was spent.
    const auto answer = [&](size_t place, const NativeAnswers& answers) {
        library.callbacks["KxTapjoySetContentForPlacementCallbacks"].at(place)(answers);
    };
    EXPECT_FALSE(KxTapjoyManager::IsOfferwallAvailable());
    answer(0, {true});
    EXPECT_TRUE(KxTapjoyManager::IsOfferwallAvailable());
    // The name of another placement raises no event, so just the second message counts as shown.
    answer(1, {"another place", true});
    answer(1, {"", true});
    // Asking alone raises no event; the 20 is announced when the phone confirms it below.
    KxTapjoyManager::SpendCurrency(20);
    EXPECT_EQ(Calls(), std::vector<std::string>{"KxTapjoySpendCurrency(20)"});
    answer(4, {20});
    // When the call itself fails the listeners must still hear that the wall is not shown, or they
    // would go on waiting.
    library.isBroken = true;
    KxTapjoyManager::ShowOfferwall();
    library.isBroken = false;
    EXPECT_EQ(events, (std::vector<std::string>{"shown", "20", "not shown"}));

    // Once it has failed nothing is spent, but the player can still withdraw.
    answer(0, {false});
    // Content that arrives after the failure doesn't make the wall available again.
    answer(0, {true});
    Calls();
    EXPECT_FALSE(KxTapjoyManager::IsOfferwallAvailable());
    KxTapjoyManager::SpendCurrency(20);
    // Passes the withdrawal on although the wall has failed, whereas the spending just before it
    // made no call.
    ConsentReceiver::all.at("KxTapjoyManager")(false);
    EXPECT_EQ(Calls(), std::vector<std::string>{"KxTapjoySetUserConsent(false)"});
    EXPECT_EQ(events.size(), 3u);
}

TEST_F(ServicesTest, EventsGoOutUntilAStartHasFailed) {
    KxAppsflyerManager::LogEvent("retention_2");
    EXPECT_EQ(Calls(), std::vector<std::string>{"KxAppsflyerLogRichEvent(retention_2, 1, [af_param_1], [])"});

    // Events are passed on even before Initialize has been called.
    KxTenjinManager::LogEvent("video_show");
    KxTenjinManager::LogEvent("TEST", "054");
    KxTenjinManager::LogPurchase("com.some.id", "USD", 1, "", "", "");
    EXPECT_EQ(Calls(), (std::vector<std::string>{"KxTenjinManagerLogEvent(video_show)",
                                                 "KxTenjinManagerLogEventWithParam(TEST, 054)"}));
    KxTenjinManager::Initialize();  // without a key
    // Throws away whatever the failed start has called, so that the check below sees the event
    // alone.
    Calls();
    KxTenjinManager::LogEvent("video_show");
    EXPECT_EQ(Calls(), std::vector<std::string>());
}
