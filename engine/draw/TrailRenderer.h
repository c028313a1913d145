#pragma once

#include "LineRenderer.h"

// A band that a moving object draws behind itself; it begins at the object.
class TrailRenderer : public LineRenderer {
public:
    void Describe(Fields& fields);

    float time = 0.5f;  // how long a piece stays
    float minimumStep = 10;
    bool isEmitting = true;

    // As new: without a tail, and of its own width.
    void Clear();

protected:
    void OnEnable() override;
    void LateUpdate() override;

private:
    std::vector<float> births;  // of each point
};
