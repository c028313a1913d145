/*
 * Filters the weapons that a computer tank may choose from, and aims its shot. The state table
 * calls OnTargetingState, which schedules both the aiming and the readiness that the table waits
 * for before it fires. Targeting picks one enemy, finds an angle straight at it or over the
 * highest point in between, mixes in an error by the round, and passes speed and angle to the
 * match. The test for an enemy on the line of fire decides between direct and other weapons, and
 * also serves the choice of a move.
 */
#include "AI.h"
#include "ArrayExtention.h"
#include "AutoActivation.h"
#include "Ballistics.h"
#include "CharacterManager.h"
#include "Collider.h"
#include "LevelObject.h"
#include "Physics.h"
#include "Scheduler.h"
#include "Tank.h"
#include "TankAim.h"
#include "TerrainManager.h"
#include "WeaponGeneral.h"
#include "WeaponType.h"

namespace {

constexpr float ABOVE_PEAK = 1500;  // how far a shell clears the highest point
constexpr float ABOVE_TANK = 300;   // the least that it rises

bool IsDirect(WeaponType type) {
    const SceneObject* const weapon = CharacterManager::Instance()->WeaponByType(type);
    // A type without a weapon object, or a weapon without flight physics, counts as not direct.
    const MovementsPhysics* const flight = weapon ? weapon->Get<MovementsPhysics>() : nullptr;
    return flight && flight->weaponFlyType == WeaponFlyType::Direct;
}

// Two computers that kept protecting themselves would never end their battle.
bool IsWasted(WeaponType type, Tank& tank, int round) {
    constexpr int LAST_ROUND_TO_HIDE = 30;
    const bool isProtecting =
        type == WeaponType::ShieldBarrier || type == WeaponType::DefensiveProtocol || type == WeaponType::RepairZone;
    // Up to round 30 a protection is dropped just when it is already up, or when there is nothing
    // to repair. From round 31 on the three kinds are dropped in any case.
    return (isProtecting && round > LAST_ROUND_TO_HIDE) ||
           (type == WeaponType::ShieldBarrier && tank.tankShieldBarrier) ||
           (type == WeaponType::DefensiveProtocol && tank.tankDefensiveProtocol) ||
           (type == WeaponType::RepairZone && tank.HealthPoints() >= tank.MaxHealthPoints());
}

}  // namespace

bool AI::HasDirectWeapon() const {
    const WeaponBar& bar = Vehicle().availableWeapons;
    return std::any_of(bar.begin(), bar.end(), [](const auto& entry) { return IsDirect(entry->type); });
}

bool AI::IsEnemyTankOnFireLine() const {
    constexpr float SHARE_OF_FIELD = 0.25f;
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    // The line reaches over a quarter of the field; an enemy beyond it doesn't count as being in
    // the line of fire.
    const float length = SHARE_OF_FIELD * std::abs(terrain.rightBorder - terrain.leftBorder);
    const Vector2 origin = XY(Vehicle().barrel->GetTransform().Position());
    for (Tank* enemy : Enemies()) {
        const float angle = ShootingDirectAngle(enemy->centerPoint->GetTransform().Position());
        if (!enemy->IsAlive() || !CanPointTo(angle)) {
            continue;  // it is too close, or too far down a slope
        }
        // The loop relies on hits ordered from near to far: the first terrain ends the line, so a
        // tank behind a hill isn't found.
        for (const RayHit& hit : Physics::RaycastAll(origin, DirectionOf(angle), length)) {
            const LevelObject* const object = hit.collider->Get<LevelObject>();
            const bool isTank = object && object->collideObjectType == CollideObjectType::Tank;
            if (isTank && hit.collider->GetInParents<Tank>() != &Vehicle()) {  // the line begins inside of this one
                return true;
            }
            if (object && object->collideObjectType == CollideObjectType::Terrain) {
                break;
            }
        }
    }
    return false;
}

bool AI::CanPointTo(float angle) const {
    constexpr float TOLERANCE = 0.1f;
    // An angle can be reached if limiting it to the barrel's range leaves it as it is. The
    // remainder makes the comparison work across the full circle: 359.95 against 0 differs by
    // 0.05, not by almost 360.
    const float reached = AllowedAimAngle(angle, Vehicle().GetTransform().LocalAngle());
    return std::abs(std::remainder(reached - angle, 360.0f)) < TOLERANCE;
}

WeaponBar AI::AvailableWeapons() const {
    // The weapons are asked first, which spares the rays when there is no direct one.
    const bool isLineClear = HasDirectWeapon() && IsEnemyTankOnFireLine();
    const std::vector<WeaponType>& disabled = Match().Computers().disabledForAIWeapons;
    WeaponBar bar = Vehicle().availableWeapons;
    std::erase_if(bar, [&](const auto& entry) {
        // When the shot shall go wrong, another list applies: disabled types go, and so do direct
        // ones without a clear line, but arced and wasted ones may stay.
        if (isMustMiss) {
            return Contains(disabled, entry->type) || (!isLineClear && IsDirect(entry->type));
        }
        // With a clear line just direct weapons remain, without one just the others.
        return IsDirect(entry->type) != isLineClear || IsWasted(entry->type, Vehicle(), Match().RoundNumber());
    });
    return bar;
}

