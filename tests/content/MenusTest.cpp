/*
 * Drives the whole game through its menus, battles, result screens and shop, mostly by tapping
 * buttons and letting time run. Where the battle itself doesn't matter, the fixture sets a result
 * and switches straight to the result state, so rewards and chests can be checked without a fight.
 * Progress is held by one manager that the screens change too, so tests often read coins or chest
 * counts first and compare them afterwards. Many buttons are tapped twice to show that a reward or
 * a price is counted once.
 */
#include "AnalyticsManager.h"
#include "AudioManager.h"
#include "CameraController.h"
#include "ChooseTankButton.h"
#include "DiamondMebershipRewardPopup.h"
#include "DiamondMembershipPopup.h"
#include "GUIShopPopup.h"
#include "GameManager.h"
#include "GarageBackground.h"
#include "LevelManager.h"
#include "MainMenuScreen.h"
#include "MoneyCounter.h"
#include "NoNetworkPopup.h"
#include "OwedRewards.h"
#include "PackStoreItem.h"
#include "PlayModes.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "ResultScreen.h"
#include "SettingsPopup.h"
#include "StarterPackStoreItem.h"
#include "TankType.h"
#include "WebRequest.h"
#include "WholeGame.h"

namespace {

// Battles, results and the shop, as a player gets to them from the menu.
class MenusTest : public WholeGame {
protected:
    void SetUp() override {
        WholeGame::SetUp();
        // Set before the game starts, so that it finds the network reachable from the beginning.
        WebRequest::SetNetworkReachable(true);
        StartGame();
        WaitFor<MainMenuScreen>();
    }

    void TearDown() override { WebRequest::SetNetworkReachable(std::nullopt); }

    // From the menu into a battle with the tank that stands in the garage.
    void ChooseTank(const Component* mode) {
        // The first tap leads to tank selection, the second confirms the tank. The button is
        // looked up only after the pause, when the selection has had time to appear.
        Tap(mode);
        Run(0.6f);
        Tap(world->FindFirst<ChooseTankButton>());
        Run(0.5f);
    }
    PlayModes& Modes() {
        // Waits for the menu first, since the modes are looked up in the world and the pointer is
        // used at once.
        WaitFor<MainMenuScreen>();
        return *world->FindFirst<PlayModes>();
    }
    static GameState State() { return GameManager::Instance()->CurrentGameState(); }
    // The end of a battle, without its shots.
    ResultScreen& EndBattle(ResultScreenType result) {
        // The result has to be set before the state changes, because the change brings up the
        // screen that shows it.
        LevelManager::Instance()->LastLevelResultType = result;
        GameManager::Instance()->SetCurrentGameState(GameState::Result);
        return WaitFor<ResultScreen>();
    }

    // Past the chest.
    void Leave(const ResultScreen& screen) {
        // The skip button isn't offered at once; the pause lets the screen get that far before the
        // tap.
        Run(6);
        Tap(screen.skipButton);
    }

