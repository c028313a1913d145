/*
 * A carrier that leaves another weapon on the terrain where it hits, and a mine that stops at
 * contact, turns to the slope and changes the terrain when it explodes.
 */
#include "MineWeapons.h"

COMPONENT(MineStrikeEmpty);
COMPONENT(MineFieldEmpty);

void MineStrikeEmpty::CollisionActivity(const CollisionInfo& collision) {
    WeaponGeneral::CollisionActivity(collision);
    CreateWeaponOnTerrain(CollidePosition);
    SetIsNeedDestroy(true);
}

void MineFieldEmpty::StartCollision(const CollisionInfo& collision) {
    WeaponGeneral::StartCollision(collision);
    IsDisablePhysic = true;
    if (collision.Type == CollideObjectType::Terrain) {
        // A normal of 90 degrees, straight up, becomes angle 0, so the mine lies flat on level
        // ground.
        GetTransform().SetAngle(GetCollideNormalAngle(CollideObjectType::All, ABOVE_TANKS) - 90);
    }
}

void MineFieldEmpty::ExplosionActions() {
    WeaponGeneral::ExplosionActions();
    IncreaseDecreaseTerrain();
    SetIsNeedDestroy(true);
}
