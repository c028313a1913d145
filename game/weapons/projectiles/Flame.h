#pragma once

#include "WeaponGeneralCollision.h"

// Scorches the ground where it hits, also where it digs no crater.
class Flame : public WeaponGeneralCollision {
protected:
    void CollisionActivity(const CollisionInfo& collision) override;
};
