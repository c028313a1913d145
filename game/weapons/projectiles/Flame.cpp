/*
 * Lays its decal once the base collision is through, at the CollidePosition that holds then.
 */
#include "Flame.h"

#include "TerrainManager.h"

COMPONENT(Flame);

void Flame::CollisionActivity(const CollisionInfo& collision) {
    WeaponGeneralCollision::CollisionActivity(collision);
    TerrainManager::Instance()->AddDecalWithType(CollidePosition, decalType, decalScale);
}