    ProgressManager& Progress() { return *ProgressManager::Instance(); }
};

TEST_F(MenusTest, TwoTapsLeadIntoABattleAgainstTheComputer) {
    ChooseTank(Modes().playVsComputerButton);
    const LevelManager& levels = *LevelManager::Instance();
    EXPECT_EQ(levels.currentSessionTankTypeLeftPlayer, TankType::Abrams);
    EXPECT_NE(levels.currentSessionTankTypeRightPlayer, TankType::None);
    EXPECT_FALSE(levels.currentSessionWeaponLeftPlayer.empty());
    EXPECT_FALSE(levels.currentSessionWeaponRightPlayer.empty());

    Run(5);
    ASSERT_TRUE(levels.CurrentLevel());
    EXPECT_EQ(levels.CurrentLevel()->levelType, LevelType::VsAILevel);
    EXPECT_EQ(State(), GameState::Game);
    EXPECT_FALSE(GUIScreenManager::Instance()->VersusScreen());
}

// In the middle of a camera flight.
TEST_F(MenusTest, TheGarageIsInViewAfterABattleThatWasLeft) {
    ChooseTank(Modes().playVsComputerButton);
    // Small steps catch the battle soon after it begins, so that the 0.9 seconds below are counted
    // from nearly the same moment in each run.
    while (!IBattle::Current()) {
        Run(0.02f);
    }
    Run(0.9f);
    GameManager::Instance()->SetCurrentGameState(GameState::Menu);
    Run(3);
    WaitFor<MainMenuScreen>();
    const GarageBackground* const garage = world->FindFirst<GarageBackground>();
    ASSERT_TRUE(garage);
    const Vector3 pixel = CameraController::Instance()->GetCamera().WorldToScreen(garage->Position());
    // The garage has to be within one pixel of (640, 360), the middle of a 1280 by 720 picture,
    // and the zoom has to be back at the garage's own value.
    EXPECT_NEAR(glm::distance(XY(pixel), Vector2(640, 360)), 0, 1);
    EXPECT_EQ(CameraController::Instance()->Scale(), garage->cameraDefaultZoomFactor);
}

TEST_F(MenusTest, TwoPlayersNeedOneBattleFirst) {
    // No battle has been played yet, so the tap must leave the menu at the choice of modes.
    Tap(Modes().playVsFriend->playButton);
    Run(1);
    EXPECT_EQ(WaitFor<MainMenuScreen>().CurrentMainState(), MainMenuState::SelectGameMode);

    // Going through a result screen brings the player back to the menu with the new battle count.
    ProgressManager::Instance()->SetBattleCount(5);
    Leave(EndBattle(ResultScreenType::Defeat));
    ChooseTank(Modes().playVsFriend->playButton);
    // The first choice doesn't start the battle: the second player has to choose too, and the next
    // tap does it for him. Nobody changes the tank, so both end up with the same one.
    EXPECT_EQ(State(), GameState::Menu);
    Tap(world->FindFirst<ChooseTankButton>());
    Run(5);
    const LevelManager& levels = *LevelManager::Instance();
    ASSERT_TRUE(levels.CurrentLevel());
    EXPECT_EQ(levels.CurrentLevel()->levelType, LevelType::OneVsOneLevel);
    EXPECT_EQ(levels.currentSessionTankTypeRightPlayer, levels.currentSessionTankTypeLeftPlayer);
}

TEST_F(MenusTest, TheWinnersTankStandsOnThePodium) {
    LevelManager& levels = *LevelManager::Instance();
    Progress().SetBattleCount(5);
    // The result is told from the left player's side: a defeat puts the right player's German tank
    // on the podium, a win the left player's Abrams.
    for (const auto& [result, winner] :
         {std::pair(ResultScreenType::Defeat, TankType::German), std::pair(ResultScreenType::Win, TankType::Abrams)}) {
        levels.LastLevelType = LevelType::OneVsOneLevel;
        levels.currentSessionTankTypeLeftPlayer = TankType::Abrams;
        levels.currentSessionTankTypeRightPlayer = TankType::German;
        const ResultScreen& screen = EndBattle(result);
        EXPECT_EQ(world->FindFirst<GarageBackground>()->GetCurrentGarageTank()->CachedTankType(), winner);
        Leave(screen);
        WaitFor<MainMenuScreen>();
    }
}

TEST_F(MenusTest, TheBestTankOfEachSideIsTold) {
    // The last value tells the sides apart. You and Friend are level at 300, and the slot goes to
    // Friend, who is second in the list and differs in the fourth value. On the other side 500
    // beats 400, so Enemy gets the slot.
    LevelManager::Instance()->LastLevelResults = {{TankType::Abrams, "You", 300, true, true},
                                                  {TankType::German, "Friend", 300, false, true},
                                                  {TankType::Tiger, "Enemy", 500, true, false},
                                                  {TankType::T34, "Other enemy", 400, true, false}};
    const ResultScreen& screen = EndBattle(ResultScreenType::Win);
    EXPECT_EQ(screen.slots.at(0)->playerNicknameLabel->text, "Friend");
    EXPECT_EQ(screen.slots.at(1)->playerNicknameLabel->text, "Enemy");
}

TEST_F(MenusTest, ABattleIsPaidAtOnceAndItsCoinsArriveLater) {
    // Each result is paired with the field of the screen that holds its reward, so the test
    // follows the amounts set there. A draw pays as much as a defeat.
    const struct {
        ResultScreenType result;
        int32_t ResultScreen::*reward;
    } cases[] = {
        {ResultScreenType::Win, &ResultScreen::rewardForWin},
        {ResultScreenType::Defeat, &ResultScreen::rewardForDefeat},
        {ResultScreenType::Draw, &ResultScreen::rewardForDefeat},
    };
    const ProgressManager& progress = *ProgressManager::Instance();
    ProgressManager::Instance()->SetBattleCount(5);
    for (const auto& [result, reward] : cases) {
        // Has to be read before the battle ends, since the reward is added as soon as the screen
        // is there. The counter still shows this old sum at first and catches up within three
        // seconds.
        const int32_t coins = progress.Coins();
        ResultScreen& screen = EndBattle(result);
        const int32_t expected = coins + screen.*reward;
        EXPECT_EQ(progress.Coins(), expected) << "whatever happens to the game now";
        EXPECT_EQ(screen.coinsCounter->counterLabel->text, std::to_string(coins));
        Run(3);
        EXPECT_EQ(screen.coinsCounter->counterLabel->text, std::to_string(expected));
        Leave(screen);
        WaitFor<MainMenuScreen>();
        EXPECT_EQ(world->FindFirst<MoneyCounter>()->counterLabel->text, std::to_string(expected));
        // Checked once more after leaving, so that neither the counter's run nor the way back to
        // the menu has paid a second time.
        EXPECT_EQ(progress.Coins(), expected);
    }
}

TEST_F(MenusTest, TheChestAfterABattleOpensOnceAndLeadsOn) {
    // The battle count when the result appears, the state that follows the chest, whether it can
    // be skipped, and whether the video icon is shown. Only the cases with 5 and 6 battles can
    // skip, and only the one with 6 shows the icon.
    const struct {
        int battles;
        GameState next;
        bool canSkip;
        bool needsVideo;
    } cases[] = {
        {1, GameState::Versus, false, false},  // a newcomer's second battle follows by itself
        {2, GameState::Menu, false, false},
        {5, GameState::Menu, true, false},
        {6, GameState::Menu, true, true},
    };
    ProgressManager& progress = *ProgressManager::Instance();
    LevelManager::Instance()->currentLevelType = LevelType::VsAILevel;
    for (const auto& [battles, next, canSkip, needsVideo] : cases) {
        progress.SetBattleCount(battles);
        const int chests = progress.NumberOfResultChest();
        ResultScreen& screen = EndBattle(ResultScreenType::Win);
        Run(6);
        EXPECT_EQ(screen.skipButton->Owner().IsActiveInHierarchy(), canSkip) << battles;
        EXPECT_EQ(screen.videoIcon->IsActiveInHierarchy(), needsVideo) << battles;
        Tap(screen.openButton);
        // Neither a second tap on the chest nor one on the skip button may open another: the count
        // below has to rise by exactly one.
        Tap(screen.openButton);
        Tap(screen.skipButton);
        // Waits up to 20 seconds, but stops as soon as the result state is left, so that the state
        // that follows is seen before it moves on.
        for (int second = 0; second < 20 && State() == GameState::Result; ++second) {
            Run(1);
        }
        EXPECT_EQ(State(), next) << battles;
        EXPECT_EQ(progress.NumberOfResultChest(), chests + 1) << battles;
        Run(5);
        EXPECT_EQ(GUIManager::AcivePopupType() == PopupType::Notifications, battles == 2)
            << "who gets to the menu with a first present may want to hear of more";
        // A popup left open would stand in the way of the next round.
        GUIManager::ClearPopups();
        if (next == GameState::Versus) {
            ASSERT_TRUE(LevelManager::Instance()->CurrentLevel());
            EXPECT_FALSE(LevelManager::Instance()->CurrentLevel()->Tanks().empty());
        }
    }
}

TEST_F(MenusTest, TheGoldChestTakesItsCoinsOnceAndPays) {
    Progress().SetBattleCount(5);
    ResultScreen& screen = EndBattle(ResultScreenType::Win);
    Run(4);
    EXPECT_FALSE(screen.goldChest->button->Owner().IsActiveInHierarchy()) << "the coins aren't enough";
    const int32_t price = screen.goldChest->chest->Item()->priceCoins;
    // Adding the full price makes the chest affordable whatever the player had. What he had before
    // is then exactly what must be left after paying.
    Progress().AddCoins(price);
    const int32_t rest = Progress().Coins() - price;
    Tap(screen.goldChest->button);
    EXPECT_EQ(Progress().Coins(), rest);
    // What was bought is kept as owed until it has been handed out: one entry right after the tap,
    // none once the chest has been opened.
    EXPECT_EQ(OwedRewards::All().size(), 1u);
    // None of these taps may charge a second time or leave the screen while the chest is being
    // opened; after 20 seconds the state must still be Result.
    Tap(screen.goldChest->button);
    Tap(screen.skipButton);
    Tap(screen.openButton);
    Run(20);
    EXPECT_GE(Progress().Coins(), rest);
    EXPECT_TRUE(OwedRewards::All().empty());
    ASSERT_EQ(State(), GameState::Result);
    Leave(screen);
    EXPECT_EQ(State(), GameState::Menu);
}

TEST_F(MenusTest, AGameThatEndsBeforeTheResultBeginsAgainWithIt) {
    Progress().SetBattleCount(5);
    const int32_t coins = Progress().Coins();
    LevelManager::Instance()->currentLevelType = LevelType::VsAILevel;
    GameManager::Instance()->SetCurrentGameState(GameState::Versus);
    Run(3);
    Level& level = *LevelManager::Instance()->CurrentLevel();
    DamageInfo blow;
    blow.hitDamage = 1e6f;
    // The blow goes to the last tank, which is the opponent's, since the reward for a win is
    // expected below.
    level.ApplyHit(level.Tanks().back(), blow, nullptr, nullptr);
    // Up to 500 steps of 0.02, or 10 seconds. It stops at PreFinish, when the battle is decided
    // but its result hasn't been shown.
    for (int frame = 0; frame < 500 && level.CurrentLevelState() != LevelState::PreFinish; ++frame) {
        Run(0.02f);
    }
    // Read from the template, because this game never gets as far as a result screen of its own.
    const int32_t reward =
        Resources::Load<SceneObject>("templates/ui/screens/Result")->Get<ResultScreen>()->rewardForWin;
    // Each round replaces the world and starts the game anew from what was saved. The first start
    // shows the missed result, the second goes to the menu. The count goes from 5 to 6 and the
    // reward is added once, so both starts must find the same numbers.
    for (int start = 0; start < 2; ++start) {
        world.emplace();
        StartGame();
        Run(5);
        EXPECT_EQ(State(), start == 0 ? GameState::Result : GameState::Menu);
        EXPECT_EQ(Progress().BattleCount(), 6);
        EXPECT_EQ(Progress().Coins(), coins + reward);
    }
}

TEST_F(MenusTest, MembersOpenAChestAfterThreeWins) {
    // The check is static, so it is put back at the end of the test.
    ProgressServices::isSubscriptionActive = [] { return true; };
    Progress().SetBattleCount(2);
    // With 2 wins only the next button is there, and the tap leaves the count at 2. With 3 the
    // chest button takes its place, and opening the chest sets the count back to 0 and adds one to
    // the chests opened.
    for (const int wins : {2, 3}) {
        Progress().SetBattleCountWithSubscribtion(wins);
        const MembershipWins& row = *EndBattle(ResultScreenType::Win).membership;
        Run(6);
        const bool isReached = wins == 3;
        EXPECT_EQ(row.openChestButton->Owner().IsActiveInHierarchy(), isReached);
        EXPECT_EQ(row.nextButton->Owner().IsActiveInHierarchy(), !isReached);
        Tap(isReached ? row.openChestButton : row.nextButton);
        EXPECT_EQ(Progress().BattleCountWithSubscribtion(), isReached ? 0 : wins);
        Run(15);
        EXPECT_EQ(State(), GameState::Menu);
        EXPECT_EQ(Progress().NumberOfResultChest(), isReached ? 1 : 0);
    }
    ProgressServices::isSubscriptionActive = [] { return false; };
}

TEST_F(MenusTest, SettingsSwitchAndStay) {
    auto& popup = *GUIManager::ShowPopup<SettingsPopup>(PopupType::SettingsPopup);
    Run(1);
    // The button to tap, the sprite that shows its position and the setting behind it. The one
    // called menuButton switches the notifications, which count as on when nothing has been
    // stored.
    const struct {
        Ref<SpriteUIItem> button;
        Ref<Sprite> face;
        std::function<bool()> isOn;
    } cases[] = {
        {popup.soundButton, popup.soundButtonSprite, [] { return AudioManager::Instance()->IsSoundsEnabled(); }},
        {popup.musicButton, popup.musicButtonSprite, [] { return AudioManager::Instance()->IsMusicEnabled(); }},
        {popup.vibrationButton, popup.vibrationButtonSprite, [] { return VibrationManager::IsEnabledVibration(); }},
        {popup.menuButton, popup.menuButtonSprite, [] { return CustomPrefs::GetBool("Notification", true); }},
    };
    for (const auto& [button, face, isOn] : cases) {
        // The check comes before the tap, so the first round sees the setting as it was at the
        // start and the next two see what the taps have done to it.
        for (const bool expected : {true, false, true}) {
            EXPECT_EQ(isOn(), expected) << button->Owner().name;
            EXPECT_EQ(face->SpriteName(), expected ? "switch-on" : "switch-off") << button->Owner().name;
            Tap(button);
        }
    }
    Tap(popup.resumeButton);  // there is no store to ask
    Run(1);
    EXPECT_EQ(GUIManager::ActivePopup(), &popup);
    EXPECT_TRUE(GUIPopupManager::Instance()->AdditionalPopup());
}

TEST_F(MenusTest, AMessageAboutTheNetworkCallsBackOnceItHasGone) {
    std::string calls;
    // In the first round the second callback replaces the first, and nothing is called until the
    // popup has been closed: calls goes from "" to "last ". The second round sets no callback, so
    // calls must stay at "last ", which shows that the old one wasn't kept.
    for (const bool isAwaited : {true, false}) {
        NoNetworkPopup::Open(NoPopupType::NoVideo);
        auto& popup = dynamic_cast<NoNetworkPopup&>(*GUIPopupManager::Instance()->AdditionalPopup());
        EXPECT_EQ(popup.header->text, "ui.popup.novideo.header.text");
        if (isAwaited) {
            popup.callback = [&] { calls += "first "; };
            popup.callback = [&] { calls += "last "; };
        }
        Run(1);
        EXPECT_EQ(calls, isAwaited ? "" : "last ");
        Tap(popup.okButton);
        Run(1);
        EXPECT_EQ(calls, "last ");
    }
}

TEST_F(MenusTest, WeaponsAreLoadedBeforeTheBattleWhereThatIsSwitchedOn) {
    // With this setting on, the game is still in Versus with its screen up after four seconds and
    // reaches the battle during the next eight. In the first test, without it, the battle is
    // already running after five.
    AnalyticsManager::remoteSettings["IsEnableFlyWeaponCardsOnStartMatch"] = true;
    ChooseTank(Modes().playVsComputerButton);
    Run(4);
    EXPECT_EQ(State(), GameState::Versus);
    EXPECT_TRUE(GUIScreenManager::Instance()->VersusScreen());
    Run(8);
    EXPECT_EQ(State(), GameState::Game);
    EXPECT_FALSE(GUIScreenManager::Instance()->VersusScreen());
    // The settings are static and would change how battles start in later tests.
    AnalyticsManager::remoteSettings.clear();
}

// In this edition a video pays for each of them.
TEST_F(MenusTest, EachTapInTheShopBringsOnePack) {
    ProgressManager& progress = Progress();
    for (const PopupType type : {PopupType::ShopCoinsPopup, PopupType::ShopGemsPopup}) {
        const auto& popup = *GUIManager::ShowPopup<GUIShopPopup>(type);
        Run(1);
        ASSERT_EQ(popup.counter->items.size(), 4u);
        for (GUIStoreItemInfo* const info : popup.counter->items) {
            const auto* const pack = dynamic_cast<PackStoreItem*>(info->Item());
            ASSERT_TRUE(pack) << info->Owner().name;
            EXPECT_EQ(info->contentLabel->text, std::to_string(pack->StoreItemContentCount()));
            // Coins and gems are added up so that one check serves both shops: whichever the pack
            // holds, the sum has to grow by its content count.
            const int before = progress.Coins() + progress.Gems();
            Tap(info->button);
            EXPECT_EQ(progress.Coins() + progress.Gems(), before + pack->StoreItemContentCount());
        }
    }
    const int gems = progress.Gems();
    EXPECT_GT(gems, 0);
    // Without a network the same kind of tap has to bring a message and leave the gems as they
    // were.
    WebRequest::SetNetworkReachable(false);
    Tap(world->FindFirst<GUIShopBuyButton>());
    EXPECT_TRUE(GUIPopupManager::Instance()->AdditionalPopup());
    EXPECT_EQ(progress.Gems(), gems);
}

// Another one comes with the next offer.
TEST_F(MenusTest, AStarterPackIsGivenAwayOnce) {
    const auto& popup = *GUIManager::ShowPopup<GUIShopPopup>(PopupType::StarterPack);
    Run(1);
    const GUIShopBuyButton* const button = popup.counter->items.front()->button;
    Tap(button);
    // The second tap must not give a second pack. The sums below are compared with a single reward
    // and no earlier balance, which relies on a new game starting without coins or gems.
    Tap(button);
    Run(2);
    EXPECT_FALSE(GUIManager::ActivePopup());
    const auto& pack = *world->FindFirst<StarterPackStoreItem>();
    EXPECT_EQ(Progress().Coins(), pack.coinsReward);
    EXPECT_EQ(Progress().Gems(), pack.gemsReward);
}

TEST_F(MenusTest, AMembershipIsNotGivenAwayAndItsGiftIsPaidOnce) {
    const auto& shop = *GUIManager::ShowPopup<DiamondMembershipPopup>(PopupType::DiamondMembership);
    Run(1);
    // The tap may only bring the message; the subscription has to stay inactive.
    Tap(shop.buttons.front());
    EXPECT_TRUE(GUIPopupManager::Instance()->AdditionalPopup()) << "there is no store to buy it from";
    EXPECT_FALSE(ProgressServices::isSubscriptionActive());
    GUIManager::ClearPopups();
    Run(1);

    const auto& gift = *GUIManager::ShowPopup<DiamondMebershipRewardPopup>(PopupType::DiamondMembershipReward);
    Run(1);
    Tap(gift.claimButton);
    // The amounts below are those of one gift, so a second claim that paid would show up as 2000
    // coins, 20 gems and 6 chests.
    Tap(gift.claimButton);
    EXPECT_EQ(Progress().Coins(), 1000);
    EXPECT_EQ(Progress().Gems(), 10);
    EXPECT_EQ(Progress().GetChestsCountByType(ChestsType::Crystal), 3);
}

}  // namespace
