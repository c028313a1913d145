/*
 * Plays battles through the real screen in a running game and checks what the player would see:
 * controls, camera, arrows, health bars, hazard effects, praise and popups. Each test calls Open
 * first, which starts a level and fetches the screen; the helpers and the level itself come from
 * the base fixture. Input goes in as taps, pushes and raw finger events, and Frames or WaitForTurn
 * then lets the game react before anything is checked. Some tests skip the input and call the
 * level, the camera or a tank directly, to reach a state that play would rarely give. Tests that
 * count frames rely on the step of 0.02 seconds.
 */
#include "AimCircle.h"
#include "AudioManager.h"
#include "Camera.h"
#include "CameraController.h"
#include "ConfirmationPopup.h"
#include "GUIDamageInfo.h"
#include "GUIWeaponShootInfo.h"
#include "GameScreen.h"
#include "HealthBars.h"
#include "HudEffect.h"
#include "PausePopup.h"
#include "PlayedBattle.h"
#include "PopupType.h"
#include "PositiveFeedback.h"
#include "ProgressManager.h"
#include "SoundsManager.h"
#include "TankInfo.h"
#include "TankNavigationArrow.h"
#include "TankPointer.h"
#include "TrajectoryDrawerQuad.h"
#include "WeaponDamage.h"
#include "WeaponGeneral.h"
#include "WeaponType.h"
#include "WeaponsBar.h"
#include "YouDiedPopup.h"

namespace {

class BattleScreenTest : public PlayedBattle {
protected:
    // Hides the base's Open instead of overriding it. The screen can only be fetched once the
    // battle is open, and the cast leaves it null if another kind of screen is active, so no
    // helper that uses it may be called before this.
    void Open(LevelType mode, Window window = {2208, 1242}) {
        PlayedBattle::Open(mode, window);
        screen = dynamic_cast<GameScreen*>(GUIManager::ActiveScreen());
    }

    // Opens the list, gives it 20 frames to come up and taps the first slot of that type. If no
    // slot has the type, nothing is tapped and nothing fails here; the checks that follow have to
    // notice it.
    void Choose(WeaponType type) {
        Tap(screen->weaponSelectButton);
        Frames(20);
        for (const WeaponSlot* slot : screen->WeaponSlots()) {
            if (slot->Type() == type) {
                Tap(slot);
                break;
            }
        }
        Frames(20);
    }
    // What the list of weapons says about the shots that are left.
    std::string ShotsLeft(WeaponType type) {
        // Inactive slots are passed over, so a weapon that is used up gives "none" even if its
        // slot still exists. The counter is read only while it is displayed; a slot without one
        // stands for a single shot.
        for (const WeaponSlot* slot : screen->WeaponSlots()) {
            if (slot->Owner().IsActive() && slot->Type() == type) {
                return slot->shootsCountLayouter->IsActive() ? slot->shootsCountLabel->text : "one";
            }
        }
        return "none";
    }
    // Parts of this screen are hidden by a scale of zero and may stay active meanwhile, so the
    // scale is what counts here.
    static bool IsShown(const Component* part) { return part->GetTransform().Scale().x != 0; }