void AI::OnTargetingState(bool isMoving) {
    Scheduler::CallMethodWithDelay(
        this,
        [this] {
            // Drawn when the first wait is over and before Targeting makes its own draws. Moving
            // it would change the order of the random numbers.
            const float delay = Match().MatchRandom().Range(currentAISettings.minTimeForTargeting,
                                                            currentAISettings.maxTimeForTargeting);
            // The barrel is aimed at once, and the shot follows after this delay. Readiness
            // doesn't depend on Targeting, which may return early, so the table can still go on.
            Scheduler::CallMethodWithDelay(
                this,
                [this] {
                    // The turn may have ended during the delay, and readiness must not be left
                    // over from it.
                    if (Vehicle().IsTargetingTank()) {
                        Vehicle().SetIsReadyForShot(true);
                    }
                },
                delay);
            Targeting();
        },
        isMoving ? 2.0f : 0.0f);
}

// Plans for where the enemy is, and then misses a little.
void AI::Targeting() {
    Tank& tank = Vehicle();
    Level& match = Match();
    const IArmedWeapon* const weapon = tank.ArmedWeapon();
    if (!weapon || !tank.IsTargetingTank()) {
        return;
    }
    RandomGenerator& random = match.MatchRandom();
    // Asked once, because another call may give another enemy, and the angle and the speed have to
    // belong to the same one.
    const Vector3 enemy = EnemyPosition();
    // Two draws, in an order that every device keeps to.
    const float size = GetError();
    const float error = random.Range(0, 2) == 1 ? size : -size;
    const bool isDirect = weapon->FlyType() == WeaponFlyType::Direct;
    const Vector2 muzzle = XY(tank.WeaponSpawnPoint());
    // An arced shot gets its error here, as a shift of the target: 0.5 with a position error of
    // 200 lands 100 to one side. A direct shot aims at the true place and gets its error in the
    // angle below.
    const Vector2 target(enemy.x + error * match.AiPositionError(), enemy.y);
    float angle = isDirect ? ShootingDirectAngle(enemy)
                           : RaiseToReach(target - muzzle, ShootingAngle(enemy), weapon->FullSpeed());
    // Before the speed is worked out: SpeedToHit needs the angle that the barrel can really take,
    // or the shell would come down elsewhere.
    angle = AllowedAimAngle(angle, tank.GetTransform().LocalAngle());
    // Drawn for both kinds of weapon, although an arced shot replaces it, so the number of draws
    // doesn't depend on the weapon.
    float speed = random.Range(200.0f, 300.0f);
    if (isDirect) {
        angle += error * match.AiAngleError();
    } else {
        speed = SpeedToHit(muzzle, target, angle);
    }
    for (AutoActivation* rule : tank.weapons.front()->GetAll<AutoActivation>()) {
        rule->activatePossibility = currentAISettings.defaultCleverness;
    }
    // Holds for one shot. It is cleared after GetError has used it.
    isMustMiss = false;
    match.AIShoot(tank, speed, angle);
}

// By its number of turns; the last row holds for the rest of the match.
float AI::GetError() {
    constexpr float USUAL_ERROR = 0.2f;
    const std::vector<AIRoundParameters>& rows = Match().Computers().aiParameters;
    // Without a table there is no error, and no draw either.
    if (rows.empty()) {
        return 0;
    }
    // A shot that must miss takes the first row whatever the round is. Otherwise the row is found
    // by this computer's own count of turns.
    const auto found = std::find_if(rows.begin(), rows.end(), [this](const AIRoundParameters& row) {
        return isMustMiss || row.round == currentRound;
    });
    const AIRoundParameters& row = found == rows.end() ? rows.back() : *found;
    const float error = Match().MatchRandom().Range(row.minMultiplyer, row.maxMultiplyer);
    const float least = Match().Computers().minAICurrencyWhenMustMiss;
    // A forced miss is at least `least`; other errors are raised by 0.2. With a least of 1.5, a
    // forced draw of 0.4 becomes 1.5, and one of 1.6 becomes 1.8.
    return isMustMiss && error < least ? least : error + USUAL_ERROR;
}

// The muzzle turns about the barrel's root: from there the line through it leads to the enemy.
float AI::ShootingDirectAngle(Vector3 enemyPosition) const {
    return AngleOf(XY(enemyPosition - Vehicle().barrel->GetTransform().Position()));
}

int AI::GetRoutIndex(Vector3 position) const {
    return TerrainManager::Instance()->CurrentTerrain()->SurfaceIndex(position.x);
}

std::vector<Vector2> AI::GetPositionsForRange(int start, int end) const {
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    std::vector<Vector2> points;
    // Surface points count from 1, and `end` is left out. Limits outside the ground are cut, so -3
    // to 4 gives 1, 2 and 3, and crossed limits give an empty list.
    for (int i = std::max(start, 1); i < std::min(end, terrain.GetGround().SurfaceCount() + 1); ++i) {
        points.push_back(terrain.SurfacePoint(i));
    }
    return points;
}

