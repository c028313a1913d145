#pragma once

#include "Mark.h"
#include "WeaponGeneralCollision.h"

// The marker that calls drones.
class AssaultDrones : public Mark {
protected:
    void CollisionActivity(const CollisionInfo& collision) override;
};

// A drone: it comes down, stops, sweeps the ground with its gun, and leaves. From level 4 on it dives instead.
class AssaultDronesFirstDevide : public WeaponGeneralCollision {
public:
    void Describe(Fields& fields);

    float startAngle = 0;         // of the middle of the arc that its barrel sweeps, from the left
    float spreadAngle = 0;        // the width of that arc
    float actionDuration = 0;     // seconds there and back
    float activateHeight = 2000;  // it is gone that far above where it started
    Ref<SceneObject> barrel, idleEffectRoot, barrelWeaponRoot, rotatingObject;

    void UpdateWeapon(float deltaTime) override;
    void ChildEmitAction(WeaponGeneral& emittedWeapon) override;
    void WeaponInBarrelOnDivideFinish();

protected:
    void StartMovingAction() override;
    void CollisionActivity(const CollisionInfo& collision) override;
    void DivideExplosionActivity() override;

private:
    void Sweep(float side);
};

// The gun in the barrel of a drone.
class AssaultDronesInBarrel : public WeaponGeneral {
public:
    Ref<AssaultDronesFirstDevide> ParentAssaultDrone;

protected:
    void StartMovingAction() override;
    void BeforeDestroyActions() override;
};

// Its bullet: flies where the gun points when it is fired.
class AssaultDronesEmpty : public WeaponGeneralCollision {
protected:
    void StartMovingAction() override;
};
