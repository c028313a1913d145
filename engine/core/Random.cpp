/*
 * Maps 32-bit draws of a Mersenne Twister to ranges with arithmetic of its own; the standard
 * distributions may differ between libraries.
 */
#include "Random.h"

float RandomGenerator::Range(float from, float to) {
    const double factor = engine() / 4294967295.0;
    return static_cast<float>(from + (to - static_cast<double>(from)) * factor);
}

int RandomGenerator::Range(int from, int to) {
    if (from == to) {
        return from;
    }
    const int64_t span = int64_t{to} - from;
    const uint64_t width = static_cast<uint64_t>(span < 0 ? -span : span);
    // Scales the draw to 0..width - 1: from 3 to 7, a draw of 2^31 gives 2^31 * 4 / 2^32 = 2, so
    // 5. Reversed ends count down: 5 to 2 gives 5, 4 or 3.
    const int64_t step = static_cast<int64_t>(engine() * width >> 32);
    return static_cast<int>(span < 0 ? from - step : from + step);
}

RandomGenerator& Random::Shared() {
    static RandomGenerator generator(std::random_device{}());
    return generator;
}
