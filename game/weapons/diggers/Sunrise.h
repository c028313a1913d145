#pragma once

#include <optional>

#include "WeaponGeneral.h"

class SunriseCrater;
class SunriseSlice;

// Splits into a sun and its rays, which fly after it.
class Sunrise : public WeaponGeneral {
public:
    void ChildEmitAction(WeaponGeneral& child) override;

protected:
    void DivideExplosionActivity() override;

private:
    Ref<SunriseCrater> sunriseCrater;
};

// The sun: sits down, grows with each ray that arrives, and sinks into the ground after the last one.
class SunriseCrater : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    WeaponEffectType defaultWeaponEffectSize = WeaponEffectType::None;  // once it has landed
    // After the first, the second and the third ray.
    WeaponEffectType craterWeaponEffectFirsttSize = WeaponEffectType::None;
    WeaponEffectType craterWeaponEffectSecondSize = WeaponEffectType::None;
    WeaponEffectType craterWeaponEffectThirdhSize = WeaponEffectType::None;
    float destroyDelay = 1;                       // seconds from the last ray to the end
    float additionalTerrainDestroyRadius = 0.5f;  // for each ray
    int additionalEffectCount = 6;
    float distanceeBetweenAdditionalEffect = 160;

    int GeneralSliceCount = 0;  // the rays of this shot

    void AddSunriseSliceWeapon(SunriseSlice& slice);
    // Each ray tells once that it has come, or won't come any more.
    void OnSunriseSliceActivate(const SunriseSlice& slice);

protected:
    void CollisionActivity(const CollisionInfo& collision) override;

private:
    void InscreaseEffect(int count);
    void ShowEffect(WeaponEffectType size);
    void WaitForSlices();
    void OnSliceWeaponsEnd();

    std::vector<Ref<SunriseSlice>> sunriseSlices;
    Ref<SceneObject> currentCraterEffect;
    std::optional<Vector3> sliceCraterWeaponActivatePosition;  // where it has landed
    int increaseEffectCount = 0;
};

// A ray: arrives where the sun is, or a little below.
class SunriseSlice : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    float velocityRatioMultiplyerOnStart = 0.9f;

    Ref<SunriseCrater> sunriseCrater;

    void SetActivationPosition(Vector3 position);
    void UpdateWeapon(float deltaTime) override;

protected:
    void StartMovingAction() override;
    void PhysicActivity() override;
    void BeforeDestroyActions() override;

private:
    std::optional<Vector3> activatePosition;
};
