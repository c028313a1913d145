#pragma once

#include "Bounce.h"

// Bounces like a ball, and falls apart into its blades at its last bounce.
class Shredders : public Bounce {
protected:
    void DivideExplosionActivity() override;
    void Relaunch() override;
    void EndBouncing() override { DivideExplosionActivity(); }
};

// The same in rubber: goes off at its last bounce, or at the first tank that it can tickle.
class SillyBalls : public Bounce {
public:
    void HandleCollision(const CollisionInfo& collision) override;

protected:
    void DestroyTerrainActivity() override { BlowUp(); }
    void Relaunch() override;
    void EndBouncing() override { BlowUp(); }
};
