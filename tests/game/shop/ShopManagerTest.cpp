/*
 * Buys and sells through a ShopManager whose small stock is built by Run. The static
 * KxStoreManager::store decides the way of a purchase: without a store the shop reports a failure
 * and lets the caller give the goods, while a ScriptedStore notes what it is asked for and Sell
 * plays its answer, on which the shop itself pays. Preferences outlive the world, so another Run
 * shows what was saved. The last test leaves this stock aside and loads the templates of the
 * project.
 */
#include <gtest/gtest.h>

#include <set>

#include "CoinStoreItem.h"
#include "ContentManager.h"
#include "Folders.h"
#include "Log.h"
#include "ProgressManager.h"
#include "ScriptedStore.h"
#include "ShopManager.h"
#include "StarterPackStoreItem.h"
#include "TankType.h"
#include "WeaponType.h"

namespace {

class ShopManagerTest : public testing::Test {
protected:
    void SetUp() override {
        CustomPrefs::DeleteAll();
        Run();
    }
    void TearDown() override {
        // The stores are locals of the tests and already destroyed here, so the pointer has to go
        // before the world is taken down.
        KxStoreManager::store = nullptr;
        CustomPrefs::DeleteAll();
    }

    // The next run of the game finds what the last one saved.
    void Run() {
        // The pointers of the fixture lead into the old world, so a test has to read shop, coins,
        // pack and bundle again after Run.
        world.reset();
        world = std::make_unique<World>();
        SceneObject* const managers = SceneObject::Create("Managers");
        managers->SetActive(false);
        auto& content = *managers->Add<ContentManager>();
        // One tank to start with, one for 800 coins and one that goes with the membership.
        content.allTanks.resize(3);
        content.allTanks[0].type = TankType::Abrams;
        content.allTanks[1].type = TankType::German;
        content.allTanks[1].buyType = TankShopType::Usual;
        content.allTanks[1].priceCoins = 800;
        content.allTanks[2].type = TankType::Rocket;
        content.allTanks[2].buyType = TankShopType::DiamondMembership;
        content.tankWeaponsInfos.resize(1);
        content.tankWeaponsInfos[0].TankType = TankType::Abrams;
        content.tankWeaponsInfos[0].weaponTypes = {WeaponType::Napalm};
        content.allChestsInfo.resize(1);
        content.allChestsInfo[0].type = ChestsType::Gold;
        managers->Add<ProgressManager>()->startOpenedTankTypes = {TankType::Abrams};
        shop = managers->Add<ShopManager>();

        coins = Add<CoinStoreItem>("coins.m");
        coins->isConsumable = true;
        coins->coinsReward = 60;
        coins->coinsBonusReward = 40;
        pack = Add<StarterPackStoreItem>("starterpack");
        pack->gemsReward = 10;
        pack->numberOfChests = 3;
        pack->chestType = ChestsType::Gold;
        bundle = Add<TankOfferStoreItem>("tankoffer.Abrams");
        bundle->tankType = TankType::Abrams;
        bundle->tankCardsCount = 20;
        bundle->weaponsCardsInfos = {{WeaponType::Napalm, 15}, {WeaponType::Boulder, 15}};
        bundle->chestsInfos = {{ChestsType::Gold, 2}, {ChestsType::Crystal, 2}};
        bundle->coinsCount = 500;
        Add<TankStoreItem>("tank.German")->tankType = TankType::German;
        Add<TankStoreItem>("tank.Rocket")->tankType = TankType::Rocket;
        Add<SubscriptionStoreItem>("diamondweekly");
        Add<SubscriptionStoreItem>("diamondyearly");
        // Switched on last, when the items hang below the shop with their fields filled.
        managers->SetActive(true);
        world->Step(0.02f);
    }
    template <class Item>
    Item* Add(const char* id) {
        // The name of the object serves as the id by which the shop finds the item.
        return SceneObject::Create(id, &shop->GetTransform())->template Add<Item>();
    }
    static ProgressManager& Progress() { return *ProgressManager::Instance(); }

