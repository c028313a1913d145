/*
 * Steers tanks with touches on two battle screens that have no aim stick: on one, lifting the
 * finger fires, on the other, fingers on the halves drive and a button fires. Touch positions are
 * worked out from the tank, the camera and the interface scale, so the same gestures hold in each
 * window. Most checks read the level's state, which tells whether a shot was fired, and the tank's
 * angle, power and movement. The later tests use the plain PlayedBattle with a window of their
 * own.
 */
#include "Camera.h"
#include "CameraController.h"
#include "GameScreenAlternativeControls.h"
#include "GameScreenNewControls.h"
#include "PlayedBattle.h"
#include "WeaponType.h"
#include "WeaponsBar.h"

namespace {

// The battles without an aim stick, in windows where a pixel is a unit of the interface, and where it isn't.
class SteeringTest : public PlayedBattle, public testing::WithParamInterface<Window> {
protected:
    template <class Screen>
    Screen& Open(const std::string& screenTemplate) {
        PlayedBattle::Open(LevelType::VsAILevel, GetParam(), screenTemplate);
        Frames(60);  // until the camera rests
        // The cast to a reference throws if another screen than the expected one is active, so a
        // wrong template ends the test here.
        return dynamic_cast<Screen&>(*GUIManager::ActiveScreen());
    }
    Tank& PlayersTank() const { return *level->PlayerTank(); }
    static Vector2 PixelOf(const Tank& tank) {
        // The battle camera moves, so this holds for the current frame and has to be asked anew
        // before each touch.
        return XY(CameraController::Instance()->GetCamera().WorldToScreen(tank.centerPoint->GetTransform().Position()));
    }
    // From the tank, in reference pixels; the finger stays down.
    void Pull(Vector2 way) {
        const Vector2 begin = PixelOf(PlayersTank());
        Input::Press(0, begin);
        Frames(2);
        Input::Move(0, begin + way / GUIManager::GuiScale());
        Frames(15);
    }
    // To the end of a pull that begins with the aim that the tank has.
    Vector2 PullFor(float angle, float power, const BattleScreen& screen) const {
        // A pull works backwards from the aim that the tank already has, so the way is the old aim
        // minus the wanted one, scaled by the target area. With a power of 0 before, a wanted 0.7
        // and an area of 200, the finger goes 140 units against the wanted direction. If the tank
        // already aims as wanted, the way is zero.
        const Tank& tank = PlayersTank();
        const Vector2 aim = DirectionOf(tank.TargetBarrelAngle()) * tank.WeaponDragRatio();
        return (aim - DirectionOf(angle) * power) * screen.widthTargetArea;
    }
};

TEST_P(SteeringTest, ALiftedFingerFires) {
    auto& screen = Open<GameScreenAlternativeControls>("GameAlternative");
    Tank& tank = PlayersTank();
    const float start = tank.Position().x;
    Push(screen.controlTankSpriteHorizontal, {120, 0});
    EXPECT_GT(tank.Position().x, start + 50);
    Lift();
    // Lets the tank and the camera come to rest before the tank's place on the screen is taken.
    Frames(100);

    // Just beside the frame.
    Input::Press(0, PixelOf(tank) + Vector2(1.1f * screen.widthTargetArea / GUIManager::GuiScale(), 0));
    Frames(2);
    Lift();
    // The press was 1.1 widths of the target area away from the tank, so it began no aim and its
    // lift fires nothing.
    EXPECT_EQ(level->CurrentLevelState(), LevelState::FirstTeamTargeting);

    Pull(PullFor(80, 0.5f, screen));
    // A cancelled touch is no lifted finger: the aim was pulled, but the turn has to go on.
    Input::CancelTouches();
    Frames(2);
    EXPECT_EQ(level->CurrentLevelState(), LevelState::FirstTeamTargeting);

    Pull(PullFor(60, 0.7f, screen));
    EXPECT_NEAR(tank.TargetBarrelAngle(), 60, 1);
    EXPECT_NEAR(tank.WeaponDragRatio(), 0.7f, 0.01f);
    Lift();
    EXPECT_EQ(level->CurrentLevelState(), LevelState::FirstTeamShoot);
    // The lift itself must not shift the aim any more.
    EXPECT_NEAR(tank.TargetBarrelAngle(), 60, 1);
}

TEST_P(SteeringTest, AFingerThatRestsOnAHalfDrives) {
    auto& screen = Open<GameScreenNewControls>("GameHalves");
    Tank& tank = PlayersTank();
    // Positions are parts of the window, so that they fall on the same half at any size.
    const float width = static_cast<float>(Screen::Width()), sky = 0.8f * static_cast<float>(Screen::Height());
    Input::Press(0, {0.9f * width, sky});
    Frames(20);
    EXPECT_EQ(tank.MovingState(), MovingState::MoveRight);
    // A second finger on the other half. While both are down they cancel each other out, and after
    // the first is lifted the remaining one drives to the left.
    Input::Press(1, {0.1f * width, sky});
    Frames(60);
    EXPECT_EQ(tank.MovingState(), MovingState::None);
    Input::Release(0, {0.9f * width, sky});
    Frames(5);
    EXPECT_EQ(tank.MovingState(), MovingState::MoveLeft);
    Input::Release(1, {0.1f * width, sky});
    Frames(100);
    EXPECT_EQ(tank.MovingState(), MovingState::None);

    const float view = CameraController::Instance()->CameraPosition().x;
    Input::Press(0, {0.6f * width, sky});
    Frames(2);
    // This finger slides soon after it was put down, and so it moves the view instead of the tank.
    // Going left, it pulls the camera to the right, hence the greater x.
    Input::Move(0, {0.5f * width, sky});
    Frames(20);
    EXPECT_EQ(tank.MovingState(), MovingState::None);
    EXPECT_GT(CameraController::Instance()->CameraPosition().x, view);
    Lift();

    Pull(PullFor(60, 0.7f, screen));
    Lift();
    // On this screen lifting ends the aiming but keeps the angle; the shot waits for the fire
    // button.
    EXPECT_EQ(level->CurrentLevelState(), LevelState::FirstTeamTargeting);
    EXPECT_NEAR(tank.TargetBarrelAngle(), 60, 1);
    Tap(screen.fireButton);
    EXPECT_EQ(level->CurrentLevelState(), LevelState::FirstTeamShoot);
}

INSTANTIATE_TEST_SUITE_P(Windows, SteeringTest, testing::Values(Window{2208, 1242}, Window{1280, 720}), NAME_OF_WINDOW);

TEST_F(PlayedBattle, HalvesFillAWindowThatIsHigherThanWide) {
    constexpr float USUAL = 0.75f;
    // Set before the battle is opened. The limit applies outside of it: 1080 * 0.75 gives the
    // height of 810 that is expected after leaving, while the battle gets the full 2400.
    Screen::SetMaxHeightToWidth(USUAL);
    Open(LevelType::VsAILevel, {1080, 2400}, "GameHalves");
    Frames(60);
    EXPECT_EQ(Screen::Height(), 2400);
    const auto& screen = dynamic_cast<GameScreenNewControls&>(*GUIManager::ActiveScreen());
    const Vector2 weapon = Pixel(screen.weaponSelectButton), fire = Pixel(screen.fireButton);
    const float half = 290 / GUIManager::GuiScale();  // of the weapon button's width
    EXPECT_GT(weapon.x, half);
    // The weapon button's right edge has to stay at least a quarter of its width away from the
    // middle of the fire button.
    EXPECT_LT(weapon.x + half, fire.x - half / 2);
    EXPECT_TRUE(CameraController::Instance()->IsVisibleObject(level->PlayerTank()->Position()));

    LevelManager::Instance()->LeaveBattle();
    Frames(150);
    EXPECT_EQ(Screen::Height(), 810);
    // The limit is static and would outlast this test, so it is lifted again.
    Screen::SetMaxHeightToWidth(INFINITY);
}

TEST_F(PlayedBattle, TheWayOutStaysWhenAFingerSlidesOffIt) {
    Open(LevelType::VsAILevel, {1280, 720}, "GameAlternative");
    const SpriteUIItem& button = *dynamic_cast<BattleScreen&>(*GUIManager::ActiveScreen()).menuButtons.front();
    // The finger goes down on the button and ends 300 reference pixels to its right. The battle
    // screen must then still show the button at its normal size.
    Push(&button, {300, 0});
    Lift();
    Frames(20);
    EXPECT_EQ(button.GetTransform().LocalScale().x, 1);
}

TEST_F(PlayedBattle, ATapBesideTheWeaponsClosesThem) {
    Open(LevelType::VsAILevel, {2400, 1080}, "GameAlternative");
    const auto& screen = dynamic_cast<BattleScreen&>(*GUIManager::ActiveScreen());
    Tap(screen.weaponSelectButton);
    Frames(20);
    EXPECT_TRUE(screen.weaponsBar->IsOpen());
    Tap(&screen);  // in the middle
    EXPECT_FALSE(screen.weaponsBar->IsOpen());
}

// What the other side finds there comes to both, and each counts its own shots.
TEST_F(PlayedBattle, CratesAreSharedWhereALiftedFingerFires) {
    Open(LevelType::VsAILevel, {1280, 720}, "GameAlternative");
    const auto shotsOf = [](const Tank& tank) {
        // The list holds shared pointers; the projection reads the type through them.
        const auto found = std::ranges::find(tank.availableWeapons, WeaponType::Nuke, &WeaponBarInfo::type);
        // A weapon that the tank doesn't have counts as no shots.
        return found == tank.availableWeapons.end() ? 0 : (*found)->availableShootsCount;
    };
    const Tank &player = *level->PlayerTank(), &enemy = *level->SecondTeamTanks().front();
    const auto find = [](const Tank& tank) {
        BonusEvents::OnBonusReceived(tank.DriverID, {std::make_shared<WeaponBarInfo>(WeaponType::Nuke)},
                                     BonusType::Weapon);
    };
    // The enemy's crate gives one shot to each side. The player's own then raises only his count
    // to 2; if both tanks held the same WeaponBarInfo, the enemy would show 2 as well.
    find(enemy);
    EXPECT_EQ(shotsOf(player), 1);
    find(player);
    EXPECT_EQ(shotsOf(player), 2);
    EXPECT_EQ(shotsOf(enemy), 1);
}

}  // namespace
