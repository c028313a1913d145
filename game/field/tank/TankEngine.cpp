/*
 * Moves a tank along the points of the ground and keeps it there, with its fuel, its tilt and its
 * falls. UpdateMovingState sets the state; each fixed step then runs Drive, which changes the
 * speed and lets Move place and tilt the tank. Falls share one TweenPosition and tilts one
 * TweenRotation, so whoever takes one over must mind what the last user left on it. Start has to
 * run first, because it takes the limits from the described values. When smoothing changes the
 * ground, neighbours that now hang in the air are let down too.
 */
#include "TankEngine.h"

#include "Body.h"
#include "EffectManager.h"
#include "GUIManager.h"
#include "GroundRoute.h"
#include "IBattle.h"
#include "Physics.h"
#include "Tank.h"
#include "TargetInfo.h"
#include "TerrainManager.h"
#include "Time.h"
#include "TrajectoryDrawer.h"
#include "TweenPosition.h"
#include "TweenRotation.h"
#include "WorldUnits.h"

COMPONENT(TankEngine);

// Up to this height a tank stands on the ground below it.
static constexpr float LOW = 60;

void MovementRotationSettings::Describe(Fields& fields) {
    FIELDS(forceChangeAngle, firstIntervalRotationDuration, secondIntervalRotationDuration,
           thirdIntervalRotationDuration, isNeedIgnoreAngle, ignoreAngle);
}

// Both 30 and 60 belong to the second interval: 29 takes the first duration, 61 the third.
float MovementRotationSettings::DurationFor(float degrees) const {
    return degrees < 30    ? firstIntervalRotationDuration
           : degrees <= 60 ? secondIntervalRotationDuration
                           : thirdIntervalRotationDuration;
}

void TankEngine::Describe(Fields& fields) {
    FIELDS(speed, accelerationSpeed, brakingSpeed, gasTankVolume, maxTankMovingTime, isNeedReduceFuel,
           tankSpeedDecreaseCoef, rotationSettings, minDistanceForFall,
           movingRestrictionFromTerrainBorderInTerrainPoints, terrainIndexShift, tankPositionOffsetForYAxis,
           raycastOffsetY, raycastScale);
}

void TankEngine::Start() {
    defaultZPosition = GetTransform().LocalPosition().z;
    maxGasTankVolume = gasTankVolume;
    // The described speed becomes the limit, and `speed` is from now on the current one, starting
    // at rest. A second run would take the current speed for the limit.
    defaultSpeed = speed;
    speed = 0;
}

Tank& TankEngine::Vehicle() const { return *Ref(Get<Tank>()); }

TerrainBase& TankEngine::Terrain() { return *TerrainManager::Instance()->CurrentTerrain(); }

// Where a tank stands on that ground point, below the parent that it shares with the ground.
Vector2 TankEngine::PointAt(int index) const {
    return Terrain().SurfacePoint(index) - Vector2(0, tankPositionOffsetForYAxis);
}

// Where it comes down: along a wall to its foot, not on top of it.
Vector2 TankEngine::PointBelow() const {
    // Takes the left point unless that one is too high and the right one isn't. For a tank at 100
    // the limit is 160: with 300 on the left and 90 on the right, it comes down at 90.
    const int index = CurrentRoutIndex();
    const Vector2 left = PointAt(index);
    const Vector2 right = PointAt(index + 1);
    const float highest = GetTransform().LocalPosition().y + LOW;
    return left.y > highest && right.y < highest ? right : left;
}

float TankEngine::BorderAt(float terrainBorder) const { return Terrain().SurfaceAt(terrainBorder).x; }

int TankEngine::CurrentRoutIndex() const { return Terrain().GetRoutIndex(Position()) + terrainIndexShift; }

// The sign is the direction, negative to the left, so the limit holds on both sides.
void TankEngine::SetSpeed(float value) { speed = std::clamp(value, -DefaultSpeed(), DefaultSpeed()); }

// Braking takes speed / brakingSpeed steps at half the speed on average. From 100 with 5 a step
// and steps of 0.02 seconds, that is 20 steps and a way of 20. The product with the absolute value
// keeps the sign, so a tank rolling left gets a negative way.
float TankEngine::RollingWay() const { return speed * std::abs(speed) / (2 * brakingSpeed) * Time::FixedStep(); }

