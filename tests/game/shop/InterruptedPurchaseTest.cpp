/*
 * Ends the game in the middle of a payment and checks that nothing is lost, halved or doubled. A
 * listener copies the folder of preferences while the goods are being handed over; Run on that
 * copy is the game after the break, and Run on the original is the one that went on. Goods puts
 * what the player owns into one text, so that two states compare at once.
 */
#include <gtest/gtest.h>

#include <map>
#include <typeindex>

#include "ContentManager.h"
#include "Folders.h"
#include "ProgressManager.h"
#include "ScriptedStore.h"
#include "ShopManager.h"
#include "TemporaryFolder.h"

namespace {

namespace fs = std::filesystem;

// The shop that players get, with a store that repeats its answer when the game has ended meanwhile.
class InterruptedPurchaseTest : public testing::Test {
protected:
    void SetUp() override {
        Resources::SetFolder(ProjectFolder() / "content");
        KxStoreManager::store = &store;
    }
    void TearDown() override {
        // The world goes first, while the store, the preferences and the resources that its
        // objects may use still exist.
        world.reset();
        KxStoreManager::store = nullptr;
        Preferences::Close();
        Resources::UnloadAll();
    }

    // What another run has left on storage is all that this one knows.
    void Run(const std::string& storage) {
        // The old managers and their storage are closed before the other folder opens, so nothing
        // of the last run gets into it.
        world.reset();
        Preferences::Close();
        Preferences::Open(folder / storage);
        world = std::make_unique<World>();
        for (const char* manager : {"ContentManager", "ProgressManager", "ShopManager"}) {
            Clone(Resources::Load<SceneObject>(std::string("templates/managers/") + manager));
        }
        world->Step(0.02f);
    }
    static std::string Goods() {
        const ProgressManager& progress = *ProgressManager::Instance();
        std::string goods =
            fmt::format("{} coins, {} gems, {} chests, {} tanks, cards:", progress.Coins(), progress.Gems(),
                        progress.GetChestsCountByType(ChestsType::Gold), progress.OpenedTanks().size());
        for (const GUITank& tank : ContentManager::Instance()->allTanks) {
            goods += fmt::format(" {}", progress.GetTankCardsCount(tank.type));
        }
        return goods;
    }
    void Sell(const std::string& id) {
        StoreItem& item = *ShopManager::Instance()->GetStoreItemByID(id);
        // The item needs its price first: a sale without one is not paid at once.
        item.LocalizePrice();
        store.Sell(item);
    }

    ScriptedStore store;
    const TemporaryFolder folder;
    std::unique_ptr<World> world;
};

TEST_F(InterruptedPurchaseTest, EachKindOfItemComesWholeAndOnce) {
    Run("player");
    std::map<std::type_index, std::string> idOfKind;
    for (const StoreItem* const item : ShopManager::Instance()->StoreItems()) {
        // emplace keeps the first id of each class, so one item stands for its kind.
        idOfKind.emplace(typeid(*item), item->ShopItemID());
    }
    for (const auto& kind : idOfKind) {
        const std::string& id = kind.second;
        const std::string before = Goods();
        {
            // The subscription ends with the block: the second sale must not copy again, as
            // fs::copy reports an error for files that already exist.
            const Subscription end = ShopManager::OnPurchaseSuccessful.Subscribe(
                [&](StoreItem*, bool) { fs::copy(folder / "player", folder / id, fs::copy_options::recursive); });
            Sell(id);
        }
        const std::string after = Goods();
        Run(id);
        EXPECT_EQ(Goods(), before) << id << " was paid in part";
        // The store repeats its answer in the run that was cut short, and now the payment must be
        // complete.
        Sell(id);
        EXPECT_EQ(Goods(), after) << id;
        Run("player");
        EXPECT_EQ(Goods(), after) << id << " was lost";
    }
}

TEST_F(InterruptedPurchaseTest, APackThatIsGivenAwayComesWholeOrNotAtAll) {
    Run("player");
    const std::string before = Goods();
    int copies = 0;
    const auto copy = [&] {
        fs::copy(folder / "player", folder / std::to_string(copies++), fs::copy_options::recursive);
    };
    {
        const Subscription coins = ProgressManager::CoinsUpdate.Subscribe([&](bool) { copy(); });
        const Subscription gems = ProgressManager::GemsUpdate.Subscribe([&](int) { copy(); });
        ShopManager::Instance()->GetStoreItemByID("starterpack")->GiveAway();
    }
    // One snapshot for coins and one for gems; with fewer, the loop would open a storage that
    // holds no copy.
    ASSERT_EQ(copies, 2);
    for (const char* const storage : {"0", "1"}) {
        Run(storage);
        EXPECT_EQ(Goods(), before) << "and it is still on offer";
    }
}

}  // namespace
