/*
 * Runs the game with a saved player in a temporary folder and checks that rewards from chests and
 * the card shop are paid in full and only once. Wealth sums up what the player owns, so a test
 * adds the decided rewards to an earlier state and compares that with the present one. Copies of
 * the player's folder stand for a game that ended at that moment; loading one shows what the next
 * start makes of it. The world must be gone before the preferences are closed or switched, and
 * SetUp, TearDown and WealthOfNextRun keep to that order.
 */
#include <gtest/gtest.h>
#include <unistd.h>

#include "AchivementsManager.h"
#include "ChestShopScreen.h"
#include "ContentManager.h"
#include "Folders.h"
#include "GUIManager.h"
#include "GameManager.h"
#include "LevelManager.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "ProposalManager.h"
#include "Resources.h"
#include "RoulettePopup.h"
#include "TemporaryFolder.h"

namespace {

namespace fs = std::filesystem;

// What the player has, and what is still on its way.
struct Wealth {
    int coins = 0, gems = 0, weaponCards = 0, tankCards = 0, chests = 0;
    bool operator==(const Wealth&) const = default;

    static Wealth Current() {
        const ProgressManager& progress = *ProgressManager::Instance();
        // The values follow the order of the fields, with both sums of cards starting at zero. Of
        // the chests only the gold ones are counted.
        Wealth wealth{progress.Coins(), progress.Gems(), 0, 0, progress.GetChestsCountByType(ChestsType::Gold)};
        for (const auto& [type, weapon] : progress.WeaponsLevels()) {
            wealth.weaponCards += weapon.cards;
        }
        for (const auto& [type, tank] : progress.TankLevels()) {
            wealth.tankCards += tank.cards;
        }
        return wealth;
    }
    void Add(const RewardRequest& reward) {
        // The order must match the values of the reward's item, which serves as the index: 0 for
        // coins up to 3 for tank cards.
        int* const ITEMS[] = {&coins, &gems, &weaponCards, &tankCards};
        *ITEMS[static_cast<size_t>(reward.Item())] += reward.count;
        // A reward from a gold chest also costs that chest, so it is taken off here; other rewards
        // leave the count alone.
        chests -= reward.chest == ChestsType::Gold ? 1 : 0;
    }
};

// GoogleTest finds this by its name and uses it to print both sides of a failed comparison.
void PrintTo(const Wealth& wealth, std::ostream* out) {
    *out << fmt::format("{} coins, {} gems, {} and {} cards, {} chests", wealth.coins, wealth.gems, wealth.weaponCards,
                        wealth.tankCards, wealth.chests);
}

// The whole game, and a player with a dozen gold chests.
class ChestsTest : public testing::Test {
protected:
    void SetUp() override {
        // The preferences and the resource folder have to be set before the world loads its scene
        // from them.
        Preferences::Open(folder / "player");
        Resources::SetFolder(BuiltContentFolder());
        world = std::make_unique<World>();
        world->LoadScene("scenes/Main");
        Run(3);
        ProgressManager::Instance()->SetChestsCountByType(ChestsType::Gold, 12);
    }
    void TearDown() override {
        world.reset();
        Preferences::Close();
    }

    void Run(float seconds) {
        for (float time = 0; time < seconds; time += 0.02f) {
            world->Step(0.02f);
        }
    }
    // Waits up to 600 steps, 12 seconds, for a popup of this type that is active and has finished
    // appearing. The exception ends the test as failed, so callers may use the reference without a
    // check.
    template <class Popup>
    Popup& Shown() {
        for (int frame = 0; frame < 600; ++frame) {
            auto* const popup = dynamic_cast<Popup*>(GUIManager::ActivePopup());
            if (popup && popup->IsShown()) {
                return *popup;
            }
            Run(0.02f);
        }
        throw std::runtime_error("the popup never came");
    }
    // Nothing but what is on storage survives the end of the game.
    Wealth WealthOfNextRun(const fs::path& storage) {
        // The old world goes first, so that it can't write into the storage that is opened next.
        world.reset();
        Preferences::Close();
        Preferences::Open(storage);
        world = std::make_unique<World>();
        // Three managers are enough to load the player and settle what is owed; the full scene
        // would make a hundred restarts slow.
        for (const char* manager : {"ContentManager", "ProgressManager", "RouletteManager"}) {
            Clone(Resources::Load<SceneObject>(std::string("templates/managers/") + manager));
        }
        world->Step(0.02f);
        // Rewards that were decided but not yet paid have to be part of the wealth after this
        // call.
        GameManager::OnGameLoaded();
        return Wealth::Current();
    }