void TankEngine::SetGasTankVolume(float value) { gasTankVolume = std::clamp(value, 0.0f, maxGasTankVolume); }

void TankEngine::InscreaseGasTankVoulumeForPercent(float increaseValue, bool immediate) {
    // With `immediate` the tank is filled whatever the value. Otherwise the value is added in
    // units of the volume, and the result stays between empty and full.
    SetGasTankVolume(immediate ? maxGasTankVolume : gasTankVolume + increaseValue);
}

void TankEngine::UpdateMovingState(MovingState value) {
    // 180 is level, and less means that the ground falls to the right. At 150, left is therefore
    // uphill.
    const float angle = GetTransform().LocalAngle();
    if (value == MovingState::None) {
        if (TweenRotation* const tilt = Get<TweenRotation>()) {
            // The tilt is cut off without its finish, so that it can't turn the barrel later.
            // RotateToGround then starts a fresh one.
            tilt->SetOnFinishedDelegate(nullptr);
            tilt->SetEnabled(false);
        }
        speed = 0;
        SetState(value);
        RotateToGround(false, true);
        return;
    }
    // Uphill a tank starts from rest, even when it still rolled back.
    if (value == MovingState::MoveLeft && angle < 180 && speed > 0) {
        speed = 0;
    } else if (value == MovingState::MoveRight && angle > 180 && speed < 0) {
        speed = 0;
    }
    SetState(value);
}

void TankEngine::SetState(MovingState value) {
    if (state == value) {
        return;
    }
    // `value` can't be None here, since an unchanged state has already returned.
    const bool isStartingUp = state == MovingState::None && value != MovingState::Braking;
    state = value;
    if (isStartingUp) {
        // A fall that still runs would pull against Move, so the tank is put at its end before it
        // drives.
        if (TweenPosition* const fall = Get<TweenPosition>(); fall && fall->IsRun()) {
            fall->SetEndStateImmediately();
            StopFall();
        }
        const EffectType dust =
            value == MovingState::MoveLeft ? EffectType::TankDustOneRigth : EffectType::TankDustOneLeft;
        if (SceneObject* const effect =
                EffectManager::Instance()->PlayEffectWith(dust, GetTransform().Parent(), 1.5f, true)) {
            effect->GetTransform().SetPosition(Position());
            // A level tank stands at 180, and the dust at 0.
            effect->GetTransform().SetLocalAngle(GetTransform().LocalAngle() - 180);
        }
    }
    // Comes last, so that listeners find the new state already set.
    OnMovingStateChanged(&Vehicle(), value);
}

void TankEngine::FixedUpdate() {
    if (state != MovingState::None) {
        Drive();
    }
    // Runs for a standing tank too, so that its drawing can return to the middle on level ground.
    Vehicle().UpdateMovingPosition(GetTransform().LocalAngle(), Time::FixedStep());
}

void TankEngine::Drive() {
    if (!IsOutOfFuel()) {
        // The change applies per fixed step, not per second. Braking works against the current
        // direction, whichever that is.
        const float change = state == MovingState::Braking    ? (speed < 0 ? brakingSpeed : -brakingSpeed)
                             : state == MovingState::MoveLeft ? -accelerationSpeed
                                                              : accelerationSpeed;
        const float newSpeed = speed + change;
        // A speed that reaches or crosses zero ends in a stop and not in driving back: 3 with a
        // braking of 5 gives -2, and the tank stops. A tank at rest passes, or it could never
        // start.
        if (speed != 0 && speed * newSpeed <= 0) {
            Vehicle().ForceStop();
            return;
        }
        SetSpeed(newSpeed);
        Move(speed, Time::FixedStep());
    }
    const int index = CurrentRoutIndex();
    const int restriction = movingRestrictionFromTerrainBorderInTerrainPoints;
    const int lastPoint = Terrain().GetGround().SurfaceCount();
    // With 200 points and a restriction of 5, the tank stops at index 5 or 195. Fuel is looked at
    // again because Move may just have used up the last of it.
    if (index == restriction || index == lastPoint - restriction || IsOutOfFuel()) {
        Vehicle().ForceStop();
    }
}

