#pragma once

#include "WeaponGeneral.h"

// Shakes the device, and rises from the ground below the place that it hit.
class HeavyBlast : public WeaponGeneral {
protected:
    void ExplosionActions() override { ExplodeHeavily(); }

    // The weapon ends up on what lies below it, and shows an effect there. It stays when there is nothing.
    void DropToGround(WeaponEffectType effect);
};
