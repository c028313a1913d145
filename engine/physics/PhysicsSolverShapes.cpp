/*
 * Turns a collider's outline into Box2D fixtures on the body its mirror points to. Build places
 * the outline, thins it and winds it counterclockwise, then picks one of three forms: a circle for
 * a single point, a border of chains for solid scenery with more than four points, and convex
 * polygons for the rest. BuildGround compares the new outline with the one kept from last time
 * and, if both have as many points, replaces only the pieces that differ. AddFixture ties each
 * fixture to its mirror.
 */
#include <box2d/b2_chain_shape.h>
#include <box2d/b2_circle_shape.h>
#include <box2d/b2_polygon_shape.h>

#include "PhysicsSolver.h"
#include "SolverUnits.h"

namespace {

// A crater only replaces the pieces of the ground's border that it touches.
constexpr size_t EDGES_PER_PIECE = 32;

// Points that the solver could not tell apart become one.
void DropTwins(std::vector<Vector2>& outline) {
    const float nearest = ToUnits(2 * b2_linearSlop);
    std::vector<Vector2> distinct;
    for (const Vector2& point : outline) {
        if (distinct.empty() || Length(point - distinct.back()) > nearest) {
            distinct.push_back(point);
        }
    }
    // The outline is closed, so its end may also repeat its start. One point is left at the least.
    while (distinct.size() > 1 && Length(distinct.back() - distinct.front()) <= nearest) {
        distinct.pop_back();
    }
    outline = std::move(distinct);
}

class Waker : public b2QueryCallback {
public:
    bool ReportFixture(b2Fixture* fixture) override {
        fixture->GetBody()->SetAwake(true);
        return true;
    }
};

}  // namespace

void PhysicsSolver::Build(ColliderMirror& mirror) {
    std::vector<Vector2> outline = mirror.component.Outline();
    const ColliderMirror::Placement& placement = mirror.placement;
    for (Vector2& point : outline) {
        point = Within(FARTHEST, placement.x * point.x + placement.y * point.y + placement.origin);
    }
    // Asked before twins are dropped: a polygon shrunk to one point must not turn into a circle.
    const bool isRound = outline.size() == 1;
    DropTwins(outline);
    // A mirrored object, as with a scale of -1 on one axis, winds the other way, and the one-sided
    // edges of a chain would then face inwards.
    if (OutlineArea(outline) < 0) {
        std::reverse(outline.begin(), outline.end());
    }
    if (!mirror.host && !mirror.settings.isTrigger && outline.size() > 4) {
        BuildGround(mirror, std::move(outline));
        return;
    }
    mirror.DropShapes();
    if (isRound) {
        b2CircleShape circle;
        circle.m_p = ToMetres(outline[0]);
        // A circle cannot be stretched, so the longer axis decides: scales of 2 and 3 turn a
        // rounding of 10 into a radius of 30 units.
        circle.m_radius = ToMetres(mirror.component.Rounding() * std::max(Length(placement.x), Length(placement.y)));
        if (circle.m_radius > b2_linearSlop) {
            mirror.fixtures.push_back(AddFixture(mirror, circle));
        }
        return;
    }
    for (const std::vector<Vector2>& part : ConvexParts(outline, b2_maxPolygonVertices)) {
        // Slivers would upset the solver.
        if (ToMetres(ToMetres(OutlineArea(part))) < b2_linearSlop * b2_linearSlop) {
            continue;
        }
        b2Vec2 points[b2_maxPolygonVertices];
        std::transform(part.begin(), part.end(), points, [](Vector2 point) { return ToMetres(point); });
        b2PolygonShape polygon;
        polygon.Set(points, static_cast<int32>(part.size()));
        mirror.fixtures.push_back(AddFixture(mirror, polygon));
    }
}

// The solver sees edges that stop bodies from outside; what gets inside all the same is lifted out of it.
void PhysicsSolver::BuildGround(ColliderMirror& mirror, std::vector<Vector2> outline) {
    const std::vector<Vector2>& former = mirror.ground.Points();
    const size_t count = outline.size();
    const size_t pieceCount = (count + EDGES_PER_PIECE - 1) / EDGES_PER_PIECE;
    const bool isChange = mirror.isBuilt && former.size() == count && mirror.fixtures.size() == pieceCount;
    if (!isChange) {
        mirror.DropShapes();
        mirror.fixtures.assign(pieceCount, nullptr);
    }
    for (size_t piece = 0; piece < pieceCount; ++piece) {
        // The piece's own points, and one more on each side to make the joints smooth.
        const size_t first = piece * EDGES_PER_PIECE;
        const size_t last = std::min(first + EDGES_PER_PIECE, count);
        b2Vec2 points[EDGES_PER_PIECE + 3];
        bool isSame = isChange;
        for (size_t i = 0; i < last - first + 3; ++i) {
            // Starts one point early and wraps round; count is added because the numbers are
            // unsigned. With 70 points the third piece takes 63 to 69, then 0 and 1, of which 63
            // and 1 only smooth the joints.
            const size_t at = (first + i + count - 1) % count;
            isSame = isSame && outline[at] == former[at];
            points[i] = ToMetres(outline[at]);
        }
        if (isSame) {
            continue;
        }
        if (mirror.fixtures[piece]) {
            mirror.body->DestroyFixture(mirror.fixtures[piece]);
        }
        const int32 own = static_cast<int32>(last - first) + 1;
        b2ChainShape chain;
        chain.CreateChain(points + 1, own, points[0], points[own + 1]);
        mirror.fixtures[piece] = AddFixture(mirror, chain);
    }
    // Last, because former refers to the points kept in here.
    mirror.ground = OutlineIndex(std::move(outline));
}

b2Fixture* PhysicsSolver::AddFixture(ColliderMirror& mirror, const b2Shape& shape) {
    b2FixtureDef definition;
    definition.shape = &shape;
    // Triggers add no weight. For the rest only the proportions count, as SetMass scales the
    // total.
    definition.density = mirror.settings.isTrigger ? 0.0f : 1.0f;
    definition.friction = mirror.settings.friction;
    definition.restitution = mirror.settings.bounce;
    definition.isSensor = mirror.settings.isTrigger;
    definition.userData.pointer = reinterpret_cast<uintptr_t>(&mirror);
    b2Fixture* const fixture = mirror.body->CreateFixture(&definition);
    // New scenery wakes nothing by itself, and bodies asleep where it appears would not respond to
    // it.
    if (!mirror.host) {
        b2AABB reach = fixture->GetAABB(0);
        for (int32 part = 1; part < shape.GetChildCount(); ++part) {
            reach.Combine(fixture->GetAABB(part));
        }
        Waker waker;
        world.QueryAABB(&waker, reach);
    }
    return fixture;
}
