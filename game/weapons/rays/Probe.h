#pragma once

#include "WeaponGeneral.h"

// Flies upright, whatever way it goes.
class Saucer : public WeaponGeneral {
public:
    void UpdateWeapon(float deltaTime) override;

protected:
    void CollisionActivity(const CollisionInfo& collision) override;
};

// Lets the probes out where it strikes.
class ProbeBase : public Saucer {
protected:
    void CollisionActivity(const CollisionInfo& collision) override;
};

// Hurries away over the ground, and hits in every step what is below it.
class Probe : public Saucer {
public:
    void Describe(Fields& fields);

    float afterActivateSpeed = 0.5f;  // share of the full speed
    float flyingTimeFirstLevel = 1;
    float flyingTimeSecondLevelAndHigher = 2;

    void UpdateWeapon(float deltaTime) override;

protected:
    void StartMovingAction() override;
    void CollisionActivity(const CollisionInfo& collision) override;
    void BeforeDestroyActions() override;

private:
    void RecalculateRay();
    void OnWeaponEnd();

    Ref<SceneObject> onTerrainHitEffect;  // where its ray meets something
};
