#pragma once

#include <memory>
#include <vector>

#include <box2d/b2_fixture.h>
#include <box2d/b2_world.h>

#include "Body.h"
#include "Collider.h"
#include "ContactRecorder.h"
#include "Outlines.h"

// What the solver knows of a body.
struct BodyMirror {
    Body& component;
    b2Body* body = nullptr;
    BodySettings settings = {};
    // As the transform and the component said last, or were told.
    Vector3 position{0.0f};
    Quaternion rotation{0, 0, 0, 0};
    Vector2 velocity{0.0f};
    float angularVelocity = 0;
    bool hasNewShape = true;
};

// What the solver knows of a collider.
struct ColliderMirror {
    // From the units of the object to those of the body, or of the world for scenery.
    struct Placement {
        Vector2 x{0.0f}, y{0.0f}, origin{0.0f};
        bool IsNear(const Placement& other) const;
    };

    Collider& component;
    uint32_t number;  // never used again
    BodyMirror* host = nullptr;
    b2Body* body = nullptr;  // that of the host, or an own one that never moves
    ColliderSettings settings = {};
    Vector2 fingerprint{0.0f};  // of the outline
    int layer = 0;
    Placement placement = {};
    bool isBuilt = false;
    std::vector<b2Fixture*> fixtures = {};
    // Solid scenery of many points is only a border to the solver.
    OutlineIndex ground = {};

    static ColliderMirror& Of(const b2Fixture& fixture);
    void DropShapes();

    bool IsMovable() const { return host && host->settings.CanBePushed(); }
};

// Keeps the solver's world in line with the bodies and colliders of the scene, in metres on the one side and in
// units on the other.
class PhysicsSolver {
public:
    PhysicsSolver();

    void Add(Body& body);
    void Remove(Body& body);
    void Add(Collider& collider);
    void Remove(Collider& collider);

    // Tells the solver what has changed since the last time.
    void Refresh();
    void Step(float seconds);

    const std::vector<std::unique_ptr<ColliderMirror>>& Colliders() const { return colliders; }

    ContactRecorder contacts;
    b2World world;

private:
    void FindHost(ColliderMirror& mirror);
    void Refresh(BodyMirror& mirror);
    void Refresh(ColliderMirror& mirror, bool havePosesChanged);
    void Release(ColliderMirror& mirror);
    void Build(ColliderMirror& mirror);
    void BuildGround(ColliderMirror& mirror, std::vector<Vector2> outline);
    b2Fixture* AddFixture(ColliderMirror& mirror, const b2Shape& shape);
    void SetMass(BodyMirror& mirror);
    void PushOutOfGround(b2Body& body);
    void ReadBack(BodyMirror& mirror);

    std::vector<std::unique_ptr<BodyMirror>> bodies;
    std::vector<std::unique_ptr<ColliderMirror>> colliders;
    uint32_t lastNumber = 0;
    unsigned poseChanges = 0;
    unsigned parentChanges = 0;
    bool haveBodiesChanged = false;
};
