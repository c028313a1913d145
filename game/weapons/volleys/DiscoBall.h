#pragma once

#include "WeaponGeneralCollision.h"

// Stops above the ground, and shoots what it divides into from a barrel that turns from one to the next.
class DiscoBall : public WeaponGeneralCollision {
public:
    void Describe(Fields& fields);

    float distanceForActivation = 700;  // above the ground
    Ref<SceneObject> barrel;            // its muzzle lies to the left at 0 degrees
    float barrelTweenDuration = 0.2f;
    Ref<SceneObject> idleEffectRoot;
    Ref<SceneObject> barrelEffectRoot;
    float raycastScale = 10'000;

    void ChildEmitAction(WeaponGeneral& child) override;
    void AfterDivideAction() override;

protected:
    void StartMovingAction() override;
    void DivideExplosionActivity() override;
    void BeforeDestroyActions() override;

private:
    float DistanceForTerrain(Vector3 position) const;
};
