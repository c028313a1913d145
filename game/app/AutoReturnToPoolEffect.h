#pragma once

#include "SceneObject.h"

// On a pooled effect: plays for its time, lets the last particles go, and returns to the pool.
class AutoReturnToPoolEffect : public Component {
public:
    enum class StopBehavior { StopEmitting, StopEmittingAndClear };

    void Describe(Fields& fields);

    bool isOnStart = true;  // each time it leaves the pool
    float lifeTime = 0;     // seconds of play...
    StopBehavior particleSystemStopBehavior = StopBehavior::StopEmitting;
    float beforeMoveToPoolDelay = 2;                       // ... and until the return
    bool isMustConsiderTerrainNormalForHitEffect = false;  // stands upright on the slope that it faces

    void StartMoveToPool();

protected:
    void OnEnable() override;

private:
    void TurnToSurface();
    Routine MoveToPool();
};
