/*
 * Turns the fingers on the battle's background into driving, aiming or camera moves. A press
 * chooses what the touch is for by where it came down and keeps that in touchType; CustomUpdate
 * carries the touch on accordingly, and the release settles the aim, brakes the tank and puts the
 * knobs back. A touch that no stick takes goes to the camera. Besides that, fingers that came down
 * on the background are remembered by id, because aiming and camera moves depend on how many of
 * them there are.
 */
#include "ArrayExtention.h"
#include "BattleScreen.h"
#include "CameraController.h"
#include "EmojiPanel.h"
#include "GUIManager.h"
#include "ITutorial.h"
#include "Level.h"
#include "ProgressManager.h"
#include "Retina.h"
#include "SceneObjectExtension.h"
#include "SpriteUIManager.h"
#include "Tank.h"
#include "Time.h"
#include "TrajectoryDrawer.h"
#include "WeaponsBar.h"

// True also means that there is a tank, so code that has asked this uses PlayerTank() without a
// check for null. Once the tank is ready for its shot this is false, which ends driving and aiming
// and keeps Fire from shooting twice.
bool BattleScreen::CanControl() const {
    Tank* const tank = PlayerTank();
    return tank && tank->IsAlive() && !tank->IsAI() && tank->IsTargetingTank() && !tank->IsReadyForShot();
}

bool BattleScreen::IsRefused(TouchType type) {
    const ITutorial* const lesson = ITutorial::Current();
    return lesson && ((type == TouchType::TankControl && lesson->IsDisableTankControl()) ||
                      (type == TouchType::Target && lesson->IsDisableWeaponControl()));
}

// The raycast gives the item that is hit, so a button lying over the background doesn't count as
// background.
bool BattleScreen::IsBackgroundAt(Vector2 pixel) const {
    const SpriteUIItem* const under = SpriteUIManager::Instance()->RaycastForUIItem(pixel);
    return Contains(backgroundButtons, under);
}

void BattleScreen::SpriteUIManager_OnAnyPress() {
    for (const Touch& touch : Input::Touches()) {
        if (touch.phase == Touch::Phase::Began) {
            // Ids of fingers are used again, so what an earlier touch left under this id goes
            // first. That also keeps an id from being listed twice.
            std::erase(freeFingers, touch.finger);
            if (IsBackgroundAt(touch.position)) {
                freeFingers.push_back(touch.finger);
            }
        }
    }
}

std::vector<Vector2> BattleScreen::FreeFingers() const {
    std::vector<Vector2> places;
    // Ids of lifted fingers may linger in freeFingers; going through the present touches leaves
    // them out.
    for (const Touch& touch : Input::Touches()) {
        if (Contains(freeFingers, touch.finger)) {
            places.push_back(touch.position);
        }
    }
    return places;
}

void BattleScreen::Background_OnDown(SpriteUIItem* background) {
    pressedBackground = background;
    beginPixel = previousSwipePixel = background->LastTouch().position;
    previousFingerDistance = 0;
    // The touch belongs to the camera unless a stick takes it below, so the view can still be
    // moved without control of the tank.
    touchType = TouchType::Tap;
    if (CameraController* const camera = CameraController::InstanceIfExist()) {
        camera->BackgroundButtonDown();
    }
    BeginTouch();
    Level* const level = CurrentLevel();
    if (!level) {
        return;
    }
    level->OnDownTap();
    if (CanControl()) {
        touchType = TouchTypeAt(OnScreen(beginPixel));
    }
}

void BattleScreen::BeginTouch() { emojiPanel->Hide(); }

