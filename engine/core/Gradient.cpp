/*
 * Sorts colour keys by time once, then blends the two around a given time.
 */
#include "Gradient.h"

Gradient::Gradient(std::vector<ColorKey> ownKeys) : keys(std::move(ownKeys)) {
    // Stable, so of two keys at 0.5 the one given later rules from 0.5 on: a hard step.
    std::stable_sort(keys.begin(), keys.end(), [](const ColorKey& a, const ColorKey& b) { return a.time < b.time; });
}

Color Gradient::Evaluate(float time) const {
    if (keys.empty()) {
        return {};
    }
    for (size_t i = 0; i < keys.size(); ++i) {
        if (time < keys[i].time) {
            return i == 0 ? keys[0].color
                          : Lerp(keys[i - 1].color, keys[i].color, InverseLerp(keys[i - 1].time, keys[i].time, time));
        }
    }
    return keys.back().color;
}
