/*
 * The common course of bouncing weapons: move to the point of contact, let the base react, then
 * launch again or end. Kinds replace Relaunch, EndBouncing and FliesOutLastBounce, while the
 * counting stays in BounceActivity.
 */
#include "Bounce.h"

COMPONENT(Bounce);

void Bounce::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(bounceCount, bounceDamping, isTankBouncingAvailable);
}

void Bounce::StartMovingAction() {
    WeaponGeneral::StartMovingAction();
    Spin(VelocityAngle());
}

void Bounce::HandleCollision(const CollisionInfo& collision) {
    MoveToCollision(collision);
    if (!isTankBouncingAvailable && collision.Type == CollideObjectType::Tank) {
        // A tank that may not be bounced off uses up all remaining bounces before the base reacts
        // to the contact.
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
    // Taken before the count goes up. With 3 bounces a plain weapon ends at its third contact,
    // while one that flies out its last bounce ends at the fourth.
    const bool wasFlownOut = !HasBouncesLeft();
    if (!wasFlownOut) {
        Relaunch();
        Spin(VelocityAngle());
        ++currentBounce;
    }
    if (FliesOutLastBounce() ? wasFlownOut : !HasBouncesLeft()) {
        EndBouncing();
    }
}

void Bounce::Relaunch() {
    const float angle = LaunchAngle(Velocity() * bounceDamping);
    TurnTo(angle - 180, Velocity() * bounceDamping, 0);
}

void BallBounce::Relaunch() { ReflectOffGround(bounceDamping, ABOVE_TANKS); }
