/*
 * Keeps the height of the terrain below the launch point, measures again after each base update,
 * and turns the flight into a physical arc once the ground has sunk far enough. With no terrain
 * below the launch it has nothing to compare and never drops.
 */
#include "Horizon.h"

#include "LevelObject.h"
#include "Physics.h"

COMPONENT(Horizon);

void Horizon::StartMovingAction() {
    startGround = GroundBelow();
    WeaponGeneralCollision::StartMovingAction();
}

void Horizon::UpdateWeapon(float deltaTime) {
    constexpr float DROP = 20;
    WeaponGeneralCollision::UpdateWeapon(deltaTime);
    ::MovementsPhysics* const flight = MovementsPhysics();
    if (!flight || !startGround || flight->weaponFlyType == WeaponFlyType::PhysicalArc) {
        return;
    }
    const std::optional<float> ground = GroundBelow();
    // Compared with the launch ground, not the last step: launched over 100 it flies on above 80
    // and drops above 79.
    if (ground && *startGround - *ground > DROP) {
        flight->weaponFlyType = WeaponFlyType::PhysicalArc;
        flight->FlyTime = 0;  // it begins to fall now: the time before it must not count as a fall
    }
}

std::optional<float> Horizon::GroundBelow() const {
    const std::optional<RayHit> hit = LevelObject::FindOnRay(CollideObjectType::Terrain, XY(Position()), {0, -1}, FAR);
    return hit ? std::optional(hit->point.y) : std::nullopt;
}
