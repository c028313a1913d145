/*
 * Scales the size and centre of the TouchArea on its object by a factor, fits the size and rounds
 * both, then lets PositionSetter do its part, which happens without a TouchArea, too.
 */
#include "ColliderSetter.h"

#include "TouchArea.h"

COMPONENT(ColliderSetter);

void ColliderSetter::Describe(Fields& fields) {
    PositionSetter::Describe(fields);
    FIELDS(colliderFactorType, colliderFitType);
}

void ColliderSetter::UpdateSize() {
    if (TouchArea* const area = Get<TouchArea>()) {
        const Vector3 size = SizeHelper::RecalculateByFactor(colliderFactorType, WithZ(area->size));
        area->size = XY(
            SizeHelper::RoundVector3(SizeHelper::RecalculateByFit(colliderFitType, false, size), roundFloatPreference));
        area->center =
            XY(SizeHelper::RecalculatePosition(WithZ(area->center), colliderFactorType, roundFloatPreference));
    }
    PositionSetter::UpdateSize();
}
