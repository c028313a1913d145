#pragma once

#include "WeaponGeneral.h"

// What a heart consists of: its last effect grows every second level.
class HeartPart : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    WeaponEffectType firstExplosionEffect = WeaponEffectType::None;   // levels 1 and 2
    WeaponEffectType secondExplosionEffect = WeaponEffectType::None;  // levels 3 and 4
    WeaponEffectType thirdExplosionEffect = WeaponEffectType::None;   // levels 5 and 6

protected:
    void WeaponLevelActivity() override;

    WeaponEffectType onExplosionEffect = WeaponEffectType::None;
};

// Stops, and lets pairs of children draw hearts, one around the other. It ends with the last of them.
class LoveStory : public HeartPart {
public:
    void Describe(Fields& fields);

    float delayDivide = 0.25f;  // seconds between two pairs
    float newVelocity = 0.5f;   // of the first pair, a share of the full speed
    float velocityDelta = 0;    // more for each further one
    float spawnAngle = 35;      // of the first pair, from the vertical
    float spawnAngleDelta = 0;  // more for each further one

    void RemoveEmittedWeapon();

protected:
    void PhysicActivity() override;

private:
    Routine Divide();
    void CreateWeapon(const WeaponGeneral* original, float angle, int pair, bool isLast);
    void EndAfterLast();

    int emittedWeapons = 0;  // still in play
    bool hasDivided = false;
};

// Draws half of a heart: flies out, curls back over the top to the middle, and dives at the place where it began.
class LoveStoryEmpty : public HeartPart {
public:
    void Describe(Fields& fields);

    float stepAngleChange = 9;       // degrees in a sixtieth of a second
    float stepAngleSubtraction = 2;  // less for each pair before its own
    float aimingParentVelocity = 0.6f;
    float velocityDecreasingCoeff = 0.95f;  // in each step of the curl
    float doNotDestroyTankDelay = 0.01f;    // seconds in which it passes through tanks
    float terrainDestroyRadiusFirstDivide = 1.3f;
    float terrainDestroyRadiusSecondDivide = 1.7f;
    float terrainDestroyRadiusThirdDivide = 2.2f;

    bool IsLast = false;  // of the last pair

    void UpdateWeapon(float deltaTime) override;
    void StartCollision(const CollisionInfo& collision) override;

protected:
    void StartMovingAction() override;
    void PhysicActivity() override;
    void CollisionActivity(const CollisionInfo& collision) override;
    void BeforeDestroyActions() override;

private:
    void DrawCurve(float deltaTime);
    void AimToParent();

    bool isDrawingCurve = false;
    bool isDamagingTank = false;
    float directionSign = 1;  // -1 for the left half
};
