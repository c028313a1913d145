/*
 * Moves and zooms the battle's camera, at once or by tweens on its owner. A flight to tanks starts
 * in SetPositionTank, which picks the place, and goes through SetPositionScale to SetPosition and
 * SetScale, which start the tweens. Moves bring a camera state with them, and one that ranks too
 * low in cameraStatePriorityList doesn't change the position. The limits of the position depend on
 * the scale, so a new scale also places the camera anew.
 */
#include "CameraController.h"

#include "Camera.h"
#include "GameManager.h"
#include "Level.h"
#include "LevelManager.h"
#include "Tank.h"

COMPONENT(CameraController);

void CurvesForCameraTweens::Describe(Fields& fields) { FIELDS(CameraTweenType, AnimationCurve); }

void CurvesForCameraShake::Describe(Fields& fields) {
    FIELDS(CameraShakeType, xAnimationCurve, yAnimationCurve, amplitude, duration);
}

void CameraController::Describe(Fields& fields) {
    FIELDS(scaleMaxWeaponFollow, tweenScaleBounceOnBorderDuration, tweenOnFlyToCurrentTeamTargeting,
           decelerationSwipeMultiplier, shootTweenDuration, maxShake, cameraStatePriorityList, curvesForCameraTweens,
           curvesForCameraShake);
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
}

void CameraController::OnDestroy() {
    SingletonComponent::OnDestroy();
    SetCurrent(nullptr);
}

Camera& CameraController::GetCamera() const { return *Ref(Get<Camera>()); }

Vector2 CameraController::View() const { return GetCamera().HalfView() * 2.0f; }

float CameraController::RelativeScale() const { return settings.minScale > 0 ? scale / settings.minScale : 1.0f; }

void CameraController::SetCameraPosition(Vector2 value) {
    if (!shouldDisablePositionSet) {
        // The wider swipe limits hold only while a swipe has the view stretched; otherwise the
        // place is pulled inside the normal ones.
        const bool isStretched = limited.IsStretched() && isSwipe;
        Component::SetPosition(WithZ(limits.Constrain(value, scale, isStretched).position, Position().z));
    }
}

void CameraController::SetScaleImmediately(float value) {
    if (value != scale && value > 0) {
        scale = value;
        GetCamera().orthographicSize = HALF_HEIGHT * scale;
        SetCameraPosition(CameraPosition());
    }
}

// The scale comes first, because setting it may pull the camera inside the limits. The position is
// then written directly, past the limits and shouldDisablePositionSet.
void CameraController::ForceSetCameraZoom(Vector2 position, float value) {
    StopTweens();
    SetScaleImmediately(value);
    Component::SetPosition(WithZ(position, Position().z));
}

void CameraController::SetStartCameraSettings(const LevelCameraSettings& value) {
    settings = value;
    // The limits are made twice: the first, with an empty view, only serve to get the widest
    // scale, which gives the view for the second. With an aspect of 1.5 and a widest scale of 2,
    // that view is 6 by 4 times HALF_HEIGHT.
    limits = CameraLimits(settings, {});
    const float widest = limits.WidestScale();
    limits = CameraLimits(settings, Vector2(GetCamera().Aspect(), 1) * (2 * HALF_HEIGHT * widest));
    SetScaleImmediately(settings.startScale);
}

// A state that the list lacks ranks below all that it has.
bool CameraController::CanChangeCameraState(CameraState newState) const {
    // A rank is the place in the list, or its length for a state that isn't there. With three
    // states listed, the second (1) gives way to the first (0) and to itself, but not to the third
    // (2) or an unlisted one (3).
    const auto rank = [this](CameraState state) {
        const auto& list = cameraStatePriorityList;
        return std::find(list.begin(), list.end(), state) - list.begin();
    };
    return rank(newState) <= rank(cameraState);
}

// One state is remembered. Entering the present one again would make both the same, so SetPosition
// calls this only for a change.
void CameraController::EnterState(CameraState state) { previousState = std::exchange(cameraState, state); }

void CameraController::ChangeCameraStateIgnorePriority(CameraState state) { EnterState(state); }

bool CameraController::IsVisibleObject(Vector3 point) const {
    const Vector2 away = glm::abs(XY(point) - CameraPosition());
    return away.x < View().x / 2 && away.y < View().y / 2;
}

void CameraController::ApplyCurve(TweenerBase& tween, CameraTweenType type) const {
    const auto known =
        std::find_if(curvesForCameraTweens.begin(), curvesForCameraTweens.end(),
                     [type](const CurvesForCameraTweens& entry) { return entry.CameraTweenType == type; });
    // The default type eases in and out. Another type runs linearly under its curve, and one
    // without an entry gets a straight line.
    tween.useCurve = type != CameraTweenType::Default;
    tween.method = tween.useCurve ? Method::Linear : Method::EaseInOut;
    tween.animationCurve = known == curvesForCameraTweens.end() ? Curve::Linear(0, 0, 1, 1) : known->AnimationCurve;
}

void CameraController::TweenPositionTo(const CameraInfo& move, Vector2 target) {
    ApplyCurve(*CameraTweenPosition::SetPosition(Owner(), target, move.Duration), move.CameraTweenPositionType);
}

