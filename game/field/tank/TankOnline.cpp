/*
 * Puts a tank directly into a given state: its place, its barrel and readiness to shoot, or its
 * death.
 */
#include "IArmedWeapon.h"
#include "Tank.h"

void Tank::ForceHandleTankTransform(const Vector3& position, const Vector3& degrees) {
    SetPosition(position);
    GetTransform().SetAngles(degrees);
}

void Tank::ForseHandleBarrelTransform(float barrelTransformAngle, float velocity, bool isReadyShot,
                                      const std::string& tankId) {
    SetTargetBarrelAngle(barrelTransformAngle);
    isBarrelRotate = false;
    SetBarrelAngle(barrelTransformAngle);
    if (!isReadyShot || tankId == DriverID) {
        return;
    }
    if (!ArmedWeapon()) {
        GetWeapon();
    }
    if (IArmedWeapon* const weapon = ArmedWeapon()) {
        weapon->SetStartMoveParametrs(barrelTransformAngle, 0, velocity, 0);
    }
    SetIsReadyForShot(true);
}

// Joined late: its end was before.
void Tank::SetDeathOnStart() {
    BecomeWreck();
    // Written directly, not through SetHealthPoints, so no health event is raised and no explosion
    // is passed to the engine.
    healthPoints = 0;
    IsDeathKnown = true;
}
