#pragma once

#include <box2d/b2_math.h>

#include "Math.h"
#include "WorldUnits.h"

// The border between the units of the world and the solver's metres. A single value that is no number, or beyond all
// measure, would spread through the solver until a step never ends: none gets past here.

constexpr float FARTHEST = 1e10f;

inline float Within(float least, float most, float value) {
    return std::clamp(std::isnan(value) ? 0.0f : value, least, most);
}
inline Vector2 Within(float most, Vector2 v) { return {Within(-most, most, v.x), Within(-most, most, v.y)}; }

inline float ToMetres(float length) { return Within(-FARTHEST, FARTHEST, length) / UNITS_PER_METRE; }
inline b2Vec2 ToMetres(Vector2 v) { return {ToMetres(v.x), ToMetres(v.y)}; }
inline float ToUnits(float metres) { return metres * UNITS_PER_METRE; }
inline Vector2 ToUnits(const b2Vec2& v) { return {ToUnits(v.x), ToUnits(v.y)}; }
