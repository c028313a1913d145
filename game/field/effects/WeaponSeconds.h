#pragma once

#include "Routine.h"

// Many delays of weapons are counted in seconds of their own, each of which lasts 0.4 of a real one.
inline RoutinePause WeaponSeconds(float delay) { return Seconds(0.4f * delay); }
