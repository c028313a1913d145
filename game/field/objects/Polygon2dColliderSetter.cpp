/*
 * Scales the points of the object's polygon collider by one half, once on waking, unless the
 * screen is retina or there is no such collider.
 */
#include "Polygon2dColliderSetter.h"

#include "Collider.h"
#include "Retina.h"
#include "SceneObject.h"

COMPONENT(Polygon2dColliderSetter);

void Polygon2dColliderSetter::Awake() {
    PolygonCollider* const outline = Get<PolygonCollider>();
    if (!outline || Retina::IsOn()) {
        return;
    }
    std::vector<Vector2> points = outline->Points();
    for (Vector2& point : points) {
        point *= 0.5f;
    }
    outline->SetPoints(std::move(points));
}