void CameraController::StopTweens() {
    for (CameraTweener* tween : Owner().GetAll<CameraTweener>()) {
        tween->SetEnabled(false);
    }
}

void CameraController::SetPosition(const CameraInfo& move, bool mustConstrainedPosition) {
    const CameraState wanted = move.InputCameraState;
    if (wanted != cameraState) {
        if (!CanChangeCameraState(wanted)) {
            return;
        }
        EnterState(wanted);
    }
    Vector2 target = XY(move.Position);
    if (mustConstrainedPosition) {
        // OffsetY is a share of the view's height: 0.1 raises the target by 1 when the view is 10
        // high. A move that isn't constrained ignores it.
        target = limits.Constrain(target + Vector2(0, View().y * move.OffsetY), scale, false).position;
    }
    TweenPositionTo(move, target);
    // The delay counts from the start of the flight: 1 second of flight and a ChangeStateDelay of
    // 0.5 make 1.5. A state that has come in meanwhile is left alone.
    setPositionTask = Scheduler::CallMethodWithDelay(
        this,
        [this, wanted, mustReturn = move.MustChangeStateAfter] {
            if (cameraState == wanted && mustReturn) {
                cameraState = previousState;
            }
        },
        move.ChangeStateDelay + move.Duration);
}

void CameraController::SetScale(const CameraInfo& move, bool isIfTweenDisable) {
    CameraTweenScale* const running = Get<CameraTweenScale>();
    // A zoom under way gets a new goal and keeps its time and curve instead of starting over.
    if (isIfTweenDisable && running && running->IsRun()) {
        running->endScale = move.NewScale;
        return;
    }
    ApplyCurve(*CameraTweenScale::SetScale(Owner(), move.NewScale, move.Duration), move.CameraTweenScaleType);
}

// A switch between tanks zooms out first, and then to the new one.
void CameraController::SetPositionScale(const CameraInfo& move) {
    // A scale of 0 drops the flight as well as the zoom; KEEP_SCALE is the value for flying
    // without this zoom.
    if (move.NewScale == 0) {
        return;
    }
    SetPosition(move, false);
    CameraInfo zoom = move;
    if (move.CameraTweenScaleType == CameraTweenType::TankSwitcherCurve) {
        // Of 2 seconds, one goes to NewScale and one to the scale for the new team. That scale is
        // worked out in the delayed call, so it follows who is alive and which state holds by
        // then.
        zoom.Duration = tweenOnFlyToCurrentTeamTargeting / 2;
        setPositionTask = Scheduler::CallMethodWithDelay(
            this,
            [this, zoom]() mutable {
                zoom.NewScale = ScaleAfterSwitch(zoom.Tanks);
                SetScale(zoom, false);
            },
            zoom.Duration);
    }
    if (zoom.NewScale != CameraInfo::KEEP_SCALE) {
        SetScale(zoom, false);
    }
}

float CameraController::ScaleAfterSwitch(const std::vector<Tank*>& team) const {
    Tank* const player = IBattle::Current() ? IBattle::Current()->PlayerTank() : nullptr;
    const bool isPlayersTeam = std::find(team.begin(), team.end(), player) != team.end();
    const bool showsPlayer = isPlayersTeam && player->IsAlive() && cameraState != CameraState::FollowWeaponsFromMe;
    // A 1x1 match gives startScale whoever is in the team; the rest of the conditions matter only
    // outside of it.
    return LevelManager::Instance()->Is1x1State() || showsPlayer ? settings.startScale : settings.minScale;
}

// The tank stands a little below the middle of the picture.
Vector2 CameraController::FramedPosition(const Tank& tank) const {
    // With a view 10 high, a tankOnScreenPositionY of 0.1 puts the middle 1 above the tank. The
    // height is that of the present scale, not of the one a zoom is heading for.
    return XY(tank.Position()) + Vector2(0, settings.tankOnScreenPositionY * View().y);
}

void CameraController::SetPositionTank(const CameraInfo& move) {
    Vector2 sum(0.0f);
    int count = 0;
    for (Tank* tank : move.Tanks) {
        if (tank->IsAlive()) {
            sum += FramedPosition(*tank);
            ++count;
        }
    }
    // With no living tank the camera stays, and the average below isn't divided by 0.
    if (count == 0) {
        return;
    }
    Tank* const player = IBattle::Current()->PlayerTank();
    const bool isPlayersTeam = std::find(move.Tanks.begin(), move.Tanks.end(), player) != move.Tanks.end();
    const bool showsPlayer = !LevelManager::Instance()->Is1x1State() && isPlayersTeam && player->IsAlive();

    CameraInfo flight = move;
    flight.Position = WithZ(showsPlayer ? FramedPosition(*player) : sum / static_cast<float>(count));
    // A place already in view needs no zoom out: with the default curve SetPositionScale goes
    // straight to startScale. The switch curve has to be tested before it is replaced.
    if (IsVisibleObject(flight.Position)) {
        if (flight.CameraTweenScaleType == CameraTweenType::TankSwitcherCurve) {
            flight.NewScale = settings.startScale;
        }
        flight.CameraTweenScaleType = CameraTweenType::Default;
    }
    SetPositionScale(flight);
}
