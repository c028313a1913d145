#pragma once

#include "WeaponGeneral.h"

class CircleShotEmpty;

// Lands and throws waves of children, which come back to it. The more return, the better.
class CircleShot : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    float activationDelay = 0.1f;  // weapon seconds between two waves

    // Each child tells once what became of it.
    void ChildActivate() { Count(activatedCount); }
    void ChildDestroy() { Count(destroyedCount); }

protected:
    void WeaponLevelActivity() override;
    void CollisionActivity(const CollisionInfo& collision) override;
    void DivideExplosionActivity() override;

private:
    Routine ActivationRoutine(CollisionInfo collision);
    void Count(int& children);

    int activationCount = 1;  // waves
    int activatedCount = 0;
    int destroyedCount = 0;
    bool hasLanded = false;
};

// Flies out, is braked, and digs where it comes back to.
class CircleShotEmpty : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    float accelerationAfterActivation = -10;  // along its launch, units a second squared

    void UpdateWeapon(float deltaTime) override;

protected:
    void StartMovingAction() override;
    void CollisionActivity(const CollisionInfo& collision) override;
    void ExplosionActions() override;
    void BeforeDestroyActions() override;

private:
    bool hasReported = false;
};
