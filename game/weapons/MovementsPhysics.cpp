/*
 * Moves a projectile and reports what it runs into. A launch sets direction, speed and wind;
 * UpdatePosition then moves it by the closed form that Path() builds from these, with FlyTime as
 * the clock. CustomUpdate tests the way between two positions against tanks and terrain, and a hit
 * goes through SendCollidedInfo to a listener among the parents and to the static events. The
 * launch speed and angle stay fixed between launches, while VelocityVector follows the current
 * flight without the wind; a change of course is therefore a new launch with the clock at 0.
 */
#include "MovementsPhysics.h"

#include "IBattle.h"
#include "Physics.h"
#include "Tank.h"
#include "TerrainManager.h"
#include "WeaponGeneral.h"

COMPONENT(MovementsPhysics);

void MovementsPhysics::Describe(Fields& fields) {
    FIELDS(isCheckingFromTank, isIgnoreWind, windStartDelay, gravityMovementMultiplier, isNeedChangeAcceleration,
           hasConstantVelocity, constantVelocity, maxVelocity, flySlowdown, weaponFlyType, collideObjectType,
           turnToTheLeft);
}

void MovementsPhysics::OnEnable() {
    if (TerrainManager* const manager = TerrainManager::InstanceIfExist()) {
        currentTerrain = manager->CurrentTerrain();
    }
}

WeaponGeneral* MovementsPhysics::Weapon() const { return Get<WeaponGeneral>(); }

void MovementsPhysics::SetDirection(float degrees) {
    cosAngle = std::cos(degrees * DEGREES_TO_RADIANS);
    sinAngle = std::sin(degrees * DEGREES_TO_RADIANS);
}

// Uses the direction as it is now, so SetDirection has to come first when both change.
void MovementsPhysics::SetVelocity(float value) {
    velocity = value;
    VelocityVector = {value * cosAngle, value * sinAngle};
}

void MovementsPhysics::SetWeaponAngle(float value) {
    weaponAngle = value;
    const Vector3 turn = isTurnedToTheLeft ? turnToTheLeft : Vector3(0.0f);
    GetTransform().SetRotation(RotationFromAngles({0, 0, value}) * RotationFromAngles(turn));
}

// Straight up and down it stays as it is.
void MovementsPhysics::TurnOver(float velocityAngle) {
    // The cosine of 90 degrees comes out as a tiny number of either sign; without this margin,
    // rounding would choose the side. At 120 degrees it is -0.5, clearly to the left.
    constexpr float VERTICAL = 1e-3f;
    const float toTheRight = DirectionOf(velocityAngle).x;
    isTurnedToTheLeft = std::abs(toTheRight) > VERTICAL ? toTheRight < 0 : isTurnedToTheLeft;
}

void MovementsPhysics::SetStartMoveParametrs(float velocityAngle, float newWindVelocity, float newVelocity,
                                             float newVelocityRatio) {
    const float angle = scaleSignMultiple * velocityAngle;
    startVelocityAngle = angle;
    SetDirection(angle);
    // A constant velocity wins over the ratio, and the ratio over the plain velocity. Of these
    // only the plain velocity is capped at full speed: with a maxVelocity of 20, a ratio of 0.5
    // gives 10 metres a second. If none is given, the velocity and FlyTime stay as they were.
    if (hasConstantVelocity || newVelocityRatio != 0 || newVelocity != 0) {
        FlyTime = 0;
        SetVelocity(hasConstantVelocity     ? constantVelocity * FullSpeed()
                    : newVelocityRatio != 0 ? newVelocityRatio * FullSpeed()
                                            : std::min(newVelocity, FullSpeed()));
    }
    TurnOver(angle);
    SetWeaponAngle(angle);
    windVelocity = newWindVelocity;
}

void MovementsPhysics::ChangeMoveParametrs(float velocityAngle, float newVelocity, float newVelocityRatio,
                                           float acceleration) {
    if (velocityAngle != 0) {
        TurnOver(velocityAngle);
        SetDirection(velocityAngle);
        // A turn without a new speed keeps the present one: a velocity of (300, 400) goes on at
        // 500 the new way, if full speed allows. It also makes sure that SetVelocity below runs
        // and points VelocityVector along the new direction.
        newVelocity = newVelocity == 0 ? Length(VelocityVector) : newVelocity;
        startVelocityAngle = velocityAngle;
    }
    if (newVelocity != 0) {
        SetVelocity(std::min(newVelocity, FullSpeed()));
    }
    // Comes after the plain velocity and so overrides it when both are given.
    if (newVelocityRatio != 0) {
        SetVelocity((hasConstantVelocity ? 1.0f : newVelocityRatio) * FullSpeed());
    }
    if (acceleration != 0) {
        Acceleartion = acceleration * UNITS_PER_METRE;
    }
    SetWeaponAngle(velocityAngle);
    FlyTime = 0;
}

