/*
 * Moves a weapon along the points of the terrain surface and ends it at a tank or at the edge of
 * the ground. StartMovingAction leads through ActivateOnStart to PhysicActivity and StartRolling,
 * which fix direction, first target point and expected end; UpdateWeapon then advances it every
 * frame. Contacts pass from StartCollision through CollisionActivity to the overridable hooks. The
 * level has to be applied before rolling starts, since StartRolling reads movingDistance.
 */
#include "HeavyRoller.h"

#include "Tank.h"
#include "TerrainManager.h"
#include "WeaponCamera.h"
#include "WeaponDamage.h"

COMPONENT(HeavyRoller);

void HeavyRoller::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(isBackRoller, speed, slideRollAfterCollision, firstLevelMovingDistance, secondLevelMovingDistance);
}

void HeavyRoller::StartMovingAction() {
    WeaponGeneral::StartMovingAction();
    ActivateOnStart();
}

void HeavyRoller::WeaponLevelActivity() {
    WeaponGeneral::WeaponLevelActivity();
    movingDistance = WeaponLevel() == 1 ? firstLevelMovingDistance : secondLevelMovingDistance;
}

bool HeavyRoller::MoveToLeft() const {
    const bool isOwnerToTheRight = TankOwner && TankOwner->Position().x > Position().x;
    // With the owner at x 500 and the roller at 300, an ordinary one goes left, away from him, and
    // a back roller goes right. Without an owner the ordinary one goes right.
    return isOwnerToTheRight != isBackRoller;
}

void HeavyRoller::PhysicActivity() {
    StartRolling(WeaponActionType::DestroyTerrain);
    SceneObject* const trail = WeaponEffect() ? WeaponEffect()->Trail() : nullptr;
    if (trail) {
        Transform& place = trail->GetTransform();
        place.SetPosition(place.Position() + Vector3(0, slideRollAfterCollision, 0));
        if (IsMoveLeft) {
            place.SetRotation(RotationFromAngles({0, 180, 0}));
        }
    }
}

void HeavyRoller::StartRolling(WeaponActionType lastAction) {
    ShakeCamera(CameraShakeType::EasyShake);
    IsMoveLeft = MoveToLeft();
    // The bool adds one when it goes right: from index 10 it heads for point 11, but to the left
    // for point 10 itself.
    currentRoutIndex = TerrainManager::Instance()->CurrentTerrain()->GetRoutIndex(Position()) + !IsMoveLeft;
    isMove = true;
    IsDisablePhysic = true;
    GetTransform().SetAngle(0);
    Spin(IsMoveLeft ? 180 : 0);
    actionType = lastAction;
    ExpectAt(Position() + Vector3(IsMoveLeft ? -movingDistance : movingDistance, 0, 0));
}

void HeavyRoller::UpdateWeapon(float deltaTime) {
    constexpr Vector3 HUB(0, 150, 0);
    WeaponGeneral::UpdateWeapon(deltaTime);
    if (isMove && !IsNeedDestroy()) {
        Move(speed * deltaTime);
    }
    // Asked anew, because Move may just have ended the weapon.
    if (IsDisablePhysic && !IsNeedDestroy() && MovementsPhysics()) {
        MovementsPhysics()->CheckIntersectionWithTankOverlap(Position() + HUB);
    }
}

// From point to point of the surface. Where it ends the roller ends, too, without a bang.
void HeavyRoller::Move(float distance) {
    constexpr int FIRST = 3;
    constexpr float DEPTH = 20;  // it sinks in a little
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    while (distance > 0) {
        // Checked before each point is read. With 100 points, indices 3 to 98 are allowed.
        if (currentRoutIndex < FIRST || currentRoutIndex >= terrain.GetGround().SurfaceCount() - 1) {
            isMove = false;
            SetIsNeedDestroy(true);
            return;
        }
        const Vector2 target = terrain.SurfacePoint(currentRoutIndex) - Vector2(0, DEPTH);
        const Vector2 way = target - XY(Position());
        const float length = Length(way);
        // A target beyond this frame's reach is only approached: 50 units of a 200 unit way cover
        // a quarter of it. A way of length zero doesn't get to the division.
        if (length > distance) {
            SetPosition(Position() + WithZ(way * (distance / length)));
            return;
        }
        SetPosition(WithZ(target, Position().z));
        // What is left goes into the next stretch, so a long frame can pass several points: 170
        // units over stretches of 60 and 80 leave 30.
        distance -= length;
        currentRoutIndex += IsMoveLeft ? -1 : 1;
    }
}

// It stays on its track.
void HeavyRoller::StartCollision(const CollisionInfo& collision) {
    CollidePosition = collision.IntersectionPoint;
    CollisionActivity(collision);
}

void HeavyRoller::CollisionActivity(const CollisionInfo& collision) {
    WeaponGeneral::CollisionActivity(collision);
    if (collision.Tank) {
        OnCollision(collision);
        OnCollisionWithTank();
    }
}

void HeavyRoller::OnCollision(const CollisionInfo& collision) {
    // Moved first, because ExplodeHere takes the current position as the place of the explosion.
    SetPosition(collision.IntersectionPoint);
    if (WeaponDamage()) {
        WeaponDamage()->Hit(collision.Tank);
    }
    DestroyTerrainActivity();
}

void HeavyRoller::DestroyTerrainActivity() {
    ExplodeHere();
    SetIsNeedDestroy(true);
}

void HeavyRoller::ExplodeHere() {
    CollidePosition = Position();
    IncreaseDecreaseTerrain();
    ExplosionActions();
}

void HeavyRoller::BeforeDestroyActions() { StopAudio(WeaponSoundType::OnFly, GetTransform()); }
