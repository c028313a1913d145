#pragma once

#include "DrawableMesh.h"

// A disc with a soft edge. Its radii are its `scale`.
class CircleColoredMesh : public DrawableMesh {
public:
    void Describe(Fields& fields);

    int vertexCount = 10;  // around it, and one

    void UpdateMesh() override;
};
