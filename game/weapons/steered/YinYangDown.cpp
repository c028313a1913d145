/*
 * Sets the flight's sign multiple to -1 before the base launch, and blows up where a collision
 * ends unless it was with the owner's tank.
 */
#include "YinYangDown.h"

COMPONENT(YinYangDown);

void YinYangDown::StartMovingAction() {
    if (MovementsPhysics()) {
        MovementsPhysics()->scaleSignMultiple = -1;
    }
    WeaponGeneral::StartMovingAction();
}

void YinYangDown::EndCollision(const CollisionInfo& collision) {
    if (collision.Tank && collision.Tank == TankOwner) {
        return;
    }
    CollidePosition = collision.IntersectionPoint;
    SetPosition(CollidePosition);
    BlowUp();
}