    std::unique_ptr<World> world;
    ShopManager* shop = nullptr;
    CoinStoreItem* coins = nullptr;
    StarterPackStoreItem* pack = nullptr;
    TankOfferStoreItem* bundle = nullptr;
};

TEST_F(ShopManagerTest, CoinsBuyATankOnce) {
    std::vector<bool> answers;
    const auto buy = [&](TankType tank) {
        shop->GetTankStoreItem(tank)->BuyForCoins([&](bool isBought) { answers.push_back(isBought); });
    };
    Progress().SetCoins(799);
    buy(TankType::German);
    Progress().SetCoins(2000);
    buy(TankType::Rocket);
    buy(TankType::German);
    buy(TankType::German);
    // One coin short, not for coins, bought, already owned; only the third answer takes money:
    // 2000 - 800 = 1200.
    EXPECT_EQ(answers, (std::vector{false, false, true, false}));
    EXPECT_EQ(Progress().Coins(), 1200);
    Run();
    EXPECT_EQ(Progress().OpenedTanks(), (std::vector{TankType::Abrams, TankType::German}));
    EXPECT_TRUE(shop->GetBoughtShopItem("tank.German"));
    EXPECT_EQ(Progress().Coins(), 1200);
}

TEST_F(ShopManagerTest, AHastyPlayerBuysOneMembership) {
    ScriptedStore store;
    KxStoreManager::store = &store;
    const std::array memberships = {shop->WeeklySubscriptionStoreItem(), shop->YearlySubscriptionStoreItem()};
    for (const bool isRefused : {true, false}) {
        // The second membership is asked for while the first still waits for its answer, so the
        // store hears of the weekly one alone.
        for (SubscriptionStoreItem* const item : memberships) {
            item->UpdatePrice("0.99");
            item->Buy({});
        }
        EXPECT_EQ(std::exchange(store.asked, {}), std::vector{memberships[0]->BundleShopItemID()});
        if (isRefused) {
            // The refusal ends the wait; without it, the second round would ask the store for
            // nothing.
            KxStoreManager::OnPurchaseFailed(memberships[0]->BundleShopItemID(), "");
        }
    }
}

TEST_F(ShopManagerTest, AStoreLearnsWhatCanBeBoughtAgainAndItsBooksAreRead) {
    ScriptedStore store;
    KxStoreManager::store = &store;
    // The store learns the list when the shop starts, so the shop starts again with the store in
    // place.
    Run();
    EXPECT_EQ(store.consumables, std::vector{coins->BundleShopItemID()});
    // The dates are seconds and may have a fraction: they differ by 604800.5, which is 7 days and
    // half a second. The id of the order becomes the id of the subscription.
    const SubscriptionResult membership = KxStoreManager::CollectSubscriptionResultFromAndroid(
        R"({"productID": "week", "orderID": "7", "purchaseDate": 1767225600, "expirationDate": 1767830400.5})");
    EXPECT_EQ(membership.subscriptionID, "7");
    EXPECT_EQ(membership.purchaseDate, DateTime(2026, 1, 1, 0, 0, 0, DateTime::Kind::Utc));
    EXPECT_EQ((membership.expirationDate - membership.purchaseDate).TotalDays(), 7 + 0.5 / 86400);
    LogCapture log;
    // Broken text gives an empty result and no exception.
    EXPECT_EQ(KxStoreManager::CollectSubscriptionResultFromAndroid("{").productID, "");
}

// The order matters to popups: they open to touches again, and then give the goods away.
TEST_F(ShopManagerTest, WithoutAStoreAPurchaseFailsAndTheCallerGivesTheGoodsAway) {
    std::string order;
    const Subscription failed = ShopManager::OnPurchaseFailed.Subscribe([&](StoreItem*) { order += "failed "; });
    EXPECT_FALSE(coins->LocalizePrice().empty());
    // The answer is true although no store took money: it tells the caller to hand over the goods,
    // and the shop itself adds no coins.
    coins->Buy([&](bool isBought) { order += isBought ? "given away" : "refused"; });
    EXPECT_EQ(order, "failed given away");
    EXPECT_EQ(Progress().Coins(), 0);
    EXPECT_FALSE(coins->Bought());
}

TEST_F(ShopManagerTest, WhatAStoreSoldComesWithItsBonusAsOftenAsItWasPaid) {
    ScriptedStore store;
    KxStoreManager::store = &store;
    std::vector<bool> restored;
    const Subscription listening = ShopManager::OnPurchaseSuccessful.Subscribe(
        [&](StoreItem*, bool isRestored) { restored.push_back(isRestored); });
    const auto mustNotCall = [](bool) { FAIL() << "the store grants these goods"; };
    coins->LocalizePrice();
    pack->LocalizePrice();
    coins->Buy(mustNotCall);
    coins->Buy(mustNotCall);
    EXPECT_EQ(store.asked, std::vector{coins->BundleShopItemID()}) << "one purchase at a time";
    EXPECT_EQ(Progress().Coins(), 0);
    // Two answers for each item. Coins can be bought again and pay 2 * (60 + 40); the pack pays
    // its 10 gems and 3 chests once, though listeners hear of it both times.
    for (int i = 0; i < 2; ++i) {
        store.Sell(*coins);
        store.Sell(*pack, KxTransactionState::Restored);
    }
    EXPECT_EQ(restored, (std::vector{false, true, false, true}));
    EXPECT_EQ(Progress().Coins(), 200);
    EXPECT_EQ(Progress().Gems(), 10) << "once in a lifetime";
    EXPECT_EQ(Progress().GetChestsCountByType(ChestsType::Gold), 3);

    // The sale ended the first wait, so this is the second question; the refusal ends that one
    // too, and the third goes out.
    coins->Buy(mustNotCall);
    KxStoreManager::OnPurchaseFailed(coins->BundleShopItemID(), "");
    coins->Buy(mustNotCall);
    EXPECT_EQ(store.asked.size(), 3u) << "who was refused may try again";
}

// A store repeats its answer until it knows that the goods have arrived.
TEST_F(ShopManagerTest, ATanksBundleComesOnceAndOnlyWithWhatThatTankCanUse) {
    ScriptedStore store;
    KxStoreManager::store = &store;
    Progress().SetTankCardsCount(TankType::Abrams, 3);
    // The second answer comes after a restart and changes nothing: 3 + 20 = 23 cards and not 43.
    // Boulder is not among the weapons of Abrams and the content has no entry for Crystal chests,
    // so both stay at 0.
    for (int answer = 0; answer < 2; ++answer) {
        bundle->LocalizePrice();
        store.Sell(*bundle);
        EXPECT_EQ(Progress().GetTankCardsCount(TankType::Abrams), 23);
        EXPECT_EQ(Progress().GetWeaponCardsCount(WeaponType::Napalm), 15);
        EXPECT_EQ(Progress().GetWeaponCardsCount(WeaponType::Boulder), 0);
        EXPECT_EQ(Progress().GetChestsCountByType(ChestsType::Gold), 2);
        EXPECT_EQ(Progress().GetChestsCountByType(ChestsType::Crystal), 0);
        EXPECT_EQ(Progress().Coins(), 500);
        Run();
    }
}

TEST_F(ShopManagerTest, WhatWasPaidBeforeTheStoreKnewItsPriceIsNotLost) {
    ScriptedStore store;
    KxStoreManager::store = &store;
    Run();
    store.isOpen = false;
    bool isRefused = false;
    // A store that is there but closed refuses, unlike no store at all, where the answer is true.
    coins->Buy([&](bool isBought) { isRefused = !isBought; });
    EXPECT_TRUE(isRefused);
    // Paid while the price is unknown: the sale is kept on storage and no coins come yet.
    store.Sell(*coins);
    EXPECT_EQ(Progress().Coins(), 0);
    Run();
    store.isOpen = true;
    // The first notice pays the sale that waited, 60 + 40 coins; the second finds none.
    for (int i = 0; i < 2; ++i) {
        KxStoreManager::OnReceiveProduct(coins->BundleShopItemID(), true);
    }
    EXPECT_EQ(Progress().Coins(), 100);
}

}  // namespace

