#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "Collider.h"
#include "Layers.h"
#include "World.h"

class PhysicsSolver;

struct RayHit {
    Vector2 point;
    Vector2 normal;
    float distance;
    Collider* collider;
};

// The physics of the current world: runs after the components' fixed steps, then tells of contacts.
// Queries see every change of a place, a shape or a flag at once, and meet triggers as well.
class Physics : public WorldSystem {
public:
    Physics();
    ~Physics() override;

    // A ray that starts inside a collider reports it at distance 0, with the normal against its direction.
    static std::optional<RayHit> Raycast(Vector2 origin, Vector2 direction, float length = ANY_LENGTH,
                                         LayerMask mask = LayerMask::All());
    // Each collider once, nearest first.
    static std::vector<RayHit> RaycastAll(Vector2 origin, Vector2 direction, float length = ANY_LENGTH,
                                          LayerMask mask = LayerMask::All());
    static std::vector<Collider*> OverlapCircle(Vector2 center, float radius, LayerMask mask = LayerMask::All());

    // All layers meet unless it is said here.
    static void SetLayersMeet(int layer, int other, bool doMeet);

    void FixedStep(float step) override;

private:
    friend class Body;
    friend class Collider;

    static constexpr float ANY_LENGTH = 1e6f;
    using ContactHook = void (Component::*)(const Contact&);

    static PhysicsSolver& Solver();
    static void Add(Body& body);
    static void Remove(Body& body);
    static void Add(Collider& collider);
    static void Remove(Collider& collider);
    void TellOfContacts();
    static void Tell(const SceneObject& listener, const Contact& contact, ContactHook hook);

    std::unique_ptr<PhysicsSolver> solver;
};
