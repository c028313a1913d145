#pragma once

#include "CollisionInfo.h"
#include "Component.h"

struct RayHit;

// Tells rays and contacts what a collider belongs to.
class LevelObject : public Component {
public:
    void Describe(Fields& fields) { FIELDS(collideObjectType); }

    CollideObjectType collideObjectType = CollideObjectType::None;

    // The first of that kind that a ray meets; All means any.
    static std::optional<RayHit> FindOnRay(CollideObjectType type, Vector2 origin, Vector2 direction, float length);
};
