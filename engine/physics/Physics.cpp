/*
 * Answers rays and overlaps, and carries contacts from the solver to the components. Queries
 * refresh the solver, then join two sources: Box2D for ordinary parts, and each collider's
 * OutlineIndex for ground, whose chain shapes are passed over in Box2D's answers. FixedStep first
 * steps the solver and then tells both sides of each touch, so handlers run when Box2D is no
 * longer in the middle of its step.
 */
#include "Physics.h"

#include <box2d/b2_circle_shape.h>
#include <box2d/b2_distance.h>

#include "PhysicsSolver.h"
#include "SolverUnits.h"

namespace {

bool IsMet(const ColliderMirror& mirror, LayerMask mask) { return mask.Has(mirror.component.Owner().layer); }

// Collects the colliders whose parts pass a test.
template <class Test>
class PartQuery : public b2QueryCallback {
public:
    PartQuery(LayerMask mask, Test test) : mask(mask), test(test) {}

    bool ReportFixture(b2Fixture* fixture) override {
        ColliderMirror& mirror = ColliderMirror::Of(*fixture);
        Collider* const collider = &mirror.component;
        // A collider of several parts is listed once; the search comes before the test, which may
        // cost more.
        if (fixture->GetType() != b2Shape::e_chain && IsMet(mirror, mask) &&
            std::find(found.begin(), found.end(), collider) == found.end() && test(*fixture)) {
            found.push_back(collider);
        }
        // Tells Box2D to go on; false would end the query at the first fixture.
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
    // Box2D finds fixtures by their enlarged boxes, so this is a rough choice that the part test
    // has to confirm.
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

// The nearest hit of each collider but ground, or only the nearest of all.
class RayQuery : public b2RayCastCallback {
public:
    RayQuery(float length, LayerMask mask, bool wantsAll) : length(length), mask(mask), wantsAll(wantsAll) {}

    float ReportFixture(b2Fixture* fixture, const b2Vec2& point, const b2Vec2& normal, float fraction) override {
        const ColliderMirror& mirror = ColliderMirror::Of(*fixture);
        if (fixture->GetType() == b2Shape::e_chain || !IsMet(mirror, mask)) {
            // In a Box2D ray cast, -1 passes over this fixture and leaves the ray as it is.
            return -1;
        }
        const RayHit hit{ToUnits(point), {normal.x, normal.y}, fraction * length, &mirror.component};
        // When one hit is wanted, whatever is in the list counts as known, so it holds one entry
        // at most. Otherwise a collider keeps the nearest of its parts' hits.
        const auto known = std::find_if(
            hits.begin(), hits.end(), [&](const RayHit& other) { return !wantsAll || other.collider == hit.collider; });
        if (known == hits.end()) {
            hits.push_back(hit);
        } else if (hit.distance < known->distance) {
            *known = hit;
        }
        // Returning the fraction shortens the ray to this hit, so that farther ones aren't looked
        // for; 1 keeps its full length.
        return wantsAll ? 1 : fraction;
    }

    std::vector<RayHit> hits;

private:
    float length;
    LayerMask mask;
    bool wantsAll;
};

// The solver would miss it where two edges meet, and find its bottom instead.
void AddGround(PhysicsSolver& solver, Vector2 origin, Vector2 direction, float length, LayerMask mask,
               std::vector<RayHit>& hits) {
    for (const auto& mirror : solver.Colliders()) {
        Collider* const collider = &mirror->component;
        // Ground that holds the ray's origin is in the list already, at distance 0.
        const bool isKnown = std::ranges::find(hits, collider, &RayHit::collider) != hits.end();
        if (mirror->ground.Points().empty() || isKnown || !IsMet(*mirror, mask)) {
            continue;
        }
        if (const auto crossing = mirror->ground.FirstCrossing(origin, direction, length)) {
            hits.push_back({origin + direction * crossing->distance, crossing->normal, crossing->distance, collider});
        }
    }
}

std::vector<RayHit> CastRay(PhysicsSolver& solver, Vector2 origin, Vector2 direction, float length, LayerMask mask,
                            bool wantsAll) {
    // Needed for more than the end point: FirstCrossing measures distance along a direction of
    // length 1.
    direction = Normalized(direction);
    RayQuery query(length, mask, wantsAll);
    // Colliders around the origin are hit at once, with a normal that faces back along the ray.
    // Their later hits are dropped, since none is nearer than 0.
    for (Collider* const collider : FindAt(solver, origin, mask)) {
        query.hits.push_back({origin, -direction, 0, collider});
    }
    const b2Vec2 start = ToMetres(origin), end = ToMetres(origin + direction * length);
    // Box2D requires a ray with some length. A search for one hit is over when the origin is
    // already inside something.
    if ((wantsAll || query.hits.empty()) && b2DistanceSquared(start, end) > 0) {
        solver.world.RayCast(&query, start, end);
        AddGround(solver, origin, direction, length, mask, query.hits);
    }
    // Box2D reports in no useful order and ground is added last, so Raycast could not take the
    // front one without this.
    std::stable_sort(query.hits.begin(), query.hits.end(),
                     [](const RayHit& a, const RayHit& b) { return a.distance < b.distance; });
    return std::move(query.hits);
}

}  // namespace

Physics::Physics() : solver(std::make_unique<PhysicsSolver>()) {}
// Defined here because deleting the solver needs its complete type.
Physics::~Physics() = default;

PhysicsSolver& Physics::Solver() { return *World::Current().System<Physics>().solver; }
// Adding and removing go to the world of the component itself, whereas queries ask the current
// one.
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
        // Stands for the centre as a mere point; the radius comes in with the comparison at the
        // end.
        b2CircleShape middle;
        middle.m_p = ToMetres(center);
        b2DistanceInput input;
        input.proxyA.Set(&middle, 0);
        input.proxyB.Set(part.GetShape(), 0);
        input.transformA.SetIdentity();
        input.transformB = part.GetBody()->GetTransform();
        input.useRadii = false;
        b2SimplexCache cache;
        // Box2D reads the cache as a starting guess, so it has to be marked empty.
        cache.count = 0;
        b2DistanceOutput output;
        b2Distance(&output, &cache, &input);
        // Distances are measured without radii, so a circle's own is added back: radius 2 around
        // the centre reaches a circle of radius 1 whose middle is 3 away. Polygons leave out the
        // thin skin Box2D gives them.
        const float rounding = part.GetType() == b2Shape::e_circle ? part.GetShape()->m_radius : 0.0f;
        return output.distance <= ToMetres(radius) + rounding;
    };
    return FindAround(solver, center, radius, mask, touchesPart, [&](const OutlineIndex& ground) {
        // Deep inside large ground the border may be farther than the radius, so being inside is
        // tested as well.
        return ground.Contains(center) || Length(ground.NearestOnBorder(center) - center) <= radius;
    });
}

