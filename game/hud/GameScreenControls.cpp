/*
 * Turns touches into driving, aiming and firing. TouchTypeAt decides by place whether a finger has
 * the drive stick, the aim stick or neither; Drive and Aim then follow it, and EndTouch brakes the
 * tank and centres the knobs. Aiming goes through aimStick, whose steps ApplyAim turns into a knob
 * position and into the power and angle of the shot. MeasureSticks has to run before a stick is
 * used, as it sets how far each one reaches.
 */
#include "EmojiPanel.h"
#include "GameScreen.h"
#include "ITutorial.h"
#include "Level.h"
#include "ProgressManager.h"
#include "Retina.h"
#include "Tank.h"
#include "TankNavigationArrow.h"
#include "Time.h"
#include "TouchArea.h"
#include "TrajectoryDrawer.h"
#include "TweenScale.h"

void GameScreen::MeasureSticks() {
    // The areas are given by their full width, while a reach counts from the middle: a width of
    // 100 at a multiplier of 3 gives 150 pixels.
    tankStickReach = widthMovementArea * Retina::Multiplier() / 2;
    aimStick.reach = widthTargetArea * Retina::Multiplier() / 2;
    aimStick.lag = lagControlTime;
}

// The first finger has the buttons to itself.
void GameScreen::BeginTouch() {
    if (emojiPanel) {
        emojiPanel->Hide();
    }
    SetOtherButtonsTouchable(false);
}

void GameScreen::SetOtherButtonsTouchable(bool isTouchable) {
    std::vector<const Component*> buttons(tankNavigationArrows.begin(), tankNavigationArrows.end());
    buttons.insert(buttons.end(), {fireButton, weaponSelectButton, emojiPanel});
    buttons.insert(buttons.end(), menuButtons.begin(), menuButtons.end());
    for (const Component* button : buttons) {
        if (TouchArea* const area = button ? button->GetInChildren<TouchArea>(true) : nullptr) {
            area->SetEnabled(isTouchable);
        }
    }
}

TouchType GameScreen::TouchTypeAt(Vector2 place) {
    const auto isOn = [&](const Sprite* knob, float width, float height) {
        // The distance from the middle is doubled to compare it with full widths: at a multiplier
        // of 2, a finger 60 pixels away is inside a width of 60 or more. A missing knob is
        // infinitely far, so it is never hit.
        const Vector2 away = knob ? glm::abs(place - PlaceOf(*knob)) * 2.0f / Retina::Multiplier() : Vector2(INFINITY);
        return away.x <= width && away.y <= height;
    };
    // The drive stick is asked first and wins where the two areas overlap.
    if (!IsRefused(TouchType::TankControl) &&
        isOn(controlTankSpriteHorizontal, widthMovementArea, heightMovementArea)) {
        // Drive measures its drag from this place, so it has to be taken when the touch begins.
        tankStickPlace = PlaceOf(*controlTankSpriteHorizontal);
        // A frozen tank still claims the touch as TankControl, but its stick doesn't light up.
        SetTankStickPressed(!PlayerTank()->IsFrozenCantMove());
        return TouchType::TankControl;
    }
    // A cell scaled to zero width counts as hidden, and its stick takes no touches.
    const bool isAimShown = controlWeaponStickCell && controlWeaponStickCell->GetTransform().LocalScale().x != 0;
    if (isAimShown && !IsRefused(TouchType::Target) &&
        isOn(controlWeaponSpriteHorizontal, widthTargetArea, heightTargetArea)) {
        SetAimStickPressed(true);
        const Tank& tank = *CurrentTank();
        // The drag begins at the present aim, so that touching the stick doesn't reset it: a ratio
        // of 0.5 with a reach of 100 starts as a drag of 50 along the barrel.
        aimStick.Begin(DirectionOf(tank.TargetBarrelAngle()) * (tank.WeaponDragRatio() * aimStick.reach));
        return TouchType::Target;
    }
    return TouchType::Tap;
}

static void ShowEither(const std::vector<Ref<SceneObject>>& shown, const std::vector<Ref<SceneObject>>& hidden) {
    for (const Ref<SceneObject>& object : shown) {
        object->SetActive(true);
    }
    for (const Ref<SceneObject>& object : hidden) {
        object->SetActive(false);
    }
}

// A knob that is let go is back in the middle.
static void SetStickPressed(bool isPressed, const std::vector<Ref<SceneObject>>& pressedLook,
                            const std::vector<Ref<SceneObject>>& idleLook) {
    ShowEither(isPressed ? pressedLook : idleLook, isPressed ? idleLook : pressedLook);
    // This runs on pressing too, so a new drag also starts with its knob in the middle.
    for (const Ref<SceneObject>& knob : pressedLook) {
        knob->GetTransform().SetLocalPosition(Vector3(0.0f));
    }
}

void GameScreen::SetTankStickPressed(bool isPressed) {
    SetStickPressed(isPressed, controlTankSprites, controlTankBackgroundSprites);
}