void TankEngine::Move(float velocity, float time) {
    const float distance = velocity * time;
    currentTankMovingTime += time;
    OnMoveSomeDistance(std::abs(distance));
    if (isNeedReduceFuel) {
        // Fuel follows the time spent driving, not the distance: after a quarter of the longest
        // time, 75 percent is left.
        SetGasTankVolume(maxGasTankVolume * (1 - currentTankMovingTime / maxTankMovingTime));
    }
    const GroundRoute route([this](int index) { return PointAt(index); });
    const Vector2 before = XY(GetTransform().LocalPosition());
    const GroundRoute::Step step =
        route.Follow(before, distance, CurrentRoutIndex() + (velocity > 0 ? 1 : 0), [&](int point) {
            if (isSmoothingGround) {
                Terrain().SmoothTerrainPoints(point);
            }
        });
    PlaceOnGround(step.position);
    // At the end of the field the tank is held in place, and without a real movement its tilt
    // stays.
    if (std::abs(GetTransform().LocalPosition().x - before.x) > 0.01f) {
        TiltAlong(step.from, step.position);
    }
    // The mesh takes over the smoothed points and tells whether anything changed. Only then can
    // neighbours have lost their footing.
    if (Terrain().SmoothTerrainMesh()) {
        LetNeighboursDown();
    }
}

float TankEngine::ClampToField(float x) const {
    constexpr float MARGIN = 100;
    // Keeps 100 units clear of both borders.
    return std::clamp(x, BorderAt(Terrain().leftBorder) + MARGIN, BorderAt(Terrain().rightBorder) - MARGIN);
}

// At the end of the field, on the ground that is there.
void TankEngine::PlaceOnGround(Vector2 place) {
    const float x = ClampToField(place.x);
    // The height belonged to the unclamped place, so it is taken anew between the two nearest
    // points. A quarter of the way from a height of 10 to one of 18 gives 12.
    if (x != place.x) {
        const int index = Terrain().SurfaceIndex(x);
        const Vector2 left = PointAt(index);
        place = Lerp(left, PointAt(index + 1), (x - left.x) / Terrain().PointDistance());
    }
    // Halves go to the even side: 1.25 becomes 12.5, then 12, and so 1.2.
    const auto toTenths = [](float value) { return RoundToEven(value * 10) / 10; };
    GetTransform().SetLocalPosition({toTenths(place.x), toTenths(place.y), defaultZPosition});
}

TweenRotation* TankEngine::Tilt(float degrees, float duration) {
    constexpr float MIN_CHANGE = 0.05f;
    const Vector3 angles = GetTransform().LocalAngles();
    // Gives null for a change too small to see, so callers must test the result before they use
    // it.
    if (std::abs(angles.z - degrees) <= MIN_CHANGE) {
        return nullptr;
    }
    TweenRotation* const tween = TweenRotation::SetRatation(Owner(), {angles.x, angles.y, degrees}, duration);
    // The component is shared, and what an earlier tilt wanted done at its end must not run now.
    tween->SetOnFinishedDelegate(nullptr);
    return tween;
}

void TankEngine::TiltAlong(Vector2 from, Vector2 to) {
    constexpr float MIN_WIDTH = 0.1f;
    const TweenRotation* const tween = Get<TweenRotation>();
    // Always points to the right, so the angle is the same in both directions. Ground that rises
    // by 20 degrees to the right gives 200.
    const Vector2 way = to.x < from.x ? from - to : to - from;
    // A tilt under way is left to finish unless `forceChangeAngle` is set. Points nearly above
    // each other are passed over, as they would give a wild angle.
    if ((tween && tween->IsRun() && !rotationSettings.forceChangeAngle) || way.x <= MIN_WIDTH) {
        return;
    }
    const float angle = 180 + AngleOf(way);
    const float change = std::abs(GetTransform().LocalAngle() - angle);
    // With `isNeedIgnoreAngle`, changes larger than `ignoreAngle` are skipped, and the tank keeps
    // its tilt.
    if (!rotationSettings.isNeedIgnoreAngle || change <= rotationSettings.ignoreAngle) {
        Tilt(angle, rotationSettings.DurationFor(change));
    }
}

