/*
 * Gathers forces and torques in the body's fields, turns impulses into velocity at once, and
 * enters the body in the physics world or takes it out as it is enabled or disabled.
 */
#include "Body.h"

#include "Physics.h"

COMPONENT(Body);

void Body::Describe(Fields& fields) {
    FIELDS(mass, drag, angularDrag, gravityScale, isKinematic, isRotationFrozen, isPositionFrozen);
}

void Body::AddForce(Vector2 value, ForceMode mode) {
    if (!CanBePushed()) {
        return;
    }
    if (mode == ForceMode::Impulse) {
        velocity += value / mass;
    } else {
        force += value;
    }
}

void Body::AddTorque(float value) {
    if (CanBePushed()) {
        torque += value;
    }
}

void Body::OnEnable() { Physics::Add(*this); }
void Body::OnDisable() { Physics::Remove(*this); }
