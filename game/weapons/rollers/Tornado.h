#pragma once

#include "HeavyRoller.h"

class TornadoEmpty;

// The shell that plants a tornado where it comes down.
class Tornado : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    Ref<TornadoEmpty> tornadoTemplate;
    int startSpawnOffset = 0;  // surface points further from its owner

protected:
    void PhysicActivity() override;
};

// Wanders along the ground, draws tanks in, and hurts those that it has caught again and again.
class TornadoEmpty : public HeavyRoller {
public:
    void Describe(Fields& fields);

    float thirdLevelMovingDistance = 5000;  // from level 4 on
    float tankAffectDistance = 0;
    float damageApplyDelay = 0;         // seconds
    float placeRadiationTimeDelay = 0;  // seconds
    float yRayOffset = 0;               // it catches up to that height

    void UpdateWeapon(float deltaTime) override;

protected:
    void StartMovingAction() override;
    void CollisionActivity(const CollisionInfo&) override {}
    void WeaponLevelActivity() override;
    void BeforeDestroyActions() override;
    void OnDisable() override;

private:
    void DrawIn(Tank& tank);
    Routine HurtCaughtTanks();
    Routine LeaveRadiation();

    bool isDead = false;
    std::vector<Ref<Tank>> affectedTanks;
};
