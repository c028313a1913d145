/*
 * Walks all hits of a ray and returns the first whose collider carries a LevelObject of the wanted
 * kind; other colliders are passed over.
 */
#include "LevelObject.h"

#include "Physics.h"

COMPONENT(LevelObject);

std::optional<RayHit> LevelObject::FindOnRay(CollideObjectType type, Vector2 origin, Vector2 direction, float length) {
    for (const RayHit& hit : Physics::RaycastAll(origin, direction, length)) {
        const LevelObject* const object = hit.collider->Get<LevelObject>();
        if (object && (type == CollideObjectType::All || type == object->collideObjectType)) {
            return hit;
        }
    }
    return std::nullopt;
}
