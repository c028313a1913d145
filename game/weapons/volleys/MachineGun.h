#pragma once

#include "WeaponGeneralCollision.h"

// Fires a burst from the tank. The player looks at what it will hit.
class MachineGun : public WeaponGeneral {
protected:
    void StartMovingAction() override;
};

class MachineGunEmpty : public WeaponGeneralCollision {
protected:
    void CollisionActivity(const CollisionInfo& collision) override;
};

// Each of its shells can be felt when it leaves.
class RapidFireEmpty : public WeaponGeneralCollision {
protected:
    void StartMovingAction() override;
};

// Stops in the air, takes aim at an enemy, and fires.
class MinigunTurret : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    float startShootDelay = 1;  // seconds from aiming to the first bullet
    Ref<SceneObject> barrelRoot, effectRoot;

    void ChildEmitAction(WeaponGeneral& child) override;

protected:
    void DivideExplosionActivity() override;

private:
    bool isAiming = false;
};
