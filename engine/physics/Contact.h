#pragma once

#include "Math.h"

class Body;
class Collider;

// Two colliders that touch, as one of them sees it.
struct Contact {
    Collider* own;
    Collider* other;
    Body* otherBody;           // none for scenery
    Vector2 point;             // in the world
    Vector2 normal;            // towards the own side; none for a trigger
    Vector2 relativeVelocity;  // of the other one, when they met
    Vector2 speedBefore;       // the own body's velocity before the contact changed it
};
