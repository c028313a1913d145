#include "Physics.h"

#include <box2d/b2_circle_shape.h>
#include <box2d/b2_distance.h>

#include "PhysicsSolver.h"
#include "Units.h"

namespace {

ColliderMirror& MirrorOf(b2Fixture* fixture) {
    return *reinterpret_cast<ColliderMirror*>(fixture->GetUserData().pointer);
}

bool IsMet(const ColliderMirror& mirror, LayerMask mask) { return mask.Has(mirror.component.Owner().layer); }

// Collects the colliders whose parts pass a test.
template <class Test>
class PartQuery : public b2QueryCallback {
public:
    PartQuery(LayerMask mask, Test test) : mask(mask), test(test) {}

    bool ReportFixture(b2Fixture* fixture) override {
        ColliderMirror& mirror = MirrorOf(fixture);
        Collider* const collider = &mirror.component;
        if (fixture->GetType() != b2Shape::e_chain && IsMet(mirror, mask) &&
            std::find(found.begin(), found.end(), collider) == found.end() && test(*fixture)) {
            found.push_back(collider);
        }
        return true;
    }

    std::vector<Collider*> found;

private:
    LayerMask mask;
    Test test;
};

// All colliders that pass a test: one for parts, and one for ground.
template <class PartTest, class GroundTest>
std::vector<Collider*> FindAround(PhysicsSolver& solver, Vector2 center, float reach, LayerMask mask, PartTest partTest,
                                  GroundTest groundTest) {
    PartQuery query(mask, partTest);
    solver.world.QueryAABB(&query, {ToMetres(center - reach), ToMetres(center + reach)});
    for (const auto& mirror : solver.Colliders()) {
        if (!mirror->ground.Points().empty() && IsMet(*mirror, mask) && groundTest(mirror->ground)) {
            query.found.push_back(&mirror->component);
        }
    }
    return std::move(query.found);
}

std::vector<Collider*> FindAt(PhysicsSolver& solver, Vector2 point, LayerMask mask) {
    return FindAround(
        solver, point, 0, mask, [&](const b2Fixture& part) { return part.TestPoint(ToMetres(point)); },
        [&](const OutlineIndex& ground) { return ground.Contains(point); });
}

// The nearest hit of each collider, or only the nearest of all.
class RayQuery : public b2RayCastCallback {
public:
    RayQuery(float length, LayerMask mask, bool wantsAll) : length(length), mask(mask), wantsAll(wantsAll) {}

    float ReportFixture(b2Fixture* fixture, const b2Vec2& point, const b2Vec2& normal, float fraction) override {
        const ColliderMirror& mirror = MirrorOf(fixture);
        if (!IsMet(mirror, mask)) {
            return -1;
        }
        const RayHit hit{ToUnits(point), {normal.x, normal.y}, fraction * length, &mirror.component};
        const auto known = std::find_if(
            hits.begin(), hits.end(), [&](const RayHit& other) { return !wantsAll || other.collider == hit.collider; });
        if (known == hits.end()) {
            hits.push_back(hit);
        } else if (hit.distance < known->distance) {
            *known = hit;
        }
        return wantsAll ? 1 : fraction;
    }

    std::vector<RayHit> hits;

private:
    float length;
    LayerMask mask;
    bool wantsAll;
};

std::vector<RayHit> CastRay(PhysicsSolver& solver, Vector2 origin, Vector2 direction, float length, LayerMask mask,
                            bool wantsAll) {
    direction = Normalized(direction);
    RayQuery query(length, mask, wantsAll);
    for (Collider* const collider : FindAt(solver, origin, mask)) {
        query.hits.push_back({origin, -direction, 0, collider});
    }
    const b2Vec2 start = ToMetres(origin), end = ToMetres(origin + direction * length);
    if ((wantsAll || query.hits.empty()) && b2DistanceSquared(start, end) > 0) {
        solver.world.RayCast(&query, start, end);
    }
    std::stable_sort(query.hits.begin(), query.hits.end(),
                     [](const RayHit& a, const RayHit& b) { return a.distance < b.distance; });
    return std::move(query.hits);
}

}  // namespace

Physics::Physics() : solver(std::make_unique<PhysicsSolver>()) {
    solver->contacts.isHeard = [](const ColliderMirror& collider) {
        const auto hears = [](const SceneObject& object) {
            return std::any_of(object.Components().begin(), object.Components().end(), [](const Component* component) {
                return (component->Type().hooks & 1u << Component::CONTACT) != 0;
            });
        };
        return hears(collider.component.Owner()) || (collider.host && hears(collider.host->component.Owner()));
    };
}
Physics::~Physics() = default;

