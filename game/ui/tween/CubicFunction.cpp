/*
 * Finds the real roots by dividing everything by a, which must not be zero, and then choosing
 * between a cosine form for three separate roots and a form with cube roots for the rest.
 */
#include "CubicFunction.h"

#include "Math.h"

std::vector<float> CubicFunction::Solutions(float a, float b, float c, float d) {
    b /= a;
    c /= a;
    d /= a;
    const float q = (b * b - 3 * c) / 9;
    const float r = (2 * b * b * b - 9 * b * c + 27 * d) / 54;
    const float middle = -b / 3;
    // This can hold for a positive q alone, so the roots and the division below are defined. For
    // x³ - x it gives -1, 1 and 0: the smallest comes first.
    if (r * r < q * q * q) {
        constexpr float THIRD = 2 * PI / 3;
        const float angle = std::acos(r / std::sqrt(q * q * q)) / 3;
        const float reach = -2 * std::sqrt(q);
        return {reach * std::cos(angle) + middle, reach * std::cos(angle + THIRD) + middle,
                reach * std::cos(angle - THIRD) + middle};
    }
    const float first = -std::copysign(std::cbrt(std::abs(r) + std::sqrt(r * r - q * q * q)), r);
    // Both are zero at a triple root, where the division would be 0 / 0.
    const float second = first != 0 ? q / first : 0.0f;
    std::vector<float> solutions{first + second + middle};
    if (first > 0 && first == second) {
        solutions.push_back(-first + middle);
    }
    return solutions;
}
