/*
 * Multiplies the local position, the local scale or both in Awake, writing the result back in
 * place. The extended kind chooses its multiplier by scaleType.
 */
#include "RetinaMultiplier.h"

#include "ScreenDimensions.h"

COMPONENT(RetinaMultiplier);
COMPONENT(RetinaMultiplierExtended);

void RetinaMultiplier::Describe(Fields& fields) { FIELDS(isNeedScaleLocalPosition, isNeedScaleLocalScale); }

void RetinaMultiplier::Awake() { Scale(Retina::Multiplier()); }

void RetinaMultiplier::Scale(float factor) {
    Transform& transform = GetTransform();
    if (isNeedScaleLocalPosition) {
        transform.SetLocalPosition(transform.LocalPosition() * factor);
    }
    if (isNeedScaleLocalScale) {
        transform.SetLocalScale(transform.LocalScale() * factor);
    }
}

void RetinaMultiplierExtended::Describe(Fields& fields) {
    RetinaMultiplier::Describe(fields);
    FIELDS(scaleType);
}

// The base's Awake isn't called, as it would multiply a second time. Dividing by GuiScale leads
// from reference pixels to those of the window.
void RetinaMultiplierExtended::Awake() { Scale(Multiplier() / ScreenDimensions::GuiScale()); }
