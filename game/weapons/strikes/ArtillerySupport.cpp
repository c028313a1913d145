/*
 * Reverses the side from which a strike arrives when its marker lies close to the right border.
 * The launch angle is mirrored before the base strike uses it, and a flag makes ChildEmitAction
 * mirror the emitter angle of each child as well.
 */
#include "ArtillerySupport.h"

#include "Emission.h"
#include "TerrainManager.h"

COMPONENT(ArtillerySupport);

// Swaps left and right and keeps the height: -60 becomes -120, and -120 becomes -60.
static float Mirror(float angle) { return -(angle + 180); }

void ArtillerySupport::Describe(Fields& fields) {
    Mark::Describe(fields);
    FIELDS(distanceToRightBorderForChangingDirection);
}

void ArtillerySupport::AirStrikeActivity() {
    const float toBorder = std::abs(TerrainManager::Instance()->CurrentTerrain()->rightBorder - Position().x);
    if (toBorder < distanceToRightBorderForChangingDirection) {
        isNeedChangeChildEmitAngle = true;
        velocityAngleForEmitedObject = Mirror(velocityAngleForEmitedObject);
    }
    Mark::AirStrikeActivity();
}

void ArtillerySupport::ChildEmitAction(WeaponGeneral& child) {
    if (::Emission* const emitter = isNeedChangeChildEmitAngle ? child.Emission() : nullptr) {
        emitter->angle = Mirror(emitter->angle);
    }
}
