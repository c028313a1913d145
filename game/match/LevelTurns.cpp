/*
 * Carries a match through its turns. SetCurrentLevelState changes order.state, and
 * ChangeLevelStateOldNew starts the work that belongs to the new state: a turn, a shot, the pause
 * after it or the end. When a turn, shot or pause is over, a TurnEvent goes to ContinueAfter, and
 * TurnOrder::After names the state that follows such an event. FixedUpdate moves the weapons and
 * the camera according to the state, while Update runs the clock of the turn. SetActiveWeapons
 * passes weapons from the tanks to flying, which holds them until they end.
 */
#include "AimCircle.h"
#include "ArrayExtention.h"
#include "AudioManager.h"
#include "BattleDisplays.h"
#include "CharacterManager.h"
#include "CustomDebug.h"
#include "EffectsOnTerrainManager.h"
#include "GUIDamageInfoOverTank.h"
#include "GUIManager.h"
#include "IBattleCamera.h"
#include "IComputerOpponent.h"
#include "IGameScreen.h"
#include "Level.h"
#include "LevelManager.h"
#include "PositiveFeedback.h"
#include "ProgressManager.h"
#include "Scheduler.h"
#include "Tank.h"
#include "TankPointer.h"
#include "TerrainManager.h"
#include "Time.h"
#include "TrajectoryDrawer.h"
#include "WeaponGeneral.h"
#include "WeaponType.h"

// Listeners still read the former state from the match. A state that an action or a listener sets meanwhile is lost:
// what follows is always scheduled. While nobody is left on one side, a match can only begin or end.
void Level::SetCurrentLevelState(LevelState value) {
    // Setting the same state again matters only while it is waiting: that is how a state held back
    // by an empty side begins later.
    if (value == order.state && !order.isWaiting) {
        return;
    }
    if (value == order.state) {
        order.state = LevelState::EffectDelay;  // in which it has waited until now
    }
    IGameScreen* const screen = IGameScreen::Current();
    // Stands before the waiting test, so the damage of a shot reaches the screen even if the next
    // state is held back. When that state begins later, order.state is EffectDelay and this isn't
    // repeated.
    if (IsShootState(order.state) && screen) {
        screen->HandleRoundDamageInfo();
    }
    // A state that is held back is still stored in order.state, but neither its action nor its
    // listeners run until it is set again.
    const bool isWaiting = IsOver() && value != LevelState::Prepare && value != LevelState::Finish;
    if (!isWaiting) {
        // The first BonusTime follows Prepare and belongs to the round already set. Later ones
        // come after a shot's pause, so a round is the shot of one team, not of both: Prepare,
        // BonusTime, a shot, EffectDelay and BonusTime raise the number by 1 before the second
        // team aims.
        if (value == LevelState::BonusTime && order.state != LevelState::Prepare) {
            SetRoundNumber(roundNumber + 1);
        }
        ChangeLevelStateOldNew(order.state, value);
        OnLevelStateChanged(value, order.state);
    }
    order.state = value;
    order.isWaiting = isWaiting;
}

// Listeners get the new number as the argument, but the match still holds the former one while
// they run.
void Level::SetRoundNumber(int value) {
    OnRoundChanged(value);
    roundNumber = value;
}

void Level::ChangeLevelStateOldNew(LevelState previousState, LevelState modeState) {
    switch (modeState) {
        case LevelState::Prepare:
            Prepare();
            break;
        case LevelState::ShowingDamage:
            if (damageInfoOverTankController) {
                damageInfoOverTankController->ShowRoundDamageInfoOnTank(tanks);
            }
            break;
        case LevelState::FirstTeamTargeting:
        case LevelState::SecondTeamTargeting:
            // Kept through the shot, the pause and the crates: TurnOrder::After reads it to tell
            // who shoots now and who aims next.
            order.turn = modeState;
            StartTurn(CurrentTeam());
            break;
        case LevelState::FirstTeamShoot:
        case LevelState::SecondTeamShoot:
            StartShot();
            break;
        case LevelState::EffectDelay:
            StartEffectDelay(previousState);
            break;
        case LevelState::Finish:
            // Type and results are stored first, so that whatever FinishActions starts can already
            // read them.
            LevelManager::Instance()->LastLevelType = levelType;
            LevelManager::Instance()->LastLevelResults = TankResults();
            FinishActions();
            break;
        default:
            break;
    }
    BattleDisplays::SetActiveGUIObjects(*this, modeState);
}

