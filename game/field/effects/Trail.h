#pragma once

#include "Component.h"

// Draws a line behind a moving object, which drifts and smooths out like smoke.
class Trail : public Component {
public:
    void Describe(Fields& fields);

    Vector3 speed{0.0f};                  // of the drift...
    float test = 1;                       // ... and its share in each frame
    int vertexCount = 0;                  // of the line
    float prevPointPositionDelta = 0.5f;  // what each point takes of its two neighbours; a half is their middle

protected:
    void OnEnable() override { vertices.clear(); }
    void LateUpdate() override;

private:
    std::vector<Vector3> vertices;  // the newest first
};
