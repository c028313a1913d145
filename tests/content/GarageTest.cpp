/*
 * Walks through the garage hall and the menus around it in the whole game, by events, clicks and
 * finger moves, and checks which tank, weapon or screen results. Screens are reached by setting
 * the game state or asking the screen manager, then given time to open before they are touched.
 * The hall is shared by the tank tests, which judge it by the models in view. Several tests also
 * save pictures of what they reach.
 */
#include "ArsenalScreen.h"
#include "ContentManager.h"
#include "Files.h"
#include "GameManager.h"
#include "GarageBackground.h"
#include "GarageScreen.h"
#include "GraphicsWindow.h"
#include "LevelButton.h"
#include "LevelManager.h"
#include "MainMenuScreen.h"
#include "MatrixWeapon.h"
#include "MenuEvents.h"
#include "MenuScreen.h"
#include "NoNetworkPopup.h"
#include "OpenWeaponPopup.h"
#include "OwedRewards.h"
#include "ProgressManager.h"
#include "RoomScreen.h"
#include "SelectTankScreen.h"
#include "ShopScreen.h"
#include "WeaponType.h"
#include "WholeGame.h"

namespace {

// The hall behind the menus as players get it, and what stands in it.
class GarageTest : public WholeGame {
protected:
    void SetUp() override {
        WholeGame::SetUp();
        StartGame();
        // The hall appears some time after the start, so the game runs frame by frame until it can
        // be found. The assignment in the condition keeps it for the tests.
        while (!(garage = world->FindFirst<GarageBackground>())) {
            Run(0.02f);
        }
        Run(2);
    }

    // Those that can be seen.
    std::vector<TankType> TanksInView() const {
        std::vector<TankType> types;
        for (const GarageTank* const tank : garage->tanksPlace->Owner().GetAllInChildren<GarageTank>()) {
            const SceneObject& model = tank->tankAnimation->Owner();
            // Being active isn't enough: the other tanks may stand beside the podium, and those
            // 1104 or more from the middle count as out of view.
            if (model.IsActiveInHierarchy() && std::abs(model.GetTransform().Position().x) < 1104) {
                types.push_back(tank->CachedTankType());
            }
        }
        return types;
    }
    static std::string Picture() {
        GraphicsWindow window(1280, 720);
        EXPECT_TRUE(window.CanDraw());
        // A step of zero length draws the scene in the new window without moving any animation on.
        World::Current().Step(0);
        return Screen::Capture().EncodePng();
    }
    const std::string& Animation() const { return garage->GetCurrentGarageTank()->tankAnimation->AnimationName(); }

