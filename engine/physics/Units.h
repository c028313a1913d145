#pragma once

#include <box2d/b2_math.h>

#include "Physics.h"

// The border between the units of the world and the solver's metres.

inline float ToMetres(float length) { return length / Physics::UNITS_PER_METRE; }
inline b2Vec2 ToMetres(Vector2 v) { return {ToMetres(v.x), ToMetres(v.y)}; }
inline float ToUnits(float metres) { return metres * Physics::UNITS_PER_METRE; }
inline Vector2 ToUnits(const b2Vec2& v) { return {ToUnits(v.x), ToUnits(v.y)}; }
