#pragma once

#include <vector>

#include "Component.h"

class Body;

// A shape that can be touched. It belongs to the nearest body on its object or above; without one it never moves.
// Everything that changes it or its place counts at once, also for queries.
class Collider : public Component {
public:
    static void Describe(Fields<Collider>& fields);

    bool isTrigger = false;  // is noticed, but stops nobody
    Vector2 offset{0.0f};
    float friction = 0.4f;
    float bounce = 0.0f;

    Body* AttachedBody() const;
    bool ContainsPoint(Vector2 worldPoint) const;
    Bounds GetBounds() const;

    // The outline in units of the object; a circle is its centre, see CircleCollider.
    virtual std::vector<Vector2> Outline() const = 0;

protected:
    void OnEnable() override;
    void OnDisable() override;
};

class BoxCollider : public Collider {
public:
    static void Describe(Fields<BoxCollider>& fields);
    Vector2 size{100.0f};
    std::vector<Vector2> Outline() const override;
};

class CircleCollider : public Collider {
public:
    static void Describe(Fields<CircleCollider>& fields);
    float radius = 50.0f;
    std::vector<Vector2> Outline() const override { return {offset}; }
};

// Any closed outline, concave ones and those of a thousand points as well.
class PolygonCollider : public Collider {
public:
    static void Describe(Fields<PolygonCollider>& fields);

    const std::vector<Vector2>& Points() const { return points; }
    // Bodies that rest on it wake up.
    void SetPoints(std::vector<Vector2> outline);
    std::vector<Vector2> Outline() const override;

private:
    friend class Physics;
    std::vector<Vector2> points;
    unsigned version = 1;
};
