/*
 * Moves an animal along the points of the ground in fixed steps. Each step first looks how near
 * the last tank of the current team is and chooses between running, standing and walking; Move
 * then shifts or settles the animal accordingly. Walking turns round at the ends of a stretch that
 * is centred anew after each landing and each flight. Losing the ground sets the state to None,
 * which suspends these steps until FinishedJump starts them again.
 */
#include "AnimalObject.h"

#include "GroundRoute.h"
#include "IBattle.h"
#include "ObjectsOnTerrainManager.h"
#include "Random.h"
#include "SkeletonAnimation.h"
#include "Tank.h"
#include "TerrainManager.h"
#include "Time.h"

COMPONENT(AnimalObject);

void AnimalObject::Describe(Fields& fields) {
    DestructibleObject::Describe(fields);
    FIELDS(movingSpeed, movingIndexOffset, runSpeed, radiusForRun, animationTrackIndex);
}

void AnimalObject::Awake() {
    DestructibleObject::Awake();
    // RotateAnimal writes the angle only when it changes, so the transform has to agree with it
    // from the start.
    GetTransform().SetLocalAngle(angle);
}

void AnimalObject::Start() {
    CalculateMovingDistance();
    SetOnRight(Random::Range(0, 2) == 0);
}

int AnimalObject::CurrentRoutIndex() const {
    return TerrainManager::Instance()->CurrentTerrain()->SurfaceIndex(Position().x);
}

void AnimalObject::CalculateMovingDistance() {
    const int first = ObjectsOnTerrainManager::StartIndexBorder();
    const int last = ObjectsOnTerrainManager::EndIndexBorder();
    // From point 50 with an offset of 10 it walks between 40 and 60; near the end of the field
    // that side is cut short.
    movingMinRoutIndex = std::clamp(CurrentRoutIndex() - movingIndexOffset, first, last);
    movingMaxRoutIndex = std::clamp(CurrentRoutIndex() + movingIndexOffset, first, last);
}

void AnimalObject::SetOnRight(bool value) {
    // The flip reverses the sign of x, so doing it without a real change of side would turn the
    // animal the wrong way.
    if (onRight != value) {
        onRight = value;
        GetTransform().SetLocalScale(GetTransform().LocalScale() * Vector3(-1, 1, 1));
    }
}

void AnimalObject::SetAnimalMoveState(AnimalMoveState value) {
    // CheckedDistanceFromTank asks for the same state step after step; without this the animation
    // would start over each time.
    if (animalMoveState == value) {
        return;
    }
    animalMoveState = value;
    const bool isWalking = value == AnimalMoveState::Move || value == AnimalMoveState::Run;
    if (cachedRigidbody) {
        // UpdatePosition places a walking animal itself, so the solver must not move it too. Idle
        // and None release the body again.
        cachedRigidbody->isPositionFrozen = isWalking;
    }
    SkeletonAnimation* const animation = GetInChildren<SkeletonAnimation>();
    if (animation && animation->skeleton && value != AnimalMoveState::None) {
        const char* const name = value == AnimalMoveState::Move ? "walk" : isWalking ? "run" : "idle";
        animation->SetAnimation(animationTrackIndex, name, true);
    }
}

void AnimalObject::StartMoving() { SetAnimalMoveState(AnimalMoveState::Move); }

// The legs go on, in the air as well.
void AnimalObject::StopMoving() { SetAnimalMoveState(AnimalMoveState::None); }

void AnimalObject::LoseGround() {
    // The state goes to None first, so that FixedUpdate no longer places an animal that is
    // falling.
    StopMoving();
    DestructibleObject::LoseGround();
}

void AnimalObject::FinishedJump() {
    DestructibleObject::FinishedJump();
    CalculateMovingDistance();
    StartMoving();
}

void AnimalObject::FixedUpdate() {
    if (animalMoveState != AnimalMoveState::None) {
        CheckedDistanceFromTank();
        Move();
    }
}

// Of a team only the last tank counts.
void AnimalObject::CheckedDistanceFromTank() {
    const IBattle* const battle = IBattle::Current();
    if (!battle || battle->CurrentTeam().empty()) {
        return;
    }
    const Vector2 away = XY(Position() - battle->CurrentTeam().back()->Position());
    if (Length(away) <= radiusForRun) {
        // The vector leads from the tank to the animal: with the tank at 1000 and the animal at
        // 1800, x is 800 and it flees to the right. If that way is blocked it stands until the
        // tank is far enough or the way opens.
        SetOnRight(away.x > 0);
        SetAnimalMoveState(IsWayBlocked(onRight) ? AnimalMoveState::Idle : AnimalMoveState::Run);
    } else if (animalMoveState != AnimalMoveState::Move) {
        // Out of danger, it walks round the place it fled to, not the old one.
        CalculateMovingDistance();
        SetAnimalMoveState(AnimalMoveState::Move);
    }
}

