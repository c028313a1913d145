/*
 * Runs two scripted battles, told apart by whether the battle count is zero, as a chain of steps
 * laid over the turns of Level. A targeting state leads to BeginTurn, which moves the step on;
 * closing the popup, the end of the crate, the choice of the weapon and Fire move it on within a
 * turn. SetCurrentTutorialState enters a step together with its hints, weapon and dots, while the
 * wait after a nuke is written straight into the field. FixedUpdate watches the aim or the drive,
 * and ExplodeOnTeam reads the step to decide what a blow does.
 */
#include "LevelTutorial.h"

#include "AnalyticsManager.h"
#include "AudioManager.h"
#include "Ballistics.h"
#include "BattleDisplays.h"
#include "BonusManager.h"
#include "CharacterManager.h"
#include "GUIManager.h"
#include "GameManager.h"
#include "IArmedWeapon.h"
#include "IGameScreen.h"
#include "LevelManager.h"
#include "PopupType.h"
#include "PositiveFeedback.h"
#include "ProgressManager.h"
#include "Scheduler.h"
#include "Tank.h"
#include "TankType.h"
#include "TrajectoryDrawer.h"
#include "TutorialHints.h"
#include "TutorialPopup.h"
#include "WeaponType.h"

COMPONENT(LevelTutorial);

using enum TutorialState;

static void Arm(Tank& tank, WeaponType type) {
    tank.ChangeWeapon(CharacterManager::Instance()->WeaponByType(type), -1);
}

void LevelTutorial::Describe(Fields& fields) {
    Level::Describe(fields);
    FIELDS(hints, targetingTutorialShootAngle, targetingTutorialSecondShootAngle, secondTargetingShootAngle,
           startTankBarrelAngle, startDragRatio, firstHitDamagePercent, secondHitDamage,
           firstAITargetingBeforMovingDelay, firstAITargetingMovingState, firstAITargetingMovingDuration,
           firstAITargetingDelay, firstAIShootAngle, firstAIShootRatio);
}

void LevelTutorial::Awake() {
    Level::Awake();
    ITutorial::SetCurrent(this);
}

void LevelTutorial::OnDestroy() {
    // Another level may have registered itself by now, and clearing without this check would drop
    // that one.
    if (ITutorial::Current() == this) {
        ITutorial::SetCurrent(nullptr);
    }
    Level::OnDestroy();
}

void LevelTutorial::OnEnable() {
    Level::OnEnable();
    Listen(TutorialPopup::OnTutorialClose, &LevelTutorial::TutorialPopup_OnTutorialClose);
    Listen(BonusManager::OnBoxWasDropped, &LevelTutorial::BonusManager_OnBoxWasDropped);
}

bool LevelTutorial::IsFirstTutorialMatch() const { return ProgressManager::Instance()->BattleCount() == 0; }

Tank* LevelTutorial::EnemyTank() const { return secondTeamTanks.front(); }

// Fire, CheckAim and the locks on weapon and fire control all hang on this list. A new step with a
// shot has to be added here, or the player's fire is ignored in it.
bool LevelTutorial::IsAiming() const {
    return currentTutorialState == FirstTutorialFirstTargeting ||
           currentTutorialState == FirstTutorialSecondTargeting ||
           currentTutorialState == SecondTutorialWeaponBeforeFire ||
           currentTutorialState == SecondTutorialTargetingAgain;
}

bool LevelTutorial::IsDisableTankControl() const { return currentTutorialState != SecondTutorialTargeting; }

void LevelTutorial::FillListTankTypes() {
    LevelManager& choices = *LevelManager::Instance();
    choices.currentSessionTankTypeLeftPlayer = TankType::Abrams;
    choices.currentSessionTankTypeRightPlayer = TankType::Koalitsia;
    choices.currentSessionWeaponLeftPlayer = {std::make_shared<WeaponBarInfo>(WeaponType::BigShot)};
    choices.currentSessionWeaponRightPlayer = {std::make_shared<WeaponBarInfo>(WeaponType::Frostblast)};
    Level::FillListTankTypes();
}