void Physics::SetLayersMeet(int layer, int other, bool doMeet) {
    Solver().contacts.SetLayersMeet(layer, other, doMeet);
}

void Physics::FixedStep(float step) {
    solver->Step(step);
    TellOfContacts();
}

void Physics::TellOfContacts() {
    // In the order of ContactRecorder::Kind.
    constexpr ContactHook HOOKS[] = {&Component::OnContactBegin, &Component::OnContactPersist,
                                     &Component::OnTriggerBegin};
    // The list is taken out of the recorder first, so handlers can't change it while it is walked
    // through.
    for (const ContactRecorder::Touch& touch : solver->contacts.TakeTouches()) {
        const ContactHook hook = HOOKS[static_cast<size_t>(touch.kind)];
        const auto tellSide = [&](const Contact& contact, const Body* body) {
            const SceneObject& touched = contact.own->Owner();
            Tell(touched, contact, hook);
            // A body on the collider's own object has heard it already; one further up is told
            // separately.
            if (body && &body->Owner() != &touched) {
                Tell(body->Owner(), contact, hook);
            }
        };
        // A contact names just the other side's body, so each side's own body is read from the
        // opposite contact.
        tellSide(touch.first, touch.second.otherBody);
        tellSide(touch.second, touch.first.otherBody);
    }
}

// Handlers may destroy, move and make objects: what is gone hears nothing, and nothing is told of it.
void Physics::Tell(const SceneObject& listener, const Contact& contact, ContactHook hook) {
    ForEachStable(listener.Components(), [&](Component& component) {
        // Checked anew for each component, because the handler before may have disabled it or
        // destroyed either collider.
        if (component.Type().hearsContacts && component.IsActiveAndEnabled() && !contact.own->IsDestroyed() &&
            !contact.other->IsDestroyed()) {
            component.Guard([&] { (component.*hook)(contact); });
        }
    });
}
