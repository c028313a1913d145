#include "Bounce.h"

COMPONENT(Bounce);

void Bounce::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(bounceCount, bounceDamping, isTankBouncingAvailable);
}

void Bounce::HandleCollision(const CollisionInfo& collision) {
    MoveToCollision(collision);
    if (!isTankBouncingAvailable && collision.Type == CollideObjectType::Tank) {
        bounceCount = currentBounce;
    }
    CollisionActivity(collision);
}

void Bounce::MoveToCollision(const CollisionInfo& collision) {
    CollidePosition = collision.IntersectionPoint;
    SetPosition(CollidePosition);
}

float Bounce::LaunchAngle(float newVelocity) {
    MovementsPhysics()->SetVelocity(newVelocity);
    return VelocityAngle();
}

void Bounce::BounceActivity() {
    if (HasBouncesLeft()) {
        const float angle = LaunchAngle(Velocity() * bounceDamping);
        TurnTo(angle - 180, Velocity() * bounceDamping, 0);
        ++currentBounce;
    }
    if (!HasBouncesLeft()) {
        SetIsNeedDestroy(true);
    }
}
