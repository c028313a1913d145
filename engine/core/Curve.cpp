/*
 * Builds curves from keys and reads their value at a time. Whichever way a curve is made, its keys
 * pass through the constructor that sorts them, and Evaluate relies on that order for its search.
 */
#include "Curve.h"

Curve::Curve(std::vector<Key> ownKeys) : keys(std::move(ownKeys)) {
    // Stable, so that keys of the same time keep their order and make a jump from one value to the
    // other.
    std::stable_sort(keys.begin(), keys.end(), [](const Key& a, const Key& b) { return a.time < b.time; });
}

Curve Curve::Linear(float startTime, float startValue, float endTime, float endValue) {
    const float slope = endTime == startTime ? 0.0f : (endValue - startValue) / (endTime - startTime);
    return Curve({{startTime, startValue, slope, slope}, {endTime, endValue, slope, slope}});
}

Curve Curve::EaseInOut(float startTime, float startValue, float endTime, float endValue) {
    return Curve({{startTime, startValue, 0, 0}, {endTime, endValue, 0, 0}});
}

Curve Curve::Smooth(std::vector<Vector2> points) {
    std::vector<Key> keys;
    for (size_t i = 0; i < points.size(); ++i) {
        const Vector2 before = points[i == 0 ? 0 : i - 1];
        const Vector2 after = points[std::min(i + 1, points.size() - 1)];
        // The slope between both neighbours, and at the ends to the only one: (0, 0), (1, 2), (2,
        // 2) get 2, 1 and 0. The points have to come in order of time, as they are sorted only
        // later.
        const float slope = after.x == before.x ? 0.0f : (after.y - before.y) / (after.x - before.x);
        keys.push_back({points[i].x, points[i].y, slope, slope});
    }
    return Curve(std::move(keys));
}

float Curve::Evaluate(float time) const {
    if (keys.empty()) {
        return 0.0f;
    }
    // Written as a negation so that a time that is not a number ends here too.
    if (!(time > keys.front().time)) {
        return keys.front().value;
    }
    if (time >= keys.back().time) {
        return keys.back().value;
    }
    // The first key later than the time. The checks above make sure that it exists and has one
    // before it.
    const auto next =
        std::upper_bound(keys.begin(), keys.end(), time, [](float value, const Key& key) { return value < key.time; });
    const Key& from = *(next - 1);
    const Key& to = *next;
    // An infinite slope marks a step: the value holds until the next key.
    if (std::isinf(from.outTangent) || std::isinf(to.inTangent)) {
        return from.value;
    }
    const float length = to.time - from.time;
    const float t = (time - from.time) / length;
    const float t2 = t * t;
    const float t3 = t2 * t;
    // A cubic Hermite curve. The slopes are multiplied by the length because t runs from 0 to 1.
    // With level ends from 0 to 1, a quarter of the way gives 0.15625.
    return (2 * t3 - 3 * t2 + 1) * from.value + (t3 - 2 * t2 + t) * length * from.outTangent +
           (3 * t2 - 2 * t3) * to.value + (t3 - t2) * length * to.inTangent;
}
