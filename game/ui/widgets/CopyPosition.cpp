/*
 * Copies the target's x and y in Update; without a target it stays put.
 */
#include "CopyPosition.h"

COMPONENT(CopyPosition);

void CopyPosition::Describe(Fields& fields) { FIELDS(targetTransform); }

void CopyPosition::Update() {
    if (targetTransform) {
        SetPosition(WithZ(XY(targetTransform->Position()), Position().z));
    }
}
