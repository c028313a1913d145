#pragma once

#include "BounceExplosion.h"

// Lands on all four hooves, cuts a shaft with straight walls below them, and leaps again. Always upright.
class Unicorn : public MegaDigger {
public:
    void Describe(Fields& fields);

    float craterDepth = 0;  // units of the world for each landing
    Ref<Transform> shell;

    void UpdateWeapon(float deltaTime) override;

protected:
    void CollisionActivity(const CollisionInfo& collision) override;
    void BounceActivity() override;
    void ExplosionActions() override;

private:
    bool IsLastBounce() const { return currentBounce >= bounceCount - 1; }
    void DestroyTerrain();
};
