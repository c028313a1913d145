#pragma once

#include "WeaponGeneral.h"

// What many kinds do when they hit: by their action type they explode and end, explode and bounce on, or leave a hit on
// the ground to their own physics.
class WeaponGeneralCollision : public WeaponGeneral {
protected:
    void CollisionActivity(const CollisionInfo& collision) override;
};