// Zero has no special meaning here, unlike in ChangeMoveParametrs: an angle of 0 flies to the
// right and a velocity of 0 stops it.
void MovementsPhysics::Bend(float velocityAngle, float newVelocity) {
    SetDirection(velocityAngle);
    SetVelocity(std::min(newVelocity, FullSpeed()));
    SetWeaponAngle(velocityAngle);
    startVelocityAngle = velocityAngle;
    FlyTime = 0;
}

void MovementsPhysics::Reset() {
    FlyTime = 0;
    VelocityVector = Vector2(0.0f);
    Acceleartion = 0;
    windVelocity = 0;
    if (WeaponGeneral* const weapon = Weapon()) {
        weapon->IsStartMoving = false;
    }
}

void MovementsPhysics::MovementStart(Vector3 tankCenter, Vector3 position) {
    // Looks over the stretch from the tank's centre to the start as if it were a step of flight,
    // so a hit there is reported before the first move.
    if (isCheckingFromTank) {
        CheckIntersection(tankCenter, position);
    }
}

FlightPath MovementsPhysics::Path() const {
    FlightPath path;
    path.speed = velocity;
    path.cosAngle = cosAngle;
    path.sinAngle = sinAngle;
    path.acceleration = Acceleartion;
    // A flight that isn't a PhysicalArc has no gravity at all. The multiplier joins in once
    // SendCollidedInfo has set hasChangedAcceleration.
    path.gravity = weaponFlyType == WeaponFlyType::PhysicalArc ? GRAVITY : 0.0f;
    path.gravity *= hasChangedAcceleration ? gravityMovementMultiplier : 1.0f;
    path.wind = isWindDisable ? 0.0f : windVelocity;
    path.up = scaleSignMultiple;
    return path;
}

void MovementsPhysics::UpdatePosition(float deltaTime) {
    // A slowdown of 2 makes 0.1 seconds count as 0.05, for the clock as well; 0 or less leaves the
    // time as it is.
    const float step = flySlowdown > 0 ? deltaTime / flySlowdown : deltaTime;
    const FlightPath path = Path();
    VelocityVector += Vector2(Acceleartion * cosAngle, Acceleartion * sinAngle - path.gravity) * step;
    // The move comes from the launch values and the time before this step, not from
    // VelocityVector, which gives the heading. At FlyTime 1 a step of 0.1 weighs gravity with 0.1
    // * 2.1 / 2 = 0.105, just what two half steps add up to, so FlyTime may only advance
    // afterwards.
    SetPosition(Position() + WithZ(path.MoveBetween(FlyTime, step)));
    SetWeaponAngle(AngleOf({path.wind + VelocityVector.x, scaleSignMultiple * VelocityVector.y}));
    FlyTime += step;
}

Vector3 MovementsPhysics::PositionAfterStart(float time) const {
    // Splits the time at the moment the wind comes up: with a delay of 1, a FlyTime of 0.4 and 2
    // seconds to go, 0.6 pass without wind and 1.4 with it. The time must not be negative, as
    // clamp needs its bounds in order.
    const float untilWind = isIgnoreWind ? time : std::clamp(windStartDelay - FlyTime, 0.0f, time);
    FlightPath path = Path();
    path.wind = 0;
    Vector2 way = path.MoveBetween(FlyTime, untilWind);
    path.wind = windVelocity;
    way += path.MoveBetween(FlyTime + untilWind, time - untilWind);
    return Position() + WithZ(way);
}

void MovementsPhysics::CustomUpdate(Vector3 previousPosition, Vector3 position) {
    // Once up, the wind stays up, even when a new launch sets FlyTime back. It first counts in the
    // next Path().
    if (!isIgnoreWind && FlyTime > windStartDelay) {
        isWindDisable = false;
    }
    CheckIntersection(previousPosition, position);
}

void MovementsPhysics::CheckIntersection(Vector3 from, Vector3 to) {
    const bool meetsTanks = collideObjectType == CollideObjectType::Tank || collideObjectType == CollideObjectType::All;
    // A tank that is hit settles this step; the terrain isn't tested for it.
    if (meetsTanks && CheckIntersectionWithTank(XY(from), XY(to))) {
        return;
    }
    if (collideObjectType == CollideObjectType::Terrain || collideObjectType == CollideObjectType::All) {
        CheckIntersectionWithTerrain(XY(from), XY(to));
    }
}

// Only against the tanks that the weapon has seen ahead of it.
bool MovementsPhysics::CheckIntersectionWithTank(Vector2 from, Vector2 to) {
    std::vector<Ref<Tank>>& tanks = Weapon()->TanksForCheckingCollide;
    const bool isForwards = from.y > to.y || (from.y == to.y && from.x <= to.x);
    for (size_t i = 0; i < tanks.size(); ++i) {
        Tank* const tank = tanks[i];
        const std::vector<Vector2> border = tank ? tank->TankBorderPositions() : std::vector<Vector2>();
        const size_t count = border.size();
        for (size_t edge = 0; edge < count; ++edge) {
            // Upwards the border is walked the other way round: with 4 points the edges are 0-3,
            // 3-2, 2-1, 1-0. The first crossing in this order is reported, not the nearest one, so
            // the order decides which side is hit.
            const size_t start = isForwards ? edge : (count - edge) % count;
            const size_t end = isForwards ? (edge + 1) % count : count - edge - 1;
            if (const std::optional<Vector2> point = CrossSegments(from, to, border[start], border[end])) {
                tanksInCollision.emplace_back(tank);
                // Taken off the list, the tank isn't found by this test again unless it is added
                // anew. The loop must end after this, since the erase shifts the indices.
                tanks.erase(tanks.begin() + static_cast<std::ptrdiff_t>(i));
                SendCollidedInfo(CollideObjectType::Tank, *point, true, tank);
                return true;
            }
        }
    }
    return false;
}

