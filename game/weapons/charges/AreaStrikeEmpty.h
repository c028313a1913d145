#pragma once

#include "WeaponGeneral.h"

// A buried charge: nobody sees it until it goes off.
class AreaStrikeEmpty : public WeaponGeneral {
protected:
    void DestroyTerrainActivity() override;
};

class FlamePillarEmpty : public AreaStrikeEmpty {
protected:
    void ExplosionActions() override { ExplodeHeavily(); }
};