// Shows the field, then the enemy's team, then the player's, and then lets the turns go on. In the
// second lesson the crate is made after that, 1500 to the right of the player and 2000 up.
Routine LevelTutorial::ReviewTanks() {
    constexpr float FIELD_DURATION = 1.6f;
    const Vector3 CRATE_OFFSET(1500, 2000, 0);
    ShowField();
    co_await Seconds(FIELD_DURATION);
    for (const std::vector<Tank*>* team : {&secondTeamTanks, &firstTeamTanks}) {
        ShowTeam(*team);
        co_await Seconds(startTankReviewSlideDuration);
    }
    ContinueAfter(TurnEvent::TeamsShown);
    if (!IsFirstTutorialMatch()) {
        BonusManager::Instance()->CreateBonusBox(PlayerTank()->Position() + CRATE_OFFSET, false, "");
    }
}

// The enemy never gets a turn in the second lesson.
void LevelTutorial::SetCurrentLevelState(LevelState value) {
    // A nuke that met nothing arrives here still in SecondTutorialPlayerShoot, one whose blow the
    // enemy outlived is already in the wait, so both count. EffectDelay then becomes the player's
    // next targeting turn. Once the battle is over the state passes unchanged, so that it can end.
    const bool wasNuke =
        currentTutorialState == SecondTutorialPlayerShoot || currentTutorialState == SecondTutorialTargetingAgainWait;
    if (value == LevelState::EffectDelay && wasNuke && !IsOver()) {
        currentTutorialState = SecondTutorialTargetingAgainWait;
        value = LevelState::FirstTeamTargeting;
    }
    Level::SetCurrentLevelState(value);
}

void LevelTutorial::ChangeLevelStateOldNew(LevelState previousState, LevelState modeState) {
    Level::ChangeLevelStateOldNew(previousState, modeState);
    if (modeState == LevelState::Prepare) {
        Report(AnalyticsKeys::TUTORIAL_1_START, AnalyticsKeys::TUTORIAL_2_START);
    } else if (IsTargetingState(modeState)) {
        // The battle screen prepares each turn, too, and comes last.
        Scheduler::CallMethodWithDelay(this, &LevelTutorial::BeginTurn, 0);
    }
}

// Moves the script on when a targeting turn starts. The first lesson goes round from the player's
// shot to the enemy's and back to aiming; a step that isn't listed stays as it is.
void LevelTutorial::BeginTurn() {
    if (IsOver()) {
        return;
    }
    switch (currentTutorialState) {
        case None:
            SetCurrentTutorialState(IsFirstTutorialMatch() ? FirstTutorialPopup : SecondTutorialPopup);
            break;
        case FirstTutorialPlayerShoot:
            SetCurrentTutorialState(FirstTutorialAIShoot);
            break;
        case FirstTutorialAIShoot:
            // A wounded enemy means that the first hit has landed. At full health the first aim is
            // repeated, as often as it takes.
            SetCurrentTutorialState(EnemyTank()->HealthPoints() < EnemyTank()->MaxHealthPoints()
                                        ? FirstTutorialSecondTargeting
                                        : FirstTutorialFirstTargeting);
            break;
        case SecondTutorialTargetingAgainWait:
            SetCurrentTutorialState(SecondTutorialTargetingAgain);
            break;
        default:
            break;
    }
}

