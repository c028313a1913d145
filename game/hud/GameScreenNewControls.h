#pragma once

#include "SlingScreen.h"
#include "TweenColor.h"

// A finger that rests on one half of the screen drives the tank there; a button fires. This battle also fills a window
// that is higher than wide.
class GameScreenNewControls : public SlingScreen {
public:
    void Describe(Fields& fields);

    float lagSwipeTime = 0.1f;    // seconds after which a finger that rests drives...
    float distanceForSwipe = 20;  // ... and designers' pixels after which it moves the camera
    Ref<TweenColor> tankMoveLeftButtonTween, tankMoveRightButtonTween;  // light up a half
    Ref<GUIControl> tankMoveHints;                                      // for a moment when the player's turn begins

    void CustomUpdate() override;

protected:
    void Awake() override;
    void OnEnable() override;
    void OnDestroy() override;

    void BeginTouch() override;
    TouchType TouchTypeAt(Vector2 place) override;
    void Drive(Vector2 finger) override;

private:
    void Level_OnLevelStateChanged(LevelState newState, LevelState previousState);
    void ShowHints();
    void DriveByHalves();

    float usualMaxHeightToWidth = 0;
    float beginTime = 0;
    bool isPlayerTankMove = false;  // until the last finger is lifted
};
