#pragma once

#include "Bounce.h"

// The marker of an air strike: it hops, settles, and calls down what falls from the sky onto it.
class Mark : public Bounce {
public:
    void Describe(Fields& fields);

    Ref<WeaponGeneral> fallWeaponTemplate;
    int fallItemCount = 0;
    float velocityRatioForEmitedObject = 0.6f;
    float velocityAngleForEmitedObject = -85;  // -90 is straight down
    float spawnOffsetY = 3500;                 // of the middle one above the mark
    float spawnOffsetX = 300;                  // between two of them, in width and in height
    float markActionDelay = 0;                 // seconds from settling to the fall
    float markDestroyDelay = 0;                // seconds from settling to the marker's end
    bool isRotateToNormaleAfterCollide = false;
    float appendToNormaleAngle = 0;

    // The first entry of an air strike's level says what falls, and how many.
    void TakeSpawnObjects(const std::vector<WeaponSpawnObjects>& spawnObjects) override;

protected:
    void CollisionActivity(const CollisionInfo& collision) override;
    void BounceActivity() override;
    void AirStrikeActivity() override;
    void BeforeDestroyActions() override;

    void PlayMarkWeaponSound();
    // The marker stays where it is, lets its weapons fall after their delay, and ends.
    void Settle();
    void PlayIdleEffect(Transform* root);
    // The same without the fall.
    void Stay();
    virtual void LetFall();
    // What a kind adds to each of them once it is on its way.
    virtual void PrepareFallen(WeaponGeneral& weapon);
};
