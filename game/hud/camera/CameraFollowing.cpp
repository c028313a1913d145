/*
 * Chooses what the battle camera looks at as the battle goes on. Each change of the level state
 * starts a flight or sets the camera state, and UpdateCamera then follows weapons or tanks by that
 * state. A player's swipe suspends the following, unless the player's own tank is driving.
 * damagedTank carries a tank thrown by a shot over to the delay after it, when the camera looks at
 * it. CustomUpdate corrects a flight to tanks under way and lays the shake over the position.
 */
#include "ArrayExtention.h"
#include "Camera.h"
#include "CameraController.h"
#include "LevelManager.h"
#include "Tank.h"
#include "Time.h"
#include "VibrationManager.h"
#include "WeaponGeneral.h"

void CameraController::Level_OnLevelStateChanged(LevelState newState, LevelState) {
    // Every new phase takes the view back from the player's fingers.
    isSwipe = false;
    switch (newState) {
        case LevelState::Prepare:
            // Lifts the block that the result screen or the menu has set; without this
            // SetCameraPosition would do nothing in the next battle.
            shouldDisablePositionSet = false;
            EnterState(CameraState::None);
            playerChoice.scale = enemyChoice.scale = settings.minScale;
            break;
        case LevelState::FirstTeamTargeting:
        case LevelState::SecondTeamTargeting:
            FlyToTeam();
            break;
        case LevelState::FirstTeamShoot:
        case LevelState::SecondTeamShoot:
            StartShot();
            break;
        case LevelState::EffectDelay:
            if (damagedTank) {
                LookAt(damagedTank->Position());
            } else {
                ComeBack();
            }
            break;
        case LevelState::BonusTime:
            // Makes room for the next shot: while a tank is noted, only the player's own can
            // replace it.
            damagedTank = nullptr;
            break;
        default:
            break;
    }
}

// The first turn shows both teams, so that the player sees what it is all about; a high window has no room for them.
void CameraController::FlyToTeam() {
    IBattle& battle = *IBattle::Current();
    Tank* const player = battle.PlayerTank();
    std::vector<Tank*> shown = battle.CurrentTeam();
    EnterState(CameraState::FollowTank);
    // The view returns to the scale this player chose, which Prepare has set to minScale.
    float newScale = PlayerChoice().scale;
    const bool isBeginning = battle.RoundNumber() < 2 || battle.GetLevelType() == LevelType::LevelTutorial;
    if (Contains(shown, player) && player->IsAlive() && isBeginning && GetCamera().Aspect() > 1) {
        shown = battle.Tanks();
        newScale = settings.minScale;
    }
    SetPositionTank({.Duration = tweenOnFlyToCurrentTeamTargeting, .NewScale = newScale, .Tanks = shown});
}

void CameraController::StartShot() {
    IBattle& battle = *IBattle::Current();
    // Makes FollowWeapons begin with a flight to the shot again before it follows closely.
    isWasStartPositionTween = false;
    tankFlight.Tanks.clear();  // it may still be on its way to them
    startShootScale = scale;
    EnterState(Contains(battle.CurrentTeam(), battle.PlayerTank()) ? CameraState::FollowWeaponsFromMe
                                                                   : CameraState::FollowWeapons);
}

void CameraController::LookAt(Vector3 position) {
    TweenPositionTo(Constrain(FramedPosition(XY(position), scale), false).position, 1, CameraTweenType::Default);
}

// A shot that has left the field has taken it along. The next turn begins soon.
void CameraController::ComeBack() {
    constexpr float DURATION = 0.4f;
    IBattle& battle = *IBattle::Current();
    const bool isLost = std::ranges::none_of(
        battle.Tanks(), [this](Tank* tank) { return tank->IsAlive() && IsVisibleObject(tank->Position()); });
    // The view stays as it is while a living tank is visible, and also when none of the shooters
    // is alive, since FramedTanks then gives nothing.
    if (const auto shooters = isLost ? FramedTanks(battle.CurrentTeam(), scale) : std::nullopt) {
        TweenPositionTo(Constrain(*shooters, false).position, DURATION, CameraTweenType::Default);
    }
}

// The garage uses the same camera in its own way.
void CameraController::GameManager_OnGameStateChanged(GameState, GameState state) {
    if (state == GameState::Result || state == GameState::Menu) {
        // Holds until the next Prepare. ForceSetCameraZoom doesn't ask this flag, so the garage
        // can still place the camera.
        shouldDisablePositionSet = true;
        EnterState(CameraState::Nothing);
        StopTweens();
        Scheduler::UnscheduleTask(setPositionTask);
    }
}

