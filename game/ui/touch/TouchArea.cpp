/*
 * Keeps a list of the areas that are enabled now and finds the one under a point of the world.
 * OnEnable and OnDisable keep the list, and FindAt goes through it, asking Contains for the hit
 * and IsBefore for the order.
 */
#include "TouchArea.h"

COMPONENT(TouchArea);

static std::vector<TouchArea*> activeAreas;

void TouchArea::Describe(Fields& fields) { FIELDS(size, center); }

void TouchArea::OnEnable() { activeAreas.push_back(this); }

void TouchArea::OnDisable() { std::erase(activeAreas, this); }

bool TouchArea::Contains(Vector2 worldPoint) const {
    const auto cross = [](Vector2 a, Vector2 b) { return a.x * b.y - a.y * b.x; };
    const Matrix4& world = GetTransform().World();
    const Vector2 right = XY(Vector3(world[0])) * size.x;
    const Vector2 up = XY(Vector3(world[1])) * size.y;
    const Vector2 fromMiddle = worldPoint - XY(GetTransform().ToWorld(WithZ(center)));
    // What has shrunk to nothing can't be touched.
    const float area = cross(right, up);
    // The cross products measure the point along the area's own sides, so a turned or skewed area
    // works too. With sides of 4 and 2 the area is 8, and a point 1 to the right gives 2, which is
    // below 4. The edge itself is outside, and an area of zero holds no point.
    return std::abs(cross(fromMiddle, up)) < std::abs(area) / 2 &&
           std::abs(cross(fromMiddle, right)) < std::abs(area) / 2;
}

static bool IsBefore(const TouchArea& area, const TouchArea& other) {
    const float distance = area.Position().z;
    const float otherDistance = other.Position().z;
    // A smaller z is nearer; equal ones need the id, or the order of enabling would decide.
    return distance != otherDistance ? distance < otherDistance : area.InstanceId() > other.InstanceId();
}

TouchArea* TouchArea::FindAt(Vector2 worldPoint, LayerMask mask) {
    TouchArea* nearest = nullptr;
    for (TouchArea* const area : activeAreas) {
        if (mask.Has(area->Owner().layer) && area->Contains(worldPoint) && (!nearest || IsBefore(*area, *nearest))) {
            nearest = area;
        }
    }
    return nearest;
}
