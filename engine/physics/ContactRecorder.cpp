/*
 * Listens to Box2D while it steps and turns its contacts between fixtures into touches between
 * colliders. A pair counts how many of its parts touch; the first one begins the contact, and the
 * last one to part puts the pair on a list of ended ones. TakeTouches hands over what was noted
 * and clears away pairs that stayed apart. The step number ties this together, so BeginStep has to
 * come before each step.
 */
#include "ContactRecorder.h"

#include <box2d/b2_contact.h>

#include "PhysicsSolver.h"
#include "SceneObject.h"
#include "SolverUnits.h"

namespace {

bool HearsContacts(const SceneObject& object) {
    return std::any_of(object.Components().begin(), object.Components().end(),
                       [](const Component* component) { return component->Type().hearsContacts; });
}

bool IsHeard(const ColliderMirror& collider) {
    // The body's object counts as well, since Physics tells it of what its colliders touch.
    return HearsContacts(collider.component.Owner()) ||
           (collider.host && HearsContacts(collider.host->component.Owner()));
}

// The same for all parts of two colliders, whichever comes first.
uint64_t PairOf(const b2Contact& contact) {
    const auto [low, high] = std::minmax(ColliderMirror::Of(*contact.GetFixtureA()).number,
                                         ColliderMirror::Of(*contact.GetFixtureB()).number);
    // Numbers 7 and 3, in either order, give 7 in the upper half and 3 in the lower.
    return uint64_t{high} << 32 | low;
}

}  // namespace

void ContactRecorder::SetLayersMeet(int layer, int other, bool doMeet) {
    // Set both ways round, because ShouldCollide looks up one order only.
    apart[layer][static_cast<size_t>(other)] = !doMeet;
    apart[other][static_cast<size_t>(layer)] = !doMeet;
}

std::vector<ContactRecorder::Touch> ContactRecorder::TakeTouches() {
    // A pair that lost touch for less than a step, as when the ground below was rewritten, is still the same contact.
    std::erase_if(ended, [&](uint64_t key) {
        const auto pair = pairs.find(key);
        if (pair != pairs.end() && pair->second.parts == 0) {
            // Ended in this very step: it stays on the list and is judged again next time.
            if (pair->second.lastStep == step) {
                return false;
            }
            pairs.erase(pair);
        }
        // Also reached when parts touch again; the next EndContact that brings the count to zero
        // lists the pair anew.
        return true;
    });
    return std::exchange(touches, {});
}

bool ContactRecorder::ShouldCollide(b2Fixture* first, b2Fixture* second) {
    const ColliderMirror& a = ColliderMirror::Of(*first);
    const ColliderMirror& b = ColliderMirror::Of(*second);
    if (apart[a.layer][static_cast<size_t>(b.layer)]) {
        return false;
    }
    // Two solid colliders that can't move have nothing to do with each other, but a trigger passes
    // with either.
    return first->IsSensor() || second->IsSensor() || a.IsMovable() || b.IsMovable();
}

void ContactRecorder::BeginContact(b2Contact* contact) {
    Pair& pair = pairs[PairOf(*contact)];
    // After a loss in step 5, a touch in step 6 continues the old contact (6 < 6 fails), while one
    // in step 7 is new.
    const bool isNew = pair.parts++ == 0 && pair.lastStep + 1 < step;
    if (isNew) {
        const bool isTrigger = contact->GetFixtureA()->IsSensor() || contact->GetFixtureB()->IsSensor();
        Note(*contact, pair, isTrigger ? Kind::Trigger : Kind::Begin);
    }
}

void ContactRecorder::EndContact(b2Contact* contact) {
    const uint64_t key = PairOf(*contact);
    Pair& pair = pairs[key];
    pair.lastStep = step;
    if (--pair.parts == 0) {
        ended.push_back(key);
    }
}

// Comes in each step for whatever touches and is awake.
void ContactRecorder::PreSolve(b2Contact* contact, const b2Manifold*) {
    // Begin and trigger touches are noted for everyone; these come so often that pairs without a
    // listener are left out.
    if (IsHeard(ColliderMirror::Of(*contact->GetFixtureA())) || IsHeard(ColliderMirror::Of(*contact->GetFixtureB()))) {
        Note(*contact, pairs[PairOf(*contact)], Kind::Persist);
    }
}

void ContactRecorder::Note(b2Contact& contact, Pair& pair, Kind kind) {
    // One note for a pair in a step: further parts are dropped, and so is the PreSolve that
    // follows a beginning.
    if (pair.lastTold == step) {
        return;
    }
    pair.lastTold = step;
    const b2Fixture& first = *contact.GetFixtureA();
    const b2Fixture& second = *contact.GetFixtureB();
    // Box2D computes no manifold for sensors, so a trigger gets the middle between the two
    // bounding boxes.
    b2Vec2 point = 0.5f * (first.GetAABB(contact.GetChildIndexA()).GetCenter() +
                           second.GetAABB(contact.GetChildIndexB()).GetCenter());
    b2Vec2 normal(0, 0);
    if (kind != Kind::Trigger) {
        b2WorldManifold manifold;
        contact.GetWorldManifold(&manifold);
        point = manifold.points[0];
        normal = manifold.normal;  // from the first to the second
    }
    const b2Body& firstBody = *first.GetBody();
    const b2Body& secondBody = *second.GetBody();
    const Vector2 relative =
        ToUnits(secondBody.GetLinearVelocityFromWorldPoint(point) - firstBody.GetLinearVelocityFromWorldPoint(point));
    const ColliderMirror& a = ColliderMirror::Of(first);
    const ColliderMirror& b = ColliderMirror::Of(second);
    const auto bodyOf = [](const ColliderMirror& mirror) { return mirror.host ? &mirror.host->component : nullptr; };
    const Vector2 away(normal.x, normal.y);
    // Both sides share the point, but normal and relative velocity change sign, so that each
    // normal points towards its own side.
    touches.push_back({kind,
                       {&a.component, &b.component, bodyOf(b), ToUnits(point), -away, relative,
                        ToUnits(firstBody.GetLinearVelocity())},
                       {&b.component, &a.component, bodyOf(a), ToUnits(point), away, -relative,
                        ToUnits(secondBody.GetLinearVelocity())}});
}