    // Declared before the world and so destroyed after it.
    const TemporaryFolder folder;
    std::unique_ptr<World> world;
};

TEST_F(ChestsTest, AGameThatEndsAtAnyMomentLosesNothingAndPaysNothingTwice) {
    constexpr size_t MOMENTS = 100;
    RouletteManager& roulette = *RouletteManager::Instance();
    const Wealth atFirst = Wealth::Current();
    std::vector<Wealth> expected{atFirst};
    // Stores a copy of the player's folder together with the wealth it must lead to; both have the
    // same number. After a new decision the sum starts from atFirst, because the list holds all
    // rewards so far and adding it to the last sum would count some twice. Otherwise the last
    // expectation still holds, however much has been paid by then.
    const auto remember = [&](bool isNewlyDecided = false) {
        expected.push_back(isNewlyDecided ? atFirst : expected.back());
        for (const RewardRequest& reward : roulette.CurrentForGetRewards()) {
            if (isNewlyDecided) {
                expected.back().Add(reward);
            }
        }
        fs::copy(folder / "player", folder / std::to_string(expected.size() - 1), fs::copy_options::recursive);
    };
    // The list already has one entry, so this copy gets number 1, and the loop at the end starts
    // there too.
    remember();
    int calls = 0;
    // A fixed seed gives the same rewards in each run.
    Random::Seed(5);
    roulette.DecideChest(RouletteChestType::Gold, ChestsType::Gold);
    remember(true);
    roulette.ShowChest([&] { ++calls; });
    auto& popup = Shown<RoulettePopup>();
    while (!popup.multipleClaimLayouter->IsActive()) {
        Run(0.3f);
        remember();
    }
    // Skipping decides the remaining rewards at once, so from this moment they are owed even if
    // none has been shown yet.
    popup.skipMultipleButton->SimulateClick();
    remember(true);
    Run(1);
    popup.scrollClaimButton->SimulateClick();
    // Goes on until the chest has reported its end and more than 100 moments are stored, so some
    // of them lie after the payment as well.
    while (calls == 0 || expected.size() <= MOMENTS) {
        ASSERT_LT(expected.size(), 5 * MOMENTS) << "the player never gets back to the menu";
        Run(0.35f);
        remember();
    }
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(Wealth::Current(), expected.back());
    // Twelve chests less ten that were opened.
    EXPECT_EQ(expected.back().chests, 2);
    EXPECT_GT(expected.back().coins, 0);
    EXPECT_GT(expected.back().weaponCards, 0);

    for (size_t i = 1; i < expected.size(); ++i) {
        EXPECT_EQ(WealthOfNextRun(folder / std::to_string(i)), expected[i]) << "moment " << i;
    }
}

// Also when the game ends in the middle of paying.
TEST_F(ChestsTest, ABeginnersChestComesTogetherWithTheCoinsOfItsBattle) {
    int copies = 0;
    // The game asks this while it pays, which makes it a way to look in between two steps. Each
    // call stores the folder as it is at that point.
    ProgressServices::isSubscriptionActive = [&] {
        fs::copy(folder / "player", folder / std::to_string(copies++), fs::copy_options::recursive);
        return false;
    };
    LevelManager::Instance()->LastLevelResultType = ResultScreenType::Win;
    GameManager::Instance()->SetCurrentGameState(GameState::Result);
    Run(2);
    // The former function refers to a local variable, so it must be replaced before the test ends.
    ProgressServices::isSubscriptionActive = [] { return false; };
    ASSERT_GT(copies, 0);
    for (int i = 0; i < copies; ++i) {
        world.reset();
        Preferences::Close();
        Preferences::Open(folder / std::to_string(i));
        // Either both are on storage or neither: coins without the chest or a chest without the
        // coins would fail.
        EXPECT_EQ(CustomPrefs::GetInt("coins") > 0, !OwedRewards::All().empty()) << "copy " << i;
    }
}

TEST_F(ChestsTest, WhateverComesInBetweenARewardIsPaidAndItsChestCanBeOpenedAgain) {
    ChestAnimation& chest = *ChestAnimation::Create(ChestsType::Crystal, nullptr);
    int calls = 0;
    // The interruption comes half a second later each round, from 2 to 16.5 seconds after the
    // start, and so meets different stages of the animation.
    for (int moment = 0; moment < 30; ++moment) {
        Wealth expected = Wealth::Current();
        ASSERT_TRUE(chest.PlayChestAnimation(false, [&] { ++calls; }));
        // The reward is decided as soon as the animation starts, so the expected sum is known
        // before anything is shown.
        expected.Add(RouletteManager::Instance()->CurrentReward());
        Run(2);
        Run(0.5f * static_cast<float>(moment));
        // Two popups in a row; the second must remain on top, and the reward must not push itself
        // in front of it.
        GUIManager::ShowPopup(PopupType::ShopCoinsPopup);
        GUIManager::ShowPopup(PopupType::ShopGemsPopup);
        Run(2);
        EXPECT_EQ(GUIManager::AcivePopupType(), PopupType::ShopGemsPopup) << moment;
        EXPECT_EQ(Wealth::Current(), expected) << moment;
        EXPECT_EQ(calls, moment + 1);
        EXPECT_TRUE(chest.freeChestAnimation->Owner().IsActive());
        GUIManager::ClearPopups();
        Run(0.5f);
    }
}

// A weapon for coins, and the first card for a video.
TEST_F(ChestsTest, CardsOfTheDayAreSoldOnce) {
    ProgressManager& progress = *ProgressManager::Instance();
    const CardsManager& shop = *CardsManager::Instance();
    progress.SetCoins(100000);
    GUIScreenManager::Instance()->ShowOverlayerScreen(ScreenType::ChestShop);
    Run(3);
    const auto& screen = dynamic_cast<ChestShopScreen&>(*GUIScreenManager::Instance()->LayeredScreen());
    screen.cards.button->SimulateClick();
    const std::vector<UpgradeCardInfo> offer = shop.UpgradeCardInfos();
    ASSERT_EQ(offer.size(), 5u);
    EXPECT_EQ(offer[0].cardState, CardState::ByVideo);
    const auto byCoins = std::ranges::find(offer, CardState::ByCoins, &UpgradeCardInfo::cardState);
    ASSERT_NE(byCoins, offer.end());

    for (const size_t place : {size_t{0}, static_cast<size_t>(byCoins - offer.begin())}) {
        const Wealth before = Wealth::Current();
        const auto cells = screen.Owner().GetAllInChildren<CardShopScrollItem>(true);
        // Three quick taps must sell one portion: 5 cards, for the price of one. The card at place
        // 0 costs a video and therefore no coins.
        for (int tap = 0; tap < 3; ++tap) {
            cells.at(place)->getButton->SimulateClick();
        }
        Run(8);
        const Wealth after = Wealth::Current();
        EXPECT_EQ(before.coins - after.coins, place == 0 ? 0 : shop.PriceOf(offer[place]).coins);
        EXPECT_EQ(after.weaponCards + after.tankCards - before.weaponCards - before.tankCards, 5);
        EXPECT_EQ(shop.UpgradeCardInfos()[place].cardState, CardState::Claimed);
        // The label has to show the new cards without the shop being opened again.
        EXPECT_NE(cells.at(place)->cardsBar->label->text.substr(0, 2), "0/") << "the shop shows what was there before";
    }

    // All others at the same time, with several fingers.
    progress.SetGems(1000);
    const Wealth before = Wealth::Current();
    // All five cells are tapped in the same moment, also the two that are already claimed. Only
    // the three others may pay, 3 * 5 = 15 cards.
    for (CardShopScrollItem* const cell : screen.Owner().GetAllInChildren<CardShopScrollItem>(true)) {
        cell->getButton->SimulateClick();
    }
    Run(8);
    const Wealth after = Wealth::Current();
    EXPECT_EQ(after.weaponCards + after.tankCards - before.weaponCards - before.tankCards, 15);
    EXPECT_TRUE(OwedRewards::All().empty());
}

TEST_F(ChestsTest, TheShopSellsChestsAndOpensOneAtATime) {
    ProgressManager& progress = *ProgressManager::Instance();
    progress.SetBattleCount(3);
    progress.SetGems(130);
    // Starts from none, so that the count afterwards comes from the purchase alone.
    progress.SetChestsCountByType(ChestsType::Gold, 0);
    GUIScreenManager::Instance()->ShowOverlayerScreen(ScreenType::ChestShop);
    Run(3);
    const SceneObject& screen = GUIScreenManager::Instance()->LayeredScreen()->Owner();
    ChestScrollItem& gold = *screen.GetAllInChildren<ChestScrollItem>(true).at(1);
    EXPECT_EQ(gold.buyOneByGemsBtnTextMesh->text, "120");
    // One purchase adds 5 chests for 120 of the 130 gems. The 10 that are left don't cover the
    // next button, so it must change nothing.
    gold.buyOneByGemsButton->SimulateClick();
    EXPECT_EQ(progress.GetChestsCountByType(ChestsType::Gold), 5);
    gold.buyManyByGemsButton->SimulateClick();
    EXPECT_EQ(progress.Gems(), 10) << "another one costs 30";

    FreeChestScrollItem& free = *screen.GetInChildren<FreeChestScrollItem>(true);
    // Of three taps only the first may open a chest, so a single reward is owed. The gold chests
    // are still 5 at the end, as the tap on them came while the free one was opening.
    free.getButton->SimulateClick();
    free.getButton->SimulateClick();
    gold.getButton->SimulateClick();
    EXPECT_EQ(OwedRewards::All().size(), 1u);
    EXPECT_EQ(progress.GetChestsCountByType(ChestsType::Silver), 0);
    EXPECT_EQ(progress.LastTimerChestNumber(), 1) << "the next one takes a while";
    EXPECT_TRUE(ProposalManager::Instance()->ProposalMenuConditionByType(ProposalType::VideoChest));
    EXPECT_EQ(AchivementsManager::Instance()->Achievements().Find(AchivementType::ChestMaster)->Progress(), 0)
        << "it isn't one of the menu";
    Run(20);
    EXPECT_TRUE(OwedRewards::All().empty());
    EXPECT_EQ(progress.GetChestsCountByType(ChestsType::Gold), 5);
}

}  // namespace