void LevelTutorial::SetCurrentTutorialState(TutorialState state) {
    // Stored before the switch, because Explain may enter the next step from within this call, and
    // the handler it uses reads the field.
    currentTutorialState = state;
    // Forgetting the last verdict makes CheckAim speak and light up again in the new step, even if
    // the aim hasn't changed.
    wasAimRight.reset();
    hints->ShowStep(state);
    PlayerTank()->TrajectoryDrawer()->SetTutorialTrajectoryActive(false);
    switch (state) {
        case FirstTutorialPopup:
            Explain(&TutorialPopup::EnableShootTutorial);
            break;
        case FirstTutorialFirstTargeting:
            BeginAim(WeaponType::BigShot);
            ShowWay(targetingTutorialShootAngle);
            break;
        case FirstTutorialSecondTargeting:
            BeginAim(WeaponType::BigShot);
            ShowWay(targetingTutorialSecondShootAngle);
            break;
        case FirstTutorialAIShoot:
            Arm(*EnemyTank(), WeaponType::Frostblast);
            StartRoutine(FirstAIShootRoutine());
            break;
        case SecondTutorialPopup:
            Explain(&TutorialPopup::EnableMoveTutorial);
            break;
        case SecondTutorialTargeting:
            BeginAim(WeaponType::BigShot);
            break;
        case SecondTutorialChooseWeapon:
            // Tank control is locked from this step on, so a tank that still rolls has to be
            // halted here.
            PlayerTank()->ForceStop();
            hints->HideArrow();
            hints->ShowLight(TutorialHints::Light::WeaponChoose);
            GiveWeapons();
            break;
        case SecondTutorialWeaponBeforeFire:
            // Unlike the other aiming steps this one doesn't call BeginAim, so the weapon just
            // chosen and the barrel stay as they are.
            ShowWay(secondTargetingShootAngle);
            break;
        case SecondTutorialTargetingAgain:
            BeginAim(WeaponType::Nuke);
            ShowWay(secondTargetingShootAngle);
            break;
        default:
            break;
    }
}

void LevelTutorial::Explain(void (TutorialPopup::*what)()) {
    if (auto* const popup = GUIManager::ShowPopup<TutorialPopup>(PopupType::TutorialPopup)) {
        (popup->*what)();
    } else {
        // Without a popup no closing would be reported, and the lesson would stay on this step.
        TutorialPopup_OnTutorialClose();
    }
}

// Outside the two popup steps a closing does nothing, so a repeated event can't skip a step.
void LevelTutorial::TutorialPopup_OnTutorialClose() {
    if (currentTutorialState == FirstTutorialPopup) {
        SetCurrentTutorialState(FirstTutorialFirstTargeting);
    } else if (currentTutorialState == SecondTutorialPopup) {
        SetCurrentTutorialState(SecondTutorialTargeting);
    }
}

void LevelTutorial::BeginAim(WeaponType weapon) {
    Arm(*PlayerTank(), weapon);
    PlayerTank()->AngleOnChange(startDragRatio, startTankBarrelAngle);
}

// Dots on the way of a shot that leaves at that angle and meets the enemy.
void LevelTutorial::ShowWay(float degrees) {
    const Tank& player = *PlayerTank();
    const IArmedWeapon* const weapon = player.ArmedWeapon();
    const float fullSpeed = weapon ? weapon->FullSpeed() : 0;
    // Without a weapon or its speed there is nothing to divide by, and the dots stay off.
    if (fullSpeed > 0) {
        const Vector3 target = EnemyTank()->centerPoint->GetTransform().Position();
        // If the shot needs 600 and the full speed is 800, the ratio is 0.75 and the dots start at
        // 600. A need of 1000 is cut to a ratio of 1, and the dots then show a full shot that
        // misses the target.
        const float ratio = Clamp01(SpeedToHit(XY(player.WeaponSpawnPoint()), XY(target), degrees) / fullSpeed);
        PlayerTank()->TrajectoryDrawer()->SetTutorialTrajectory(degrees * DEGREES_TO_RADIANS, ratio * fullSpeed, ratio);
    }
}

// Both have all the shots that a lesson can take.
void LevelTutorial::GiveWeapons() {
    constexpr int NUKE_LEVEL = 3;
    Tank& player = *PlayerTank();
    player.availableWeapons.clear();
    player.weaponTypes.clear();
    for (const auto& [type, level] : {std::pair(WeaponType::BigShot, 1), std::pair(WeaponType::Nuke, NUKE_LEVEL)}) {
        const auto entry = std::make_shared<WeaponBarInfo>(type);
        entry->isRare = false;
        entry->level = level;
        entry->availableShootsCount = 2;
        player.SetAvailableWeapons({entry}, -1);
    }
    player.newWeaponTypes.push_back(WeaponType::Nuke);
}

