#pragma once

#include "DrawableMesh.h"

// Its edges are soft: they fade out over a share of its size.
class TrapezoidMesh : public DrawableMesh {
public:
    void Describe(Fields& fields);

    float topWidth = 0;
    float bottomWidth = 0;
    float height = 0;
    float smoothFactorX = 0.01f;
    float smoothFactorY = 0.01f;

    void UpdateMesh() override;
    void SetBaseMeshColor(const Color& value) override { color = value; }
};
