/*
 * Drives the main menu by taps and direct state changes, and checks where the player ends up, what
 * he pays and what the panels show. The fixture stores its preferences, starts the game, waits for
 * the menu and keeps hold of it and of its mode buttons. A test then lets game time run until a
 * change is through and compares the menu's state and selection with the shared managers of
 * progress, content and levels. Where a second tap or the way back has to come in the middle of a
 * change, that time is left out.
 */
#include "ChooseTankButton.h"
#include "ContentManager.h"
#include "DiamondMembershipPopup.h"
#include "GUIWeaponUpgradeInfo.h"
#include "GameManager.h"
#include "LevelManager.h"
#include "MainMenuScreen.h"
#include "PlayModes.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "TankAnimation.h"
#include "TankButtons.h"
#include "TankCarousel.h"
#include "TankChoice.h"
#include "TankOfferManager.h"
#include "TankType.h"
#include "UpgradeTankButton.h"
#include "UpgradeTankPanel.h"
#include "WholeGame.h"

namespace {

class MainMenuTest : public WholeGame {
protected:
    void SetUp() override {
        WholeGame::SetUp();
        // Stored before StartGame, so that the game finds them when it starts.
        CustomPrefs::SetInt("Battles", 5);
        CustomPrefs::SetBool("friend_was_shown_fx", true);
        CustomPrefs::SetBool("passed_tutorial_buy_tank", true);
        StartGame();
        menu = &WaitFor<MainMenuScreen>();
        modes = world->FindFirst<PlayModes>();
    }

    // The checks that follow count on the menu's change being over after these 0.7 seconds. A test
    // that needs the next tap in the middle of a change calls Tap alone.
    void TapAndWait(const Component* item) {
        Tap(item);
        Run(0.7f);
    }
    // The button stands for the whole tank panel: none is to be found when the player is back at
    // the game modes.
    bool CanChooseTank() { return world->FindFirst<ChooseTankButton>() != nullptr; }
    // The index follows the order of allTanks and has to be below its size, as nothing checks it
    // here.
    static TankType TankAt(size_t index) { return ContentManager::Instance()->allTanks[index].type; }