TouchType BattleScreen::TouchTypeAt(Vector2 place) {
    const auto isOn = [&](const Sprite* knob, const Component* cell, float width, float height) {
        if (!knob || (cell && cell->GetTransform().LocalScale().x == 0)) {
            return false;
        }
        // The areas are full sizes in designers' pixels, so the distance from the middle is
        // doubled. With a width of 125 and a multiplier of 2, a finger 100 away gives 100 and is
        // on the stick; one 130 away gives 130 and is not.
        const Vector2 away = glm::abs(place - PlaceOf(*knob)) * 2.0f / Retina::Multiplier();
        return away.x <= width && away.y <= height;
    };
    if (!IsRefused(TouchType::TankControl) &&
        isOn(controlTankSpriteHorizontal, controlTankStickCell, widthMovementArea, heightMovementArea)) {
        // Taken once per touch: Drive measures from here while it moves the knobs.
        tankStickPlace = PlaceOf(*controlTankSpriteHorizontal);
        SetTankStickPressed(!PlayerTank()->IsFrozenCantMove());
        return TouchType::TankControl;
    }
    if (!IsRefused(TouchType::Target) &&
        isOn(controlWeaponSpriteHorizontal, controlWeaponStickCell, widthTargetArea, heightTargetArea)) {
        SetAimStickPressed(true);
        const Tank& tank = *PlayerTank();
        // The stick begins with the drag that stands for the present aim: a drag ratio of 0.5 and
        // a reach of 100 give a length of 50 along the barrel.
        aimStick.Begin(DirectionOf(tank.TargetBarrelAngle()) * (tank.WeaponDragRatio() * aimStick.reach));
        return TouchType::Target;
    }
    return TouchType::Tap;
}

void BattleScreen::CustomUpdate() {
    const Vector2 finger = pressedBackground ? pressedBackground->LastTouch().position : beginPixel;
    const Tank* const player = PlayerTank();
    const bool isHeld = isControlsDisable || (player && player->IsFrozenCantMove());
    // A lesson may refuse a stick in the middle of a touch; the rest of that touch then does
    // nothing.
    if (IsRefused(touchType)) {
        touchType = TouchType::None;
    }
    // While driving is held back, the touch falls through to MoveCamera. One finger makes it a
    // swipe there, and it doesn't return to driving before the next press.
    if (touchType == TouchType::TankControl && !isHeld) {
        Drive(OnScreen(finger));
    } else if (touchType == TouchType::Target) {
        // The drag counts from where the finger came down, not from the last update. A second free
        // finger makes it zero, and the aim stays as it is.
        const Vector2 drag = FreeFingers().size() == 1 ? finger - beginPixel : Vector2(0.0f);
        if (drag != Vector2(0.0f) && !isControlsDisable && CanControl()) {
            ApplyAim(aimStick.Drag(drag * GUIManager::GuiScale() * controlMultiplier, Time::Now()));
        }
    } else if (touchType != TouchType::None) {
        MoveCamera();
    }
    if (CurrentLevel()->levelType != LevelType::LevelTutorial) {
        CheckHudState();
    }
}

// A knob that is let go is back in the middle.
void BattleScreen::SetStickPressed(bool isPressed, const std::vector<Ref<SceneObject>>& pressedLook,
                                   const std::vector<Ref<SceneObject>>& idleLook) {
    SetAllActive(pressedLook, isPressed);
    SetAllActive(idleLook, !isPressed);
    for (const Ref<SceneObject>& knob : pressedLook) {
        knob->GetTransform().SetLocalPosition(Vector3(0.0f));
    }
}

void BattleScreen::SetTankStickPressed(bool isPressed) {
    SetStickPressed(isPressed, controlTankSprites, controlTankBackgroundSprites);
}

void BattleScreen::SetAimStickPressed(bool isPressed) {
    SetStickPressed(isPressed, controlWeaponSprites, controlWeaponBackdroundSprites);
}

void BattleScreen::Drive(Vector2 finger) {
    const Vector2 drag = finger - tankStickPlace;
    // The knob slides sideways only and stops at half of the area, 125 for a width of 125 and a
    // multiplier of 2. The direction is still found from the whole drag.
    const float reach = widthMovementArea * Retina::Multiplier() / 2;
    for (const Ref<SceneObject>& knob : controlTankSprites) {
        knob->GetTransform().SetLocalPosition({std::clamp(drag.x, -reach, reach), 0, 0});
    }
    DriveTank(DriveDirection(drag, minStretchMove * Retina::Multiplier()));
}

void BattleScreen::DriveTank(MovingState direction) {
    constexpr float END = 110;  // there the field is over, and a push would only burn fuel
    if (!CanControl()) {
        return;
    }
    Tank& tank = *PlayerTank();
    const TankEngine& engine = *tank.Engine();
    const float room = direction == MovingState::MoveRight ? engine.PossibleRouteRightDestination()
                                                           : engine.PossibleRouteLeftDestination();
    const bool isWrongWay = direction == MovingState::MoveLeft && CurrentLevel()->levelType == LevelType::LevelTutorial;
    // A room of 109 stops the tank, 110 still lets it go. In the tutorial level it doesn't drive
    // to the left at all.
    if (room < END || isWrongWay) {
        tank.ForceStop();
    } else {
        tank.SetMovingState(direction);
    }
    UpdateFuelProgresBarVolume(&tank, false);
}

