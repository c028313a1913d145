/*
 * Moves and zooms the battle camera. SetPositionTank works out a place for tanks and hands over to
 * SetPositionScale, which uses SetPosition and SetScale to start tweens on the owner. The camera
 * state and its priority list decide whether a new position is accepted. The component's position
 * includes the slide of a shake, so CameraPosition takes shakeSlide off and SetCameraPosition adds
 * it again. SetStartCameraSettings supplies the limits and scales that framing relies on.
 */
#include "CameraController.h"

#include "Camera.h"
#include "GameManager.h"
#include "LevelManager.h"
#include "Screen.h"
#include "Tank.h"

COMPONENT(CameraController);

void CurvesForCameraTweens::Describe(Fields& fields) { FIELDS(CameraTweenType, AnimationCurve); }

void CameraController::Describe(Fields& fields) {
    FIELDS(scaleMaxWeaponFollow, tweenScaleBounceOnBorderDuration, tweenOnFlyToCurrentTeamTargeting,
           decelerationSwipeMultiplier, shootTweenDuration, maxShake, scaleMinRatio, scaleMaxRatio, scaleMin1x1,
           scaleMax1x1, scaleWeaponFlyMultiple, tweenScaleOnFlyWeaponTime, isEnableBounceOnZoom,
           cameraStatePriorityList, curvesForCameraTweens, curvesForCameraShake, testShakeType);
}

void CameraController::Awake() {
    SingletonComponent::Awake();
    SetCurrent(this);
}

void CameraController::OnEnable() {
    Listen(IBattle::OnLevelStateChanged, &CameraController::Level_OnLevelStateChanged);
    Listen(IBattle::OnTankIsFlyAfterExplode, &CameraController::Level_OnTankIsFlyAfterExplode);
    Listen(IBattle::OnTankDeathEvent, &CameraController::Level_OnTankDeathEvent);
    Listen(GameManager::OnGameStateChanged, &CameraController::GameManager_OnGameStateChanged);
    Listen(Screen::OnSizeChanged, &CameraController::Screen_OnSizeChanged);
    Listen(CustomGUI::OnDebugGUI, &CameraController::CustomGUI_OnDebugGUI);
}

void CameraController::CustomGUI_OnDebugGUI(DebugRows& rows) {
    // The duration and amplitude given here only count when testShakeType has no entry in
    // curvesForCameraShake.
    rows.push_back({{"Test shake", [this] { ApplyShakeWithDuration(0.5f, 35, true, testShakeType, true); }}});
}

void CameraController::OnDestroy() {
    SingletonComponent::OnDestroy();
    SetCurrent(nullptr);
}

Camera& CameraController::GetCamera() const { return *Ref(Get<Camera>()); }

Vector2 CameraController::View(float atScale) const {
    return CameraLimits::HalfView(atScale, GetCamera().Aspect()) * 2.0f;
}

// How far from the middle of the view a tank is shown whole, below the displays and with room for a finger beside it.
Vector2 CameraController::Reach(float atScale) const {
    constexpr Vector2 TANK{700, 350};
    constexpr float DISPLAYS = 200;  // reference pixels
    // The displays keep their size on the screen, so the strip they cover grows with the scale.
    // With a half view of 2000 by 1000 at scale 2, the reach is 1300 by 250.
    return View(atScale) / 2.0f - TANK - Vector2(0, DISPLAYS * atScale);
}

float CameraController::RelativeScale() const { return settings.minScale > 0 ? scale / settings.minScale : 1.0f; }

CameraLimits::Result CameraController::Constrain(Vector2 position, bool isSwiped) const {
    return limits.Constrain(position, scale, GetCamera().Aspect(), isSwiped);
}

Vector2 CameraController::WithinLimits(Vector2 position) const {
    // The swipe's own way of limiting applies only while the last swipe is stretched and the
    // player still holds the view.
    return Constrain(position, limited.IsStretched() && isSwipe).position;
}

// Takes the place without the shake. The limits are applied before the slide is added, so
// CustomUpdate has to keep the slide itself within them.
void CameraController::SetCameraPosition(Vector2 value) {
    const bool isHeld = shake.IsRunning() && shake.isKeepStartPosition;
    if (!shouldDisablePositionSet && !isHeld) {
        Component::SetPosition(WithZ(WithinLimits(value) + shakeSlide, Position().z));
    }
}

void CameraController::ShowScale() {
    GetCamera().orthographicSize = CameraLimits::HalfView(scale, GetCamera().Aspect()).y;
    // The same place may lie outside the limits at the new scale or window shape, so it is set
    // again to be checked.
    SetCameraPosition(CameraPosition());
}

