#pragma once

#include "Component.h"
#include "DamageInfo.h"

// Tells rays and contacts what a collider belongs to.
class LevelObject : public Component {
public:
    static void Describe(Fields<LevelObject>& fields) {
        fields.Add("collideObjectType", &LevelObject::collideObjectType);
    }

    CollideObjectType collideObjectType = CollideObjectType::None;
};
