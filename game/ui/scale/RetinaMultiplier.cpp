#include "RetinaMultiplier.h"

#include "Retina.h"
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

void RetinaMultiplierExtended::Awake() { Scale(Multiplier() / ScreenDimensions::GuiScale()); }

float RetinaMultiplierExtended::Multiplier() const {
    switch (scaleType) {
        case ObjectScaleType::RetinaUpScale:
            return Retina::IsOn() ? 2.0f : 1.0f;
        case ObjectScaleType::RetinaDownScale:
            return Retina::IsOn() ? 0.5f : 1.0f;
        case ObjectScaleType::NonRetinaUpScale:
            return Retina::IsOn() ? 1.0f : 2.0f;
        case ObjectScaleType::NonRetinaDownScale:
            return Retina::IsOn() ? 1.0f : 0.5f;
        default:
            return 1;
    }
}
