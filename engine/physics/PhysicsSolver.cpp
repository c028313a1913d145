/*
 * Carries the scene's bodies and colliders into a Box2D world and brings the outcome of each step
 * back to their transforms. Mirrors remember the values last exchanged with the solver, so that a
 * later comparison shows what others have changed since. Step first calls Refresh, hands over
 * forces and moves sunken bodies out of the ground, then lets the world run and reads the bodies
 * back. Within Refresh the order counts: a collider finds its host first, is placed relative to
 * the body's fresh pose next, and the mass comes last, because it is worked out from the finished
 * shapes.
 */
#include "PhysicsSolver.h"

#include <box2d/b2_circle_shape.h>
#include <box2d/b2_polygon_shape.h>

#include "SceneObject.h"
#include "SolverUnits.h"

namespace {

// Nothing pushes a body of that mass.
constexpr float IMMOVABLE_MASS = 1e30f;
// What lies deeper in solid ground is moved out of it, a little in each step: washed up, not thrown.
constexpr float DEEPEST_CONTACT = 10.0f;
constexpr float PUSH_PER_STEP = 60.0f;
// Units and degrees a second. The solver moves nothing faster, and what is told to would take for ever to slow down.
constexpr float TOP_SPEED = 47000.0f;
constexpr float TOP_SPIN = 4500.0f;

// The angle of the turned x axis as seen in the plane: a quarter turn gives (0, 1) and so PI / 2.
// A tilt out of the plane is lost here, so ReadBack applies differences only.
float TurnOf(const Quaternion& rotation) {
    const Vector3 right = rotation * Vector3(1, 0, 0);
    return Within(-PI, PI, std::atan2(right.y, right.x));
}

Quaternion TurnedBy(float radians) { return {std::cos(radians / 2), 0, 0, std::sin(radians / 2)}; }

// What designers ask for, as far as the solver can do it.
BodySettings Possible(BodySettings settings) {
    constexpr float MOST = 1e6f;
    // Zero, negative and NaN all end as 1e-6, since Box2D takes a mass of zero or less for a whole
    // kilogram.
    settings.mass = Within(1e-6f, MOST, settings.mass);
    settings.drag = Within(0, MOST, settings.drag);
    settings.angularDrag = Within(0, MOST, settings.angularDrag);
    settings.gravityScale = Within(-MOST, MOST, settings.gravityScale);
    return settings;
}

ColliderSettings Possible(ColliderSettings settings) {
    constexpr float MOST_FRICTION = 1e3f;
    settings.friction = Within(0, MOST_FRICTION, settings.friction);
    settings.bounce = Within(0, 1, settings.bounce);
    settings.offset = Within(FARTHEST, settings.offset);
    return settings;
}

// How far, and where to, a body has to move until it only touches the ground.
Vector2 WayOut(const b2Body& body, const OutlineIndex& ground) {
    Vector2 longest(0);
    bool isBuried = false;
    const auto look = [&](const b2Vec2& place, float rounding = 0.0f) {
        const Vector2 point = ToUnits(place);
        Vector2 way = ground.Contains(point) ? ground.NearestOnBorder(point) - point : Vector2(0);
        // A circle is out only when its centre is a radius beyond the border: 30 deep with a
        // radius of 20 makes 50.
        way += Normalized(way) * ToUnits(rounding);
        if (Length(way) > DEEPEST_CONTACT) {
            // Two points that want to leave in opposing directions show that the ground is on both
            // sides.
            isBuried = isBuried || glm::dot(way, longest) < 0;
            longest = Length(way) > Length(longest) ? way : longest;
        }
    };
    look(body.GetWorldCenter());
    isBuried = longest != Vector2(0);
    for (const b2Fixture* fixture = body.GetFixtureList(); fixture; fixture = fixture->GetNext()) {
        if (fixture->IsSensor()) {
            continue;
        }
        if (fixture->GetType() == b2Shape::e_circle) {
            look(body.GetWorldPoint(static_cast<const b2CircleShape*>(fixture->GetShape())->m_p),
                 fixture->GetShape()->m_radius);
        } else {
            // No other shape can occur: Build makes chains only for colliders without a host, and
            // those hang on static bodies of their own.
            const b2PolygonShape& polygon = *static_cast<const b2PolygonShape*>(fixture->GetShape());
            for (int32 i = 0; i < polygon.m_count; ++i) {
                look(body.GetWorldPoint(polygon.m_vertices[i]));
            }
        }
    }
    // The sides of a buried body would pull it different ways for ever.
    return isBuried ? Vector2(0, PUSH_PER_STEP) : longest;
}

}  // namespace

