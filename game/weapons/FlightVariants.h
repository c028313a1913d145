#pragma once

#include "MovementsPhysics.h"

// Circles around the place where its parent let it loose, one angle a step: an ellipse whose first axis lies across its
// launch.
class MovementsPhysicsAtomShot : public MovementsPhysics {
public:
    void Describe(Fields& fields);

    float stepAngle = 0;
    float AngleIncreasingCoeff = 0;  // degrees by which each step is longer than the one before
    float xAxisLength = 0, yAxisLength = 0;
    float currentAngle = 0;

    void UpdatePosition(float deltaTime) override;
};

// Flies as usual, but along one axis only.
class MovementsPhysicsFreeze : public MovementsPhysics {
public:
    void Describe(Fields& fields);

    Vector2 freezeMoving{0.0f};  // not 0: it doesn't move along that axis

    void UpdatePosition(float deltaTime) override;
};

// Flies as usual, but sways up and down across its path.
class MovementsPhysicsPereodic : public MovementsPhysics {
public:
    void Describe(Fields& fields);

    float amplitude = 0;
    float period = 0;  // seconds; 0 doesn't sway
    float beginPhase = 0;
    float beginPhaseRandomRange = 0;
    float pereodicEnableDelay = 0.5f;  // seconds of flight

    void MovementStart(Vector3 tankCenter, Vector3 position) override;
    void UpdatePosition(float deltaTime) override;
    Vector3 PositionAfterStart(float time) const override;

private:
    // How it sways after so many seconds of flight: y is its height, x how fast it rises, for each degree.
    Vector2 Wave(float time, Vector2 pathVelocity) const;

    float sway = 0;  // how far it is above its path now
};
