#pragma once

#include "WeaponGeneral.h"

// A weapon that goes on when it meets the ground or a tank. Each contact that its Collision trigger answers with
// "Bounces" costs one of its bounces; kinds choose where it flies then, and what its last one does.
class Bounce : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    int bounceCount = 3;
    float bounceDamping = 0;  // the share of its speed that a bounce leaves
    bool isTankBouncingAvailable = true;

    void HandleCollision(const CollisionInfo& collision) override;
    // Coming out of the ground counts like going in: both arrive in HandleCollision.
    void StartCollision(const CollisionInfo&) override {}

protected:
    void StartMovingAction() override;
    // Goes on while it has bounces left, and ends with the last one.
    void BounceActivity() override;
    virtual void Relaunch();
    virtual void EndBouncing() { SetIsNeedDestroy(true); }
    // Ends only where it comes down after its last bounce.
    virtual bool FliesOutLastBounce() const { return false; }

    void MoveToCollision(const CollisionInfo& collision);
    bool HasBouncesLeft() const { return currentBounce < bounceCount; }
    // Back to where it was launched to, or launched to again: the stored direction counts, not the present one.
    float LaunchAngle(float newVelocity);

    int currentBounce = 0;
};

// Leaves the ground as a ball does, and ends where it comes down after its last bounce.
class BallBounce : public Bounce {
protected:
    void Relaunch() override;
    bool FliesOutLastBounce() const override { return true; }
};
