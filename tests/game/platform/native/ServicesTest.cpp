#include <gtest/gtest.h>

#include "ConsentReceiver.h"
#include "KxAppsflyerManager.h"
#include "KxTapjoyManager.h"
#include "KxTenjinManager.h"
#include "Scheduler.h"

// A phone's library that keeps what it was told.
class ServicesTest : public testing::Test {
protected:
    void SetUp() override {
        NativeLibrary::call = [this](const std::string&, const std::string& method,
                                     const std::vector<NativeValue>& args) {
            if (isBroken) {
                throw std::runtime_error("no such service");
            }
            calls.push_back(method);
            values = args;
            return NativeValue();
        };
    }
    void TearDown() override {
        NativeLibrary::call = [](const auto&...) { return NativeValue(); };
    }
    template <class T>
    T Value(size_t place) const {
        return std::get<T>(values.at(place));
    }
    std::vector<std::string> Calls() { return std::exchange(calls, {}); }

    World world;
    std::vector<std::string> calls;
    std::vector<NativeValue> values;  // of the last call
    bool isBroken = false;
};

TEST_F(ServicesTest, TheOfferWallStartsWithoutConsentUntilThePlayerGivesIt) {
    std::vector<std::string> events;
    const auto wallShow = KxTapjoyManager::OnTapjoyOfferwallShow.Subscribe(
        [&](bool isShown) { events.push_back(isShown ? "shown" : "not shown"); });
    const auto spend =
        KxTapjoyManager::OnTapjoySpendCurrency.Subscribe([&](int amount) { events.push_back(std::to_string(amount)); });

    KxTapjoyManager::Initialize();
    EXPECT_EQ(Calls(), (std::vector<std::string>{"KxTapjoySetUserConsent", "KxTapjoyInit",
                                                 "KxTapjoySetContentForPlacementCallbacks"}));
    const std::vector<NativeValue> callbacks = values;
    const auto answer = [&](size_t place, const NativeAnswers& answers) {
        std::get<NativeProxyCallback>(callbacks.at(place))(answers);
    };
    EXPECT_FALSE(KxTapjoyManager::IsOfferwallAvailable());
    answer(0, {true});
    EXPECT_TRUE(KxTapjoyManager::IsOfferwallAvailable());
    answer(1, {"another place", true});
    answer(1, {"", true});
    KxTapjoyManager::SpendCurrency(20);
    EXPECT_EQ(Value<int32_t>(0), 20);
    answer(4, {20});
    isBroken = true;
    KxTapjoyManager::ShowOfferwall();
    isBroken = false;
    EXPECT_EQ(events, (std::vector<std::string>{"shown", "20", "not shown"}));

    // Once it has failed nothing is spent, but the player can still withdraw.
    answer(0, {false});
    answer(0, {true});
    Calls();
    EXPECT_FALSE(KxTapjoyManager::IsOfferwallAvailable());
    KxTapjoyManager::SpendCurrency(20);
    ConsentReceiver::all.at("KxTapjoyManager")(false);
    EXPECT_EQ(Calls(), std::vector<std::string>{"KxTapjoySetUserConsent"});
    EXPECT_EQ(events.size(), 3u);
}

TEST_F(ServicesTest, EventsGoOutUntilAStartHasFailed) {
    KxAppsflyerManager::LogEvent("retention_2");
    EXPECT_EQ(Value<int32_t>(1), 1);
    EXPECT_EQ(Value<std::vector<std::string>>(2), std::vector<std::string>{"af_param_1"});
    EXPECT_EQ(Value<std::vector<std::string>>(3), std::vector<std::string>{""});

    Calls();
    KxTenjinManager::LogEvent("video_show");
    KxTenjinManager::LogEvent("TEST", "054");
    KxTenjinManager::LogPurchase("com.some.id", "USD", 1, "", "", "");
    EXPECT_EQ(Calls(), (std::vector<std::string>{"KxTenjinManagerLogEvent", "KxTenjinManagerLogEventWithParam"}));
    KxTenjinManager::Initialize();  // without a key
    Calls();
    KxTenjinManager::LogEvent("video_show");
    EXPECT_EQ(Calls(), std::vector<std::string>());
}