void Level::StartTurn(const std::vector<Tank*>& team) {
    if (isTimerEnable) {
        SetIsTimerActive(true);
    }
    SetTankLayers(team);
    ChangeOnTargetState(team);
    IncreaseTanksFuelVoulume(team);
    for (Tank* tank : team) {
        tank->IsTargetingNow = false;
    }
    // Ends the accelerationTimeScale that StartShot has set.
    SetTimeScale(defaultTimeScale);
}

// The order matters. UpdateCurrentTank may change who counts as the player's tank, as in
// OneVsOneLevel, and SparePlayer reads that tank. SparePlayer in turn decides whether a computer
// must miss, and TakeWeapon chooses its weapon by that.
void Level::ChangeOnTargetState(const std::vector<Tank*>& team) {
    UpdateCurrentTank(team);
    SparePlayer(team);
    TakeWeapon(team);
    cameraFollow = true;
    // One wind for the whole turn: AIShoot and SetActiveWeapons both pass this value to the
    // weapons.
    windVelocity = random.Range(windLeftBorder, windRightBorder);
    // Taken for both teams as the turn begins. A tank that dies during the turn therefore keeps a
    // value other than 0, and FirstInTurn still picks it.
    for (Tank* tank : tanks) {
        tank->LastHealthPoints = tank->HealthPoints();
    }
}

// A beginner who is losing is spared, and so is everybody in the first match of a session.
void Level::SparePlayer(const std::vector<Tank*>& team) {
    const int battleCount = ProgressManager::Instance()->BattleCount();
    const bool isBeginner = battleCount == 1 || battleCount == 2;
    Tank* const player = PlayerTank();
    for (Tank* tank : team) {
        if (!tank->IsAI() || !player) {
            continue;
        }
        // With the default share of 0.3, a player with at most 300 of 1000 health is losing. So is
        // one with 500 left against a computer's tank with 600.
        const float enough = opponents->minPlayerHPBeforeAINotMiss * static_cast<float>(player->MaxHealthPoints());
        const bool isLosing =
            enough >= static_cast<float>(player->HealthPoints()) || player->HealthPoints() < tank->HealthPoints();
        if ((isBeginner && isLosing) || isFirstMatchBySession) {
            // The flag is only ever set here. A tank that isn't spared this time keeps the value
            // it has.
            tank->AI()->SetIsMustMiss(true);
        }
    }
}

void Level::TakeWeapon(const std::vector<Tank*>& team) {
    for (Tank* tank : team) {
        if (!tank->IsAlive()) {
            continue;
        }
        const WeaponBar bar = tank->IsAI() ? tank->AI()->AvailableWeapons() : tank->availableWeapons;
        // Stays the choice when the bar is empty, so that a living tank never goes without a
        // weapon type.
        WeaponType type = WeaponType::BigShot;
        if (bar.empty()) {
            CustomDebug::LogWarning("Weapon list is NULL or empty");
        } else if (tank->IsAI() && tank->AI()->IsMustMiss()) {
            // A computer that must miss takes its first weapon that isn't rare, and a random one
            // if all are rare. The others go through FirstWeapon, which a kind of match may
            // override.
            const auto regular = std::find_if(bar.begin(), bar.end(), [](const auto& entry) { return !entry->isRare; });
            type = (regular != bar.end() ? *regular : RandomObject(bar))->type;
        } else {
            type = FirstWeapon(bar);
        }
        tank->ChangeWeapon(CharacterManager::Instance()->WeaponByType(type), -1);
    }
}

