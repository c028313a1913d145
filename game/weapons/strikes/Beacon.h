#pragma once

#include "Mark.h"

// Digs itself in where it lands, and stands there: drones come, and from level 3 on something else goes up.
class Beacon : public Mark {
public:
    void Describe(Fields& fields);

    std::string newSpriteName;  // once it stands
    Ref<WeaponGeneral> thirdLevelAdditionalWeapon;
    float thirdLevelAdditionalWeaponVelocityRatioOnStart = 1;

    void AfterDivideAction() override;

protected:
    void CollisionActivity(const CollisionInfo& collision) override;
    void DivideExplosionActivity() override;
};

// A drone: it flies to and fro between two points until it meets something.
class BeaconEmpty : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    float clampDistance = 1000;  // between the two
    float secondLevelClampDistance = 2000;

    void UpdateWeapon(float deltaTime) override;

protected:
    void StartMovingAction() override;
    void PhysicActivity() override;
    void CollisionActivity(const CollisionInfo& collision) override;
    void WeaponLevelActivity() override;
    virtual void OnCollide();
};

// Leaves a fire where it ends.
class FlameBeaconEmpty : public BeaconEmpty {
protected:
    void OnCollide() override;
};