// AddFixture stored this address. It holds while the vector of colliders grows, because the
// mirrors lie on the heap behind unique_ptr.
ColliderMirror& ColliderMirror::Of(const b2Fixture& fixture) {
    return *reinterpret_cast<ColliderMirror*>(const_cast<b2Fixture&>(fixture).GetUserData().pointer);
}

void ColliderMirror::DropShapes() {
    for (b2Fixture* const fixture : fixtures) {
        body->DestroyFixture(fixture);
    }
    fixtures.clear();
    ground = {};
}

// The tolerance swallows the rounding that a turning body brings into its colliders' placements,
// which would otherwise rebuild shapes again and again. Refresh keeps the old placement when this
// holds, so drifts add up: at 0.004 units a step the third one, 0.012, counts as a move.
bool ColliderMirror::Placement::IsNear(const Placement& other) const {
    const auto differs = [](Vector2 a, Vector2 b, float tolerance) {
        return std::abs(a.x - b.x) > tolerance || std::abs(a.y - b.y) > tolerance;
    };
    return !differs(x, other.x, 1e-5f) && !differs(y, other.y, 1e-5f) && !differs(origin, other.origin, 0.01f);
}

PhysicsSolver::PhysicsSolver() : world(ToMetres(Vector2(0, -GRAVITY))) {
    world.SetContactListener(&contacts);
    world.SetContactFilter(&contacts);
}

void PhysicsSolver::Add(Body& body) {
    b2BodyDef definition;
    definition.type = b2_dynamicBody;
    // The body gets no place yet: the mirror's rotation of four zeros equals no real one, so the
    // next Refresh sets the pose.
    BodyMirror& mirror = *bodies.emplace_back(new BodyMirror{body});
    mirror.body = world.CreateBody(&definition);
    body.mirror = &mirror;
    haveBodiesChanged = true;
}

void PhysicsSolver::Remove(Body& body) {
    // First the shapes, while the body and its mirror exist: DestroyBody frees the fixtures that
    // the collider mirrors still point to, and Release writes to the host.
    for (const auto& collider : colliders) {
        if (collider->host == body.mirror) {
            Release(*collider);
        }
    }
    world.DestroyBody(body.mirror->body);
    std::erase_if(bodies, [&](const auto& mirror) { return mirror.get() == body.mirror; });
    body.mirror = nullptr;
    haveBodiesChanged = true;
}

void PhysicsSolver::Add(Collider& collider) {
    colliders.emplace_back(new ColliderMirror{collider, ++lastNumber});
    FindHost(*colliders.back());
}

void PhysicsSolver::Remove(Collider& collider) {
    const auto mirror = std::find_if(colliders.begin(), colliders.end(),
                                     [&](const auto& candidate) { return &candidate->component == &collider; });
    Release(**mirror);
    colliders.erase(mirror);
}

// Below a disabled body a collider is out of the world.
void PhysicsSolver::FindHost(ColliderMirror& mirror) {
    const Body* const body = mirror.component.AttachedBody();
    BodyMirror* const host = body ? body->mirror : nullptr;
    // Without a host there are two cases. Scenery has no Body above it and keeps its static one,
    // while a collider below a Body without a mirror has to leave, even if it was scenery before.
    if (mirror.body && mirror.host == host && (host || !body)) {
        return;
    }
    Release(mirror);
    mirror.host = host;
    if (host) {
        mirror.body = host->body;
    } else if (!body) {
        // By default a static body at the origin, so that the placement of scenery is in plain
        // world units.
        const b2BodyDef definition;
        mirror.body = world.CreateBody(&definition);
    }
}

// Takes the collider out of the solver's world.
void PhysicsSolver::Release(ColliderMirror& mirror) {
    if (!mirror.body) {
        return;
    }
    mirror.DropShapes();
    if (mirror.host) {
        mirror.host->hasNewShape = true;
    } else {
        world.DestroyBody(mirror.body);
    }
    mirror.body = nullptr;
    mirror.host = nullptr;
    mirror.isBuilt = false;
}