WeaponType LevelTutorial::WantedWeapon() const {
    return currentTutorialState == SecondTutorialChooseWeapon ? WeaponType::Nuke : WeaponType::None;
}

void LevelTutorial::WeaponSelectOpen() {
    hints->HideHands();
    hints->ShowLight(TutorialHints::Light::None);
}

void LevelTutorial::WeaponChoosen(WeaponType weaponType) {
    // Outside the choosing step WantedWeapon gives None, which a choice of None would match; the
    // second test shuts that out.
    if (weaponType == WantedWeapon() && weaponType != WeaponType::None) {
        IGameScreen::Current()->SetIsNeedShowWeaponsBar(false);
        SetCurrentTutorialState(SecondTutorialWeaponBeforeFire);
    }
}

void LevelTutorial::FixedUpdate() {
    Level::FixedUpdate();
    if (!IsTargeting() || IsOver()) {
        return;
    }
    if (IsAiming()) {
        CheckAim();
    } else if (currentTutorialState == SecondTutorialTargeting) {
        CheckDrive();
    }
}

// He may fire with any aim; the words tell whether it is the one of the dots.
void LevelTutorial::CheckAim() {
    const bool isRight = PlayerTank()->TrajectoryDrawer()->AimEqualTutorial();
    // An empty value differs from both true and false, so the first look after a step change gets
    // through. Later looks act on a change of verdict, not on every physics step.
    if (wasAimRight != isRight) {
        wasAimRight = isRight;
        hints->Say(isRight ? TutorialHints::FIRE_KEY : TutorialHints::ADJUST_YOUR_AIM_KEY);
        // The stick is lit until the player's first shot; after that a wrong aim gets the words
        // without a light.
        const auto notYet = hasFired ? TutorialHints::Light::None : TutorialHints::Light::TargetStick;
        hints->ShowLight(isRight ? TutorialHints::Light::Fire : notYet);
        if (isRight) {
            hints->HideHands();
        }
    }
}

void LevelTutorial::CheckDrive() {
    Tank& player = *PlayerTank();
    if (!nukeBoxObject) {  // whoever has it
        SetCurrentTutorialState(SecondTutorialChooseWeapon);
        // The new step has just lit the weapon choice, and going on would replace that light with
        // one for driving.
        return;
    }
    // The crate is the sole way out of this step, so an empty tank is refilled on the spot.
    if (player.Engine()->IsOilFinished()) {
        player.Engine()->SetGasTankVolume(player.Engine()->MaxGasTankVolume());
    }
    // Driving left doesn't count, so the stick stays lit until the tank heads for the side where
    // the crate was dropped.
    const bool isDriving = player.MovingState() == MovingState::MoveRight;
    hints->ShowLight(isDriving ? TutorialHints::Light::Fuel : TutorialHints::Light::MoveStick);
}

void LevelTutorial::LateUpdate() {
    Level::LateUpdate();
    if (currentTutorialState == SecondTutorialTargeting && nukeBoxObject) {
        BattleDisplays::PlaceOver(hints->ShowArrow(), nukeBoxObject->GetTransform().Position(), {0, 70});
    }
}

void LevelTutorial::Fire() {
    // The enemy's routine fires through this method too, so the step may hold back the player
    // alone.
    const bool isPlayersTurn = &CurrentTeam() == &FirstTeamTanks();
    if (!CanFire() || (isPlayersTurn && !IsAiming())) {
        return;
    }
    if (isPlayersTurn) {
        hasFired = true;
        const bool isNuke = currentTutorialState == SecondTutorialWeaponBeforeFire ||
                            currentTutorialState == SecondTutorialTargetingAgain;
        // The shoot step ends IsAiming at once, so a second press does nothing while the shell
        // flies. ExplodeOnTeam and SetCurrentLevelState later tell by it which lesson's shot this
        // was.
        SetCurrentTutorialState(isNuke ? SecondTutorialPlayerShoot : FirstTutorialPlayerShoot);
    }
    ContinueAfter(TurnEvent::Fired);
    if (PositiveFeedback* const banner = CurrentPositiveFeedback()) {
        banner->StopFeedback();
    }
}