void MovementsPhysics::CheckIntersectionWithTerrain(Vector2 from, Vector2 to) {
    constexpr int MARGIN = 5;  // points to both sides of the way
    if (!currentTerrain) {
        return;
    }
    const std::vector<Vector2>& points = currentTerrain->StartTerrainPoints();
    const Vector2 origin = XY(currentTerrain->Position());
    const int fromIndex = currentTerrain->GetRoutIndex(from.x);
    const int toIndex = currentTerrain->GetRoutIndex(to.x);
    // Steps from index 40 to 42 test the edges from 35-36 to 45-46, if the terrain reaches that
    // far. Only the first half of the points is used, and the bounds keep i + 1 inside it.
    const int first = std::max(std::min(fromIndex, toIndex) - MARGIN, 1);
    const int last = std::min(std::max(fromIndex, toIndex) + MARGIN, static_cast<int>(points.size()) / 2 - 1);
    for (int i = first; i < last - 1; ++i) {
        if (const std::optional<Vector2> point = CrossSegments(from, to, points[i] + origin, points[i + 1] + origin)) {
            // A crossing flips between outside and inside, starting from outside, so counting one
            // twice would swap starts and ends from then on.
            isInCollisionWithTerrain = !isInCollisionWithTerrain;
            SendCollidedInfo(CollideObjectType::Terrain, *point, isInCollisionWithTerrain, nullptr);
            return;
        }
    }
}

void MovementsPhysics::CheckIntersectionWithTankOverlap(Vector3 position) {
    for (Tank* tank : IBattle::Current()->Tanks()) {
        if (tank->CachedCollider() && tank->CachedCollider()->ContainsPoint(XY(position))) {
            const bool wasInside = std::erase(tanksInCollision, tank) > 0;
            if (!wasInside) {
                tanksInCollision.emplace_back(tank);
            }
            SendCollidedInfo(CollideObjectType::Tank, XY(position), wasInside, tank);
        }
    }
}

void MovementsPhysics::SendCollidedInfo(CollideObjectType type, Vector2 point, bool isInCollision, Tank* tank) {
    const CollisionInfo collision{RoundIntersectionPosition(point, Weapon()->PreviousPosition), type, tank};
    if (ICustomMovementPhysics* const listener = GetInParents<ICustomMovementPhysics>()) {
        if (isInCollision) {
            listener->StartCollision(collision);
            // Set after StartCollision, so the listener still finds the old gravity; without a
            // listener the gravity doesn't change.
            hasChangedAcceleration = hasChangedAcceleration || isNeedChangeAcceleration;
        } else {
            listener->EndCollision(collision);
        }
        listener->HandleCollision(collision);
    }
    (isInCollision ? OnCollisionStart : OnCollisionEnd)(collision, &Owner());
    // The static events go out with or without a listener, and after it has been told.
    OnAnyCollision(collision, &Owner());
}

// Hits lie on a grid of 10 units, so that all who take part in a match see the same.
Vector3 MovementsPhysics::RoundIntersectionPosition(Vector2 point, Vector3 previousPosition) const {
    constexpr int GRID = 10;
    constexpr float LOOK_AHEAD = 500;
    // Upwards even from a multiple: 123 and 120 both become 130.
    const int y = RoundOff(static_cast<int>(point.y), GRID, false);
    int x = static_cast<int>(point.x);
    // In a straight drop x stays off the grid. Otherwise a slope that faces left moves the hit to
    // the left, 123 to 120, and so out of the ground; any other slope, or none within reach, moves
    // it to 130.
    if (static_cast<int>(previousPosition.x) != x) {
        const std::optional<RayHit> slope =
            Physics::Raycast(XY(previousPosition), DirectionOf(weaponAngle), LOOK_AHEAD, LayerMask{"Terrain"});
        const bool facesLeft = slope && slope->normal.x < 0 && slope->normal.y >= 0;
        x = RoundOff(x, GRID, facesLeft);
    }
    return {x, y, Position().z};
}

LayerMask MovementsPhysics::LayerMaskForCheckingCollision() const {
    switch (collideObjectType) {
        case CollideObjectType::None:
            return {};
        case CollideObjectType::Tank:
            return {"TankForWeaponCollisionChecking"};
        case CollideObjectType::Terrain:
            return {"Terrain"};
        case CollideObjectType::All:
            break;
    }
    return {"TankForWeaponCollisionChecking", "Terrain"};
}
