#pragma once

#include "Transform.h"

// Whole units, and how far from them an object stands.
class SpriteRoundShiftExtentions {
public:
    static Vector3 FloorVector(const Vector3& v) { return glm::floor(v); }
    static Vector3 RoundVector(const Vector3& v) { return {RoundToEven(v.x), RoundToEven(v.y), RoundToEven(v.z)}; }

    // The sum of the fractions of all local positions, from the object (or from the one above it) up to the root.
    static Vector2 RoundShift(const Transform& transform, bool useSelfShift) {
        Vector2 shift(0.0f);
        for (const Transform* at = useSelfShift ? &transform : transform.Parent(); at; at = at->Parent()) {
            shift += XY(at->LocalPosition() - FloorVector(at->LocalPosition()));
        }
        return shift;
    }
};
