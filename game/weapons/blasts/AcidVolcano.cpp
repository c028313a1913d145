/*
 * On a hit it reshapes the terrain, explodes, starts its burst fire and settles on the ground with
 * its level's effect.
 */
#include "AcidVolcano.h"

COMPONENT(AcidVolcano);

void AcidVolcano::Describe(Fields& fields) {
    HeavyBlast::Describe(fields);
    FIELDS(levelSettings);
}

void AcidVolcano::WeaponLevelActivity() {
    HeavyBlast::WeaponLevelActivity();
    if (const LevelSettings* const own = OfLevel(levelSettings)) {
        effectType = own->effectType;
    }
}

void AcidVolcano::CollisionActivity(const CollisionInfo&) {
    IncreaseDecreaseTerrain(CollidePosition, terrainDestroyRadius, bezierCraterType);
    ExplosionActions();
    BurstFireActivity();
    DropToGround(effectType);
    IsDisablePhysic = true;
    // With an emitter the weapon is not ended here, so that it can go on emitting.
    if (!Emission()) {
        SetIsNeedDestroy(true);
    }
}
