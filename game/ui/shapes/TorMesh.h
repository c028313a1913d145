#pragma once

#include "DrawableMesh.h"

enum class GradientDirection { Radial = 1, Circle = 2 };

// A ring, a part of one, or a disc. Angles are in degrees, clockwise from above.
class TorMesh : public DrawableMesh {
public:
    void Describe(Fields& fields);

    int vertexCount = 20;  // around a whole ring
    float segmentAngle = 360;
    float startAngle = 0;
    float smallRadius = 0;
    float bigRadius = 20;
    Vector2 stretchSize{0.0f};  // moves the quarters apart
    GradientDirection direction = GradientDirection::Radial;
    Gradient gradientColors{{{0, {}}, {1, {}}}};  // covers the ring from its first to its last key
    int smoothWidth = 0;                          // of soft edges

    void UpdateMesh() override;
    void SetBaseMeshColor(const Color& value) override;
    // What it covers without its soft edges. A larger one moves its quarters apart.
    Vector2 BoundingBox() const { return (bigRadius + stretchSize) * 2.0f; }
    void SetBoundingBox(Vector2 value);

private:
    Gradient WithSoftEdges() const;
};
