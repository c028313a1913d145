#pragma once

#include "Math.h"
#include "Object.h"

class Tank;

// What a collider belongs to.
enum class CollideObjectType { None = 0, Tank = 1, Terrain = 2, All = 3 };

// A projectile met something.
struct CollisionInfo {
    Vector3 IntersectionPoint{0.0f};
    CollideObjectType Type = CollideObjectType::None;
    Ref<::Tank> Tank;
};
