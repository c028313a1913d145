/*
 * Asks for reward videos in the running game, lets something come in between, and checks what the
 * player gets in the end. The usual path is to ask, to change the situation (leave the menu, enter
 * a battle, close the shop, cut the network), to call FinishVideo, which reports success to the
 * RewardNode, and to run some frames before looking. Rewards may wait in OwedRewards meanwhile, so
 * several tests check that nothing is left there. The hooks on Constant, WebRequest, GameManager
 * and Clock are static and have to be put back.
 */
#include "AchivementsManager.h"
#include "CardsManager.h"
#include "Constant.h"
#include "GUIShopPopup.h"
#include "GameManager.h"
#include "LevelManager.h"
#include "MainMenuScreen.h"
#include "OwedRewards.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "ProposalManager.h"
#include "ProposalVideoChest.h"
#include "ResultScreen.h"
#include "RewardNode.h"
#include "RouletteManager.h"
#include "RoulettePopup.h"
#include "TournamentsPanel.h"
#include "WebRequest.h"
#include "WholeGame.h"

namespace {

// The publisher's videos take their time, and the player doesn't stay where he has asked for one.
class VideosTest : public WholeGame {
protected:
    void SetUp() override {
        WholeGame::SetUp();
        // Has to follow the base's SetUp, which deletes all preferences, and to precede StartGame.
        CustomPrefs::SetInt("Battles", 5);
        WebRequest::SetNetworkReachable(true);
        Constant::activity = [](const auto&...) { return NativeValue(); };
        StartGame();
        Run(1);
        Constant::Instance()->isTest = false;
    }
    void TearDown() override {
        // Both settings would otherwise outlive the world and reach the next test.
        Constant::activity = nullptr;
        WebRequest::SetNetworkReachable(std::nullopt);
    }

