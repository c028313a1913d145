#pragma once

#include "WeaponGeneral.h"

// Shocks whom it meets, and then jumps from tank to tank; at high levels also back again.
class StaticLink : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    float staticLinkActivationRadius = 1000;  // in which it finds a tank that it didn't hit
    float staticLinkDistanceHit = 0;          // the longest jump falls short of it
    float delayBetweenShocks = 1;             // weapon seconds
    float railGunTime = 0;                    // the same, after the last one

protected:
    void CollisionActivity(const CollisionInfo& collision) override;
    void PhysicActivity() override;

private:
    Tank* NearestEnemy() const;
    std::vector<Ref<Tank>> ChainFrom(Tank& first) const;
    Routine ShockRoutine();
    void DrawLinkEffect(Tank& from, Tank& to);

    std::vector<Ref<Tank>> tanksForHit;
};
