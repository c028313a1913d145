#pragma once

#include "WeaponGeneral.h"

// Leaves a mine where it hits.
class MineStrikeEmpty : public WeaponGeneral {
protected:
    void CollisionActivity(const CollisionInfo& collision) override;
};

// Lands, lies along the slope, and goes off when its time has come, with a crater.
class MineFieldEmpty : public WeaponGeneral {
public:
    void StartCollision(const CollisionInfo& collision) override;

protected:
    void ExplosionActions() override;
};
