#pragma once

#include "CollisionInfo.h"
#include "Component.h"

// Tells rays and contacts what a collider belongs to.
class LevelObject : public Component {
public:
    void Describe(Fields& fields) { FIELDS(collideObjectType); }

    CollideObjectType collideObjectType = CollideObjectType::None;
};
