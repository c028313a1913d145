/*
 * Lets purchases be reported to a ScriptedServer and checks that exactly two messages arrive: one
 * for purchase T1 and one for the membership that runs at the start. The purchase comes while the
 * store is closed and has no price yet; once the store is open, a product notice releases it. The
 * notice comes three times, and the later ones must not send anything again.
 */
#include "KxNetworkHelper.h"

#include <gtest/gtest.h>

#include <set>

#include "DeviceInfo.h"
#include "ScriptedServer.h"
#include "ScriptedStore.h"
#include "ShopManager.h"
#include "SubscriptionManager.h"
#include "TargetSettings.h"

// A purchase that waited for its price, and the membership that runs at the start of the game.
TEST(KxNetworkHelperTest, AMembershipIsVerifiedOnceAfterItsPurchaseAndOnceForEachStart) {
    CustomPrefs::DeleteAll();
    World world;
    ScriptedStore store;
    KxStoreManager::store = &store;
    ScriptedServer server;
    server.Answer("POST /client-data", 200, "");
    KxNetworkHelper::Instance()->serverUriForPurchaseMessage = server.address + "client-data";
    SceneObject* const shop = SceneObject::Create("Shop");
    const std::string product =
        SceneObject::Create("diamondweekly", &shop->GetTransform())->Add<SubscriptionStoreItem>()->BundleShopItemID();
    shop->Add<ShopManager>();
    SceneObject::Create("Membership")->Add<SubscriptionManager>();

    store.isOpen = false;
    KxStoreManager::OnPurchaseSuccessful({product, "", "T1", KxTransactionState::Purchased, {}});
    store.isOpen = true;
    store.memberships = {{product, "1", Clock::UtcNow(), Clock::UtcNow() + TimeSpan::FromDays(7)}};
    for (int i = 0; i < 3; ++i) {
        KxStoreManager::OnReceiveProduct(product, true);
        world.Step(0.02f);
    }
    EXPECT_TRUE(server.Wait([&] { return server.questions.size() == 2; }));
    int turns = 0;
    // Two have come, but a third could still be on its way, so the server is given about 50 more
    // turns.
    server.Wait([&] { return ++turns > 50; });  // for one too many

    std::set<std::string> bodies;
    for (const std::string& question : server.questions) {
        // A blank line ends the headers of a request, and its 4 characters are skipped.
        bodies.insert(question.substr(question.find("\r\n\r\n") + 4));
    }
    const auto body = [&](const char* transaction, bool isOnStart) {
        return fmt::format(R"({{"appsFlyerId":"","idfa":"","priceValue":"0.99","currency":"USD","countryCode":"US",)"
                           R"("osVersion":"{}","appVersion":"{}","appId":"","productId":"{}","receiptData":"",)"
                           R"("transactionId":"{}","onStart":{}}})",
                           DeviceInfo::OperationSystemVersion(), TargetSettings::VersionName(), product, transaction,
                           isOnStart);
    };
    // A set, since the two may arrive in either order; it would hide a repeated body, so the count
    // is checked too.
    EXPECT_EQ(bodies, (std::set{body("T1", false), body("", true)}));
    EXPECT_EQ(server.Count("POST /client-data"), 2);
    KxStoreManager::store = nullptr;
    CustomPrefs::DeleteAll();
}
