/*
 * Replaces a whole object by its prepared pieces when it is destroyed, be it by a fast tank or by
 * another caller of DestroyObject. The pieces fly by startSegmentsSpeed and startSegmentsAngle,
 * which a tank's hit overwrites just before.
 */
#include "BreakableObject.h"

#include "Body.h"
#include "Collider.h"
#include "ObjectsOnTerrainManager.h"
#include "Tank.h"

COMPONENT(BreakableObject);

void BreakableObject::Describe(Fields& fields) {
    DestructibleObject::Describe(fields);
    FIELDS(breakingSpeed, breakingProbability, breakingCoefficient, oneObjectSprite, segments, startSegmentsSpeed,
           startSegmentsAngle);
}

void BreakableObject::StartCollision(const Collider& other) {
    const Tank* const tank = other.GetInParents<Tank>();
    const float speed = tank ? tank->Engine()->Speed() : 0.0f;
    if (std::abs(speed) > breakingSpeed && IsDrawn(breakingProbability)) {
        startSegmentsSpeed = speed;
        // Without a tank the speed is 0, which can't exceed a breakingSpeed of 0 or more, so the
        // pointer is set here. A tank driving backwards has a negative speed and throws the pieces
        // backwards.
        startSegmentsAngle = tank->GetTransform().LocalAngle() - 180;
        DestroyObject();
    } else if (std::abs(speed) > playEffectSpeed) {
        PlayDecomposeEffect();
    }
}

void BreakableObject::DestroyObject() {
    if (oneObjectSprite) {
        oneObjectSprite->SetActive(false);
    }
    SpawnSegments(startSegmentsSpeed, startSegmentsAngle);
    DestructibleObject::DestroyObject();
}

void BreakableObject::SpawnSegments(float speed, float angle) {
    constexpr float BURSTS_ON_LANDING = 40;
    Transform* const root = GetTransform().Parent();
    for (const Ref<SceneObject>& segment : segments) {
        if (!segment) {
            continue;
        }
        if (DestructibleObject* const piece = segment->Get<DestructibleObject>()) {
            // Drawn for each piece on its own, so some burst on landing while others stay.
            piece->isNeedDestroyWithCollidTerrain = IsDrawn(BURSTS_ON_LANDING);
            ObjectsOnTerrainManager::Instance()->objectsOnTerrainList.push_back(piece);
        }
        // Hung beside the whole object before that is removed, so the pieces don't depend on it.
        segment->GetTransform().SetParent(root);
        segment->SetActive(true);
        if (Body* const body = segment->Get<Body>()) {
            // A speed of 2000 with the coefficient 14 gives a force of 28000.
            body->AddForce(DirectionOf(angle) * speed * breakingCoefficient);
        }
    }
}
