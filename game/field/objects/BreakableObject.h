#pragma once

#include "DestructibleObject.h"

// Falls apart into loose pieces, which fly the way of whatever broke it.
class BreakableObject : public DestructibleObject {
public:
    void Describe(Fields& fields);

    float breakingSpeed = 1500;              // of a tank; slower ones never break it...
    float breakingProbability = 20;          // ... and others with this chance in percent
    float breakingCoefficient = 14;          // from speed to force
    Ref<SceneObject> oneObjectSprite;        // while it is whole
    std::vector<Ref<SceneObject>> segments;  // asleep until it breaks
    // Of the pieces, when an explosion breaks it.
    float startSegmentsSpeed = 1;
    float startSegmentsAngle = 90;

    void DestroyObject() override;
    void StartCollision(const Collider& other) override;

private:
    void SpawnSegments(float speed, float angle);
};
