#pragma once

#include "DrawableMesh.h"

// A plain rectangle of its `size`.
class ColorQuad : public DrawableMesh {
public:
    void UpdateMesh() override;
};
