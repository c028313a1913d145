/*
 * Makes crater, blast and a weapon on the ground in one go, then ends; FlamePillarEmpty swaps only
 * the blast.
 */
#include "AreaStrikeEmpty.h"

COMPONENT(AreaStrikeEmpty);
COMPONENT(FlamePillarEmpty);

void AreaStrikeEmpty::DestroyTerrainActivity() {
    IncreaseDecreaseTerrain();
    ExplosionActions();
    CreateWeaponOnTerrain(Position());
    SetIsNeedDestroy(true);
}