    // Null until Open has run.
    GameScreen* screen = nullptr;
};

class BattleScreenInWindowsTest : public BattleScreenTest, public testing::WithParamInterface<Window> {};

// Runs once for each window in the list below, so the controls must work for wide and narrow
// shapes alike. Distances of the aiming drag are taken from the screen, not written as fixed
// pixels.
TEST_P(BattleScreenInWindowsTest, DrivesAimsAndFires) {
    Open(LevelType::VsAILevel, GetParam());
    Tank& tank = *level->PlayerTank();
    EXPECT_TRUE(IsShown(screen->fireButton));
    for (const Tank* either : level->Tanks()) {
        EXPECT_TRUE(CameraController::Instance()->IsVisibleObject(either->Position()));
    }
    const float start = tank.Position().x;
    // Push leaves the finger down, which is why the fire button is still disabled in the checks
    // before Lift. It has to come back within 100 frames after the finger is gone.
    Push(screen->controlTankSpriteHorizontal, {120, 0});
    EXPECT_GT(tank.Position().x, start + 50);
    EXPECT_LT(screen->fuelProgressBars.front()->FillAmount(), 1);
    EXPECT_FALSE(screen->fireButton->IsEnabled());
    Lift();
    Frames(100);
    EXPECT_TRUE(screen->fireButton->IsEnabled());

    // The drag goes on from the aim that the tank has.
    const float reach = screen->widthTargetArea;
    // The present aim as a vector: its direction times the share of the full reach. It is
    // subtracted from the wanted end point because a drag adds to the aim. With a reach of 100 and
    // an aim of 0 degrees at 0.5, the push is (0, 75) - (50, 0) = (-50, 75), which ends straight
    // up at 0.75.
    const Vector2 aim = DirectionOf(tank.TargetBarrelAngle()) * (tank.WeaponDragRatio() * reach);
    Push(screen->controlWeaponSpriteHorizontal, Vector2(0, 0.75f * reach) - aim);
    Lift();
    EXPECT_NEAR(tank.TargetBarrelAngle(), 90, 1);
    EXPECT_NEAR(tank.WeaponDragRatio(), 0.75f, 0.01f);

    Tap(screen->fireButton);
    EXPECT_EQ(level->CurrentLevelState(), LevelState::FirstTeamShoot);
    // The state of the level changes with the tap itself, but the button is only expected to be
    // hidden one frame later.
    Frames(1);
    EXPECT_FALSE(IsShown(screen->fireButton));
}

INSTANTIATE_TEST_SUITE_P(Windows, BattleScreenInWindowsTest,
                         testing::Values(Window{2208, 1242}, Window{1280, 720}, Window{2400, 1080}, Window{1024, 768}),
                         NAME_OF_WINDOW);

// Each side has two shots of the same weapon. The first player's list reads "X2", then "one", then
// "none", while the second player's still reads "X2" in both rounds, since that side never chooses
// this weapon. A stock shared by both would fail in the first round.
TEST_F(BattleScreenTest, TwoPlayersUseUpTheirOwnWeapons) {
    Open(LevelType::OneVsOneLevel);
    for (const char* const left : {"X2", "one"}) {
        Choose(WeaponType::PlasmaBlast);
        EXPECT_EQ(ShotsLeft(WeaponType::PlasmaBlast), left);
        EXPECT_EQ(screen->weaponIconSpriteHorizontal->SpriteName(), "PlasmaBlast");
        Tap(screen->fireButton);

        WaitForTurn(LevelState::SecondTeamTargeting);
        EXPECT_TRUE(IsShown(screen->fireButton));
        EXPECT_EQ(ShotsLeft(WeaponType::PlasmaBlast), "X2");
        // The second player's aim must answer to the same stick as soon as the turn has passed
        // over.
        Push(screen->controlWeaponSpriteHorizontal, {0, 40});
        Lift();
        EXPECT_LT(level->SecondTeamTanks().front()->TargetBarrelAngle(), 134);
        Frames(100);
        // The first player's waiting animation must be gone while the second player is to move.
        EXPECT_FALSE(level->FirstTeamTanks().front()->WaitAnimation()->Owner().IsActive());
        Tap(screen->fireButton);
        WaitForTurn(LevelState::FirstTeamTargeting);
    }
    // Both shots were fired in the loop. The other weapon still shows its single shot, so only the
    // chosen one was used up.
    EXPECT_EQ(ShotsLeft(WeaponType::PlasmaBlast), "none");
    EXPECT_EQ(ShotsLeft(WeaponType::BigShot), "one");
}

// On a slope the barrel turns with the tank.
TEST_F(BattleScreenTest, AnotherWeaponTakesTheAimThatTheTankHas) {
    Open(LevelType::VsAILevel);
    Tank& tank = *level->PlayerTank();
    // Moves the aim 12 degrees away from where it began, so that a weapon change that brought back
    // the first angle would be noticed.
    tank.SetTargetBarrelAngle(tank.TargetBarrelAngle() - 12);
    const float aim = tank.TargetBarrelAngle();
    Choose(WeaponType::PlasmaBlast);
    EXPECT_NEAR(tank.TargetBarrelAngle(), aim, 0.1f);
}

TEST_F(BattleScreenTest, TheGaugeTakesAnAimThatIsCloseToTheOneToFollow) {
    Open(LevelType::VsAILevel);
    AimCircle& gauge = *level->PlayerTank()->AimCircle();
    gauge.SetTutorial(60, 0.5f);
    // Each row tests one limit around 60 degrees and 0.5. The first is off by 9 degrees and 0.19
    // and still counts as close; the second is off by 11 degrees only, the third by 0.21 only, and
    // either is enough to fail.
    for (const auto& [angle, ratio, isClose] :
         {std::tuple(69.0f, 0.69f, true), {71.0f, 0.5f, false}, {60.0f, 0.71f, false}}) {
        gauge.SetAim(angle, ratio);
        EXPECT_EQ(gauge.AimEqualTutorial(), isClose) << angle;
        // A close aim snaps to the ratio to follow, so 0.69 reads back as 0.5, while 0.71 stays as
        // it was set.
        EXPECT_EQ(gauge.CurrentDragRatio(), isClose ? 0.5f : ratio);
    }
    // The vector points straight up, at 90 degrees, yet it must read back at 60, which is both the
    // angle to follow and the one set last.
    gauge.SetLastStretchVector({0, 80});
    EXPECT_NEAR(AngleOf(gauge.LastStretchVector()), 60, 0.1f);
}

TEST_F(BattleScreenTest, AMarkOfAFormerShotIsSeenInItsOwnersTurns) {
    Open(LevelType::VsAILevel);
    // A Ref turns false once its object is destroyed, which is what the last check relies on.
    const Ref<SceneObject> mark = SceneObject::Create("Mark");
    mark->Add<TrajectoryDrawerQuad>()->TankOwner = level->SecondTeamTanks().front();
    SceneObject* const picture = mark->Get<TrajectoryDrawerQuad>()->quad =
        SceneObject::Create("Picture", &mark->GetTransform());
    // Starts hidden, so that only the turn of the mark's owner can have made it visible.
    picture->SetActive(false);
    Tap(screen->fireButton);
    WaitForTurn(LevelState::SecondTeamTargeting);
    EXPECT_TRUE(picture->IsActive());
    // The owner's next shot removes the whole mark, not just its picture.
    WaitForTurn(LevelState::SecondTeamShoot);
    EXPECT_FALSE(mark);
}

TEST_F(BattleScreenTest, TheCameraFliesOnWhileItShakes) {
    Open(LevelType::VsAILevel);
    Frames(120);
    CameraController& camera = *CameraController::Instance();
    camera.SetScaleImmediately(3);
    camera.SetIsSwipe(true);
    const float wreck = camera.CameraPosition().x + 500;
    // The flight takes 0.6 seconds, about 30 frames, and the shake begins before the first of
    // them. After 70 frames the camera must have arrived, so the shake may be added to the flight
    // but must not stop it or leave a shift of more than 1.
    camera.SetPosition({.Duration = 0.6f, .Position = {wreck, camera.CameraPosition().y, 0}}, true);
    camera.ApplyShakeWithDuration(0, 0, false, CameraShakeType::TankDeathShake, false);
    Frames(70);
    EXPECT_NEAR(camera.Position().x, wreck, 1);
}

// Fired at once, while the camera is still on its way to the tanks.
TEST_F(BattleScreenTest, TheCameraFollowsAShotAndIsBackWhenItHasLeftTheField) {
    Open(LevelType::VsAILevel);
    Tank& tank = *level->PlayerTank();
    tank.ChangeWeapon(Resources::Load<SceneObject>("templates/weapons/SniperShot"), 1);
    tank.AngleOnChange(1, 80);
    Frames(30);
    Tap(screen->fireButton);
    Frames(30);
    // The tank being out of view shows that the camera went along with the shot. The check after
    // the turn has changed then shows that it came back.
    EXPECT_FALSE(CameraController::Instance()->IsVisibleObject(tank.Position()));
    WaitForTurn(LevelState::SecondTeamTargeting);
    EXPECT_TRUE(CameraController::Instance()->IsVisibleObject(tank.Position()));
}

TEST_F(BattleScreenTest, TheCameraZoomsWithTheSpeedOfAShotInFlight) {
    Open(LevelType::VsAILevel);
    Frames(120);
    CameraController& camera = *CameraController::Instance();
    // One update before each frame, as the scale may only approach its goal step by step. Sixty of
    // them at speed 1 must bring it to within 0.01 of the largest scale of the level.
    for (int frame = 0; frame < 60; ++frame) {
        camera.UpdateScaleWithWeaponSpeed(1);
        Frames(1);
    }
    EXPECT_NEAR(camera.Scale(), camera.LevelSettings().maxScale, 0.01f);
}

TEST_F(BattleScreenTest, FreeFingersMoveTheCamera) {
    Open(LevelType::VsAILevel);
    Frames(120);
    const CameraController& camera = *CameraController::Instance();
    const float scale = camera.Scale();
    // A smaller scale means a closer view, so scrolling up has to lower it.
    Input::Scroll(2);
    Input::Move(0, {1100, 800});
    Frames(2);
    const float closer = camera.Scale();
    EXPECT_LT(closer, scale);

    const float place = camera.CameraPosition().x;
    Input::Press(0, {1100, 800});
    Frames(2);
    // The field follows the finger: dragging 200 pixels to the left moves the camera to the right.
    Input::Move(0, {900, 800});
    Frames(2);
    const float swiped = camera.CameraPosition().x;
    EXPECT_GT(swiped, place);

    // With the first finger at 900, the second goes from 1300 to 1200. The gap shrinks from 400 to
    // 300, so the view widens and the scale grows.
    Input::Press(1, {1300, 800});
    Frames(2);
    Input::Move(1, {1200, 800});
    Frames(2);
    EXPECT_GT(camera.Scale(), closer);
    Input::Release(1, {1200, 800});
    Frames(2);
    const float zoomed = camera.CameraPosition().x;
    // The finger that remains after a pinch must not swipe, or the camera would jump as soon as
    // the other is lifted. Hence the exact comparison after a move of 200 pixels.
    Input::Move(0, {700, 800});  // is left of two
    Frames(2);
    EXPECT_EQ(camera.CameraPosition().x, zoomed);
    Lift();
    // After all fingers are up the controls must work again, so nothing of the gesture may still
    // hold the input.
    Tap(screen->fireButton);
    EXPECT_EQ(level->CurrentLevelState(), LevelState::FirstTeamShoot);
}

// One thumb rests on the fire button while the other drives.
TEST_F(BattleScreenTest, TheFingerOnTheStickDrives) {
    Open(LevelType::VsAILevel);
    const Vector2 stick = Pixel(screen->controlTankSpriteHorizontal);
    // The fire button takes finger 0, so the stick has to follow the finger that was pressed on
    // it, here finger 1, and not simply the first one.
    Input::Press(0, Pixel(screen->fireButton));
    Frames(2);
    Input::Press(1, stick);
    Frames(2);
    Input::Move(1, stick - Vector2(70, 0));
    Frames(10);
    EXPECT_EQ(level->PlayerTank()->MovingState(), MovingState::MoveLeft);
}

TEST_F(BattleScreenTest, ZoomingKeepsTheTankInView) {
    Open(LevelType::VsAILevel);
    Frames(120);
    // The pointer is near the middle of the window of 2208 x 1242, not on the tank. A strong zoom
    // towards it could leave the tank outside, so the view has to be held to the tank.
    Input::Move(0, {1100, 600});
    Input::Scroll(20);
    Frames(2);
    EXPECT_LT(CameraController::Instance()->Scale(), 3);
    EXPECT_TRUE(CameraController::Instance()->IsVisibleObject(level->PlayerTank()->Position()));
}

TEST_F(BattleScreenTest, AnArrowLeadsToATankBeyondTheEdge) {
    Open(LevelType::VsAILevel);
    Frames(150);
    CameraController& camera = *CameraController::Instance();
    // Centres the close view on the player's own tank, which puts the enemy beyond the right edge.
    // The camera is set by hand after the opening flight has had 150 frames to finish.
    camera.SetIsSwipe(true);
    camera.SetScaleImmediately(3);
    camera.SetCameraPosition(XY(level->PlayerTank()->Position()));
    Frames(2);
    const Tank& enemy = *level->SecondTeamTanks().front();
    int shownCount = 0;
    for (const Transform* child : screen->GetTransform().Children()) {
        const TankNavigationArrow* const arrow = child->Get<TankNavigationArrow>();
        if (arrow && arrow->IsActive()) {
            ++shownCount;
            EXPECT_EQ(arrow->ParentTank(), &enemy);
            // The window is 2208 wide, so an arrow beyond 2000 stands at the right edge, the side
            // where the enemy is.
            EXPECT_GT(Pixel(arrow).x, 2000);
            Tap(arrow->arrowButton);
            break;
        }
    }
    // The loop ends at the first visible arrow, so a count of 0 means that there was none and that
    // the checks inside never ran.
    EXPECT_EQ(shownCount, 1);
    Frames(30);
    EXPECT_TRUE(camera.IsVisibleObject(enemy.Position()));
}

TEST_F(BattleScreenTest, WhatIsWrittenAtATankAtTheEdgeIsSeenWhole) {
    Open(LevelType::VsAILevel, {1024, 768});
    Frames(150);
    CameraController& camera = *CameraController::Instance();
    Tank& enemy = *level->SecondTeamTanks().front();
    camera.SetIsSwipe(true);
    camera.SetScaleImmediately(3);
    // Puts the enemy 150 units inside the right edge. With half a view of 512 the camera stands
    // 362 to the left of the tank, which leaves 512 - 362 = 150 for texts that are centred on it.
    const float toEdge = camera.GetCamera().HalfView().x - 150;
    camera.SetCameraPosition(XY(enemy.Position()) - Vector2(toEdge, 0));
    Frames(2);
    DamageInfo blow;
    blow.hitDamage = 10;
    blow.ownerTank = level->PlayerTank();
    level->ApplyHit(&enemy, blow, nullptr, nullptr);
    // The hit brings up the number of the damage, this call the name of a weapon. Both must be on
    // their way before the 35 frames, so that they are measured together.
    enemy.CreateShootingInfo(ContentManager::Instance()->GetWeaponByType(WeaponType::DefensiveProtocol)->weaponName,
                             false, true);
    Frames(35);

    // Right end of a text in pixels of the window. The camera must be the one that draws the text:
    // the number belongs to the battle, the two names to the interface, and the wrong camera would
    // give a meaningless place.
    const auto rightEnd = [](const Camera& shownBy, const SpriteTextMesh& text) {
        return shownBy.WorldToScreen(text.GetTransform().ToWorld(text.CurrentMeshBounds()).Max()).x;
    };
    const GUIDamageInfo* const number = level->Owner().GetInChildren<GUIDamageInfo>();
    const GUIWeaponShootInfo* const weapon = screen->Owner().GetInChildren<GUIWeaponShootInfo>();
    ASSERT_TRUE(number && weapon);
    const Camera& interface = *GUIManager::Instance()->guiCamera;
    // The window is 1024 wide; 2 pixels are allowed for rounding.
    EXPECT_LE(rightEnd(camera.GetCamera(), *number->damageLabel), 1026);
    EXPECT_LE(rightEnd(interface, *weapon->damageLabel), 1026);
    EXPECT_LE(rightEnd(interface, *enemy.TankInfo()->nickNameLabel), 1026);
}

TEST_F(BattleScreenTest, NamesOfWeaponsThatAreFiredTogetherCanBeRead) {
    Open(LevelType::VsAILevel);
    Tank& tank = *level->SecondTeamTanks().front();
    // All three are asked for in the same frame, the case in which they would otherwise cover one
    // another.
    for (const WeaponType type : {WeaponType::BigShot, WeaponType::Shotgun, WeaponType::Homing}) {
        tank.CreateShootingInfo(ContentManager::Instance()->GetWeaponByType(type)->weaponName, false, true);
    }
    Frames(30);
    const std::vector<GUIWeaponShootInfo*> names = screen->Owner().GetAllInChildren<GUIWeaponShootInfo>();
    ASSERT_EQ(names.size(), 3u);
    for (size_t i = 1; i < names.size(); ++i) {
        // The lower edge of each name must not lie below the upper edge of the one before, except
        // for an overlap of 1. The order is that of the children, so later names stand higher.
        EXPECT_GE(names[i]->damageLabel->GetBounds().Min().y, names[i - 1]->damageLabel->GetBounds().Max().y - 1);
    }
}

TEST_F(BattleScreenTest, WhatATankLosesStaysWhiteForAMoment) {
    Open(LevelType::VsAILevel);
    const HealthBars::Side& side = screen->healthBars->right;
    // The flag picks the side, and true is the right one. The white bar keeps showing the old
    // value behind the real one for a while.
    Tank::OnHealthChanged(true, 0.6f);
    Frames(30);
    Tank::OnHealthChanged(true, 0.01f);
    // A share of 0.01 is drawn as 0.03, so that a tank that is alive never seems to have an empty
    // bar.
    EXPECT_FLOAT_EQ(side.progressBar->FillAmount(), 0.03f);  // it lives
    Frames(40);
    // That is 70 frames after the first loss and 40 after the second, and the white bar is still
    // full. Another 70 frames later it has gone straight to the last value.
    EXPECT_FLOAT_EQ(side.progressBarWhite->FillAmount(), 1);
    Frames(70);
    EXPECT_FLOAT_EQ(side.progressBarWhite->FillAmount(), 0.03f);
    // More health than before is no loss, so the white bar takes the new value at once.
    Tank::OnHealthChanged(true, 0.5f);
    EXPECT_FLOAT_EQ(side.progressBarWhite->FillAmount(), 0.5f);
}

TEST_F(BattleScreenTest, TheWorstHazardIsSeen) {
    using enum WeaponOnTerrainType;
    Open(LevelType::VsAILevel);
    struct Step {
        WeaponOnTerrainType type;
        bool isActive;
        WeaponOnTerrainType shown;
    };
    // The steps build on each other, as the effect keeps its state. A worse hazard replaces the
    // one shown, a milder one changes nothing, and switching off one that isn't shown changes
    // nothing either. When the last one shown ends, None follows, although Flame was switched on
    // before and never off.
    for (const Step& step : {Step{Acid, true, Acid},
                             {Radiation, true, Radiation},
                             {Acid, true, Radiation},
                             {Flame, true, Flame},
                             {Radiation, false, Flame},
                             {Ice, true, Ice},
                             {Flame, true, Ice},
                             {RepairZone, true, Ice},
                             {Ice, false, None}}) {
        screen->SetActiveHudEffectWithType(step.type, step.isActive);
        EXPECT_EQ(screen->hudEffect->ShownType(), step.shown) << static_cast<int>(step.type);
    }
}

TEST_F(BattleScreenTest, PausesAndLeaves) {
    Open(LevelType::VsAILevel);
    LevelManager& manager = *LevelManager::Instance();
    // Set to a result on purpose, so that the last check can tell that leaving has cleared it.
    manager.LastLevelResultType = ResultScreenType::Win;
    Tap(screen->menuButtons.front());
    Frames(30);
    PausePopup& pause = *GUIPopupManager::Instance()->ReturnPopupWithId<PausePopup>(PopupType::PausePopup);
    ASSERT_EQ(GUIManager::ActivePopup(), &pause);
    const bool wasOn = AudioManager::Instance()->IsMusicEnabled();
    Tap(pause.musicButton);
    EXPECT_NE(AudioManager::Instance()->IsMusicEnabled(), wasOn);
    EXPECT_EQ(pause.musicButtonSprite->SpriteName(), wasOn ? "btn_yellow_off" : "btn_yellow");
    // The second tap gives the setting back as it was found.
    Tap(pause.musicButton);

    Tap(pause.menuButton);
    Frames(60);
    const auto& question = *GUIPopupManager::Instance()->ReturnPopupWithId<ConfirmationPopup>(PopupType::Confirmation);
    ASSERT_EQ(GUIManager::ActivePopup(), &question);
    // Refusing must lead back to the pause, not to the battle. The same popup object is used again
    // for the second question, so the reference stays in use.
    Tap(question.cancelButton);
    Frames(60);
    EXPECT_EQ(GUIManager::ActivePopup(), &pause);
    Tap(pause.menuButton);
    Frames(60);
    Tap(question.exitButton);
    EXPECT_EQ(GameManager::Instance()->CurrentGameState(), GameState::Menu);
    EXPECT_EQ(manager.LastLevelResultType, ResultScreenType::None);
}

// Its tank has just died, and the offer to go on was to come in a moment.
TEST_F(BattleScreenTest, NothingComesOfABattleThatWasLeft) {
    Open(LevelType::VsAILevel);
    // The question is opened before the tank dies, so that the way out is ready when the offer is
    // nearly due.
    GUIManager::ShowPopup(PopupType::Confirmation);
    Frames(60);
    DamageInfo blow;
    blow.hitDamage = 1e6f;
    level->ApplyHit(level->PlayerTank(), blow, nullptr, nullptr);
    // The delay in frames, less 8, so that the player leaves just before the offer. A delay of 2
    // seconds would give 100 - 8 = 92 frames.
    Frames(static_cast<int>(level->saveMeViewDelay / 0.02f) - 8);
    Tap(GUIPopupManager::Instance()->ReturnPopupWithId<ConfirmationPopup>(PopupType::Confirmation)->exitButton);
    // Turns false when the level is destroyed. The 1000 frames, 20 seconds, leave time for a late
    // offer to appear and for the level to go.
    const Ref<Level> left = level;
    for (int i = 0; i < 1000; ++i) {
        Frames(1);
        EXPECT_NE(GUIManager::AcivePopupType(), PopupType::YouDied);
        ASSERT_EQ(GameManager::Instance()->CurrentGameState(), GameState::Menu);
    }
    EXPECT_FALSE(left);
}

TEST_F(BattleScreenTest, ATornadoIsNotHeardAfterTheBattleWasLeft) {
    Open(LevelType::VsAILevel);
    const auto isHeard = [] { return SoundsManager::Instance()->IsPlaying("WeaponAdditionalSound_TORNADO_LOOP"); };
    screen->ChangeWeaponOn(level->PlayerTank(), WeaponType::Tornado, 1);
    Tap(screen->fireButton);
    // Waits for the loop to be heard, for at most 500 frames. Without this, the silence at the end
    // would prove nothing.
    for (int i = 0; i < 500 && !isHeard(); ++i) {
        Frames(1);
    }
    EXPECT_TRUE(isHeard());
    GameManager::Instance()->SetCurrentGameState(GameState::Menu);
    Frames(100);
    EXPECT_FALSE(isHeard());
}

TEST_F(BattleScreenTest, ASecondLifeIsGivenOnceAndNotInABattleThatWasLeft) {
    Open(LevelType::VsAILevel);
    DamageInfo blow;
    blow.hitDamage = 1e6f;
    level->ApplyHit(level->PlayerTank(), blow, nullptr, nullptr);
    Frames(100);
    const auto* const popup = GUIPopupManager::Instance()->ReturnPopupWithId<YouDiedPopup>(PopupType::YouDied);
    ASSERT_TRUE(popup);
    // Copies of the callbacks, so they can still be called when the popup has closed or the battle
    // is gone.
    const auto video = popup->adCallback, payment = popup->coinsCallback;
    Tank& tank = *level->PlayerTank();
    video();
    // The tank comes back with three tenths of its full health: 300 of 1000.
    EXPECT_NEAR(tank.HealthPoints(), 0.3f * tank.MaxHealthPoints(), 1);
    const int gems = ProgressManager::Instance()->Gems();
    // The second offer must be refused once the first has been taken, so no gems may be spent.
    payment();  // a finger on each button
    EXPECT_EQ(ProgressManager::Instance()->Gems(), gems);
    // Now the battle is left, and both late calls must find nothing to revive and take no payment.
    LevelManager::Instance()->ShowBackground();
    video();
    payment();
    EXPECT_EQ(ProgressManager::Instance()->Gems(), gems);
}

TEST_F(BattleScreenTest, ABlowThatTakesNothingIsNotPraised) {
    Open(LevelType::VsAILevel);
    WeaponGeneral* const shell = level->PlayerTank()->weapons.front()->Get<WeaponGeneral>();
    // No damage is set, only a blast of radius 500 right at the enemy. The praise must depend on
    // what was lost, not on who was in reach.
    DamageInfo blow;
    blow.position = level->SecondTeamTanks().front()->Position();
    blow.radius = 500;
    blow.ownerTank = level->PlayerTank();
    level->Explode(blow, shell, nullptr, nullptr);
    for (const auto& [type, banner] : level->CurrentPositiveFeedback()->animations) {
        EXPECT_FALSE(banner->Owner().IsActiveInHierarchy()) << static_cast<int>(type);
    }
}

// The explosion of the same shell comes in the same step.
TEST_F(BattleScreenTest, ADirectHitIsPraisedAsAPerfectShot) {
    Open(LevelType::VsAILevel);
    Tank& enemy = *level->SecondTeamTanks().front();
    WeaponGeneral* const shell = level->PlayerTank()->weapons.front()->Get<WeaponGeneral>();
    // The shell is moved by hand and never flies. Hit has to come before Explode, and no frame
    // passes between them, so the explosion must not turn the praise into the one for a critical
    // hit.
    shell->SetPosition(enemy.Position());
    shell->WeaponDamage()->Hit(&enemy);
    shell->WeaponDamage()->Explode(false, false);
    const auto& banners = level->CurrentPositiveFeedback()->animations;
    EXPECT_TRUE(banners.at(PositiveFeedbackType::PerfectShot)->Owner().IsActiveInHierarchy());
    EXPECT_FALSE(banners.at(PositiveFeedbackType::CriticalHit)->Owner().IsActiveInHierarchy());
}

TEST_F(BattleScreenTest, OnlyANearExplosionIsPraisedAsCritical) {
    Open(LevelType::VsAILevel);
    Tank& enemy = *level->SecondTeamTanks().front();
    DamageInfo blast;
    blast.ownerTank = level->PlayerTank();
    blast.radius = 800;
    blast.explosionDamage = 10;
    // Both distances lie within the radius of 800, so both blasts reach the tank; 100 is an eighth
    // of it, 600 three quarters. The second round also shows that the new banner takes the place
    // of the old one.
    for (const auto& [distance, praise] :
         {std::pair(100.0f, PositiveFeedbackType::CriticalHit), std::pair(600.0f, PositiveFeedbackType::Hit)}) {
        blast.position = enemy.Position() + Vector3(distance, 0, 0);
        level->Explode(blast, level->PlayerTank()->weapons.front()->Get<WeaponGeneral>(), nullptr, nullptr);
        const auto& banners = level->CurrentPositiveFeedback()->animations;
        for (const PositiveFeedbackType type : {PositiveFeedbackType::CriticalHit, PositiveFeedbackType::Hit}) {
            EXPECT_EQ(banners.at(type)->Owner().IsActiveInHierarchy(), type == praise) << distance;
        }
    }
}

}  // namespace
