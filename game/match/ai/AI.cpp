/*
 * Plays a computer tank's turn as a state machine driven by flags. A level state change schedules
 * Activate, which resets the flags, looks at the surroundings and chooses a side. From then on
 * FixedUpdate first watches a move under way and then lets the agent take one transition. The
 * table's conditions read isActive, isMoveStateAvailable and isBrakeAI, while its callbacks and
 * SuperviseMove write them, so a change to one of these flags alters the path through the states.
 * Random choices come from the match's own generator, which makes the number and order of draws
 * part of the behaviour.
 */
#include "AI.h"

#include "ArrayExtention.h"
#include "BonusManager.h"
#include "EffectsOnTerrainManager.h"
#include "LevelManager.h"
#include "Mine.h"
#include "Scheduler.h"
#include "Tank.h"
#include "TerrainManager.h"
#include "Time.h"

COMPONENT(AI);

static constexpr float TANK_LENGTH = 600;
static constexpr float BORDER_MARGIN = 200;  // up to there tanks drive

static IComputerOpponent* MakeOpponent(Tank& tank) { return tank.Owner().Add<AI>(); }
// The bool exists for its initializer: it stores the maker in the interface while static objects
// are set up, so code that knows just IComputerOpponent can create this component.
[[maybe_unused]] static const bool IS_MAKER_KNOWN = (IComputerOpponent::MakeFor = MakeOpponent) != nullptr;

// In the order in which they are tried.
std::vector<AIStateTransition<AI, AIState>> AI::Transitions() {
    // The agent is built from this table before the flags declared after it are initialized. The
    // lambdas may capture `this`, but nothing here may read those members until the first Tick. A
    // callback runs after the state has changed, and what it decides is judged in the next step.
    return {
        {AIState::Waiting, AIState::Prepare, [](AI& ai) { return ai.isActive && ai.Vehicle().IsAlive(); },
         [this] { FindBonus(); }},
        {AIState::Prepare, AIState::Moving, [](AI& ai) { return ai.isActive && ai.isMoveStateAvailable; }, nullptr},
        {AIState::Prepare, AIState::Targeting, [](AI& ai) { return ai.isActive && !ai.isMoveStateAvailable; },
         [this] { OnTargetingState(false); }},
        {AIState::Moving, AIState::Braking, [](AI& ai) { return ai.isBrakeAI; }, [this] { Brake(); }},
        {AIState::Braking, AIState::Moving, [](AI& ai) { return ai.isMoveStateAvailable; }, nullptr},
        {AIState::Braking, AIState::Targeting,
         [](AI& ai) {
             // The way back to Moving stands earlier in the table, so a new move wins over aiming
             // even when the oil is finished.
             const bool isStanding = ai.Vehicle().MovingState() == MovingState::None;  // or was never able to drive
             return (!ai.isMoveStateAvailable && isStanding) || ai.Vehicle().Engine()->IsOilFinished();
         },
         [this] { OnTargetingState(true); }},
        // A team fires together. Whoever it waits for may also be destroyed.
        {AIState::Targeting, AIState::Shooting,
         [](AI& ai) { return ai.Vehicle().IsReadyForShot() && Level::IsTeamReady(ai.Match().CurrentTeam()); },
         [this] {
             // Clearing isActive leads from Shooting to Waiting in the next step, and holds the
             // agent there until Activate runs again.
             Match().Fire();
             isActive = false;
         }},
        {AIState::Shooting, AIState::Waiting, [](AI& ai) { return !ai.isActive; }, nullptr},
    };
}

void AI::OnEnable() { Listen(IBattle::OnLevelStateChanged, &AI::Level_OnLevelStateChanged); }

Level& AI::Match() const { return *LevelManager::Instance()->CurrentLevel(); }

Tank& AI::Vehicle() const { return *Get<Tank>(); }

// The level state in which this tank's own team aims. It serves both to recognise its turn and to
// tell which team is the enemy.
LevelState AI::CheckingState() const { return Match().TargetingStateOf(&Vehicle()); }