    Ref<MainMenuScreen> menu;
    Ref<PlayModes> modes;
};

TEST_F(MainMenuTest, TheWayBackIsTheWayIn) {
    TapAndWait(modes->playVsComputerButton);
    EXPECT_TRUE(CanChooseTank());
    menu->ChangeStateForward(MainMenuState::UpgradeWeapons);
    Run(0.7f);
    // Two steps deep by now, so it takes two taps on the same button to get back, first to the
    // tanks and then to the modes, where the button itself is gone.
    TapAndWait(menu->arsenalButton);
    EXPECT_EQ(menu->CurrentMainState(), MainMenuState::SelectTank);
    TapAndWait(menu->arsenalButton);
    EXPECT_EQ(menu->CurrentMainState(), MainMenuState::SelectGameMode);
    EXPECT_FALSE(CanChooseTank());
    EXPECT_FALSE(menu->arsenalButton->Owner().IsActiveInHierarchy());
}

TEST_F(MainMenuTest, APanelThatWasLeftAtOnceStaysAway) {
    // All of these are shorter than the 0.7 seconds a change is given elsewhere, so the way back
    // starts while the panel is still coming. The full second afterwards would reveal a panel that
    // arrives late.
    for (const float patience : {0.0f, 0.05f, 0.1f, 0.2f}) {
        menu->ChangeStateForward(MainMenuState::SelectTank);
        Run(patience);
        menu->ChangeStateBackward();
        Run(1);
        EXPECT_FALSE(CanChooseTank()) << patience;
        EXPECT_TRUE(modes->playVsComputerButton->Owner().IsActiveInHierarchy()) << patience;
    }
}

// With one finger or with two.
TEST_F(MainMenuTest, TheFirstTapDecidesWhereThePlayerGoes) {
    const Component* const battle = modes->playVsComputerButton;
    Tap(battle);
    // This tap comes before any further time is run. If it counted as a second step forward, the
    // single step back below would not reach the game modes.
    Tap(battle);
    Run(0.7f);
    TapAndWait(menu->arsenalButton);
    EXPECT_EQ(menu->CurrentMainState(), MainMenuState::SelectGameMode) << "one way back is enough";

    // Both fingers are down before either is lifted. Finger 0, on the battle against the computer,
    // is pressed and released first, so its mode has to be the one selected.
    const Vector2 places[] = {Pixel(battle), Pixel(modes->playVsFriend->playButton)};
    for (int finger = 0; finger < 2; ++finger) {
        Input::Press(finger, places[finger]);
    }
    Frames(2);
    for (int finger = 0; finger < 2; ++finger) {
        Input::Release(finger, places[finger]);
        Frames(1);
    }
    Run(0.7f);
    EXPECT_TRUE(CanChooseTank());
    EXPECT_EQ(menu->selection.levelType, LevelType::VsAILevel);
    TapAndWait(menu->arsenalButton);
    EXPECT_EQ(menu->CurrentMainState(), MainMenuState::SelectGameMode);
}

TEST_F(MainMenuTest, WhoGoesBackAtOnceDoesNotFight) {
    TapAndWait(modes->playVsComputerButton);
    world->FindFirst<TankCarousel>()->scrollUIItem->SimulateClick();  // the carousel still looks for its tank
    Tap(world->FindFirst<ChooseTankButton>());
    Tap(menu->arsenalButton);
    Run(2);
    EXPECT_EQ(GameManager::Instance()->CurrentGameState(), GameState::Menu);
    // The same choice without the way back reaches the battle within one second, which shows that
    // the two seconds above were long enough to notice a fight.
    TapAndWait(modes->playVsComputerButton);
    Tap(world->FindFirst<ChooseTankButton>());
    Run(1);
    EXPECT_EQ(GameManager::Instance()->CurrentGameState(), GameState::Versus);
}

TEST_F(MainMenuTest, OneTapChoosesForOnePlayer) {
    TapAndWait(modes->playVsFriend->playButton);
    const ChooseTankButton* const button = world->FindFirst<ChooseTankButton>();
    const Ref<TankCarousel> carousel = world->FindFirst<TankCarousel>();
    carousel->scrollUIItem->SimulateClick();  // the carousel still looks for its tank
    // Only the first of the three may count. A second one that counted would choose for the right
    // player too, and the game would have left the menu after 1.5 seconds.
    Tap(button);
    Tap(button);
    Tap(button);
    Run(1.5f);
    EXPECT_EQ(menu->selection.choosing, ChooseTankVSFriendState::PlayerRightChoose);
    EXPECT_EQ(GameManager::Instance()->CurrentGameState(), GameState::Menu);

    // Once the battle is on its way there is no way back.
    Tap(button);
    Tap(menu->arsenalButton);
    Run(0.6f);
    EXPECT_EQ(GameManager::Instance()->CurrentGameState(), GameState::Versus);
    EXPECT_EQ(LevelManager::Instance()->currentSessionTankTypeRightPlayer, TankAt(0));
}

TEST_F(MainMenuTest, TheNearestTankIsTheChosenOne) {
    TapAndWait(modes->playVsComputerButton);
    SpriteUIScrollView& view = *world->FindFirst<TankCarousel>()->selectTankScrollView;
    // The width of one tank in the carousel. The offset is negative towards later tanks: 7.4 cells
    // are an offset of -1953.6.
    constexpr float CELL = 264;
    // Half a cell decides: 0.49 stays with tank 0, 0.5 goes on to tank 1. Past the end, 15.9 would
    // round to 16 but has to stay at 15.
    const struct {
        float cells;
        size_t tank;
    } cases[] = {{0, 0}, {0.49f, 0}, {0.5f, 1}, {7.4f, 7}, {15, 15}, {15.9f, 15}, {-0.4f, 0}};
    for (const auto& [cells, tank] : cases) {
        view.SetContentOffsetValue(-cells * CELL);
        // No frame runs after the offset is set, so the selection and the garage have to follow
        // within that very call.
        EXPECT_EQ(menu->selection.centredTank, TankAt(tank)) << cells;
        EXPECT_EQ(LevelManager::Instance()->GarageSelectedTankType, TankAt(tank)) << cells;
    }
}

TEST_F(MainMenuTest, ATankIsPaidOnce) {
    ProgressManager& progress = *ProgressManager::Instance();
    TapAndWait(modes->playVsComputerButton);
    const Ref<TankCarousel> carousel = world->FindFirst<TankCarousel>();
    carousel->Centre(TankAt(1));
    const int32_t price = ContentManager::Instance()->allTanks[1].priceCoins;
    const Ref<TankButtons> buttons = world->FindFirst<TankButtons>();

    // One coin short: nothing may be taken and the tank stays for sale. The popups are cleared
    // afterwards, so that none is left open for the second attempt.
    progress.SetCoins(price - 1);
    Tap(buttons->buyTankByCoinsButton);
    EXPECT_EQ(progress.Coins(), price - 1);
    EXPECT_EQ(buttons->CurrentState(), SelectTankBottomButtonsState::BuySimpleTank);
    GUIManager::ClearPopups();
    Run(1);

    // Enough for three purchases, so a second payment could go through and would be seen: at a
    // price of 100, the 300 coins have to become 200 and not 100.
    progress.SetCoins(3 * price);
    const Component* const button = buttons->buyTankByCoinsButton;
    Tap(button);
    Tap(button);
    Run(2);
    EXPECT_EQ(GameManager::Instance()->CurrentGameState(), GameState::Menu) << "where the price was one can choose now";
    EXPECT_EQ(progress.Coins(), 2 * price);
    EXPECT_EQ(buttons->CurrentState(), SelectTankBottomButtonsState::IsBouth);
}

TEST_F(MainMenuTest, CardsFromTheShopAreThereWhenThePlayerIsBack) {
    ProgressManager& progress = *ProgressManager::Instance();
    TapAndWait(modes->playVsComputerButton);
    for (const MainMenuState state : {MainMenuState::SelectTank, MainMenuState::UpgradeWeapons}) {
        menu->ChangeState(state);
        // The cards are added while the shop lies over the menu, so the panel below has to show
        // the new count once the shop is hidden, without being opened anew.
        GUIScreenManager::Instance()->ShowOverlayerScreen(ScreenType::ChestShop);
        Run(2);
        const WeaponType weapon = ContentManager::Instance()->WeaponTypesForTankType(menu->selection.centredTank)[0];
        // The rounds add up: the weapon has 5 cards more after the first and 10 more after the
        // second, which is where the "10/5" of the row comes from.
        progress.SetWeaponCardsCount(weapon, progress.GetWeaponCardsCount(weapon) + 5);
        GUIScreenManager::Instance()->HideLayeredScreen(true);
        Run(2);
        if (state == MainMenuState::SelectTank) {
            EXPECT_TRUE(world->FindFirst<UpgradeTankButton>()->upgradeTankByMoneyButtonSpriteObject->IsActive());
        } else {
            const auto& row = *world->FindFirst<UpgradeTankPanel>()->weaponUpgradeInfos[0];
            EXPECT_EQ(row.progress->cardsCountLabel->text, "10/5");
            EXPECT_TRUE(row.progress->upgradeButton->Owner().IsActive());
        }
    }
}

TEST_F(MainMenuTest, ATankFromAnOfferShowsWhatCanBeUpgraded) {
    // The tank already belongs to the player when the purchase is announced, and the announcement
    // alone has to bring the menu to that tank's weapons.
    ProgressManager::Instance()->AddNewTank(TankAt(3), "purchase");
    TankOfferManager::OnTankOfferPurchased(TankAt(3));
    Run(1);
    EXPECT_EQ(menu->CurrentMainState(), MainMenuState::UpgradeWeapons);
    EXPECT_EQ(menu->selection.centredTank, TankAt(3));

    Tap(world->FindFirst<ChooseTankButton>());
    Run(5);
    ASSERT_TRUE(LevelManager::Instance()->CurrentLevel()) << "and can fight";
    EXPECT_EQ(LevelManager::Instance()->CurrentLevel()->levelType, LevelType::VsAILevel);
}

// Also when another tank comes into the middle while the choice is on its way.
TEST_F(MainMenuTest, OnlyWhatThePlayerHasGoesToBattle) {
    TapAndWait(modes->playVsComputerButton);
    // This test never buys the tank it centres. ChooseTank is then called directly, without the
    // button, so the refusal has to come from the choice itself.
    TankCarousel::In(*menu).Centre(TankAt(1));
    world->FindFirst<TankChoice>()->ChooseTank();
    Run(5);
    EXPECT_FALSE(LevelManager::Instance()->CurrentLevel());
}

// On the button of whatever can be upgraded, until the player has done it once.
TEST_F(MainMenuTest, TheFirstUpgradeIsLit) {
    ProgressManager& progress = *ProgressManager::Instance();
    const std::vector<WeaponType>& weapons = ContentManager::Instance()->WeaponTypesForTankType(TankAt(0));
    // Makes the first two weapons ready for an upgrade and leaves the third as it is, so that one
    // row has to stay dark.
    progress.SetCoins(1000);
    progress.SetWeaponInfo(weapons[0], 1, 100);
    progress.SetWeaponInfo(weapons[1], 1, 100);
    menu->ChangeStateForward(MainMenuState::UpgradeWeapons);
    Run(1);
    const std::vector<GUIWeaponUpgradeInfo*> rows = menu->Owner().GetAllInChildren<GUIWeaponUpgradeInfo>();
    // Spells the first three rows as one string. The light on the button is asked first, so '*'
    // hides a lit cell; '+' means the cell alone is lit, '-' neither. "**-" is two lit buttons and
    // a dark row.
    const auto lights = [&] {
        std::string places;
        for (size_t i = 0; i < 3; ++i) {
            places += rows[i]->tutorialButtonEffect->IsActiveInHierarchy()           ? '*'
                      : rows[i]->progress->tutorialCellEffect->IsActiveInHierarchy() ? '+'
                                                                                     : '-';
        }
        return places;
    };
    EXPECT_EQ(lights(), "**-");
    Tap(rows[0]->progress->upgradeButton);
    Run(1);
    GUIManager::ClearPopups();
    Run(1);
    EXPECT_EQ(lights(), "++-");
    // Takes away whatever is left by adding its negative. The lights are read again without a
    // frame in between, so they have to go out with the coins.
    progress.AddCoins(-progress.Coins());
    EXPECT_EQ(lights(), "---");
}

TEST_F(MainMenuTest, TheMembersTankFiresAgainAndAgain) {
    const auto& offer = *GUIManager::ShowPopup<DiamondMembershipPopup>(PopupType::DiamondMembership);
    const SkeletonAnimation& tank = *offer.GetInChildren<TankAnimation>()->tankAnimation;
    std::vector<std::string> played;
    // Looks ten times a second and notes a name only when it differs from the last one, so an
    // animation that runs on adds nothing. It stops at five names, or after ten seconds if the
    // tank gets stuck, and then the list is too short for the comparison.
    for (float time = 0; time < 10 && played.size() < 5; time += 0.1f) {
        Run(0.1f);
        if (played.empty() || played.back() != tank.AnimationName()) {
            played.push_back(tank.AnimationName());
        }
    }
    const std::string in = "portrait_in";
    const std::string attack = "portrait_attack";
    EXPECT_EQ(played, (std::vector{in, attack, in, attack, in}));
}

}  // namespace
