#pragma once

#include <vector>

#include "Renderer.h"

// A band through points of the world.
class LineRenderer : public Renderer {
public:
    void Describe(Fields& fields);

    std::vector<Vector3> points;
    float width = 10;
    float widthMultiplier = 1;  // for as long as somebody wants it wider
    Curve widthAlong;           // a factor by the share of the length; 1 without keys
    Gradient colorAlong;        // of the points; colours blend between them

    Bounds GetBounds() const override;
    void Draw(Batch& batch) override;

private:
    std::vector<Vector3> DistinctPoints() const;
};
