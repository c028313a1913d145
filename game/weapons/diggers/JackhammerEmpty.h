#pragma once

#include "WeaponGeneral.h"

// Digs as its template says. What a tank feels of it, everybody feels.
class JackhammerEmpty : public WeaponGeneral {
protected:
    void CollisionActivity(const CollisionInfo& collision) override;
};
