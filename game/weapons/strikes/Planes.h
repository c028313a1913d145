#pragma once

#include "WeaponGeneralCollision.h"

// Dives at the marker that called it. The first of several also shoots.
class KamikazeEmpty : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    float startVelocityRatio = 0.3f;
    float startOffsetX = 1000;
    // Nearer to the left border they come from the right.
    float distanceToLeftBorderForChangingDirection = 3000;

protected:
    void StartMovingAction() override;
    void CollisionActivity(const CollisionInfo& collision) override;
    void BurstFireActivity() override;

private:
    void SetAngleToMark();
};

class Kamikaze_MachineGun : public WeaponGeneralCollision {
public:
    void Describe(Fields& fields);

    int kamikazeSpreadAngle = 0;  // degrees between the outermost bullets

protected:
    void StartMovingAction() override;
};

// Flies over the marker that called it and drops its bombs there.
class PlaneBombing : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    float xOffset = 0;    // where it begins, from the mark
    float yPosition = 0;  // how high it flies
    float angle = 0;
    float velocityRatio = 0;

    void UpdateWeapon(float deltaTime) override;
    void ChildEmitAction(WeaponGeneral& child) override;

protected:
    void StartMovingAction() override;
    void BurstFireActivity() override;

private:
    bool hasBeenActivated = false;
    bool isPlaneRotated = false;  // flies to the left
};

// The first bomb to end takes the marker with it.
class PlaneBombingEmpty : public WeaponGeneralCollision {
protected:
    void BeforeDestroyActions() override;
};