// The upper corner that faces this tank.
Vector2 AI::GetTankPoint(const Tank& tank) const {
    constexpr float MARGIN = 20;
    const BoxCollider* const box = tank.CachedCollider();
    const Vector2 size = box ? box->size : Vector2(0.0f);
    // A tank to the left shows its right corner: at x 1000 with a width of 400 that is 1200.
    // Without a collider just the margin above its position remains.
    const float side = tank.Position().x <= Position().x ? 0.5f : -0.5f;
    return XY(tank.Position()) + Vector2(side * size.x, size.y + MARGIN);
}

Vector2 AI::GetMaxHeight(const std::vector<Vector2>& points) const {
    const float tankY = Position().y;
    // The list must not be empty. ShootingAngle adds the enemy's position for that, and the other
    // caller checks first.
    Vector2 highest = points.front();
    for (const Vector2& point : points) {
        // While this tank stands at least as high as the best point so far and the enemy is below
        // it, a later point replaces that one even if it is lower.
        if (point.y >= highest.y || (tankY >= highest.y && EnemyPosition().y < tankY)) {
            highest = point;
        }
    }
    // With the highest point at 1000, a tank at 2000 aims at 2500. A tank at 3000 would have to
    // shoot downwards, and aims at 3300 instead.
    return {highest.x, highest.y + ABOVE_PEAK >= tankY ? highest.y + ABOVE_PEAK : tankY + ABOVE_TANK};
}

// Over the highest point between here and the enemy.
float AI::ShootingAngle(Vector3 enemyPosition) {
    const Tank& tank = Vehicle();
    const Vector3 weaponPosition =
        (tank.IsFlipped() ? tank.flippBarrelPoint : tank.defaultBarrelPoint)->GetTransform().Position();
    const int enemyIndex = GetRoutIndex(enemyPosition);
    const int ownIndex = GetRoutIndex(weaponPosition);
    const bool isEnemyLeft = enemyIndex < ownIndex;
    // Leaves out the ground next to the muzzle, which would make the angle needlessly steep. From
    // index 50, an enemy at 20 gives the points 20 to 45, and one at 80 gives 52 to 79.
    const int nearIndex = isEnemyLeft ? ownIndex - 4 : ownIndex + 2;

    std::vector<Vector2> points =
        isEnemyLeft ? GetPositionsForRange(enemyIndex, nearIndex) : GetPositionsForRange(nearIndex, enemyIndex);
    for (const Tank* enemy : Enemies()) {
        points.push_back(GetTankPoint(*enemy));
    }
    // Keeps the list filled even when the enemy is so near that no ground lies between.
    points.push_back(XY(enemyPosition));

    Vector2 peak = GetMaxPositionByTerrainCollide(GetMaxHeight(points), XY(weaponPosition), nearIndex, isEnemyLeft);
    // A peak below this tank's own upper corner is no use as an aim, so the point high above the
    // enemy takes its place.
    if (peak.y < GetTankPoint(tank).y) {
        peak = XY(enemyPosition) + Vector2(0, ABOVE_PEAK);
    }
    float angle = AngleOf(peak - XY(weaponPosition));
    if (currentAISettings.Type == AIType::Default) {
        RandomGenerator& random = Match().MatchRandom();
        // Flat shots are made steeper to both sides: 30 degrees become at least 50, and 160 become
        // 140 or less. Angles in between stay.
        angle += angle < 45                   ? static_cast<float>(random.Range(20, 30))
                 : angle > 145 && angle < 180 ? static_cast<float>(random.Range(-30, -20))
                                              : 0.0f;
    }
    return angle;
}

// When the ground is in the way, what stands near the muzzle counts instead.
Vector2 AI::GetMaxPositionByTerrainCollide(Vector2 peak, Vector2 weaponPosition, int weaponRoutPoint,
                                           bool isEnemyLeft) const {
    constexpr float FAR = 100'000;
    constexpr int WINDOWS = 10;
    constexpr int POINTS_PER_WINDOW = 5;
    constexpr float TOLERANCE = 300;
    if (!Physics::Raycast(weaponPosition, Normalized(peak - weaponPosition), FAR, LayerMask{"Terrain"})) {
        return peak;
    }
    for (int window = 1; window <= WINDOWS; ++window) {
        // The windows grow from 5 to 50 points away from the muzzle, and each includes the one
        // before.
        const int reach = POINTS_PER_WINDOW * window;
        const std::vector<Vector2> points = isEnemyLeft
                                                ? GetPositionsForRange(weaponRoutPoint - reach, weaponRoutPoint)
                                                : GetPositionsForRange(weaponRoutPoint, weaponRoutPoint + reach);
        // The ground ends here, so wider windows would find nothing more.
        if (points.empty()) {
            break;
        }
        const Vector2 nearer = GetMaxHeight(points);
        // Compares with the point accepted last. From a peak at 2500 a nearer one at 2300 is
        // taken; if the next window then gives 2700, it is 400 off and the search ends with 2300.
        if (std::abs(peak.y - nearer.y) > TOLERANCE) {
            break;
        }
        peak = nearer;
    }
    return peak;
}
