#pragma once

#include "WeaponGeneral.h"

// What leaves something on the ground around the place that it hit.
class FalloutWeapon : public WeaponGeneral {
protected:
    // Half of them to each side, none in the middle.
    void LayRow(int count, float distance);
    // The weapon ends up on what lies below it, and shows an effect there. It stays when there is nothing.
    void DropToGround(WeaponEffectType effect);
};
