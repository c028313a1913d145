#pragma once

#include <vector>

#include "Math.h"

// A line through keys, each with its slopes; the first and last values hold outside.
class Curve {
public:
    struct Key {
        float time = 0;
        float value = 0;
        float inTangent = 0;
        float outTangent = 0;

        bool operator==(const Key&) const = default;
    };

    Curve() = default;
    explicit Curve(std::vector<Key> keys);

    static Curve Linear(float startTime, float startValue, float endTime, float endValue);
    // Leaves the first key and reaches the last one level.
    static Curve EaseInOut(float startTime, float startValue, float endTime, float endValue);
    // Passes smoothly through points of which only time and value are known.
    static Curve Smooth(std::vector<Vector2> points);

    float Evaluate(float time) const;

    const std::vector<Key>& Keys() const { return keys; }
    bool IsEmpty() const { return keys.empty(); }
    float Duration() const { return keys.empty() ? 0.0f : keys.back().time; }

    bool operator==(const Curve&) const = default;

private:
    std::vector<Key> keys;
};
