/*
 * Sets the muzzle to 180 degrees on request; without a muzzle the call does nothing.
 */
#include "GrenadeLauncherDivide.h"

COMPONENT(GrenadeLauncherDivide);

void GrenadeLauncherDivide::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(muzzleTransform);
}

void GrenadeLauncherDivide::RotateMuzzle() {
    if (muzzleTransform) {
        muzzleTransform->SetAngle(180);
    }
}