void PhysicsSolver::Refresh() {
    if (haveBodiesChanged || parentChanges != Transform::ParentChanges()) {
        for (const auto& collider : colliders) {
            FindHost(*collider);
        }
        // What hangs on others moves after them.
        const auto depthOf = [](const auto& mirror) {
            int depth = 0;
            for (const Transform* above = &mirror->component.GetTransform(); above; above = above->Parent()) {
                ++depth;
            }
            return depth;
        };
        // ReadBack goes through the bodies in this order. A parent written after its child would
        // carry the child away from the place just given to it.
        std::stable_sort(bodies.begin(), bodies.end(),
                         [&](const auto& a, const auto& b) { return depthOf(a) < depthOf(b); });
        haveBodiesChanged = false;
        parentChanges = Transform::ParentChanges();
    }
    for (const auto& body : bodies) {
        Refresh(*body);
    }
    const bool havePosesChanged = poseChanges != Transform::PoseChanges();
    for (const auto& collider : colliders) {
        if (collider->body) {
            Refresh(*collider, havePosesChanged);
        }
    }
    poseChanges = Transform::PoseChanges();
    for (const auto& body : bodies) {
        if (body->hasNewShape) {
            SetMass(*body);
        }
    }
}

void PhysicsSolver::Refresh(BodyMirror& mirror) {
    Body& component = mirror.component;
    b2Body& body = *mirror.body;
    const Transform& transform = component.GetTransform();
    if (mirror.position != transform.Position() || mirror.rotation != transform.Rotation()) {
        // With the rotation unchanged the solver's own angle stays. It may have run past PI, and 7
        // radians would come back from TurnOf as about 0.72.
        const float turn = mirror.rotation == transform.Rotation() ? body.GetAngle() : TurnOf(transform.Rotation());
        mirror.position = transform.Position();
        mirror.rotation = transform.Rotation();
        body.SetTransform(ToMetres(XY(mirror.position)), turn);
        // SetTransform wakes nothing, and a sleeping body moved into the air would hang there.
        body.SetAwake(true);
    }
    const BodySettings settings = Possible(component);
    if (mirror.settings != settings || mirror.hasNewShape) {
        const bool couldBePushed = mirror.settings.CanBePushed();
        mirror.settings = settings;
        mirror.hasNewShape = true;
        body.SetLinearDamping(settings.drag);
        body.SetAngularDamping(settings.angularDrag);
        // To Box2D the body stays dynamic, and even a huge mass would fall.
        body.SetGravityScale(settings.CanBePushed() ? settings.gravityScale : 0.0f);
        if (couldBePushed != settings.CanBePushed()) {
            for (b2Fixture* fixture = body.GetFixtureList(); fixture; fixture = fixture->GetNext()) {
                fixture->Refilter();
            }
        }
        body.SetAwake(true);
    }
    if (component.isPositionFrozen) {
        component.velocity = Vector2(0);
    }
    if (component.isPositionFrozen || component.isRotationFrozen) {
        component.angularVelocity = 0;
    }
    component.velocity = Within(TOP_SPEED, component.velocity);
    component.angularVelocity = Within(-TOP_SPIN, TOP_SPIN, component.angularVelocity);
    // Differs only if the component was written to since the last exchange, or if the limits above
    // have cut its value.
    if (mirror.velocity != component.velocity || mirror.angularVelocity != component.angularVelocity) {
        mirror.velocity = component.velocity;
        mirror.angularVelocity = component.angularVelocity;
        body.SetLinearVelocity(ToMetres(component.velocity));
        body.SetAngularVelocity(component.angularVelocity * DEGREES_TO_RADIANS);
    }
}

void PhysicsSolver::Refresh(ColliderMirror& mirror, bool havePosesChanged) {
    const Collider& component = mirror.component;
    const int layer = component.Owner().layer;
    bool hasMoved = false;
    if (havePosesChanged || !mirror.isBuilt) {
        const Matrix4& toWorld = component.GetTransform().World();
        ColliderMirror::Placement placement{XY(toWorld[0]), XY(toWorld[1]), XY(toWorld[3])};
        if (mirror.host) {
            const b2Rot turn = mirror.body->GetTransform().q;
            const auto toBody = [&](Vector2 v) {
                // Turns back by the body's angle: for a quarter turn, c = 0 and s = 1, the world's
                // (0, 1) becomes the body's (1, 0).
                return Vector2(turn.c * v.x + turn.s * v.y, turn.c * v.y - turn.s * v.x);
            };
            placement = {toBody(placement.x), toBody(placement.y),
                         toBody(placement.origin - XY(mirror.host->position))};
        }
        hasMoved = !placement.IsNear(mirror.placement);
        if (hasMoved) {
            mirror.placement = placement;
        }
    }
    const ColliderSettings settings = Possible(component);
    const bool hasOtherSettings = mirror.settings != settings || mirror.layer != layer;
    if (mirror.isBuilt && !hasMoved && !hasOtherSettings && mirror.fingerprint == component.Fingerprint()) {
        return;
    }
    if (hasOtherSettings) {
        // Fixtures hold friction, bounce and the trigger flag, so BuildGround may not keep any
        // piece now. After a mere move it may keep those whose points are the same.
        mirror.isBuilt = false;
    }
    mirror.settings = settings;
    mirror.layer = layer;
    mirror.fingerprint = component.Fingerprint();
    Build(mirror);
    mirror.isBuilt = true;
    if (mirror.host) {
        mirror.host->hasNewShape = true;
    }
}