// A drop counts like a rise: heights of 0 and 100 make a wall either way, 0 and 90 don't.
static bool IsWall(int point, int next) {
    constexpr float HIGHEST_STEP = 90;
    const Ground& ground = TerrainManager::Instance()->CurrentTerrain()->GetGround();
    return std::abs(ground.SurfaceHeight(next) - ground.SurfaceHeight(point)) > HIGHEST_STEP;
}

// Its head is that many points of the ground ahead of its middle.
bool AnimalObject::IsWayBlocked(bool isToRight) const {
    constexpr int HEAD = 3;
    const int index = CurrentRoutIndex();
    const int side = isToRight ? 1 : -1;
    bool isBlocked = isToRight ? index >= ObjectsOnTerrainManager::EndIndexBorder()
                               : index <= ObjectsOnTerrainManager::StartIndexBorder();
    // Facing left at point 20, it tests the pairs 20-19, 19-18 and 18-17 and stops at the first
    // wall.
    for (int i = 0; i < HEAD && !isBlocked; ++i) {
        isBlocked = IsWall(index + i * side, index + (i + 1) * side);
    }
    return isBlocked;
}

void AnimalObject::Move() {
    if (animalMoveState == AnimalMoveState::Run) {
        UpdatePosition(runSpeed);
    } else if (animalMoveState == AnimalMoveState::Idle) {
        StandOnSlope();
    } else {
        const int index = CurrentRoutIndex();
        if (index <= movingMinRoutIndex || index >= movingMaxRoutIndex) {
            // The side follows from which end was reached. Merely flipping it would turn the
            // animal back and forth while it is still at or beyond that end.
            SetOnRight(index <= movingMinRoutIndex);
        } else if (IsWayBlocked(onRight) && !IsWayBlocked(!onRight)) {
            // Turning only towards a free side keeps it from flipping in each step between two
            // walls.
            SetOnRight(!onRight);
        }
        // The side may just have changed, so the way is tested again.
        if (IsWayBlocked(onRight)) {
            StandOnSlope();
        } else {
            UpdatePosition(movingSpeed);
        }
    }
}

// Walls beside it don't count. It may have landed on the edges of a pit, or a tank has broken the needle below it.
void AnimalObject::StandOnSlope() {
    constexpr float FALL = 1000;  // world units a second
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    const int index = CurrentRoutIndex();
    const Vector3 place = GetTransform().LocalPosition();
    const float ground = terrain.GetGround().SurfaceHeight(index);
    if (place.y > ground) {
        // In a step of 0.02 seconds it sinks by at most 20 units, and the maximum stops it at the
        // surface. An animal below the surface isn't lifted.
        GetTransform().SetLocalPosition({place.x, std::max(place.y - FALL * Time::FixedStep(), ground), place.z});
    }
    const Vector2 left = terrain.SurfacePoint(IsWall(index, index - 1) ? index : index - 1);
    const Vector2 right = terrain.SurfacePoint(IsWall(index, index + 1) ? index : index + 1);
    RotateAnimal(CalculatAngle(left, right));
}

void AnimalObject::UpdatePosition(float speed) {
    const Ground& ground = TerrainManager::Instance()->CurrentTerrain()->GetGround();
    const GroundRoute route([&](int index) { return ground.SurfacePoint(index); });
    const Vector3 place = GetTransform().LocalPosition();
    const float distance = speed * Time::FixedStep() * (onRight ? 1.0f : -1.0f);
    // Going right, the route continues at the point after the current one, going left at the
    // current one itself; a negative distance leads left.
    const GroundRoute::Step step =
        route.Follow(XY(place), distance, CurrentRoutIndex() + (onRight ? 1 : 0), [](int) {});
    GetTransform().SetLocalPosition(WithZ(step.position, place.z));
    RotateAnimal(CalculatAngle(step.from, step.position));
}

void AnimalObject::RotateAnimal(float goal) {
    constexpr float FASTEST = 450;  // degrees a second
    const float most = FASTEST * Time::FixedStep();
    if (angle != goal) {
        // In a step of 0.02 seconds it turns by at most 9 degrees. The last turn is just what
        // remains, so the angle meets the goal.
        angle += std::clamp(goal - angle, -most, most);
        GetTransform().SetLocalAngle(angle);
    }
}

float AnimalObject::CalculatAngle(Vector2 from, Vector2 to) {
    constexpr float LEVEL = 5;
    // The vector is made to point right, so walking left doesn't turn the result upside down. A
    // rise of 100 over 100 gives 45 and thus 225 either way; a slope of 3 counts as level and
    // gives 180.
    const float slope = AngleOf(to.x > from.x ? to - from : from - to);
    return std::abs(slope) < LEVEL ? 180 : 180 + slope;
}
