#pragma once

#include "CameraLimits.h"
#include "CameraShake.h"
#include "CameraTweens.h"
#include "CustomGUI.h"
#include "GameState.h"
#include "IBattleCamera.h"
#include "LevelState.h"
#include "Scheduler.h"
#include "SingletonComponent.h"

struct CurvesForCameraTweens {
    void Describe(Fields& fields);

    ::CameraTweenType CameraTweenType = ::CameraTweenType::Linear;
    Curve AnimationCurve;
};

// The battle camera: flies to the team whose turn begins, follows tanks and shots, shakes, and obeys the player's
// fingers. The sources: CameraController (moves), CameraFollowing (turns, tanks, shots, shakes), CameraTouch,
// CameraZoom.
class CameraController : public SingletonComponent<CameraController>, public IBattleCamera {
public:
    void Describe(Fields& fields);

    float scaleMaxWeaponFollow = 10;
    float tweenScaleBounceOnBorderDuration = 0.5f;
    float tweenOnFlyToCurrentTeamTargeting = 2;
    float decelerationSwipeMultiplier = 2;
    float shootTweenDuration = 2;
    float maxShake = 1000;
    // Zooms with the speed of a shot. Nothing asks for it yet.
    float scaleMinRatio = 0.6f, scaleMaxRatio = 1;
    float scaleMin1x1 = 4.3f, scaleMax1x1 = 9;
    float scaleWeaponFlyMultiple = 0.5f;
    float tweenScaleOnFlyWeaponTime = 0.5f;
    bool isEnableBounceOnZoom = false;                 // back to the normal view when the fingers are lifted
    std::vector<CameraState> cameraStatePriorityList;  // the first is the highest; empty accepts every move
    std::vector<CurvesForCameraTweens> curvesForCameraTweens;
    std::vector<CurvesForCameraShake> curvesForCameraShake;
    CameraShakeType testShakeType = CameraShakeType::MediumShake;  // of the testers' button

    Camera& GetCamera() const override;
    Vector2 CameraPosition() const override { return XY(Position()) - shakeSlide; }
    void SetCameraPosition(Vector2 value);
    float Scale() const override { return scale; }
    void SetScaleImmediately(float value);
    // For the garage, whatever the battle before it has still begun.
    void ForceSetCameraZoom(Vector2 position, float value);
    float RelativeScale() const override;
    float StartCameraScale() const override { return settings.startScale; }
    const LevelCameraSettings& LevelSettings() const override { return settings; }
    float FlyToTeamDuration() const override { return tweenOnFlyToCurrentTeamTargeting; }
    bool CanChangeCameraState(CameraState newState) const;
    float PlayerScale() override { return PlayerChoice().scale; }
    bool IsVisibleObject(Vector3 point) const override;

    void SetStartCameraSettings(const LevelCameraSettings& value) override;
    void ChangeCameraStateIgnorePriority(CameraState state) override;
    void SetPosition(const CameraInfo& move, bool mustConstrainedPosition) override;
    void SetPositionScale(const CameraInfo& move) override;
    void SetPositionTank(const CameraInfo& move) override;
    void SetScale(const CameraInfo& move) override;

    void UpdateCamera(const std::vector<Tank*>& currentTeam, const std::vector<Ref<WeaponGeneral>>& weapons,
                      Tank* currentTank) override;
    void CustomUpdate(float deltaTime) override;
    void ApplyShakeWithDuration(float duration, float amplitude, bool isTapticEnable, CameraShakeType shakeType,
                                bool isKeepStartPosition) override;

    // The player's fingers. While the player holds the view, nothing follows anything.
    bool IsSwipe() const { return isSwipe; }
    void SetIsSwipe(bool value) { isSwipe = value; }
    void BackgroundButtonDown() { limited = {}; }
    void UpdateCameraSwipe(Vector2 previousPixel, Vector2 pixel);
    // What is shown at that pixel stays there, as far as the limits allow and the tank whose turn it is stays in view.
    void UpdateCameraZoom(float pixelsCloser, Vector2 pixel);
    void DisableCameraFollowOnSwipe();
    // By the speed of a shot, as a share of its full one, and by whether it slows down.
    void UpdateScaleWithWeaponSpeed(float ratio);
    void UpdateScaleWithWeaponSpeedDecrease(bool isSpeedDecrease);
    // From the usual scale to the widest one.
    float CalculateScaleByRatio(float ratio) const;
    // At which the view is that wide, or that high.
    float EnoughScaleForVisibleObject(float deltaX, float deltaY) const;
    // The player has asked to see it.
    void FlyToTank(const Tank& tank, float duration);

protected:
    void Awake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    // The view that a player chose; two players on one device have one each.
    struct Choice {
        float scale = 0;
        Vector2 position{0.0f};
    };

    void Level_OnLevelStateChanged(LevelState newState, LevelState previousState);
    void GameManager_OnGameStateChanged(GameState previous, GameState state);
    void CustomGUI_OnDebugGUI(DebugRows& rows);
    void Screen_OnSizeChanged();
    void Level_OnTankDeathEvent(Tank* tank);
    void Level_OnTankIsFlyAfterExplode(Tank* tank);

    void EnterState(CameraState state);
    void FlyToTeam();
    void StartShot();
    void LookAt(Vector3 position);
    void ComeBack();
    void TweenPositionTo(Vector2 target, float duration, CameraTweenType type);
    void ApplyCurve(TweenerBase& tween, CameraTweenType type) const;
    void StopTweens();
    void AimFlight();
    void FollowTanks(const std::vector<Tank*>& team, Tank* tank);
    void FollowWeapons(const std::vector<Ref<WeaponGeneral>>& weapons, const Tank* tank);
    void MoveSmoothly(Vector2 target, float deltaTime);
    Vector2 FramedPosition(Vector2 place, float atScale) const;
    // None when nobody of them is alive.
    std::optional<Vector2> FramedTanks(const std::vector<Tank*>& shown, float atScale) const;
    float ScaleAfterSwitch(const std::vector<Tank*>& team) const;
    Vector2 View(float atScale) const;
    Vector2 Reach(float atScale) const;
    CameraLimits::Result Constrain(Vector2 position, bool isSwipe) const;
    Vector2 WithinLimits(Vector2 position) const;
    void ShowScale();
    void ZoomWithWeapon(float newScale);
    void BounceScale();
    Choice& PlayerChoice();

    float scale = 1;
    float startShootScale = 1;
    CameraInfo tankFlight;  // goes to where its tanks are by then: they may still fall
    LevelCameraSettings settings;
    CameraLimits limits;
    CameraLimits::Result limited;  // how the last swipe was held
    CameraState cameraState = CameraState::None;
    CameraState previousState = CameraState::None;
    Choice playerChoice, enemyChoice;
    Scheduler::Task setPositionTask;
    bool isSwipe = false;
    bool shouldDisablePositionSet = false;
    bool isWasStartPositionTween = false;  // the first flight to a shot is over
    Ref<Tank> damagedTank;                 // to look at after the shot
    CameraShake shake;
    Vector2 shakeSlide{0.0f};  // of the picture just now
};
