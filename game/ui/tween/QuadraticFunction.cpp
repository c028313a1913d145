/*
 * Finds four roots as two pairs, and a negative number under a square root turns its pair into
 * not-a-number.
 */
#include "QuadraticFunction.h"

#include <cmath>

#include "CubicFunction.h"

std::vector<float> QuadraticFunction::Solutions(float, float b, float c, float d, float e) {
    const float q = b * b * b / 8 - b * c / 2 + d;
    if (q == 0) {
        const float root = std::sqrt(c * c - 4 * e);
        const float first = std::sqrt((-c + root) / 2);
        const float second = std::sqrt((-c - root) / 2);
        return {first, -first, second, -second};
    }
    // One root of this cubic splits the equation into two quadratic ones. For roots 0, 1, 2 and 4,
    // y is 2, r is 0.5, minus is 4 and plus is 1, which gives 4, 0, 2 and 1.
    const float y = CubicFunction::Solutions(1, -c, b * d - 4 * e, -(d * d + (b * b - 4 * c) * e)).front();
    const float r = std::sqrt(b * b / 4 - c + y);
    const float p = b * b / 2 - c - y;
    const float minus = std::sqrt(p - 2 * q / r);
    const float plus = std::sqrt(p + 2 * q / r);
    return {(-b / 2 + r + minus) / 2, (-b / 2 + r - minus) / 2, (-b / 2 - r + plus) / 2, (-b / 2 - r - plus) / 2};
}
