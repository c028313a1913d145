#pragma once

#include <vector>

// x⁴ + b x³ + c x² + d x + e = 0
class QuadraticFunction {
public:
    // Always four; what isn't real is not a number. The first argument is taken as 1.
    static std::vector<float> Solutions(float a, float b, float c, float d, float e);
};
