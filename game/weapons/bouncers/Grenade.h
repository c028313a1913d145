#pragma once

#include "Bounce.h"

// Bounces and rolls like a ball until its fuse or its bounces are used up.
class Grenade : public BallBounce {
public:
    void Describe(Fields& fields);

    float delayBeforeDestroy = 3;  // seconds, the fuse

    void UpdateWeapon(float deltaTime) override;
    // Goes off here and now.
    void Destroy();

protected:
    void EndBouncing() override { Destroy(); }
    void BeforeDestroyActions() override;
};

// Leaves glowing ground wherever it touches down, and a row of it where it ends.
class Uranium : public Grenade {
public:
    void Describe(Fields& fields);

    int radiationOnTerrainCount = 0;
    float distanceBetweenRadiation = 0;

    void HandleCollision(const CollisionInfo& collision) override;

protected:
    void StartMovingAction() override;
    void BeforeDestroyActions() override;

private:
    void CreateRadiationOnTerrain();

    Ref<SceneObject> glow;
};
