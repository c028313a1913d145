#pragma once

#include "WeaponGeneral.h"

// A launcher that comes down from the sky and fires what it holds.
class GrenadeLauncherDivide : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    Ref<Transform> muzzleTransform;

    void RotateMuzzle();
};
