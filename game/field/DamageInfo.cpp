/*
 * Describes a blow without its position, weaponType, ownerTank and terrainDestroyRadius.
 */
#include "DamageInfo.h"

void DamageInfo::Describe(Fields& fields) {
    FIELDS(force, maxForce, radius, explosionDamage, cameraShakeType, disableFlyingForTank, tankFlyForce, tankFlyRadius,
           hitDamage, generalDamageTime, damageInfoCount, positiveFeedbackType);
}