void TankEngine::RotateToGround(bool isAfterFly, bool isForce) {
    const TweenRotation* const tween = Get<TweenRotation>();
    if (tween && tween->IsRun() && !isForce) {
        return;
    }
    // Looks straight down from above the tank, one unit to the right of its position. If it meets
    // no ground, the tilt stays as it is.
    const std::optional<RayHit> ground =
        Physics::Raycast(XY(Position()) + Vector2(1, raycastOffsetY), {0, -1}, raycastScale, LayerMask{"Terrain"});
    TurnBarrelWithBody();
    if (ground) {
        // The normal of level ground points up at 90 degrees, which gives 180, the same measure as
        // in TiltAlong.
        const float angle = 90 + AngleOf(ground->normal);
        const float change = std::abs(GetTransform().LocalAngle() - angle);
        const float duration = isAfterFly ? rotationSettings.DurationFor(change) : change <= 30 ? 0.15f : 0.2f;
        if (TweenRotation* const tilt = Tilt(angle, duration)) {
            // The barrel turned with the body during the tilt, so the aim is read once more at its
            // end.
            tilt->SetOnFinishedDelegate([this] { TurnBarrelWithBody(); });
        }
    }
}

// The aim keeps its angle to the body.
void TankEngine::TurnBarrelWithBody() {
    Tank& tank = Vehicle();
    TrajectoryDrawer* const drawer = tank.TrajectoryDrawer();
    // Asking for the drawer makes it if it is still missing. Without it or a barrel there is no
    // aim to keep.
    if (!drawer || !tank.barrel) {
        return;
    }
    // Adds a quarter turn and brings the result between -180 and 180: a barrel at 200 gives 290,
    // which becomes -70.
    const float angle = Repeat(tank.barrel->GetTransform().Angle() + 90 + 180, 360) - 180;
    tank.SetTargetBarrelAngle(angle);
    tank.SetBarrelAngle(angle);
    if (TargetInfo* const info = tank.TargetInfo()) {
        info->SetTargetInfo(angle, drawer->CurrentDragRatio());
    }
}

// Ice below the tank doesn't count: it ends somewhere.
float TankEngine::PossibleRouteDestination(int side) const {
    const GroundRoute route([this](int index) { return PointAt(index); });
    const Vector2 position = XY(GetTransform().LocalPosition());
    const int lastPoint = Terrain().GetGround().SurfaceCount();
    // Reckons with top speed for the whole driving time, not with the fuel that is left: 200 for 5
    // seconds gives 1000. If the border is 300 away, the answer is 300.
    const float reach = route.Reach(position, defaultSpeed * maxTankMovingTime, CurrentRoutIndex(), side, lastPoint);
    const float border = BorderAt(side > 0 ? Terrain().rightBorder : Terrain().leftBorder);
    return std::min(reach, std::abs(border - position.x));
}

// One of the curves that the whole interface shares.
static void UseCurve(TweenPosition& tween, const std::string& name) {
    const GUIManager* const curves = GUIManager::InstanceIfExist();
    // Falls back to the default curve if there is no manager or it has no curve of that name.
    tween.animationCurve = (curves ? curves->GetCurve(name) : std::nullopt).value_or(CurvesData::DefaultCurve());
}

// Needles that craters left break under it, and from the edge of a pit it still has to fall.
void TankEngine::CollisionActivity() {
    Terrain().SmoothTerrainPoints(CurrentRoutIndex());
    const bool hasGroundChanged = Terrain().SmoothTerrainMesh();
    // Asked after the smoothing, which may change the ground, but before the tank is put down,
    // when the answer would be lost.
    const bool hasToFall = IsAboveGround();
    const Vector3 touched = GetTransform().LocalPosition();
    // The tank is put at its goal first, so that the clamped and rounded place can be read back
    // and the ground is measured there. If it has to fall, it then returns to where it touched.
    PlaceOnGround(PointBelow());
    RotateToGround(true, false);
    if (hasToFall) {
        const Vector3 place = GetTransform().LocalPosition();
        // The time of a free fall, the root of 2h / g: a height of 200 with a gravity of 100 would
        // take 2 seconds.
        const float seconds = std::sqrt(2 * (touched.y - place.y) / GRAVITY);
        GetTransform().SetLocalPosition(touched);
        TweenPosition* const fall = TweenPosition::SetPosition(Owner(), place, seconds);
        // UpdatePosition may have left its own scale and finish on this tween. That finish would
        // carry the tank to an old goal, so it is cleared below.
        fall->ResetScaleDuration();
        fall->useCurve = true;
        UseCurve(*fall, "TankFallDown");
        fall->SetOnFinishedDelegate(nullptr);
    }
    if (hasGroundChanged) {
        LetNeighboursDown();
    }
}