void CameraController::SetScaleImmediately(float value) {
    if (value != scale && value > 0) {
        scale = value;
        ShowScale();
    }
}

void CameraController::Screen_OnSizeChanged() {
    if (IBattle::Current()) {
        ShowScale();
    }
}

// Menus fill the window's height with the garage, whatever its width.
void CameraController::ForceSetCameraZoom(Vector2 position, float value) {
    // Tweens and shake end first, or they would carry the camera away from the place set below.
    // That place goes past the limits and past shouldDisablePositionSet.
    StopTweens();
    shake = {};
    shakeSlide = Vector2(0.0f);
    scale = value;
    GetCamera().orthographicSize = CameraLimits::HALF_HEIGHT * scale;
    Component::SetPosition(WithZ(position, Position().z));
}

void CameraController::SetStartCameraSettings(const LevelCameraSettings& value) {
    settings = value;
    // Must come before ShowScale, which already constrains the position with these limits.
    limits = CameraLimits(settings);
    scale = settings.startScale;
    ShowScale();
}

// A state that the list lacks ranks below all that it has.
bool CameraController::CanChangeCameraState(CameraState newState) const {
    const auto rank = [this](CameraState state) {
        const auto& list = cameraStatePriorityList;
        return std::find(list.begin(), list.end(), state) - list.begin();
    };
    // An equal rank is accepted. With a list of A, B, C and B as the current state, A (0 <= 1)
    // gets through and C (2 <= 1) doesn't.
    return rank(newState) <= rank(cameraState);
}

void CameraController::EnterState(CameraState state) { previousState = std::exchange(cameraState, state); }

void CameraController::ChangeCameraStateIgnorePriority(CameraState state) { EnterState(state); }

bool CameraController::IsVisibleObject(Vector3 point) const {
    // Only the point itself counts, not the size of what stands there, and it is measured from the
    // view without the shake.
    const Vector2 away = glm::abs(XY(point) - CameraPosition());
    const Vector2 reach = GetCamera().HalfView();
    return away.x < reach.x && away.y < reach.y;
}

void CameraController::ApplyCurve(TweenerBase& tween, CameraTweenType type) const {
    const auto known =
        std::find_if(curvesForCameraTweens.begin(), curvesForCameraTweens.end(),
                     [type](const CurvesForCameraTweens& entry) { return entry.CameraTweenType == type; });
    tween.useCurve = type != CameraTweenType::Default;
    // A curve shapes the motion alone, so the tween beneath it runs linearly. A type without an
    // entry gets a straight line from 0 to 1.
    tween.method = tween.useCurve ? Method::Linear : Method::EaseInOut;
    tween.animationCurve = known == curvesForCameraTweens.end() ? Curve::Linear(0, 0, 1, 1) : known->AnimationCurve;
}

void CameraController::TweenPositionTo(Vector2 target, float duration, CameraTweenType type) {
    // Otherwise AimFlight would turn this flight towards the tanks of an earlier one.
    tankFlight.Tanks.clear();
    ApplyCurve(*CameraTweenPosition::SetPosition(Owner(), target, duration), type);
}

void CameraController::StopTweens() {
    for (CameraTweener* tween : Owner().GetAll<CameraTweener>()) {
        tween->SetEnabled(false);
    }
}

void CameraController::SetPosition(const CameraInfo& move, bool mustConstrainedPosition) {
    const CameraState wanted = move.InputCameraState;
    if (wanted != cameraState) {
        // A refused move changes nothing here: neither the state nor a running tween.
        if (!CanChangeCameraState(wanted)) {
            return;
        }
        EnterState(wanted);
    }
    Vector2 target = XY(move.Position);
    if (mustConstrainedPosition) {
        // OffsetY is a share of the view's height: 0.1 of a view 2000 high raises the target by
        // 200.
        target = Constrain(target + Vector2(0, View(scale).y * move.OffsetY), false).position;
    }
    TweenPositionTo(target, move.Duration, move.CameraTweenPositionType);
    setPositionTask = Scheduler::CallMethodWithDelay(
        this,
        [this, wanted, mustReturn = move.MustChangeStateAfter] {
            // If another state has been entered in the meantime, that one stays.
            if (cameraState == wanted && mustReturn) {
                cameraState = previousState;
            }
        },
        move.ChangeStateDelay + move.Duration);
}

void CameraController::SetScale(const CameraInfo& move) {
    ApplyCurve(*CameraTweenScale::SetScale(Owner(), move.NewScale, move.Duration), move.CameraTweenScaleType);
}

