#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

// Vectors and the small arithmetic that everything uses. +x is right, +y up, +z away from the viewer.

using Vector2 = glm::vec2;
using Vector3 = glm::vec3;
using Vector4 = glm::vec4;
using Quaternion = glm::quat;
using Matrix4 = glm::mat4;

constexpr float PI = 3.14159265358979f;
constexpr float DEGREES_TO_RADIANS = PI / 180.0f;
constexpr float RADIANS_TO_DEGREES = 180.0f / PI;

inline float Clamp01(float value) { return std::clamp(value, 0.0f, 1.0f); }

// Held to the ends: a factor outside 0..1 gives one of them.
template <class T>
T Lerp(const T& from, const T& to, float factor) {
    return from + (to - from) * Clamp01(factor);
}

template <class T>
T LerpUnclamped(const T& from, const T& to, float factor) {
    return from + (to - from) * factor;
}

inline float InverseLerp(float from, float to, float value) {
    return from == to ? 0.0f : Clamp01((value - from) / (to - from));
}

// Always 0 <= result < length, also for negative values.
inline float Repeat(float value, float length) { return value - std::floor(value / length) * length; }

// Halves go to the even neighbour.
inline float RoundToEven(float value) { return std::nearbyint(value); }
// What is far too large is held to a thousand millions, so that a few of them can still be added.
inline int RoundToInt(float value) {
    constexpr float LARGEST = 1e9f;
    return static_cast<int>(std::min(std::max(-LARGEST, std::nearbyint(value)), LARGEST));
}

inline float Length(Vector2 v) { return glm::length(v); }
inline float Length(Vector3 v) { return glm::length(v); }

// Zero stays zero.
template <class V>
V Normalized(const V& v) {
    const float length = glm::length(v);
    return length > 1e-5f ? v / length : V(0.0f);
}

inline Vector2 XY(const Vector3& v) { return {v.x, v.y}; }
inline Vector3 WithZ(const Vector2& v, float z = 0.0f) { return {v.x, v.y, z}; }

// Degrees in the x-y plane, 0 to the right, counter-clockwise.
inline Vector2 DirectionOf(float degrees) {
    return {std::cos(degrees * DEGREES_TO_RADIANS), std::sin(degrees * DEGREES_TO_RADIANS)};
}
inline float AngleOf(Vector2 direction) { return std::atan2(direction.y, direction.x) * RADIANS_TO_DEGREES; }

struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    float Right() const { return x + width; }
    float Top() const { return y + height; }
    Vector2 Center() const { return {x + width / 2, y + height / 2}; }
    Vector2 Size() const { return {width, height}; }
    bool Contains(Vector2 p) const { return p.x >= x && p.x < Right() && p.y >= y && p.y < Top(); }
    bool operator==(const Rect&) const = default;
};

struct Bounds {
    Vector3 center{0.0f};
    Vector3 extents{0.0f};

    Vector3 Min() const { return center - extents; }
    Vector3 Max() const { return center + extents; }
    Vector3 Size() const { return extents * 2.0f; }
    static Bounds FromMinMax(Vector3 min, Vector3 max) { return {(min + max) * 0.5f, (max - min) * 0.5f}; }
};
