#pragma once

#include "Component.h"

// What can stand on the ground. Content names them.
enum class ObjectOnTerrainType {
    None,
    Pig_0,
    Cow_0,
    Brick_0,
    Bush_0,
    Pillar_0,
    Pillar_1,
    Stack_0,
    Stone_0,
    Stone_1,
    Tree_0,
    Tree_1,
    Bush_3,
    Bush_4,
    Tree_3,
    Tree_4,
    Tree_5
};

// A thing or an animal on the ground of a battle. It stops neither tanks nor shots.
class ObjectOnTerrain : public Component {
public:
    void Describe(Fields& fields) { FIELDS(type); }

    ObjectOnTerrainType type = ObjectOnTerrainType::None;
};