void Level::IncreaseTanksFuelVoulume(const std::vector<Tank*>& team) {
    for (Tank* tank : team) {
        TankEngine& engine = *tank->Engine();
        const float missing = engine.MaxGasTankVolume() - engine.GasTankVolume();
        // Tanks other than the player's are filled in one call. The player's gets its missing fuel
        // in numberOfFuelUpdate equal parts: 50 missing and 10 updates make steps of 5. If nothing
        // is missing, only the bar is refreshed.
        if (tank != PlayerTank()) {
            engine.InscreaseGasTankVoulumeForPercent(gasTankVolumeIncreasePercent, true);
        } else if (missing > 0) {
            StartRoutine(IncreaseFuel(tank, missing / static_cast<float>(numberOfFuelUpdate)));
        } else if (IGameScreen* const screen = IGameScreen::Current()) {
            screen->UpdateFuelProgresBarVolume(tank, false);
        }
    }
}

// The player sees the tank being filled; driving off fills it at once.
Routine Level::IncreaseFuel(Tank* tank, float stepIncrease) {
    const auto show = [tank](bool isDone) {
        if (IGameScreen* const screen = IGameScreen::Current()) {
            screen->UpdateFuelProgresBarVolume(tank, isDone);
        }
    };
    co_await Seconds(0.5f);
    for (int step = 0; step < numberOfFuelUpdate; ++step) {
        // Read anew at each step, so driving off takes effect at the next step. The loop then ends
        // early, but the final show(true) still tells the screen that the filling is done.
        const bool isStanding = tank->MovingState() == MovingState::None;
        tank->Engine()->InscreaseGasTankVoulumeForPercent(stepIncrease, !isStanding);
        show(false);
        if (!isStanding) {
            break;
        }
        co_await Seconds(fuelInreaseTime / static_cast<float>(numberOfFuelUpdate));
    }
    show(true);
}

void Level::StartShot() {
    // Cleared before the weapons leave, because StartEffectDelay judges this shot by the damage
    // counted from here on.
    shotTime = 0;
    wasHitDamageInRound = 0;
    wasHitDamagePlayerTankInRound = 0;
    wasPerfectShot = false;
    currentBellIndex = 0;
    SetTimeScale(accelerationTimeScale);
    if (isTimerEnable) {
        SetIsTimerActive(false);
    }
    SetActiveWeapons();
}

void Level::Fire() {
    // ResumeTurns calls this without asking whether anybody is ready, so the test has to stay
    // here.
    if (!CanFire()) {
        return;
    }
    // A weapon that is used up here gives way to another one.
    const Tank* const shooter = PlayerTank();
    const WeaponType fired =
        shooter && shooter->LastSelectedWeaponInfo ? shooter->LastSelectedWeaponInfo->type : WeaponType::None;
    ContinueAfter(TurnEvent::Fired);
    if (&CurrentTeam() == &PlayerTeam()) {
        OnPlayerFire();
    }
    for (Tank* tank : CurrentTeam()) {
        RemoveUsedWeapon(*tank);
    }
    if (IsMyShoot()) {
        lastFireWeaponType = fired;
    }
}