// The shapes tell where the weight lies, the component how much it is.
void PhysicsSolver::SetMass(BodyMirror& mirror) {
    mirror.hasNewShape = false;
    b2Body& body = *mirror.body;
    const bool canBePushed = mirror.settings.CanBePushed();
    // Comes before the mass: SetFixedRotation works out the mass data afresh and would undo what
    // SetMassData sets.
    body.SetFixedRotation(mirror.settings.isRotationFrozen || !canBePushed);
    body.ResetMassData();
    b2MassData data;
    body.GetMassData(&data);
    const float mass = canBePushed ? mirror.settings.mass : IMMOVABLE_MASS;
    // The inertia grows with the mass: shapes weighing 4 with an inertia of 2 and a wanted mass of
    // 10 give 5. Triggers weigh nothing, hence the check before the division.
    data.I = canBePushed && data.mass > 0 ? data.I * mass / data.mass : 0.0f;
    data.mass = mass;
    body.SetMassData(&data);
    // Fixing the rotation stopped it.
    if (mirror.settings.isKinematic) {
        body.SetAngularVelocity(mirror.angularVelocity * DEGREES_TO_RADIANS);
    }
}

void PhysicsSolver::Step(float seconds) {
    Refresh();
    for (const auto& mirror : bodies) {
        Body& component = mirror->component;
        const Vector2 force = std::exchange(component.force, Vector2(0));
        const float torque = std::exchange(component.torque, 0.0f);
        if (force != Vector2(0)) {
            mirror->body->ApplyForceToCenter(ToMetres(force), true);
        }
        if (torque != 0) {
            // Torque holds length squared, so it is converted twice.
            mirror->body->ApplyTorque(ToMetres(ToMetres(torque)), true);
        }
        if (mirror->settings.CanBePushed() && mirror->body->IsAwake()) {
            PushOutOfGround(*mirror->body);
        }
    }
    contacts.BeginStep();
    world.Step(seconds, 8, 3);
    for (const auto& mirror : bodies) {
        ReadBack(*mirror);
    }
    // ReadBack moved transforms itself. Without this the next Refresh would work out all
    // placements again for nothing.
    poseChanges = Transform::PoseChanges();
}

// A border stops what comes from outside, and leaves alone what is already in it, as after the ground was raised.
void PhysicsSolver::PushOutOfGround(b2Body& body) {
    for (const auto& collider : colliders) {
        const Vector2 way = collider->ground.Points().empty() ? Vector2(0) : WayOut(body, collider->ground);
        if (const float length = Length(way); length > 0) {
            const Vector2 direction = way / length;
            body.SetTransform(body.GetPosition() + ToMetres(direction * std::min(length, PUSH_PER_STEP)),
                              body.GetAngle());
            const Vector2 velocity = ToUnits(body.GetLinearVelocity());
            // Only speed against the way out is taken: with the way (0, 1), a velocity of (30,
            // -80) becomes (30, 0).
            body.SetLinearVelocity(ToMetres(velocity - direction * std::min(glm::dot(velocity, direction), 0.0f)));
        }
    }
}

void PhysicsSolver::ReadBack(BodyMirror& mirror) {
    b2Body& body = *mirror.body;
    Body& component = mirror.component;
    component.isSleeping = !body.IsAwake();
    mirror.velocity = component.velocity = ToUnits(body.GetLinearVelocity());
    mirror.angularVelocity = component.angularVelocity = body.GetAngularVelocity() * RADIANS_TO_DEGREES;
    if (component.isSleeping || mirror.settings.isPositionFrozen) {
        return;
    }
    Transform& transform = component.GetTransform();
    // Only the change of angle is applied, on top of the full rotation, so a tilt out of the plane
    // survives, as z does below. Whole turns, from an angle past PI, drop out.
    const float turn = body.GetAngle() - TurnOf(mirror.rotation);
    transform.SetPosition(WithZ(ToUnits(body.GetPosition()), mirror.position.z));
    if (!body.IsFixedRotation() || mirror.settings.isKinematic) {
        transform.SetRotation(glm::normalize(TurnedBy(turn) * mirror.rotation));
    }
    // Read back, not reused: Refresh compares exactly, and the transform may round what it is
    // given.
    mirror.position = transform.Position();
    mirror.rotation = transform.Rotation();
}
