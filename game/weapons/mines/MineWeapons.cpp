/*
 * A carrier that puts another weapon on the terrain where it hits, and a mine that rests along the
 * slope until its explosion alters the ground.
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
    constexpr float ABOVE = 700;
    constexpr float FAR = 20'000;
    WeaponGeneral::StartCollision(collision);
    IsDisablePhysic = true;
    if (collision.Type == CollideObjectType::Terrain) {
        // The search starts 700 above the mine, so it meets the surface from outside even if the
        // mine has sunk in. Upright, 90 degrees, becomes angle 0.
        const float normal = GetCollideNormalAngle(CollideObjectType::All, FAR, Position() + Vector3(0, ABOVE, 0));
        GetTransform().SetAngle(normal - 90);
    }
}

void MineFieldEmpty::ExplosionActions() {
    WeaponGeneral::ExplosionActions();
    IncreaseDecreaseTerrain();
    SetIsNeedDestroy(true);
}
