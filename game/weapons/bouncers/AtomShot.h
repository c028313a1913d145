#pragma once

#include "Bounce.h"

// Comes to rest, gathers a ring of particles around itself while it burns the tank it sits on, and goes off.
class AtomShot : public BallBounce {
public:
    void Describe(Fields& fields);

    float explosionDelay = 0;        // seconds at rest
    float spawnDistance = 0;         // of the particles, from the middle
    float childDestoryDelay = 0.1f;  // seconds for which they outlive the bang
    float damageDelay = 0.05f;       // seconds between two hits on that tank

protected:
    void CollisionActivity(const CollisionInfo& collision) override;
    void EndBouncing() override { WeaponActivity(); }

private:
    void WeaponActivity();
    void EmittParticles();
    Routine PeriodicDamage();
    Routine WaitTillExplosion();

    std::vector<Ref<WeaponGeneral>> particles;
    Ref<Tank> hittedTank;
};

// One of its particles: hits every tank that it passes, and stays as long as its shot does.
class AtomShotEmpty : public WeaponGeneral {
protected:
    void CollisionActivity(const CollisionInfo& collision) override;
};