void BattleScreen::ShowAim(const AimStick::Step& step) {
    for (const Ref<SceneObject>& knob : controlWeaponSprites) {
        knob->GetTransform().SetLocalPosition(WithZ(Shortened(step.drag, aimKnobReach * Retina::Multiplier())));
    }
}

void BattleScreen::ApplyAim(const AimStick::Step& step) {
    // Without a stretch there is no direction to take an angle from, so the level keeps its last
    // aim and only the knob is updated.
    if (step.stretch != Vector2(0.0f)) {
        CurrentLevel()->OnDragWeapon(aimStick.Power(step.stretch), AngleOf(step.stretch));
        if (TrajectoryDrawer* const drawer = PlayerTank()->TrajectoryDrawer()) {
            drawer->ShowDots();
        }
    }
    ShowAim(step);
}

void BattleScreen::Background_OnUp() {
    // EndTouch still needs touchType to know whether an aim has to be settled, so it is cleared
    // afterwards.
    EndTouch();
    touchType = TouchType::None;
    if (CameraController* const camera = CameraController::InstanceIfExist()) {
        camera->DisableCameraFollowOnSwipe();
    }
}

void BattleScreen::EndTouch() {
    if (touchType == TouchType::Target && PlayerTank()) {
        ApplyAim(aimStick.Release(Time::Now()));
    }
    StopTank();
    SetTankStickPressed(false);
    // This comes after ApplyAim, which moves the same knobs; the other way round they would stay
    // off the middle.
    SetAimStickPressed(false);
}

void BattleScreen::StopTank() {
    Tank* const tank = PlayerTank();
    // A tank that already stands is left alone, or it would be set to braking.
    if (tank && tank->MovingState() != MovingState::None) {
        tank->SetMovingState(MovingState::Braking);
    }
}

void BattleScreen::Fire() {
    const ITutorial* const lesson = ITutorial::Current();
    if (!CanControl() || (lesson && lesson->IsDisableFire())) {
        return;
    }
    Tank& tank = *PlayerTank();
    tank.AngleOnChange(tank.WeaponDragRatio(), tank.TargetBarrelAngle());
    std::vector<TankType>& played = ProgressManager::Instance()->PlayedTanks;
    if (!Contains(played, tank.tankType)) {
        played.push_back(tank.tankType);
    }
    tank.SetIsReadyForShot(true);
    ChangeHudState(HudElementsState::PlayerTankShoot);
    CurrentLevel()->MultiplayerFire(tank);
}

// One finger that is left of two doesn't move the camera.
void BattleScreen::MoveCamera() {
    CameraController* const camera = CameraController::InstanceIfExist();
    const std::vector<Vector2> fingers = FreeFingers();
    if (!camera) {
        return;
    }
    // The swipe's last place isn't updated during a zoom, so going on from it with the finger that
    // is left would make the view jump.
    if (fingers.size() == 1 && touchType != TouchType::Zoom) {
        touchType = TouchType::Swipe;
        camera->UpdateCameraSwipe(previousSwipePixel, fingers.front());
        previousSwipePixel = fingers.front();
    } else if (fingers.size() == 2) {
        touchType = TouchType::Zoom;
        const float distance = Length(fingers[0] - fingers[1]);
        // The first update with two fingers only notes their distance. After that, fingers going
        // from 200 to 260 pixels apart pass -60, and closing ones a positive number.
        if (previousFingerDistance > 0) {
            camera->UpdateCameraZoom(previousFingerDistance - distance, (fingers[0] + fingers[1]) / 2.0f);
        }
        previousFingerDistance = distance;
    }
}

// The wheel of a mouse is a pinch, unless it turns a list or a window is open.
void BattleScreen::SpriteUIManager_OnScrollWheelChange(float clicks) {
    constexpr float PIXELS_PER_CLICK = 60;
    CameraController* const camera = CameraController::InstanceIfExist();
    if (camera && !GUIManager::ActivePopup() && !weaponsBar->IsOpen()) {
        // Two clicks pass -120, the same as two fingers moving 120 pixels apart, with the mouse as
        // the middle.
        camera->UpdateCameraZoom(-clicks * PIXELS_PER_CLICK, Input::MousePosition());
    }
}
