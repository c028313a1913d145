#pragma once

#include "Component.h"

// What designers set of a body. Any change counts at once.
struct BodySettings {
    float mass = 1.0f;
    float drag = 0.0f;
    float angularDrag = 0.05f;
    float gravityScale = 1.0f;
    bool isKinematic = false;  // moves as told, is pushed by nothing
    bool isRotationFrozen = false;
    bool isPositionFrozen = false;

    bool CanBePushed() const { return !isKinematic && !isPositionFrozen; }
    bool operator==(const BodySettings&) const = default;
};

// Moves its object by the laws of physics, in units of the world. Moving the object by hand moves the body, too.
// While it is disabled, its colliders are out of the world with it.
class Body : public Component, public BodySettings {
public:
    void Describe(Fields& fields);

    enum class ForceMode { Force, Impulse };

    Vector2 Velocity() const { return velocity; }
    void SetVelocity(Vector2 value) { velocity = value; }
    void SetAngularVelocity(float value) { angularVelocity = value; }  // degrees a second
    // Mass times units a second squared, acting during the next step; an impulse, mass times units a second, changes
    // the velocity at once. What can't move stays as it is.
    void AddForce(Vector2 force, ForceMode mode = ForceMode::Force);
    // Counter-clockwise: mass times square units a second squared, during the next step.
    void AddTorque(float value);

    // Rests, and costs nothing until something touches, moves or uncovers it.
    bool IsSleeping() const { return isSleeping; }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class PhysicsSolver;

    struct BodyMirror* mirror = nullptr;  // while it takes part
    Vector2 velocity{0.0f};
    float angularVelocity = 0;
    Vector2 force{0.0f};
    float torque = 0;
    bool isSleeping = false;
};
