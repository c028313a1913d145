#pragma once

#include <vector>

// a x³ + b x² + c x + d = 0
class CubicFunction {
public:
    // The real ones: one, two or three.
    static std::vector<float> Solutions(float a, float b, float c, float d);
};