const std::vector<Tank*>& AI::Enemies() const {
    return CheckingState() == LevelState::FirstTeamTargeting ? Match().SecondTeamTanks() : Match().FirstTeamTanks();
}

// With no enemy alive it gives its own position, so callers get a usable point and need no check.
Vector3 AI::EnemyPosition() const {
    const Tank* const enemy = Match().GetAliveEnemy();
    return enemy ? enemy->centerPoint->GetTransform().Position() : Position();
}

void AI::Level_OnLevelStateChanged(LevelState newState, LevelState) {
    constexpr float THINKING_TIME = 2;
    if (newState == CheckingState() && Vehicle().IsAlive()) {
        Scheduler::CallMethodWithDelay(this, &AI::Activate, THINKING_TIME);
        // The allowance for the small corrections is refilled once a turn. AdjustPositionOnBrake
        // uses it up.
        adjustMoveTimer = currentAISettings.maxAdjustTime;
    }
}

void AI::Activate() {
    // A second call during the same turn changes nothing. The other check is needed because the
    // turn may have passed while the delayed call was waiting.
    if (isActive || !Vehicle().IsTargetingTank()) {
        return;
    }
    // A turn that ran out in the middle of a move must not leave anything to this one.
    agent.SetCurrentState(AIState::Waiting);
    isStopImmediate = isMoveStateAvailable = isAdjustment = isBrakeAI = false;

    const int health = Vehicle().HealthPoints();
    // Before the first activation the stored health is -1, and full health stands in for it. A
    // tank with 80 of 100 in its first turn counts as damaged; with 80 again in the next turn it
    // doesn't.
    isWasDamaged = health != (currentHealthPoints < 0 ? Vehicle().MaxHealthPoints() : currentHealthPoints);
    currentHealthPoints = health;
    isActive = true;
    isFirstMovingEntry = true;
    ++currentRound;
    // The mine and the entangled tank have to be found before SetMovingState, which chooses the
    // side by them.
    GetNearestMine();
    const std::vector<Tank*>& tanks = Match().Tanks();
    const auto inside = std::ranges::find_if(tanks, [this](Tank* tank) { return IsInside(*tank); });
    entangled = inside == tanks.end() ? nullptr : *inside;
    SetMovingState();
}

void AI::Deactivate() {
    isActive = false;
    isFirstMovingEntry = false;
}

void AI::FixedUpdate() {
    // No transition starts in Dying, so there is nothing to supervise or to tick.
    if (agent.CurrentState() == AIState::Dying) {
        return;
    }
    // The turn can end in the middle of a move. Without this the supervision would go on, and
    // could set the tank going outside its turn.
    if (!Vehicle().IsTargetingTank()) {
        isActive = isMoveStateAvailable = false;
    }
    // Before the tick, so that a brake requested here is carried out in the same step.
    if (isMoveStateAvailable) {
        SuperviseMove();
    }
    if (Vehicle().IsAlive()) {
        agent.Tick();
    } else {
        agent.SetCurrentState(AIState::Dying);
        Deactivate();
    }
}

// The zones at both ends of the field, which it leaves.
float AI::BordersOffset() const {
    // On a field from 0 to 10000 each zone is 3500 wide, which leaves 3500 to 6500 as the middle
    // where no border pushes the tank back.
    constexpr float BORDERS_OFFSET_KOEF = 0.35f;
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    return BORDERS_OFFSET_KOEF * (terrain.rightBorder - terrain.leftBorder);
}

void AI::GetNearestMine() {
    NearestMine = nullptr;
    for (Mine* mine : EffectsOnTerrainManager::Instance()->minesOnTerrain) {
        // Entries without a mine are skipped. Of two mines at the same distance the earlier one
        // stays.
        if (mine &&
            (!NearestMine || Length(mine->Position() - Position()) < Length(NearestMine->Position() - Position()))) {
            NearestMine = mine;
        }
    }
}