// Only rare weapons are used up.
void Level::RemoveUsedWeapon(Tank& tank) {
    WeaponBar& bar = tank.availableWeapons;
    // Without a selection the first weapon of the bar counts as the one fired. With an empty bar
    // the type is None, and nothing is found to remove.
    if (!tank.LastSelectedWeaponInfo) {
        tank.LastSelectedWeaponInfo.emplace();
        tank.LastSelectedWeaponInfo->type = bar.empty() ? WeaponType::None : bar.front()->type;
    }
    // A copy, since the selection may be overwritten below while the type is still needed.
    const WeaponType type = tank.LastSelectedWeaponInfo->type;
    const auto used =
        std::find_if(bar.begin(), bar.end(), [&](const auto& entry) { return entry->type == type && entry->isRare; });
    if (used == bar.end()) {
        return;
    }
    // With 3 shots left, a new entry with 2 takes the old one's place. The entries are shared
    // pointers, so lowering the count in place would also show in copies of the bar.
    if ((*used)->availableShootsCount >= 2) {
        auto rest = std::make_shared<WeaponBarInfo>(type);
        rest->level = (*used)->level;
        rest->availableShootsCount = (*used)->availableShootsCount - 1;
        *used = rest;
        return;
    }
    // That was the last shot, so the type leaves both lists. The tank then selects a random weapon
    // from the rest; if the bar is empty, the former selection stays.
    std::erase(tank.weaponTypes, type);
    bar.erase(used);
    if (!bar.empty()) {
        tank.LastSelectedWeaponInfo->type =
            bar[static_cast<size_t>(Random::Range(0, static_cast<int>(bar.size())))]->type;
    }
}

// Works in two passes: first the weapons of the whole team are aimed and added to flying, and then
// each one there is prepared. PrepareBeforeShoot thus finds the complete shot in the list.
void Level::SetActiveWeapons() {
    for (Tank* tank : CurrentTeam()) {
        SceneObject* const armed = tank->weapons.empty() ? nullptr : tank->weapons.front().Get();
        WeaponGeneral* const weapon = armed ? armed->Get<WeaponGeneral>() : nullptr;
        if (tank == PlayerTank() && tank->AimCircle()) {
            tank->AimCircle()->SetPrevious();
        }
        if (!weapon || !tank->IsAlive()) {
            continue;
        }
        // A computer's weapon already has its start values from AIShoot, which gives a speed and a
        // ratio of 0. Here it is the other way round: speed 0 and the ratio to which the player
        // has dragged.
        if (!tank->IsAI()) {
            weapon->SetStartMoveParametrs(tank->WeaponAngle, windVelocity, 0, tank->WeaponDragRatio());
        }
        tank->SetBarrelAngle(tank->WeaponAngle);
        if (!weapon->musntPlayShotTankAnimation) {
            tank->Fire();
        }
        // Only the first weapon flies. The list is emptied so that the tank no longer holds a
        // weapon that is in flight.
        tank->weapons.clear();
        flying.weapons.push_back(weapon);
    }
    for (WeaponGeneral* weapon : flying.weapons) {
        weapon->PrepareBeforeShoot();
    }
}

// Aims without firing: the weapon stays on the tank until SetActiveWeapons takes it and turns the
// barrel to the stored WeaponAngle.
void Level::AIShoot(Tank& tank, float speed, float angle) {
    IArmedWeapon* const weapon = tank.ArmedWeapon();
    if (!weapon) {
        return;
    }
    tank.SetTargetBarrelAngle(angle);
    tank.WeaponAngle = angle;
    tank.SetBarrelAngle(angle);
    const float fullSpeed = weapon->FullSpeed();
    // A speed of 30 with a full speed of 40 gives a ratio of 0.75. A full speed of 0 gives 0
    // instead of a division by zero.
    tank.SetWeaponDragRatio(fullSpeed > 0 ? speed / fullSpeed : 0);
    if (tank.WaitAnimation()) {
        tank.WaitAnimation()->Owner().SetActive(false);
    }
    tank.CreateShootingInfo(weapon->WeaponName(), false, true);
    weapon->SetStartMoveParametrs(angle, windVelocity, speed, 0);
}

void Level::OnDragWeapon(float inputDragRatio, float inputAngle) {
    if (PlayerTank() && IsTargeting()) {
        PlayerTank()->AngleOnChange(inputDragRatio, inputAngle);
    }
}