// A switch between tanks zooms out first, and then to the new one.
void CameraController::SetPositionScale(const CameraInfo& move) {
    if (move.NewScale == 0) {
        // A scale of 0 drops the whole move, position included.
        return;
    }
    SetPosition(move, false);
    CameraInfo zoom = move;
    if (move.CameraTweenScaleType == CameraTweenType::TankSwitcherCurve) {
        // With a duration of 2, the first second goes to the scale of the move and the next to
        // that of the team. The latter is chosen only when the task runs, so it goes by the camera
        // state of that moment.
        zoom.Duration = tweenOnFlyToCurrentTeamTargeting / 2;
        setPositionTask = Scheduler::CallMethodWithDelay(
            this,
            [this, zoom]() mutable {
                zoom.NewScale = ScaleAfterSwitch(zoom.Tanks);
                SetScale(zoom);
            },
            zoom.Duration);
    }
    if (zoom.NewScale != CameraInfo::KEEP_SCALE) {
        SetScale(zoom);
    }
}

// Of the player's own team, the player's tank is what matters; both teams together are shown as they are.
static bool ShowsPlayer(const std::vector<Tank*>& shown) {
    IBattle* const battle = IBattle::Current();
    return battle && shown == battle->PlayerTeam() && battle->PlayerTank() && battle->PlayerTank()->IsAlive();
}

float CameraController::ScaleAfterSwitch(const std::vector<Tank*>& team) const {
    const bool isClose = LevelManager::Instance()->Is1x1State() ||
                         (ShowsPlayer(team) && cameraState != CameraState::FollowWeaponsFromMe);
    return isClose ? settings.startScale : settings.minScale;
}

// A place is shown together with all tanks, as far as the view reaches: the lowest of them a little below the middle,
// so that no one stands behind the controls.
Vector2 CameraController::FramedPosition(Vector2 place, float atScale) const {
    const Vector2 reach = Reach(atScale);
    std::vector<Vector2> shown;
    for (Tank* tank : IBattle::Current()->Tanks()) {
        if (tank->IsAlive()) {
            shown.push_back(XY(tank->Position()));
        }
    }
    // Each clamp may undo the one before, so the last point is sure to be within reach. With a
    // reach of 1300, tanks at x = 0 and 4000, the latter being the place, and a centre of 3000,
    // the clamps give 1300 and then 2700: the first tank is out of view.
    shown.push_back(place);  // the last one counts most
    const float lowest = std::ranges::min(shown, {}, &Vector2::y).y;
    Vector2 centre((settings.minX + settings.maxX) / 2, lowest + settings.tankOnScreenPositionY * View(atScale).y);
    for (const Vector2& point : shown) {
        centre = glm::clamp(centre, point - reach, point + reach);
    }
    return centre;
}

std::optional<Vector2> CameraController::FramedTanks(const std::vector<Tank*>& shown, float atScale) const {
    if (!LevelManager::Instance()->Is1x1State() && ShowsPlayer(shown)) {
        return FramedPosition(XY(IBattle::Current()->PlayerTank()->Position()), atScale);
    }
    Vector2 sum(0.0f);
    int count = 0;
    for (Tank* tank : shown) {
        if (tank->IsAlive()) {
            // The mean is taken of the framed views, not of the tanks, so each tank brings in its
            // own clamping.
            sum += FramedPosition(XY(tank->Position()), atScale);
            ++count;
        }
    }
    return count > 0 ? std::optional(sum / static_cast<float>(count)) : std::nullopt;
}

void CameraController::SetPositionTank(const CameraInfo& move) {
    CameraInfo flight = move;
    const float finalScale = move.NewScale == CameraInfo::KEEP_SCALE ? scale : move.NewScale;
    // Framed for the scale at the end of the flight, because the reach depends on it.
    const std::optional<Vector2> place = FramedTanks(move.Tanks, finalScale);
    if (!place) {
        return;
    }
    flight.Position = WithZ(*place);
    // For a place already in view the camera doesn't zoom out and in again; it goes straight to
    // the start scale.
    if (IsVisibleObject(flight.Position)) {
        if (flight.CameraTweenScaleType == CameraTweenType::TankSwitcherCurve) {
            flight.NewScale = settings.startScale;
        }
        flight.CameraTweenScaleType = CameraTweenType::Default;
    }
    SetPositionScale(flight);
    // SetPosition may have refused the state, and then there is no flight to aim. The tanks are
    // noted only now because TweenPositionTo clears them.
    if (cameraState == flight.InputCameraState) {
        tankFlight = {.NewScale = finalScale, .Tanks = move.Tanks};
    }
}