bool AI::IsNearMine() const {
    constexpr float MINE_RADIUSES_COUNT = 6;
    // A mine with a radius of 100 counts as near below a distance of 600, measured without depth.
    return NearestMine && Length(XY(NearestMine->Position() - Position())) < MINE_RADIUSES_COUNT * NearestMine->radius;
}

// Each to its side. Where the field ends there, it has to pass the other one, unless that drives off in this turn, too.
MovingState AI::WayOutOf(const Tank& other) const {
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    const float x = Position().x;
    const float way = other.Position().x - x;
    // Two tanks at exactly the same place are told apart by their DriverID: the lower one takes
    // the left, so they don't choose the same side.
    const bool isOnLeft = way > 0 || (way == 0 && other.DriverID > Vehicle().DriverID);
    const float room = isOnLeft ? x - terrain.leftBorder : terrain.rightBorder - x;
    const bool isDrivingOff = other.IsAI() && Contains(Match().TeamOf(&Vehicle()), &other);
    // The tank needs a full length between the centres, less what they are apart already, plus the
    // margin. At 200 apart that is 600 - 200 + 200 = 600, so with 500 left to the border it has to
    // turn and pass the other one.
    const bool mustPass = !isDrivingOff && room < TANK_LENGTH - std::abs(way) + BORDER_MARGIN;
    // Having to pass swaps the side: the left one goes right, and the right one goes left.
    return isOnLeft != mustPass ? MovingState::MoveLeft : MovingState::MoveRight;
}

void AI::SetMovingState() {
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    const float x = GetTransform().LocalPosition().x;
    // The order is a ranking: getting out of another tank comes before the borders, these before a
    // mine, and the draw happens just when none of them decides.
    if (entangled) {
        wantedDirection = WayOutOf(*entangled);
    } else if (x > terrain.rightBorder - BordersOffset()) {
        wantedDirection = MovingState::MoveLeft;
    } else if (x < terrain.leftBorder + BordersOffset()) {
        wantedDirection = MovingState::MoveRight;
    } else if (IsNearMine()) {
        wantedDirection = NearestMine->Position().x > x ? MovingState::MoveLeft : MovingState::MoveRight;
    } else {
        wantedDirection = Match().MatchRandom().Range(0, 2) == 1 ? MovingState::MoveRight : MovingState::MoveLeft;
    }
}

void AI::Drive(MovingState direction, float seconds) {
    // The result of the method is this flag, which Brake and the table read. Inside another tank
    // the way ahead isn't checked, since staying there is worse. A refusal leaves the timer and
    // the tank's movement as they were.
    isMoveStateAvailable = IsInsideAnother() || !IsAnotherAhead(direction);
    if (!isMoveStateAvailable) {
        return;
    }
    moveTimer = seconds;
    Vehicle().SetMovingState(direction);
}

void AI::FindBonus() {
    if (!Vehicle().IsTargetingTank()) {
        return;
    }
    const TankEngine& engine = *Vehicle().Engine();
    // The longest move, of which the settings give percentages. A volume of 100 and a speed of 50
    // make 20 seconds.
    const float maxMovingTime = engine.GasTankVolume() * 10 / engine.DefaultSpeed();
    // Inside another tank no crate is sought, because that would overwrite the direction that
    // leads out.
    if (IsInsideAnother() || !SeekBonus(maxMovingTime)) {
        CalculateMovingParametres(maxMovingTime);
    }
}