// The shop that players get.
TEST(ShopCatalogueTest, EveryTankIsForSaleButTheOneThatIsThereFromTheStart) {
    Resources::SetFolder(ProjectFolder() / "content");
    LogCapture log;
    World world;
    const ContentManager& content =
        *Clone(Resources::Load<SceneObject>("templates/managers/ContentManager"))->Get<ContentManager>();
    const ShopManager& shop =
        *Clone(Resources::Load<SceneObject>("templates/managers/ShopManager"))->Get<ShopManager>();
    EXPECT_EQ(log.messages, std::vector<std::string>());
    for (const GUITank& tank : content.allTanks) {
        const TankStoreItem* const item = shop.GetTankStoreItem(tank.type);
        // Both sides must agree: the first tank has no item, and each other tank has one.
        EXPECT_EQ(!item, tank.type == content.allTanks.front().type) << EnumToText(tank.type);
        EXPECT_TRUE(!item || item->priceCoins > 0 || !item->CanBuyForCoins()) << EnumToText(tank.type);
    }
    std::set<std::string> ids;
    for (const StoreItem* const item : shop.StoreItems()) {
        // insert tells whether the id was new, so a duplicate fails.
        EXPECT_TRUE(ids.insert(item->ShopItemID()).second) << item->ShopItemID();
    }
    EXPECT_TRUE(shop.GetShopItem("gold.chest")->CanBuyForCoins());
    Resources::UnloadAll();
}