void Level::OnDownTap() {
    if (!IsShootState(order.state)) {
        return;
    }
    // Walks over a copy, because a tap may change flying.weapons or end a weapon that comes later
    // in the list.
    for (WeaponGeneral* weapon : std::vector(flying.weapons)) {
        if (weapon && weapon->TankOwner == PlayerTank() && weapon->HaveTapActivation()) {
            MultiplayerDownTap(*weapon);
        }
    }
}

void Level::MultiplayerDownTap(WeaponGeneral& weapon) { weapon.TapActivity(); }

// Whom the camera follows. In tournaments the wrecks of former tanks come first.
static Tank* FirstInTurn(const std::vector<Tank*>& team) {
    const auto first = std::ranges::find_if(team, [](const Tank* tank) { return tank->LastHealthPoints != 0; });
    // Falls back on the first tank if all were dead when the turn began. The team must hold at
    // least one tank.
    return first == team.end() ? team.front() : *first;
}

void Level::FixedUpdate() {
    // During a shot the deaths are held back until EndShot hands them over together.
    if (order.state != LevelState::Prepare && !IsShootState(order.state)) {
        HandOverDeaths();
    }
    IBattleCamera* const camera = IBattleCamera::Current();
    if (IsTargeting() && camera) {
        const bool isPlayersTurn = &CurrentTeam() == &PlayerTeam() && PlayerTank() && PlayerTank()->IsAlive();
        camera->UpdateCamera(CurrentTeam(), flying.weapons, isPlayersTurn ? PlayerTank() : FirstInTurn(CurrentTeam()));
        EffectsOnTerrainManager::Instance()->UpdateWeaponsOnTerrain(RoundActivationType::DuringRound);
    } else if (IsShootState(order.state)) {
        UpdateShot();
    } else if (order.state == LevelState::PreFinish) {
        // What is still in the air flies on, but without the time limit of UpdateShot.
        flying.UpdateWeapon(Time::FixedStep() * weaponTimeScale);
    }
    if (IGameScreen* const screen = IGameScreen::Current(); screen && camera && order.state != LevelState::None) {
        screen->CustomUpdate();
    }
    TrajectoryDrawer* const drawer = PlayerTank() ? PlayerTank()->TrajectoryDrawer() : nullptr;
    if (drawer && drawer->Owner().IsActiveInHierarchy()) {
        drawer->CustomUpdate(Time::FixedStep());
    }
    if (camera) {
        camera->CustomUpdate(Time::FixedStep());
    }
}

void Level::UpdateShot() {
    constexpr float LONGEST_SHOT = 60;
    // Counts plain steps, while the weapons move by steps multiplied by weaponTimeScale: at a
    // scale of 2, the limit of 60 seconds allows 120 seconds of flight.
    shotTime += Time::FixedStep();
    flying.UpdateWeapon(Time::FixedStep() * weaponTimeScale);
    if (shotTime > LONGEST_SHOT) {
        flying.EndStuckWeapons(shotTime);
    }
    if (IsWeaponCanceled()) {
        EndShot();
    } else if (IBattleCamera* const camera = cameraFollow ? IBattleCamera::Current() : nullptr) {
        camera->UpdateCamera(CurrentTeam(), flying.weapons, FirstInTurn(CurrentTeam()));
    }
}

void Level::EndShot() {
    for (Tank* tank : tanks) {
        if (tank->IsAlive()) {
            tank->SetIsReadyForShot(false);
        }
    }
    // Comes before the turn moves on, since the deaths of this shot have been held back until now.
    HandOverDeaths();
    ContinueAfter(TurnEvent::ShotOver);
}

void Level::StartEffectDelay(LevelState previousState) {
    // Compares addresses: both calls must return the same list, not equal ones. The previous state
    // is needed because a delay can also begin after waiting, and then no miss is heard.
    const bool wasMyShot = IsShootState(previousState) && &CurrentTeam() == &PlayerTeam();
    if (wasHitDamageInRound == 0 && wasMyShot && lastFireWeaponType != WeaponType::Nuke) {
        AudioManager::Instance()->PlaySingleAudioWithKey("miss");
    }
    Scheduler::CallMethodWithDelay(
        this, [this] { ContinueAfter(TurnEvent::PauseOver); }, effectViewDelay);
}