PhysicsSolver& Physics::Solver() { return *World::Current().System<Physics>().solver; }
void Physics::Add(Body& body) { body.Owner().GetWorld().System<Physics>().solver->Add(body); }
void Physics::Remove(Body& body) { body.Owner().GetWorld().System<Physics>().solver->Remove(body); }
void Physics::Add(Collider& collider) { collider.Owner().GetWorld().System<Physics>().solver->Add(collider); }
void Physics::Remove(Collider& collider) { collider.Owner().GetWorld().System<Physics>().solver->Remove(collider); }

std::optional<RayHit> Physics::Raycast(Vector2 origin, Vector2 direction, float length, LayerMask mask) {
    PhysicsSolver& solver = Solver();
    solver.Refresh();
    const std::vector<RayHit> hits = CastRay(solver, origin, direction, length, mask, false);
    return hits.empty() ? std::nullopt : std::optional(hits.front());
}

std::vector<RayHit> Physics::RaycastAll(Vector2 origin, Vector2 direction, float length, LayerMask mask) {
    PhysicsSolver& solver = Solver();
    solver.Refresh();
    return CastRay(solver, origin, direction, length, mask, true);
}

std::vector<Collider*> Physics::OverlapCircle(Vector2 center, float radius, LayerMask mask) {
    PhysicsSolver& solver = Solver();
    solver.Refresh();
    const auto touchesPart = [&](const b2Fixture& part) {
        b2CircleShape middle;
        middle.m_p = ToMetres(center);
        b2DistanceInput input;
        input.proxyA.Set(&middle, 0);
        input.proxyB.Set(part.GetShape(), 0);
        input.transformA.SetIdentity();
        input.transformB = part.GetBody()->GetTransform();
        input.useRadii = false;
        b2SimplexCache cache;
        cache.count = 0;
        b2DistanceOutput output;
        b2Distance(&output, &cache, &input);
        const float rounding = part.GetType() == b2Shape::e_circle ? part.GetShape()->m_radius : 0.0f;
        return output.distance <= ToMetres(radius) + rounding;
    };
    return FindAround(solver, center, radius, mask, touchesPart, [&](const OutlineIndex& ground) {
        return ground.Contains(center) || Length(ground.NearestOnBorder(center) - center) <= radius;
    });
}

std::vector<Collider*> Physics::OverlapPoint(Vector2 point, LayerMask mask) {
    PhysicsSolver& solver = Solver();
    solver.Refresh();
    std::vector<Collider*> found = FindAt(solver, point, mask);
    std::stable_sort(found.begin(), found.end(),
                     [](const Collider* a, const Collider* b) { return a->Position().z < b->Position().z; });
    return found;
}

void Physics::SetLayersMeet(int layer, int other, bool doMeet) {
    Solver().contacts.SetLayersMeet(layer, other, doMeet);
}

Vector2 Physics::Gravity() { return ToUnits(Solver().world.GetGravity()); }
void Physics::SetGravity(Vector2 gravity) { Solver().world.SetGravity(ToMetres(gravity)); }

void Physics::FixedStep(float step) {
    solver->Step(step);
    TellOfContacts();
}

// Handlers may destroy, move and make objects: what is gone hears nothing, and nothing is told of it.
void Physics::TellOfContacts() {
    for (const ContactRecorder::Touch& touch : solver->contacts.TakeTouches()) {
        for (const Contact* contact : {&touch.first, &touch.second}) {
            const auto tell = [&](const SceneObject& object) {
                ForEachStable(object.Components(), [&](Component& component) {
                    if (!(component.Type().hooks & 1u << Component::CONTACT) || !component.IsActiveAndEnabled() ||
                        contact->own->IsDestroyed() || contact->other->IsDestroyed()) {
                        return;
                    }
                    try {
                        switch (touch.kind) {
                            case ContactRecorder::Kind::Begin:
                                component.OnContactBegin(*contact);
                                break;
                            case ContactRecorder::Kind::Persist:
                                component.OnContactPersist(*contact);
                                break;
                            case ContactRecorder::Kind::Trigger:
                                component.OnTriggerBegin(*contact);
                                break;
                        }
                    } catch (const std::exception& failure) {
                        Log::Error("{} of \"{}\" failed: {}", component.Type().name, object.name, failure.what());
                    }
                });
            };
            const Body* const body = contact == &touch.first ? touch.second.otherBody : touch.first.otherBody;
            tell(contact->own->Owner());
            if (body && &body->Owner() != &contact->own->Owner()) {
                tell(body->Owner());
            }
        }
    }
}
