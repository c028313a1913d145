#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "Collider.h"
#include "Layers.h"
#include "World.h"

struct RayHit {
    Vector2 point;
    Vector2 normal;
    float distance;
    Collider* collider;
};

// The physics of the current world: runs after the components' fixed steps, then tells of contacts.
// Queries see every change of a place, a shape or a flag at once. A ray that starts inside a collider reports it at
// distance 0 with the normal against its direction.
class Physics : public WorldSystem {
public:
    static constexpr float UNITS_PER_METRE = 470.0f;

    Physics();
    ~Physics() override;

    static std::optional<RayHit> Raycast(Vector2 origin, Vector2 direction, float length,
                                         LayerMask mask = LayerMask::All());
    // Nearest first.
    static std::vector<RayHit> RaycastAll(Vector2 origin, Vector2 direction, float length,
                                          LayerMask mask = LayerMask::All());
    static std::vector<Collider*> OverlapCircle(Vector2 center, float radius, LayerMask mask = LayerMask::All());
    static std::vector<Collider*> OverlapPoint(Vector2 point, LayerMask mask = LayerMask::All());

    // All layers meet unless it is said here.
    static void SetLayersMeet(int layer, int other, bool doMeet);
    static Vector2 Gravity();  // units a second squared; (0, -4610.7) at first
    static void SetGravity(Vector2 gravity);

    void FixedStep(float step) override;

private:
    friend class Body;
    friend class Collider;
    friend class PolygonCollider;

    struct Solver;
    std::unique_ptr<Solver> solver;
};
