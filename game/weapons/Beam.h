#pragma once

#include "Math.h"

class Tank;
class WeaponGeneral;

// A living tank on the way of a beam, and where the beam meets it.
struct TankOnBeam {
    Tank* tank;
    Vector3 point;
};

// The nearest first.
std::vector<TankOnBeam> TanksAlong(Vector3 from, float angle, float length);

// A touch of a weapon's beam: a direct hit, sparks at that point, and a slight shake.
void HitWithBeam(WeaponGeneral& weapon, const TankOnBeam& met);