void CameraController::Level_OnTankDeathEvent(Tank* tank) {
    if (IBattle::Current()->GetLevelType() != LevelType::LevelTournament) {
        LookAt(tank->Position());
    }
}

// The player's own tank is what counts most.
void CameraController::Level_OnTankIsFlyAfterExplode(Tank* tank) {
    IBattle& battle = *IBattle::Current();
    const bool concernsPlayer =
        LevelManager::Instance()->Is1x1State() || Contains(battle.CurrentTeam(), battle.PlayerTank());
    // The first tank thrown is kept: if A flies and then B, A stays, but the player's tank takes
    // the place of either.
    if (concernsPlayer && IsShootState(battle.CurrentLevelState()) && (!damagedTank || tank == battle.PlayerTank())) {
        damagedTank = tank;
    }
}

CameraController::Choice& CameraController::PlayerChoice() {
    IBattle* const battle = IBattle::Current();
    // The tank that counts as the player's tells whose turn at the device it is. The result is a
    // reference, so writing to it changes that player's own choice.
    const bool isSecondPlayer = battle && battle->GetLevelType() == LevelType::OneVsOneLevel &&
                                Contains(battle->SecondTeamTanks(), battle->PlayerTank());
    return isSecondPlayer ? enemyChoice : playerChoice;
}

void CameraController::UpdateCamera(const std::vector<Tank*>& currentTeam,
                                    const std::vector<Ref<WeaponGeneral>>& weapons, Tank* currentTank) {
    const bool isPlayerDriving =
        currentTank == IBattle::Current()->PlayerTank() && currentTank && IsDriving(currentTank->MovingState());
    if (isSwipe && !isPlayerDriving) {
        return;
    }
    if (cameraState == CameraState::FollowWeaponsFromMe || cameraState == CameraState::FollowWeapons) {
        FollowWeapons(weapons, currentTank);
    } else if ((cameraState == CameraState::FollowTank || cameraState == CameraState::FollowMoveByTank) &&
               IBattle::Current()->GetLevelType() != LevelType::LevelTutorial) {
        FollowTanks(currentTeam, currentTank);
    }
}

void CameraController::AimFlight() {
    // Tanks that have left the battle must go before FramedTanks reads them. With an empty list
    // nobody is found and the flight keeps its end.
    std::erase_if(tankFlight.Tanks, [](Tank* tank) { return !Contains(IBattle::Current()->Tanks(), tank); });
    CameraTweenPosition* const flight = Get<CameraTweenPosition>();
    if (const auto place = FramedTanks(tankFlight.Tanks, tankFlight.NewScale); place && flight && flight->IsRun()) {
        flight->endPosition = *place;
    }
}

// Eases towards the target, never beyond it, and never faster than the limit allows.
void CameraController::MoveSmoothly(Vector2 target, float deltaTime) {
    constexpr float SMOOTH_DAMP_TIME = 0.02f;
    constexpr float SMOOTH_DAMP_MAX_SPEED = 23000;
    constexpr float OMEGA = 2 / SMOOTH_DAMP_TIME;
    const float x = OMEGA * deltaTime;
    // Approximates the exponential decay of a damped spring that starts at rest in each call. A
    // deltaTime of 0.02 gives x = 2 and decay = 1 / 6.8, so 3 / 6.8, about 44% of the distance, is
    // left.
    const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    Vector2 away = CameraPosition() - target;
    if (const float length = Length(away); length > SMOOTH_DAMP_MAX_SPEED * SMOOTH_DAMP_TIME) {
        // Distances above 23000 * 0.02 = 460 count as 460, which bounds the step.
        away *= SMOOTH_DAMP_MAX_SPEED * SMOOTH_DAMP_TIME / length;
    }
    const Vector2 moved = CameraPosition() - away + (away + OMEGA * away * deltaTime) * decay;
    // A positive product means that the step went past the target in the direction of travel; the
    // camera then stops on it.
    const bool isBeyond = glm::dot(target - CameraPosition(), moved - target) > 0;
    SetCameraPosition(isBeyond ? target : moved);
}

