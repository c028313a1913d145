/*
 * Turns the shapes that designers set into world space and answers questions about points and
 * bounds there. A subclass gives its outline in object units with the offset added; the base class
 * moves the points through the object's matrix and scales the rounding apart from them. Enabling
 * and disabling enters the collider in the physics world or takes it out.
 */
#include "Collider.h"

#include "Body.h"
#include "Outlines.h"
#include "Physics.h"
#include "SceneObject.h"

COMPONENT(BoxCollider);
COMPONENT(CircleCollider);
COMPONENT(PolygonCollider);

void Collider::Describe(Fields& fields) { FIELDS(isTrigger, offset, friction, bounce); }

void Collider::OnEnable() { Physics::Add(*this); }
void Collider::OnDisable() { Physics::Remove(*this); }

Body* Collider::AttachedBody() const { return GetInParents<Body>(); }

std::vector<Vector2> Collider::WorldOutline() const {
    std::vector<Vector2> points = Outline();
    const Matrix4& world = GetTransform().World();
    for (Vector2& point : points) {
        point = XY(world * Vector4(point, 0, 1));
    }
    return points;
}

// A circle stays a circle under uneven scale, by the larger factor: radius 50 at scale (2, -3)
// gives 150.
float Collider::WorldRounding() const {
    const Vector3 scale = glm::abs(GetTransform().Scale());
    return Rounding() * std::max(scale.x, scale.y);
}

bool Collider::ContainsPoint(Vector2 worldPoint) const {
    if (!IsActiveAndEnabled()) {
        return false;
    }
    const std::vector<Vector2> outline = WorldOutline();
    // A single point has no inside, so it is tested by its rounding instead.
    return outline.size() == 1 ? Length(worldPoint - outline[0]) <= WorldRounding()
                               : OutlineContains(outline, worldPoint);
}

Bounds Collider::GetBounds() const {
    const std::vector<Vector2> outline = WorldOutline();
    // Without points there is no first one to start from; the bounds shrink to the object's
    // position.
    if (outline.empty()) {
        return {GetTransform().Position(), Vector3(0)};
    }
    Vector2 min = outline[0], max = outline[0];
    for (const Vector2& point : outline) {
        min = glm::min(min, point);
        max = glm::max(max, point);
    }
    const float z = GetTransform().Position().z;
    return Bounds::FromMinMax(WithZ(min - WorldRounding(), z), WithZ(max + WorldRounding(), z));
}

void BoxCollider::Describe(Fields& fields) {
    Collider::Describe(fields);
    FIELDS(size);
}

std::vector<Vector2> BoxCollider::Outline() const {
    const Vector2 half = size / 2.0f;
    // Counter-clockwise from the lower left corner, for a positive size.
    return {offset - half, offset + Vector2(half.x, -half.y), offset + half, offset + Vector2(-half.x, half.y)};
}

void CircleCollider::Describe(Fields& fields) {
    Collider::Describe(fields);
    FIELDS(radius);
}

void PolygonCollider::Describe(Fields& fields) {
    Collider::Describe(fields);
    FIELDS(points);
}

void PolygonCollider::SetPoints(std::vector<Vector2> outline) {
    points = std::move(outline);
    // The fingerprint is made from this count, so points must be replaced through here to be
    // noticed.
    ++version;
}

std::vector<Vector2> PolygonCollider::Outline() const {
    std::vector<Vector2> outline = points;
    for (Vector2& point : outline) {
        point += offset;
    }
    return outline;
}