// May come inside of the change to BonusTime: hence the delay, even of 0.
void Level::BonusManager_OnAllBoxDropped() {
    const bool isBannerShown = currentPositiveFeedback && currentPositiveFeedback->isFeedbackActive;
    Scheduler::CallMethodWithDelay(this, &Level::EnableTargeting, isBannerShown ? 0.8f : 0.0f);
}

void Level::EnableTargeting() {
    ContinueAfter(TurnEvent::TurnOver);
    // Reads the state that the call above has led to, so the praise comes as the first team begins
    // to aim. wasToughNutShowed keeps it from coming again.
    if (isToughnessPraised && order.state == LevelState::FirstTeamTargeting && wasDamageApplied && !wasToughNutShowed &&
        PlayerTank() && PlayerTank()->IsPlayerTankToughNut()) {
        wasToughNutShowed = true;
        if (CurrentPositiveFeedback()) {
            CurrentPositiveFeedback()->StartAnimationFeedback(PositiveFeedbackType::ToughNut);
        }
    }
    // Cleared at each change of turn, so that only damage since the last change counts.
    wasDamageApplied = false;
}

// Whoever was ready had nobody to shoot at.
void Level::ResumeTurns() {
    Fire();
    // If Fire has begun a shot, or nothing was waiting, TurnOrder::After answers with the current
    // state, and SetCurrentLevelState ignores that.
    ContinueAfter(TurnEvent::SideReplaced);
}

void Level::SetTimeScale(float value) {
    if (isNeedChangeTimeScale) {
        Time::SetScale(value);
    }
}

void Level::SetIsTimerActive(bool value) {
    isTimerActive = value;
    // Stopping sets the clock back to 0, starting doesn't. Listeners hear of it only if some time
    // had passed.
    if (!value && currentTimerTime != 0) {
        currentTimerTime = 0;
        OnTimerChanged(0);
    }
    if (IGameScreen* const screen = IGameScreen::Current()) {
        screen->SetTimerActive(value);
        screen->SetTimerFillAmount(1, static_cast<int>(timerDuration));
    }
}

void Level::LateUpdate() {
    const IBattleCamera* const camera = IBattleCamera::Current();
    TerrainBase* const terrain = TerrainManager::Instance()->CurrentTerrain();
    if (camera && terrain) {
        terrain->UpdateBackground(*camera);
    }
    if (camera && IGameScreen::Current()) {
        BattleDisplays::Place(tanks);
    }
}

void Level::Update() {
    const bool isPaused = isPausedByWindows && GUIManager::ActivePopup();
    // A popup stops the clock only where isPausedByWindows is set. An empty side stops it in any
    // case.
    if (isTimerActive && isTimerEnable && !isPaused && !IsOver()) {
        UpdateTimer(Time::Delta());
    }
}

void Level::UpdateTimer(float deltaTime) {
    currentTimerTime += deltaTime;
    OnTimerChanged(currentTimerTime);
    // The clock may run on outside of targeting, but only a team that is aiming can lose its turn
    // by it.
    if (!IsTargeting() || currentTimerTime < timerDuration) {
        return;
    }
    if (IGameScreen* const screen = IGameScreen::Current()) {
        screen->DeactiveHudOnFire();
    }
    PassTurnWithoutShot();
}

// No round passes, and no crates fall.
void Level::PassTurnWithoutShot() {
    // The clock must be back at 0 before the other team begins, or its turn would be over at the
    // next update.
    SetIsTimerActive(false);
    for (Tank* tank : CurrentTeam()) {
        tank->SetIsReadyForShot(false);
        tank->ForceStop();
    }
    ContinueAfter(TurnEvent::TurnOver);
}