Routine LevelTutorial::FirstAIShootRoutine() {
    constexpr int DRIVES = 2;
    Tank& enemy = *EnemyTank();
    co_await Seconds(firstAITargetingBeforMovingDelay);
    // The count outlives the routine, so the enemy's turns go drive, drive, and then stand for the
    // rest of the battle.
    if (moveTankCount < DRIVES) {
        ++moveTankCount;
        enemy.SetMovingState(firstAITargetingMovingState);
        co_await Seconds(firstAITargetingMovingDuration);
        enemy.ForceStop();
    }
    co_await Seconds(firstAITargetingDelay);
    enemy.AngleOnChange(firstAIShootRatio, firstAIShootAngle);
    enemy.SetIsReadyForShot(true);
    Fire();
}

// What the player hits loses a fixed share, and nothing else harms the enemy.
void LevelTutorial::ExplodeOnTeam(const std::vector<Tank*>& team, const DamageInfo& blow, WeaponGeneral* weapon,
                                  const WeaponOnTerrainInfo* groundEffect, Mine* mine) {
    const bool isNuke = currentTutorialState == SecondTutorialPlayerShoot;
    if (&team == &firstTeamTanks) {
        Level::ExplodeOnTeam(team, blow, weapon, groundEffect, mine);
    } else if (isNuke || currentTutorialState == FirstTutorialPlayerShoot) {
        Tank& enemy = *EnemyTank();
        if (enemy.IsAlive() && Length(enemy.Position() - blow.position) < blow.radius) {
            const int percent = isNuke ? secondHitDamage : firstHitDamagePercent;
            // Multiplying comes first because the percent is a whole number: of 1000 points 53
            // percent is 530, while 53 / 100 alone would be 0. Two shares of 53 or of 62 percent
            // add up to more than full health.
            const int applied = enemy.ApplyHit(enemy.MaxHealthPoints() * percent / 100, blow);
            CountHit(enemy, applied, blow);
            ReportHit(enemy, applied, blow, weapon, groundEffect, mine);
        }
        if (isNuke && enemy.IsAlive()) {
            // Leaving the shoot step at once makes further blows of the same shot harmless. That
            // holds for a blow out of reach as well. The field is set directly, so hints and dots
            // aren't touched until the next turn.
            currentTutorialState = SecondTutorialTargetingAgainWait;
        }
    }
}

void LevelTutorial::FinishActions() {
    const bool hasWon = ResultType() == ResultScreenType::Win;
    // Sent before BattleFinish, as Report picks the lesson by the battle count at that moment.
    Report(AnalyticsKeys::TUTORIAL_1_FINISH, AnalyticsKeys::TUTORIAL_2_FINISH);
    if (hasWon) {
        {
            const CustomPrefs::Together together;
            ProgressManager::Instance()->BattleFinish(levelType, true);
            LevelManager::Instance()->KeepResult(levelType, ResultType(), true);
        }
        GameManager::Instance()->SetCurrentGameState(GameState::Result);
    } else {
        // A lost battle records no progress here, so the same lesson starts again.
        LevelManager::Instance()->StartTutorial(0.2f, true);
    }
    AudioManager::Instance()->PlaySingleAudioWithKey(hasWon ? "victory" : "defeat");
}

void LevelTutorial::Report(const char* ofFirst, const char* ofSecond) const {
    AnalyticsManager::SendEvent(
        IsFirstTutorialMatch() ? ofFirst : ofSecond,
        {{AnalyticsKeys::ParametersKeys::MINUTES_GAME, ProgressManager::Instance()->TotalGameMinutes()}});
}