void TankEngine::LetNeighboursDown() const {
    constexpr float NEAR = 400;
    // Each neighbour that comes down smooths the ground in turn and may call this again for its
    // own neighbours. The chain ends when the ground no longer changes or none near it hangs in
    // the air.
    for (Tank* tank : IBattle::Current()->Tanks()) {
        TankEngine& other = *tank->Engine();
        const TweenPosition* const fall = other.Get<TweenPosition>();
        // A driving tank is placed by Move and a falling one by its tween, so neither may be moved
        // from here.
        const bool isStanding = !tank->IsWreck() && !tank->IsFlyAfterExplode() && other.state == MovingState::None &&
                                !(fall && fall->IsRun());
        if (&other != this && isStanding && std::abs(other.Position().x - Position().x) < NEAR &&
            other.IsAboveGround()) {
            other.CollisionActivity();
        }
    }
}

void TankEngine::StopFall() {
    if (TweenPosition* const fall = Get<TweenPosition>()) {
        // Leaves the tank at its current height; whoever wants it on the ground has to place it
        // first.
        fall->SetEnabled(false);
    }
    isFall = false;
}

// Exactly 60 above the ground still counts as standing.
bool TankEngine::IsAboveGround() const { return GetTransform().LocalPosition().y > PointBelow().y + LOW; }

void TankEngine::KeepInField() {
    const Vector3 position = GetTransform().LocalPosition();
    const float x = ClampToField(position.x);
    if (x != position.x) {
        GetTransform().SetLocalPosition({x, position.y, position.z});
        Body& body = *Vehicle().CachedRigidbody();
        // Only the sideways speed is taken, so a thrown tank drops straight down at the end of the
        // field.
        body.SetVelocity({0, body.Velocity().y});
    }
}

bool TankEngine::IsNeedFall(Vector3 position, float radius) const {
    const Vector3 own = GetTransform().LocalPosition();
    const float away = std::abs(position.x - own.x);
    // The edge of a crater reaches to the next point.
    const bool isAtEdge = away <= radius + Terrain().PointDistance() && IsAboveGround();
    // With a radius of 50 and points 20 apart, a tank 65 away falls only if it hangs above the
    // ground. A blast higher above the tank than its radius doesn't count.
    return (away <= radius || isAtEdge) && position.y <= own.y + radius;
}

void TankEngine::UpdatePosition(bool isOnStart) {
    constexpr float FALL_TIME = 2;
    const Vector2 target = PointAt(CurrentRoutIndex() - 1);
    const Vector3 position = GetTransform().LocalPosition();
    // At the start the tank is brought down however small the height; later, small differences are
    // left alone.
    if (!isOnStart && std::abs(position.y - target.y) <= minDistanceForFall) {
        return;
    }
    isFall = true;
    TweenPosition* const tween = TweenPosition::SetPosition(Owner(), WithZ(target, position.z), FALL_TIME);
    tween->scaleDuration = 0.5f;
    tween->useCurve = true;
    // `target` is copied, so the tank ends on the point chosen at the start even if the ground has
    // changed since. The tilt waits for the landing, and `isFall` holds until then.
    tween->SetOnFinishedDelegate([this, tween, target] {
        GetTransform().SetLocalPosition(WithZ(target, GetTransform().LocalPosition().z));
        UseCurve(*tween, "TankFallDown");
        RotateToGround(false, false);
        isFall = false;
    });
}

void TankEngine::ForceUpdatePosition() {
    // Goes to the same point as UpdatePosition, but at once and without touching the tilt or
    // `isFall`.
    GetTransform().SetLocalPosition(WithZ(PointAt(CurrentRoutIndex() - 1), GetTransform().LocalPosition().z));
}

void TankEngine::OnExplosion() {
    // Changes only the curve of a tween that is already there, and starts no movement itself.
    if (TweenPosition* const tween = Get<TweenPosition>()) {
        UseCurve(*tween, "OnTankExplosionFall");
    }
}
