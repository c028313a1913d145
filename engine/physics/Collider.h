#pragma once

#include <vector>

#include "Component.h"

class Body;

// What designers set of any collider. Any change counts at once.
struct ColliderSettings {
    bool isTrigger = false;  // is noticed, but stops nobody
    Vector2 offset{0.0f};
    float friction = 0.4f;
    float bounce = 0.0f;

    bool operator==(const ColliderSettings&) const = default;
};

// A shape that can be touched. It belongs to the nearest body on its object or above; without one it is part of the
// scenery, and touches only what has a body.
class Collider : public Component, public ColliderSettings {
public:
    void Describe(Fields& fields);

    Body* AttachedBody() const;
    // Never while it is disabled.
    bool ContainsPoint(Vector2 worldPoint) const;
    Bounds GetBounds() const;

    // In units of the object, closed by itself. A circle is its centre, rounded.
    virtual std::vector<Vector2> Outline() const = 0;
    virtual float Rounding() const { return 0.0f; }
    // Differs whenever the outline does.
    virtual Vector2 Fingerprint() const = 0;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class PhysicsSolver;

    std::vector<Vector2> WorldOutline() const;
    float WorldRounding() const;
};

class BoxCollider : public Collider {
public:
    void Describe(Fields& fields);

    Vector2 size{100.0f};

    std::vector<Vector2> Outline() const override;
    Vector2 Fingerprint() const override { return size; }
};

class CircleCollider : public Collider {
public:
    void Describe(Fields& fields);

    float radius = 50.0f;

    std::vector<Vector2> Outline() const override { return {offset}; }
    float Rounding() const override { return radius; }
    Vector2 Fingerprint() const override { return Vector2(radius); }
};

// Any closed outline that doesn't cross itself, concave ones and those of a thousand points as well.
class PolygonCollider : public Collider {
public:
    void Describe(Fields& fields);

    const std::vector<Vector2>& Points() const { return points; }
    // Bodies that rest on what has changed wake up.
    void SetPoints(std::vector<Vector2> outline);

    std::vector<Vector2> Outline() const override;
    Vector2 Fingerprint() const override { return Vector2(static_cast<float>(version)); }

private:
    std::vector<Vector2> points;
    int version = 0;
};
