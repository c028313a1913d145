#pragma once

#include <vector>

#include "Renderer.h"

// A band through points, in the world or relative to the object.
class LineRenderer : public Renderer {
public:
    void Describe(Fields& fields);

    std::vector<Vector3> points;
    bool isInWorld = true;
    float width = 10;
    Curve widthAlong;         // a factor by the share of the length; 1 without keys
    Gradient colorAlong;      // of the points; colours blend between them
    float textureLength = 0;  // units after which the texture repeats; 0 stretches it over the whole line

    Bounds GetBounds() const override;
    void Draw(Batch& batch) override;

private:
    std::vector<Vector3> PointsInWorld() const;
};

// A band that a moving object draws behind itself; it begins at the object.
class TrailRenderer : public LineRenderer {
public:
    void Describe(Fields& fields);

    float time = 0.5f;  // how long a piece stays
    float minimumStep = 10;
    bool isEmitting = true;

    void Clear();

protected:
    void OnEnable() override;
    void LateUpdate() override;

private:
    std::vector<float> births;  // of each point
};
