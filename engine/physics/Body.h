#pragma once

#include "Component.h"

// Moves its object by the laws of physics, in units of the world (470 to the metre). Moving the object by hand moves
// the body, too.
class Body : public Component {
public:
    static void Describe(Fields<Body>& fields);

    enum class ForceMode { Force, Impulse };

    float mass = 1.0f;
    float drag = 0.0f;
    float angularDrag = 0.05f;
    float gravityScale = 1.0f;
    bool isKinematic = false;  // moves as told, is pushed by nothing
    bool isRotationFrozen = false;
    bool isXFrozen = false;
    bool isYFrozen = false;

    Vector2 Velocity() const { return velocity; }
    void SetVelocity(Vector2 value);
    float AngularVelocity() const { return angularVelocity; }  // degrees a second
    void SetAngularVelocity(float value);
    // Mass times units a second squared, or for an impulse mass times units a second.
    void AddForce(Vector2 force, ForceMode mode = ForceMode::Force);
    void AddForceAt(Vector2 force, Vector2 worldPoint, ForceMode mode = ForceMode::Force);

    void WakeUp();
    void Sleep();
    bool IsSleeping() const { return isSleeping; }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class Physics;

    Vector2 velocity{0.0f};
    float angularVelocity = 0;
    bool isSleeping = false;
};
