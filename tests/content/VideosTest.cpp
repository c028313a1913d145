#include "Constant.h"
#include "GUIShopPopup.h"
#include "GameManager.h"
#include "MainMenuScreen.h"
#include "ProgressManager.h"
#include "ProposalVideoChest.h"
#include "RewardNode.h"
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
        CustomPrefs::SetInt("Battles", 5);
        WebRequest::SetNetworkReachable(true);
        Constant::activity = [](const auto&...) { return NativeValue(); };
        StartGame();
        Run(1);
        Constant::Instance()->isTest = false;
    }
    void TearDown() override {
        Constant::activity = nullptr;
        WebRequest::SetNetworkReachable(std::nullopt);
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
    ProgressManager& progress = *ProgressManager::Instance();
    progress.SetIsNeedShowVideoChest(true);
    Clone(Resources::Load<SceneObject>("templates/ui/offers/VideoChest"),
          &world->FindFirst<MainMenuScreen>()->GetTransform())
        ->Get<ProposalVideoChest>()
        ->OpenProposal();
    LeaveMenu();
    FinishVideo();
    Run(1);
    EXPECT_TRUE(dynamic_cast<RoulettePopup*>(GUIManager::ActivePopup()));
    EXPECT_FALSE(progress.IsNeedShowVideoChest());
}

TEST_F(VideosTest, CoinsComeThoughTheShopIsClosed) {
    auto* const shop = GUIManager::ShowPopup<GUIShopPopup>(PopupType::ShopCoinsPopup);
    Run(1);
    const int coins = ProgressManager::Instance()->Coins();
    shop->counter->items.front()->button->Get<SpriteUIItem>()->OnClick();
    shop->HideImmediately();
    FinishVideo();
    EXPECT_GT(ProgressManager::Instance()->Coins(), coins);
}

}  // namespace
