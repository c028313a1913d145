/*
 * Checks how ad networks are ranked, how a weights file is read, how a video reports its result
 * and how offer wall gems are paid. The first two tests call plain functions with tables of input.
 * The others go through static events and the manager, which is fetched after a World has been set
 * up.
 */
#include <gtest/gtest.h>

#include "AdvertisingManager.h"
#include "KxIronSourceManager.h"
#include "KxTapjoyManager.h"
#include "ScriptedLibrary.h"

TEST(AdRulesTest, TheWeightsDecideWhichNetworkIsAskedFirst) {
    using enum AdType;
    // Two of these add up to 4294967294, which int32_t can't hold, so the sum has to be made in a
    // wider type.
    constexpr int32_t MANY = std::numeric_limits<int32_t>::max();
    struct Case {
        std::vector<int32_t> weights;
        float draw;
        std::vector<AdType> order;
    };
    // The orders fit a draw taken as a share of the summed weights: 0.6 of 100 is 60 and lies
    // within the first 70, while 0.8 gives 80 and falls to the second network. The winner leads
    // and the other follows. A third weight adds no network, and a sum of zero gives an empty
    // order.
    const Case cases[] = {{{70, 30}, 0.6f, {SuperSonic, AppLovin}},
                          {{70, 30}, 0.8f, {AppLovin, SuperSonic}},
                          {{0, 5}, 0.1f, {AppLovin, SuperSonic}},
                          {{70, 30, 1000}, 1, {AppLovin, SuperSonic}},
                          {{1}, 1, {SuperSonic}},
                          {{MANY, MANY}, 0.4f, {SuperSonic, AppLovin}},
                          {{0, 0}, 0, {}},
                          {{5, -5}, 0, {}},
                          {{}, 0, {}}};
    for (const Case& each : cases) {
        EXPECT_EQ(OrderOfNetworks(each.weights, each.draw), each.order) << each.weights.size() << " " << each.draw;
    }
}

TEST(AdRulesTest, AFileOfWeightsCountsAsAWhole) {
    EXPECT_EQ(ReadAdWeights("70\r\n 30\n"), (std::vector<int32_t>{70, 30}));
    // One bad line spoils the whole file. Weights belong to networks by position, so skipping a
    // line would hand the later weights to the wrong networks.
    for (const char* const broken : {"70\n\n30", "70\nmany", "70.5", "99999999999"}) {
        EXPECT_EQ(ReadAdWeights(broken), std::nullopt) << broken;
    }
}

TEST(AdvertisingTest, AVideoOfANetworkAnswersOnceAndCounts) {
    ScriptedLibrary library;
    World world;
    AdvertisingManager& advertising = *AdvertisingManager::Instance();
    // Starts at 69 so that this show is the 70th, the number in the last event below.
    CustomPrefs::SetInt("ironsource_show_count", 69);
    std::vector<bool> answers;
    advertising.ShowVideoForAd(AdType::SuperSonic, [&](bool isRewarded) { answers.push_back(isRewarded); });
    advertising.OnVideoShow(AdType::SuperSonic, true);
    EXPECT_TRUE(advertising.IsVideoShowing());
    advertising.OnVideoFinish(true);
    EXPECT_FALSE(advertising.IsVideoShowing());
    // The callback was used up by the finish, so this second report must not add a false to the
    // answers.
    advertising.OnVideoShow(AdType::SuperSonic, false);
    EXPECT_EQ(answers, std::vector<bool>{true});
    const std::string_view report = "KxAppsflyerLogRichEvent(";
    std::vector<std::string> events;
    for (const std::string& call : library.calls) {
        if (call.starts_with(report)) {
            // The second argument of substr is a length, hence the subtraction: what remains is
            // the event name between the bracket and the first comma.
            events.push_back(call.substr(report.size(), call.find(',') - report.size()));
        }
    }
    EXPECT_EQ(events, (std::vector<std::string>{"af_ironsource_show", "ironsource_video_show", "ironsource_show_70"}));
}

TEST(AdvertisingTest, TheOfferWallPaysGems) {
    World world;
    AdvertisingManager::Instance();
    std::vector<int> ready, paid;
    const auto isReady = AdvertisingManager::OnOfferwallRewardReady.Subscribe([&](int gems) { ready.push_back(gems); });
    const auto isPaid = AdvertisingManager::OnOfferwallRewardSpend.Subscribe([&](int gems) { paid.push_back(gems); });
    // A finish with zero gems is not announced, so ready holds just the 125.
    KxTapjoyManager::OnTapjoyFinish(0);
    KxTapjoyManager::OnTapjoyFinish(125);
    KxTapjoyManager::OnTapjoySpendCurrency(125);
    EXPECT_EQ(ready, std::vector<int>{125});
    EXPECT_EQ(paid, std::vector<int>{125});

    CustomPrefs::DeleteAll();
    // The event reports the payments one by one, 50 and 30, while the received credits add up to
    // 80.
    for (const int gems : {50, 30}) {
        AdvertisingManager::SpendOfferwallCurrencyForType(OfferwallType::Ironsource, gems);
    }
    EXPECT_EQ(paid, (std::vector<int>{125, 50, 30}));
    EXPECT_EQ(KxIronSourceManager::CurrentReceivedCredits(), 80);

    EXPECT_EQ(OfferwallRevenue(125, 0, 0), 0);  // before prices are known
    EXPECT_EQ(OfferwallRevenue(125, 20, 50), 2);
}