void GameScreen::SetAimStickPressed(bool isPressed) {
    SetStickPressed(isPressed, controlWeaponSprites, controlWeaponBackdroundSprites);
}

void GameScreen::Drive(Vector2 finger) {
    const Vector2 drag = finger - tankStickPlace;
    for (const Ref<SceneObject>& knob : controlTankSprites) {
        // The knob slides only sideways and stops at the reach, while the direction below comes
        // from the whole drag: with a reach of 100, a drag of (150, 40) puts the knob at (100, 0).
        knob->GetTransform().SetLocalPosition({std::clamp(drag.x, -tankStickReach, tankStickReach), 0, 0});
    }
    DriveTank(DriveDirection(drag, minStretchMove * Retina::Multiplier()));
}

void GameScreen::Aim(Vector2 drag) { ApplyAim(aimStick.Drag(drag, Time::Now())); }

void GameScreen::ApplyAim(const AimStick::Step& step) {
    for (const Ref<SceneObject>& knob : controlWeaponSprites) {
        knob->GetTransform().SetLocalPosition(WithZ(Shortened(step.drag, aimKnobReach * Retina::Multiplier())));
    }
    // A step without stretch has no direction, so it moves the knobs but leaves the weapon's aim
    // as it was.
    if (step.stretch == Vector2(0.0f)) {
        return;
    }
    CurrentLevel()->OnDragWeapon(aimStick.Power(step.stretch), AngleOf(step.stretch));
    if (TrajectoryDrawer* const drawer = CurrentTank()->TrajectoryDrawer()) {
        drawer->ShowDots();
    }
}

void GameScreen::EndTouch() {
    SetOtherButtonsTouchable(true);
    if (touchType == TouchType::Target && CurrentTank()) {
        // The last step of the aim moves the knobs as well, so it must come before they are
        // centred below.
        ApplyAim(aimStick.Release(Time::Now()));
    }
    Tank* const tank = CurrentTank();
    // Whatever kind of touch ends, a tank that moves starts to brake, and one that stands is left
    // alone.
    if (tank && tank->MovingState() != MovingState::None) {
        tank->SetMovingState(MovingState::Braking);
    }
    SetTankStickPressed(false);
    SetAimStickPressed(false);
}

void GameScreen::DeactiveHudOnFire() {
    BattleScreen::DeactiveHudOnFire();
    aimStick.Forget();
}

void GameScreen::FireButton_OnClick() {
    Tank* const tank = CurrentTank();
    const ITutorial* const lesson = ITutorial::Current();
    if (!tank || !CanControl(tank) || tank->IsAI() || (lesson && lesson->IsDisableFire())) {
        return;
    }
    // The tank's own ratio and angle are applied once more before the shot, so it goes off as
    // aimed even if the stick hasn't been touched.
    ApplyAimOf(*tank);
    std::vector<TankType>& played = ProgressManager::Instance()->PlayedTanks;
    // The list keeps each type of tank once, however often it fires.
    if (!std::ranges::count(played, tank->tankType)) {
        played.push_back(tank->tankType);
    }
    if (isFireButtonActive) {
        tank->SetIsReadyForShot(true);
        ChangeHudState(HudElementsState::PlayerTankShoot);
    }
    CurrentLevel()->Fire();
}

void GameScreen::ApplyAimOf(Tank& tank) { tank.AngleOnChange(tank.WeaponDragRatio(), tank.TargetBarrelAngle()); }

void GameScreen::TankEngine_OnMovingStateChanged(Tank* tank, MovingState state) {
    if (tank == PlayerTank() && state != MovingState::Braking) {
        const bool isStanding = state == MovingState::None;
        fireButton->SetEnabled(isStanding);
        ShowEither(isStanding ? fireSprites : fireDisabledSprites, isStanding ? fireDisabledSprites : fireSprites);
    }
}

void GameScreen::EnableFireButtons(bool isEnable) {
    for (const Component* part :
         {static_cast<const Component*>(fireButton), static_cast<const Component*>(fireButtonCell)}) {
        part->Owner().SetActive(isEnable);
        SetShown(part, isEnable);
    }
    // The other ready sprites keep the state that they have.
    if (isEnable && !fireSprites.empty()) {
        fireSprites.front()->SetActive(true);
    }
    fireSpriteDisabled->SetActive(!isEnable);
}

void GameScreen::EnableDisabledFireButtons(bool isEnable) {
    fireSpriteDisabled->SetActive(isEnable);
    for (const Ref<SceneObject>& look : fireSprites) {
        look->SetActive(!isEnable);
    }
    // With an active button, a first call with true goes on, switches it off and drops the touch;
    // a second one returns here, so a later touch isn't lost.
    if (isEnable != isFireButtonActive) {
        return;
    }
    isFireButtonActive = !isEnable;
    touchType = TouchType::None;
    if (isFireButtonActive) {
        fireTweenScale->ResetTween();
        fireTweenScale->SetEnabled(true);
    }
}
