#include "Body.h"

#include "Physics.h"

COMPONENT(Body);

void Body::Describe(Fields<Body>& fields) {
    fields.Add("mass", &Body::mass);
    fields.Add("drag", &Body::drag);
    fields.Add("angularDrag", &Body::angularDrag);
    fields.Add("gravityScale", &Body::gravityScale);
    fields.Add("isKinematic", &Body::isKinematic);
    fields.Add("isRotationFrozen", &Body::isRotationFrozen);
    fields.Add("isPositionFrozen", &Body::isPositionFrozen);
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