    Ref<GarageBackground> garage;
};

TEST_F(GarageTest, OneTankAtATimeStandsOnThePodium) {
    const std::vector<GUITank>& tanks = ContentManager::Instance()->allTanks;
    // Long jumps forward and back, the same tank twice, and a neighbour. No time passes between
    // the change and the checks, so the tank must be in place at once.
    for (const int index : {0, 15, 7, 7, 8}) {
        garage->ChangeSelectedTank(index);
        const TankType type = tanks[static_cast<size_t>(index)].type;
        EXPECT_EQ(TanksInView(), std::vector{type});
        EXPECT_EQ(garage->GetCurrentGarageTank()->CachedTankType(), type);
        EXPECT_EQ(LevelManager::Instance()->GarageSelectedTankType, type);
    }
    MenuEvents::OnIsHideTanks(true);
    EXPECT_EQ(TanksInView(), std::vector<TankType>());
    // Hiding must not lose the selection: the last tank chosen, number 8, comes back.
    MenuEvents::OnIsHideTanks(false);
    EXPECT_EQ(TanksInView(), std::vector{tanks[8].type});
}

TEST_F(GarageTest, ATouchedTankFiresOnceAndIdlesAgain) {
    MenuEvents::TankColliderClick();
    EXPECT_EQ(Animation(), "attack");
    Run(0.9f);
    // This touch falls into the attack that is still playing. If it started the attack again, the
    // animation would still be "attack" 0.3 s later, 1.2 s after the first touch.
    MenuEvents::TankColliderClick();
    Run(0.3f);
    EXPECT_NE(Animation(), "attack");

    // A multiplayer game must leave the tank where it is, while a battle against the AI makes it
    // drive out at once.
    MenuEvents::OnPlayButtonClick(LevelType::Multiplayer);
    EXPECT_NE(Animation(), "out");
    MenuEvents::OnPlayButtonClick(LevelType::VsAILevel);
    EXPECT_EQ(Animation(), "out");
}

TEST_F(GarageTest, AnOpenedWeaponLightsUpInTheGrid) {
    MatrixWeapon* const grid = Clone(Resources::Load<SceneObject>("templates/ui/MatrixWeapon"))->Get<MatrixWeapon>();
    const ContentManager& content = *ContentManager::Instance();
    // Weapons that exist only in battles have no cell, so they are taken off the total, and asking
    // the grid for one gives null.
    EXPECT_EQ(grid->AllWeapons().size(), content.allWeapons.size() - content.typeOnlyInGame.size())
        << "the grid is full: templates/ui/MatrixWeapon.json can give it more places by itemsInLine and itemsInColumn";
    EXPECT_EQ(grid->GetWeapon(content.typeOnlyInGame.front()), nullptr);
    // Null must be accepted without harm.
    grid->OpenWeapon(nullptr);

    MatrixWeaponCell* const cell = grid->GetWeapon(WeaponType::Nuke);
    EXPECT_TRUE(grid->GetWeapon(ProgressManager::Instance()->OpenedWeapons().front())->IsAvailable());
    EXPECT_FALSE(cell->IsAvailable());
    // This lights the cell but doesn't give the player the weapon. That is why SetupWeapons, which
    // goes by the player's progress, darkens it again until the weapon has been added there.
    grid->OpenWeapon(cell);
    Run(0.5f);
    EXPECT_TRUE(cell->IsAvailable());

    grid->SetupWeapons();
    EXPECT_FALSE(cell->IsAvailable());
    ProgressManager::Instance()->AddWeaponByType(WeaponType::Nuke, false);
    grid->SetupWeapons();
    EXPECT_TRUE(cell->IsAvailable());
}

TEST_F(GarageTest, TheArsenalPresentsATouchedWeapon) {
    // Napalm is owned at level 2 with 7 cards, so the card count is set against the need of level
    // 3. Nuke isn't owned and shows 0 against the need of level 2.
    ProgressManager::Instance()->SetWeaponInfo(WeaponType::Napalm, 2, 7);
    GameManager::Instance()->SetCurrentGameState(GameState::Arsenal);
    Run(2);
    const auto* const screen = dynamic_cast<ArsenalScreen*>(GUIManager::ActiveScreen());
    ASSERT_TRUE(screen);
    for (const auto& [type, cards, nextLevel] :
         {std::tuple(WeaponType::Napalm, 7, 3), std::tuple(WeaponType::Nuke, 0, 2)}) {
        const int needed =
            ContentManager::Instance()->GetWeaponByType(type)->UpgradeInfoByLevel(nextLevel).EnoughCardCount;
        screen->weaponMatrix->GetWeapon(type)->Get<SpriteUIItem>()->SimulateClick();
        // The label holds the key of the text, such as "weapon.Napalm", and not the translated
        // name.
        EXPECT_EQ(screen->weaponCard->weaponNameLabel->text, fmt::format("weapon.{}", EnumToText(type)));
        EXPECT_EQ(screen->weaponCard->cardsLabel->text, fmt::format("{}/{}", cards, needed));
    }
}

// In place of the popup that the game has for cards. It is in the build's folder "pictures".
TEST_F(GarageTest, AWeaponFliesToItsPlaceAmongAllWeapons) {
    auto& popup = *Clone(Resources::Load<SceneObject>("templates/ui/popups/OpenWeapon"),
                         &GUIPopupManager::Instance()->GetTransform())
                       ->Get<OpenWeaponPopup>();
    // The second round has a reward that names no weapon. It must end in the same way, and the
    // count of Napalm cards stays at 5 from the first round.
    for (const WeaponType type : {WeaponType::Napalm, WeaponType::None}) {
        RewardRequest reward;
        reward.type = RouletteRewardType::Weapon5;
        reward.weapon = type;
        reward.count = 5;
        int calls = 0;
        // The reward is entered as owed first, and the popup gets what Add returns. By the end the
        // callback must have come once and nothing may be owed any more.
        popup.Expect(OwedRewards::Add(reward), [&] { ++calls; });
        popup.Show();
        // Long enough for the popup to be in the middle of its show when the picture is taken.
        Run(1.25f);
        ASSERT_TRUE(WriteFileSafely(
            BuiltContentFolder().parent_path() / "pictures" / fmt::format("OpenWeapon-{}.png", EnumToText(type)),
            Picture()));
        Run(6);
        EXPECT_EQ(calls, 1);
        EXPECT_FALSE(popup.IsShown());
        EXPECT_TRUE(OwedRewards::All().empty());
        EXPECT_EQ(ProgressManager::Instance()->GetWeaponCardsCount(WeaponType::Napalm), 5);
    }
}

// Nothing in the game leads to these yet. Their pictures are in the build's folder "pictures".
TEST_F(GarageTest, ScreensWithoutAnEntranceCanBeSeenAndLeft) {
    // The screens share no common way back, so each state comes with a function that finds its
    // button. The casts to references throw if another screen than the expected one has opened.
    const struct {
        GameState state;
        Ref<SpriteUIItem> (*backButton)(GUIScreen&);
    } cases[] = {
        {GameState::Garage, [](GUIScreen& screen) { return dynamic_cast<GarageScreen&>(screen).chooseButton; }},
        {GameState::Arsenal, [](GUIScreen& screen) { return dynamic_cast<ArsenalScreen&>(screen).backButton; }},
        {GameState::Shop, [](GUIScreen& screen) { return dynamic_cast<ShopScreen&>(screen).backButton; }},
        {GameState::SelectTank, [](GUIScreen& screen) { return dynamic_cast<SelectTankScreen&>(screen).backButton; }},
    };
    for (const auto& [state, backButton] : cases) {
        const std::string name(EnumToText(state));
        GameManager::Instance()->SetCurrentGameState(state);
        Run(3);
        GUIScreen* const screen = GUIManager::ActiveScreen();
        // Checked before the picture and the click, which need a screen that is there and open.
        ASSERT_TRUE(screen && screen->IsOpen()) << name;
        ASSERT_TRUE(WriteFileSafely(BuiltContentFolder().parent_path() / "pictures" / (name + ".png"), Picture()));
        backButton(*screen)->SimulateClick();
        Run(2);
        EXPECT_TRUE(dynamic_cast<MainMenuScreen*>(GUIManager::ActiveScreen())) << name;
    }
}

// From the one that the player has, and past several of them to one of the list.
TEST_F(GarageTest, AFingerLeafsThroughTheTanks) {
    const std::vector<GUITank>& tanks = ContentManager::Instance()->allTanks;
    // Set before the garage opens, so that it begins at this tank and not at the first.
    LevelManager::Instance()->SetCurrentTankType(tanks[4].type);
    GameManager::Instance()->SetCurrentGameState(GameState::Garage);
    Run(3);
    const auto& screen = dynamic_cast<GarageScreen&>(*GUIManager::ActiveScreen());
    EXPECT_EQ(TanksInView(), std::vector{tanks[4].type});
    // Presses in the middle of the list and moves in 20 equal steps, one a frame: -300 pixels make
    // 15 to the left each time. The finger then rests for ten frames before it lifts, and the list
    // gets 1.5 s to settle.
    const auto swipe = [&](float pixels) {
        const Vector2 middle = Pixel(screen.tanksScrollView);
        Input::Press(0, middle);
        for (int step = 1; step <= 20; ++step) {
            Frames(1);
            Input::Move(0, middle + Vector2(pixels * static_cast<float>(step) / 20, 0));
        }
        Frames(10);
        Input::Release(0, middle + Vector2(pixels, 0));
        Run(1.5f);
    };
    // Moving to the left brings the next tank, from 4 to 5, and not one further on.
    swipe(-300);
    EXPECT_EQ(TanksInView(), std::vector{tanks[5].type});
    EXPECT_EQ(screen.tankLabel->text, tanks[5].tankName);

    std::vector<TankType> chosen;
    // The subscription has to be held in a variable, as it ends with it.
    const Subscription listening = GarageTankSlot::OnGarageSlotClick.Subscribe(
        [&](GarageTankSlot* slot) { chosen.push_back(slot->CachedTankInfo().type); });
    screen.Owner().GetAllInChildren<GarageTankSlot>()[1]->slotButton->SimulateClick();
    Run(1.5f);
    // Tanks passed on the way from 5 to 1 must not be reported as chosen.
    EXPECT_EQ(chosen, std::vector{tanks[1].type});
    EXPECT_EQ(TanksInView(), std::vector{tanks[1].type});
}

TEST_F(GarageTest, TheOlderMenuLeadsIntoABattleOfTeams) {
    // This menu is asked for by its screen type, as it is another one than the main menu that the
    // game opens with.
    GUIScreenManager::Instance()->ShowNextScreen(ScreenType::Menu);
    Run(2);
    const auto* const screen = dynamic_cast<MenuScreen*>(GUIManager::ActiveScreen());
    ASSERT_TRUE(screen);
    screen->singlePlayerButton->SimulateClick();
    Run(0.5f);
    ASSERT_TRUE(WriteFileSafely(BuiltContentFolder().parent_path() / "pictures" / "Menu.png", Picture()));
    for (LevelButton* const button : screen->Owner().GetAllInChildren<LevelButton>()) {
        if (button->levelType == LevelType::PlayerAndTwoAIVsThreeAI) {
            button->Get<SpriteUIItem>()->SimulateClick();
            // One click is enough, and it leads away from the screen whose buttons the loop goes
            // through.
            break;
        }
    }
    Run(5);
    ASSERT_TRUE(LevelManager::Instance()->CurrentLevel());
    // The player and two AI tanks make three, against three others.
    EXPECT_EQ(LevelManager::Instance()->CurrentLevel()->FirstTeamTanks().size(), 3u);
    EXPECT_EQ(LevelManager::Instance()->CurrentLevel()->SecondTeamTanks().size(), 3u);
}

// Where there is nobody to play with, the player is told so.
TEST_F(GarageTest, TheOlderMenuLeadsToOtherPlayers) {
    GUIScreenManager::Instance()->ShowNextScreen(ScreenType::Menu);
    Run(2);
    // The cast to a reference throws if the menu isn't the active screen, so no check of a pointer
    // is needed.
    dynamic_cast<MenuScreen&>(*GUIManager::ActiveScreen()).multyPlayerButton->SimulateClick();
    Run(2);
    auto* const room = dynamic_cast<RoomScreen*>(GUIManager::ActiveScreen());
    ASSERT_TRUE(room && room->IsOpen());
    EXPECT_FALSE(room->returnButtonCell->IsActive());
    ASSERT_TRUE(WriteFileSafely(BuiltContentFolder().parent_path() / "pictures" / "Room.png", Picture()));
    room->oneVsOneButton->SimulateClick();
    Run(1);
    // The message lies over the room as an additional popup, and the room stays the active screen
    // beneath it. It has to be confirmed before the way back is tried.
    auto* const message = dynamic_cast<NoNetworkPopup*>(GUIPopupManager::Instance()->AdditionalPopup());
    ASSERT_TRUE(message);
    message->okButton->SimulateClick();
    Run(1);
    room->backButton->SimulateClick();
    Run(2);
    EXPECT_TRUE(dynamic_cast<MainMenuScreen*>(GUIManager::ActiveScreen()));
}

}  // namespace
