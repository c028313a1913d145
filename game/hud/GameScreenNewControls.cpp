/*
 * Lets resting fingers drive the tank. A touch on free ground starts as TankControl; Drive then
 * makes it a swipe of the camera if it moves far, or the start of driving once it has rested long
 * enough. From there CustomUpdate steers by the halves of the screen until no finger is left.
 * Hints appear when the player's turn begins, and the limit on the screen's height is lifted for
 * as long as this screen lives.
 */
#include "GameScreenNewControls.h"

#include "IBattle.h"
#include "Retina.h"
#include "Scheduler.h"
#include "Screen.h"
#include "Tank.h"
#include "Time.h"

COMPONENT(GameScreenNewControls);

void GameScreenNewControls::Describe(Fields& fields) {
    SlingScreen::Describe(fields);
    FIELDS(lagSwipeTime, distanceForSwipe, tankMoveLeftButtonTween, tankMoveRightButtonTween, tankMoveHints);
}

void GameScreenNewControls::Awake() {
    SlingScreen::Awake();
    // The limit is read before it is overwritten, since OnDestroy has to give it back to the other
    // screens.
    usualMaxHeightToWidth = Screen::MaxHeightToWidth();
    Screen::SetMaxHeightToWidth(INFINITY);
}

void GameScreenNewControls::OnDestroy() {
    SlingScreen::OnDestroy();
    Screen::SetMaxHeightToWidth(usualMaxHeightToWidth);
}

void GameScreenNewControls::OnEnable() {
    SlingScreen::OnEnable();
    Listen(IBattle::OnLevelStateChanged, &GameScreenNewControls::Level_OnLevelStateChanged);
}

void GameScreenNewControls::Level_OnLevelStateChanged(LevelState newState, LevelState) {
    // Both delays count from the start of the turn, so the hints stay for 2.3. ShowHints checks
    // only when its delay is over, so a player who already drives by then sees none.
    constexpr float APPEAR = 1, DISAPPEAR = 3.3f;
    if (IsTargetingState(newState) && IsPlayersTurn()) {
        Scheduler::CallMethodWithDelay(this, &GameScreenNewControls::ShowHints, APPEAR);
        Scheduler::CallMethodWithDelay(
            this, [this] { tankMoveHints->Hide(); }, DISAPPEAR);
    }
}

void GameScreenNewControls::ShowHints() {
    if (!isPlayerTankMove && IsPlayerTankVisible()) {
        tankMoveHints->Show();
    }
}

void GameScreenNewControls::BeginTouch() {
    SlingScreen::BeginTouch();
    beginTime = Time::Now();
}

TouchType GameScreenNewControls::TouchTypeAt(Vector2 place) {
    const TouchType type = SlingScreen::TouchTypeAt(place);
    // Only a touch that nothing else has claimed becomes driving; one on the aim keeps its type.
    const bool isFree = type == TouchType::Tap && IsPlayerTankVisible() && !IsRefused(TouchType::TankControl);
    return isFree ? TouchType::TankControl : type;
}

void GameScreenNewControls::Drive(Vector2 finger) {
    if (isPlayerTankMove) {
        return;
    }
    // Distance is checked before time, so a finger that has gone far swipes even if the lag is
    // over. At a multiplier of 2, the default of 20 means 40 pixels.
    if (Length(finger - OnScreen(beginPixel)) >= distanceForSwipe * Retina::Multiplier()) {
        touchType = TouchType::Swipe;
    } else {
        isPlayerTankMove = Time::Now() >= beginTime + lagSwipeTime;
    }
}

void GameScreenNewControls::CustomUpdate() {
    SlingScreen::CustomUpdate();
    if (isPlayerTankMove) {
        DriveByHalves();
    }
}

// Fingers on both halves hold the tank.
void GameScreenNewControls::DriveByHalves() {
    // Losing control counts as lifting all fingers: the tank stops and driving ends.
    const std::vector<Vector2> fingers = CanControl() && !isControlsDisable ? FreeFingers() : std::vector<Vector2>();
    const auto isLeft = [](Vector2 finger) { return finger.x < static_cast<float>(Screen::Width()) / 2; };
    const bool isOnLeft = std::ranges::any_of(fingers, isLeft);
    // Without fingers all_of is true, so neither half is held. Both values are then equal, as they
    // are with fingers on both halves, and the tank stops.
    const bool isOnRight = !std::ranges::all_of(fingers, isLeft);
    tankMoveLeftButtonTween->Play(isOnLeft);
    tankMoveRightButtonTween->Play(isOnRight);
    isPlayerTankMove = !fingers.empty();
    if (isOnLeft != isOnRight) {
        DriveTank(isOnLeft ? MovingState::MoveLeft : MovingState::MoveRight);
    } else {
        StopTank();
    }
}