void CameraController::FollowTanks(const std::vector<Tank*>& team, Tank* tank) {
    constexpr float SMOOTH_FACTOR_FOLLOW_TANK = 2.5f;
    if (LevelManager::Instance()->Is1x1State() || tank == IBattle::Current()->PlayerTank()) {
        // A player who has zoomed keeps that view, until his tank would leave it.
        if (tank) {
            const Vector2 place = XY(tank->Position());
            // At the usual scale the view is framed anew; otherwise it moves only as far as
            // needed. With a reach of 1300 and the tank at x = 5000, a camera at 3000 goes towards
            // 3700, and one at 4500 stays.
            const bool isUsualView = !isSwipe && PlayerChoice().scale == settings.startScale;
            MoveSmoothly(isUsualView ? FramedPosition(place, scale)
                                     : glm::clamp(CameraPosition(), place - Reach(scale), place + Reach(scale)),
                         Time::Delta() / SMOOTH_FACTOR_FOLLOW_TANK);
        }
        return;
    }
    const CameraTweenScale* const zoom = Get<CameraTweenScale>();
    // This runs again and again during a turn. Without asking where the zoom ends, it would start
    // anew each time and never get there.
    if (!zoom || zoom->endScale != settings.minScale) {
        SetScale({.Duration = 2, .NewScale = settings.minScale});
    }
    if (const std::optional<Vector2> place = FramedTanks(team, scale)) {
        MoveSmoothly(*place, Time::FixedStep());
    }
}

void CameraController::FollowWeapons(const std::vector<Ref<WeaponGeneral>>& weapons, const Tank* tank) {
    Vector2 sum(0.0f);
    int count = 0;
    for (const WeaponGeneral* weapon : weapons) {
        // Only shots of the current tank count, and several are followed at their mean: two at x =
        // 1000 and 3000 give 2000.
        if (weapon && !weapon->mustNotCameraFollow && weapon->TankOwner == tank) {
            sum += XY(weapon->Position());
            ++count;
        }
    }
    if (count == 0) {
        return;
    }
    const Vector2 place = FramedPosition(sum / static_cast<float>(count), scale);
    if (isWasStartPositionTween) {
        MoveSmoothly(place, Time::FixedStep());
        return;
    }
    const Vector2 target = Constrain(place, false).position;
    CameraTweenPosition* const flight = Get<CameraTweenPosition>();
    // A flight under way, even one begun before the shot, is turned to the shot instead of
    // restarted, so its time runs on. The target moves with the weapons.
    if (flight && flight->IsRun()) {
        flight->endPosition = target;
        return;
    }
    TweenPositionTo(target, shootTweenDuration, CameraTweenType::StartWeaponFly);
    SetScale({.Duration = 1, .NewScale = scaleMaxWeaponFollow});
    // Comes after TweenPositionTo, since there may be no position tween before it. From then on
    // MoveSmoothly takes over.
    Ref(Get<CameraTweenPosition>())->SetOnFinishedDelegate([this] { isWasStartPositionTween = true; });
}

static VibrationType VibrationOf(CameraShakeType type) {
    switch (type) {
        case CameraShakeType::MediumShake:
            return VibrationType::ImpactMedium;
        case CameraShakeType::HardShake:
            return VibrationType::ImpactHeavy;
        case CameraShakeType::EasyShake:
            return VibrationType::Selection;
        default:
            return VibrationType::None;
    }
}

void CameraController::ApplyShakeWithDuration(float duration, float amplitude, bool isTapticEnable,
                                              CameraShakeType shakeType, bool isKeepStartPosition) {
    if (shakeType == CameraShakeType::None) {
        return;
    }
    const auto known = std::ranges::find(curvesForCameraShake, shakeType, &CurvesForCameraShake::CameraShakeType);
    if (shakeType == CameraShakeType::Default || known == curvesForCameraShake.end()) {
        // Only here does maxShake apply: an amplitude of 1500 becomes 1000 by default. A type with
        // an entry brings its own duration and amplitude instead of those passed in.
        shake = {.duration = duration, .amplitude = std::min(amplitude, maxShake)};
    } else {
        // The shake points into curvesForCameraShake, so that list must not change while it runs.
        shake = {.curves = &*known, .duration = known->duration, .amplitude = known->amplitude};
    }
    shake.isKeepStartPosition = isKeepStartPosition;
    const VibrationType vibration = VibrationOf(shakeType);
    if (isTapticEnable && vibration != VibrationType::None) {
        VibrationManager::PlayVibration(vibration);
    }
}

void CameraController::CustomUpdate(float deltaTime) {
    AimFlight();  // also before the first turn
    if (shake.IsRunning() && !shouldDisablePositionSet) {
        const Vector2 place = CameraPosition();
        // The slide is replaced, not added to the last one, so the shake doesn't make the camera
        // drift. Near a border it is cut to what the limits allow.
        shakeSlide = WithinLimits(place + shake.Step(deltaTime)) - place;
        // Sets the position directly, because SetCameraPosition refuses while a shake keeps its
        // start position.
        Component::SetPosition(WithZ(place + shakeSlide, Position().z));
    }
}