    void AskForChest() {
        // The offer is hung below the main menu, so the menu must exist when this is called.
        ProgressManager::Instance()->SetIsNeedShowVideoChest(true);
        Clone(Resources::Load<SceneObject>("templates/ui/offers/VideoChest"),
              &world->FindFirst<MainMenuScreen>()->GetTransform())
            ->Get<ProposalVideoChest>()
            ->OpenProposal();
    }
    void FinishVideo() { world->FindFirst<RewardNode>()->RewardSuccess(); }
    void LeaveMenu() {
        GameManager::Instance()->SetCurrentGameState(GameState::Result);
        Run(3);
        ASSERT_FALSE(world->FindFirst<MainMenuScreen>(true));
    }
};

TEST_F(VideosTest, TournamentsStartAnewThoughTheMenuIsGone) {
    ProgressManager& progress = *ProgressManager::Instance();
    // A claim dated now makes tournament 2 unavailable. The finished video alone doesn't change
    // that while the result is shown; the reset takes effect once the menu is back.
    progress.SetClaimTournament(true, 2);
    progress.SetLastDateTournament(Clock::Now(), 2);
    world->FindFirst<TournamentsPanel>(true)->resetTournamentButton->OnClick();
    LeaveMenu();
    FinishVideo();
    EXPECT_FALSE(progress.IsAvailableTournament(2));
    GameManager::Instance()->SetCurrentGameState(GameState::Menu);
    Run(1);
    EXPECT_TRUE(progress.IsAvailableTournament(2));
}

TEST_F(VideosTest, AChestOpensThoughTheMenuIsGone) {
    AskForChest();
    LeaveMenu();
    FinishVideo();
    Run(1);
    EXPECT_TRUE(dynamic_cast<RoulettePopup*>(GUIManager::ActivePopup()));
    EXPECT_FALSE(ProgressManager::Instance()->IsNeedShowVideoChest());
}

TEST_F(VideosTest, NothingOpensInFrontOfABattle) {
    CardsManager& cards = *CardsManager::Instance();
    const UpgradeCardInfo card = cards.UpgradeCardInfos().front();
    // With another state the card wouldn't be asked for by video, and the rounds below would prove
    // nothing.
    ASSERT_EQ(card.cardState, CardState::ByVideo);
    const std::function<void()> videos[] = {[&] { AskForChest(); }, [&] { cards.TryGetUpgradeCard(card, {}); }};
    for (const auto& askForVideo : videos) {
        askForVideo();
        // The type of level is set first, so that it is in place when the state changes to Versus.
        LevelManager::Instance()->currentLevelType = LevelType::VsAILevel;
        GameManager::Instance()->SetCurrentGameState(GameState::Versus);
        Run(3);
        FinishVideo();
        Run(1);
        EXPECT_FALSE(GUIManager::ActivePopup());
        EXPECT_EQ(OwedRewards::All().size(), 0u) << "it is paid nevertheless";
        GameManager::Instance()->SetCurrentGameState(GameState::Menu);
        // The next round starts from the menu again.
        Run(3);
    }
    EXPECT_EQ(cards.UpgradeCardInfos().front().cardState, CardState::Claimed);
}

TEST_F(VideosTest, AChestThatOpensDuringAnotherOneEndsBoth) {
    AskForChest();
    FinishVideo();
    Run(3);
    ASSERT_TRUE(dynamic_cast<RoulettePopup*>(GUIManager::ActivePopup()));
    EXPECT_EQ(AchivementsManager::Instance()->Achievements().Find(AchivementType::ChestMaster)->Progress(), 1);
    // Comes while the first chest's popup is still open. Half a minute later neither popup nor
    // proposal state may be left over from the two.
    RouletteManager::Instance()->OpenChest(RouletteChestType::Simple);
    Run(30);
    EXPECT_FALSE(GUIManager::ActivePopup());
    EXPECT_EQ(ProposalManager::Instance()->CurrentState, ProposalState::None) << "or no offer ever changes again";
}

// Cards from the shop, which are the player's when their popup opens. The chest opens after them, or began before.
TEST_F(VideosTest, AChestThatComesInBetweenCardsIsSeenBeforeItIsPaid) {
    RouletteManager& roulette = *RouletteManager::Instance();
    CardsManager& cards = *CardsManager::Instance();
    ProgressManager::Instance()->SetCoins(100'000);
    ProgressManager::Instance()->SetGems(1000);
    // A copy, taken before the first claim can change the manager's list: the rounds use its
    // entries 0 and 1.
    const std::vector<UpgradeCardInfo> offer = cards.UpgradeCardInfos();
    for (const bool isDecidedBefore : {false, true}) {
        if (isDecidedBefore) {
            // Deciding and showing are separate calls, so the cards' popup can come between them.
            // This round decides before the cards, the other one after their popup has opened.
            roulette.DecideChest(RouletteChestType::Simple);
        }
        cards.TryGetUpgradeCard(offer.at(isDecidedBefore ? 1 : 0), {});
        FinishVideo();
        Run(1);
        ASSERT_EQ(GUIManager::AcivePopupType(), PopupType::OpenWeapon);
        if (!isDecidedBefore) {
            roulette.DecideChest(RouletteChestType::Simple);
        }
        roulette.ShowChest();
        Run(2);
        EXPECT_EQ(GUIManager::AcivePopupType(), PopupType::Roulette);
        // The chest is in front but not paid yet: its reward is still owed, and is gone from the
        // list when the popups have closed.
        EXPECT_EQ(OwedRewards::All().size(), 1u);
        Run(30);
        EXPECT_FALSE(GUIManager::ActivePopup());
        EXPECT_TRUE(OwedRewards::All().empty());
    }
}

// Nobody tells of a video that was left too early.
TEST_F(VideosTest, AVideoWithoutARewardLeavesTheWaysOutOfTheResultOpen) {
    ProgressManager::Instance()->SetBattleCount(6);
    for (const bool isRewardedLater : {false, true}) {
        LevelManager::Instance()->LastLevelResultType = ResultScreenType::Win;
        GameManager::Instance()->SetCurrentGameState(GameState::Result);
        Run(1);
        const ResultScreen& result = WaitFor<ResultScreen>();
        Run(8);
        Tap(result.openButton);
        Run(1);
        // The first tap asked for the video. Without a reward the skip button must still lead to
        // the menu; in the second round the open button is tapped again and the video then
        // succeeds.
        Tap(isRewardedLater ? result.openButton : result.skipButton);
        if (isRewardedLater) {
            FinishVideo();
            Run(30);
        }
        WaitFor<MainMenuScreen>();
        // The count carries over between the rounds: 0 after the one without a reward, then 1.
        EXPECT_EQ(ProgressManager::Instance()->NumberOfResultChest(), isRewardedLater ? 1 : 0);
        Run(1);
        // A popup left open would stand in the way of the next round.
        GUIManager::ClearPopups();
    }
}

// Nor after a payment. A video that never came doesn't count when the player leaves by himself.
TEST_F(VideosTest, NoOfferWaitsForWhoComesBackFromAVideo) {
    int offers = 0;
    // The replacement refers to a local variable, so the old services must be back before the test
    // ends.
    const auto services = GameManager::services;
    GameManager::services.offerMembership = [&] { ++offers; };
    const auto leaveForAWhile = [&] {
        world->SetPaused(true);
        Clock::Set(Clock::Now() + TimeSpan::FromMinutes(1));
        world->SetPaused(false);
        // Hands over the count and sets it to 0, so that every absence reports its own offers.
        return std::exchange(offers, 0);
    };
    // The plus turns both lambdas into plain function pointers, which gives the list a single
    // type. An absence brings an offer before asking and none a second after it. That the offers
    // return 15 seconds later is checked by the next round, and by the last expectation for the
    // payment.
    for (const auto& ask : {+[] { Constant::openVideo([] {}); }, +[] { Constant::pay(1, [] {}); }}) {
        EXPECT_EQ(leaveForAWhile(), 1);
        ask();
        Run(1);
        EXPECT_EQ(leaveForAWhile(), 0);
        Run(15);
    }
    EXPECT_EQ(leaveForAWhile(), 1);
    GameManager::services = services;
    Clock::Set(std::nullopt);
}

TEST_F(VideosTest, CoinsComeThoughTheShopIsClosedOrTheNetworkIsGone) {
    // The network goes last, because it stays unreachable until TearDown.
    const std::function<void(GUIShopPopup&)> mishaps[] = {[](GUIShopPopup& shop) { shop.HideImmediately(); },
                                                          [](auto&) { WebRequest::SetNetworkReachable(false); }};
    for (const auto& happen : mishaps) {
        auto* const shop = GUIManager::ShowPopup<GUIShopPopup>(PopupType::ShopCoinsPopup);
        Run(1);
        // Noted before the click, so that coins paid at any later moment count.
        const int coins = ProgressManager::Instance()->Coins();
        shop->counter->items.front()->button->Get<SpriteUIItem>()->OnClick();
        happen(*shop);
        FinishVideo();
        EXPECT_GT(ProgressManager::Instance()->Coins(), coins);
    }
}

}  // namespace