bool AI::SeekBonus(float maxMovingTime) {
    const TankEngine& engine = *Vehicle().Engine();
    const BonusBox* nearest = nullptr;
    for (const BonusBox* box : BonusManager::Instance()->bonusBoxes) {
        if (!nearest || Length(box->Position() - Position()) <= Length(nearest->Position() - Position())) {
            nearest = box;
        }
    }
    if (!nearest || engine.IsEngineFrozen()) {
        return false;
    }
    const float way = nearest->Position().x - Position().x;
    const AIMoveChance& chance = currentAISettings.ifBonus;
    // The crate has to be nearer than half of the longest move. With 20 seconds and a speed of 50,
    // a way of 400 takes 16 when doubled and is accepted, while 500 gives 20 and is refused. The
    // chance is drawn after this test has passed, and a probability of 0 fails it.
    if (std::abs(way) * 2 / engine.DefaultSpeed() >= maxMovingTime ||
        chance.probability <= static_cast<float>(Match().MatchRandom().Range(0, 100))) {
        return false;
    }
    wantedDirection = way < 0 ? MovingState::MoveLeft : MovingState::MoveRight;
    Drive(wantedDirection, maxMovingTime * chance.minTime / 100);
    // True even if Drive refused, so no other move is tried in its place.
    return true;
}

// From there its shots would hurt itself, or its own side.
bool AI::IsInside(Tank& other) const {
    return &other != &Vehicle() && other.IsAlive() && std::abs(other.Position().x - Position().x) < TANK_LENGTH;
}

// Those that drive are gone soon, unless its turn began inside of one.
bool AI::IsInsideAnother() const {
    return std::ranges::any_of(Match().Tanks(), [this](Tank* tank) {
        return IsInside(*tank) && (!IsDriving(tank->MovingState()) || tank == entangled);
    });
}

// So near that it has to brake now. That one may come towards it, or stop at once, without fuel.
bool AI::IsAnotherAhead(MovingState direction) const {
    constexpr float ROOM = 1100;
    const float sign = direction == MovingState::MoveLeft ? -1.0f : 1.0f;
    // The rolling way is signed, positive to the right. What rolls away from the chosen direction
    // counts as 0. With 300 of its own, a standing tank at 1300 is ahead, as 1300 < 300 + 1100.
    const float way = std::max(sign * Vehicle().Engine()->RollingWay(), 0.0f);
    return std::ranges::any_of(Match().Tanks(), [&](Tank* tank) {
        const float distance = sign * (tank->Position().x - Position().x);
        const float approach = std::max(-sign * tank->Engine()->RollingWay(), 0.0f);
        return tank != &Vehicle() && tank->IsAlive() && distance > 0 && distance < way + approach + ROOM;
    });
}

// None when it has no reason to move.
const AIMoveChance* AI::MoveChance() const {
    const AISettings& settings = currentAISettings;
    Tank& tank = Vehicle();
    if (tank.Engine()->IsEngineFrozen() || !tank.IsAlive()) {
        return nullptr;
    }
    // Leaving a bad place ranks above the rest and applies again after each move, for as long as
    // the tank is there.
    if (tank.IsOnDamagedTerrainEffect || IsInsideAnother()) {
        return &settings.ifBadEnv;
    }
    if (settings.Type != AIType::Easy && IsEnemyTankOnFireLine()) {
        return !HasDirectWeapon() ? &settings.ifNoDirectWeapon
               : isWasDamaged     ? &settings.ifHasDirectWeapon
                                  : &settings.ifNotDamaged;
    }
    // Easy gets a chance each time it is asked. The other types get this one just for the first
    // decision of a turn, and later need one of the reasons above.
    if (isFirstMovingEntry || settings.Type == AIType::Easy) {
        return isWasDamaged ? &settings.ifWasDamaged : &settings.ifNotDamaged;
    }
    return nullptr;
}

void AI::CalculateMovingParametres(float maxMovingTime) {
    RandomGenerator& random = Match().MatchRandom();
    // Has to come before isFirstMovingEntry is cleared, because MoveChance reads it.
    const AIMoveChance* const chance = MoveChance();
    isFirstMovingEntry = false;
    // One draw serves both branches, so it is made even when there is no chance to test.
    const int draw = random.Range(0, 100);
    if (chance && chance->probability > static_cast<float>(draw) && !isAdjustment) {
        // The times are percentages: 30 to 50 of a longest move of 20 seconds give 6 to 10
        // seconds.
        Drive(wantedDirection, random.Range(chance->minTime, chance->maxTime) / 100 * maxMovingTime);
    } else if (draw <= 49 && currentAISettings.Type == AIType::FakeUser) {
        // While this is set the regular branch above is closed. Further short moves may follow
        // until a draw above 49 ends them and clears it.
        isAdjustment = true;
        Drive(Vehicle().MovingState() == MovingState::MoveLeft ? MovingState::MoveRight : MovingState::MoveLeft,
              random.Range(5.0f, 10.0f) / 100 * maxMovingTime);
    } else {
        isMoveStateAvailable = false;
        isAdjustment = false;
    }
}

void AI::SuperviseMove() {
    constexpr float SLICE = 0.1f;
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    Tank& tank = Vehicle();
    const float x = GetTransform().LocalPosition().x;
    moveTimer -= Time::FixedStep();
    const bool isInsideAnother = IsInsideAnother();
    const bool mustLeave = (tank.IsOnDamagedTerrainEffect || isInsideAnother) && !tank.IsFrozenCantMove();
    // Turning back stops a tank, and so does a border: then it has no reason to wait.
    const bool hasStopped = tank.MovingState() == MovingState::None && !mustLeave;
    const bool isAtBorder = wantedDirection == MovingState::MoveLeft ? x < terrain.leftBorder + BordersOffset()
                                                                     : x > terrain.rightBorder - BordersOffset();
    // Inside another tank neither a border nor a neighbour may stop it, or it would stay stuck
    // there.
    const bool mustStop = !isInsideAnother && (isAtBorder || IsAnotherAhead(tank.MovingState()));
    if (hasStopped || mustStop || tank.Engine()->IsOutOfFuel()) {
        // Makes Brake end the driving instead of asking for another move, which the same obstacle
        // would stop again.
        isStopImmediate = true;
        isBrakeAI = true;
    }
    if (moveTimer >= 0) {
        return;
    }
    // The time is up without an obstacle: it brakes, but Brake may still find a reason to go on.
    if (!mustLeave) {
        isBrakeAI = true;
        return;
    }
    // The time is over but the place is still bad, so the move is prolonged by 0.1 seconds at a
    // time until the tank is out.
    moveTimer = SLICE;
    if (tank.MovingState() == MovingState::None) {
        tank.SetMovingState(wantedDirection);
    }
}

void AI::Brake() {
    Tank& tank = Vehicle();
    // Otherwise the next move would be braked as soon as the state is Moving again.
    isBrakeAI = false;
    if (std::exchange(isStopImmediate, false)) {
        isMoveStateAvailable = false;
    } else {
        // If this starts a move, the table returns from Braking to Moving, and the tank goes on
        // without having stopped.
        FindBonus();
        if (!isMoveStateAvailable) {
            AdjustPositionOnBrake();
        }
    }
    if (!isMoveStateAvailable) {
        tank.SetMovingState(MovingState::Braking);
    }
}

// A few short moves to and fro, each shorter than the last.
void AI::AdjustPositionOnBrake() {
    constexpr int STOP_UP_TO = 20;
    constexpr int GO_ON_FROM = 76;
    Tank& tank = Vehicle();
    // Up to 20 it stops, from 21 to 75 it turns round, and from 76 on it keeps its direction.
    const int draw = Match().MatchRandom().Range(0, 90);
    if (draw <= STOP_UP_TO || adjustMoveTimer <= 0) {
        tank.SetMovingState(MovingState::None);
        isMoveStateAvailable = false;
        return;
    }
    const bool isDrivingRight = tank.MovingState() == MovingState::MoveRight;
    const bool goesRight = draw >= GO_ON_FROM ? isDrivingRight : !isDrivingRight;
    Drive(goesRight ? MovingState::MoveRight : MovingState::MoveLeft, adjustMoveTimer);
    // Taken off after the move has got its time. With 1.5 to begin with and 0.5 less each time,
    // the moves last 1.5, 1 and 0.5 seconds, and the next call stops.
    adjustMoveTimer -= currentAISettings.decreaseAdjustTime;
}
