#pragma once

#include "WeaponGeneralCollision.h"

class TweenRotation;
class TweenScale;

// A drop of paint that grows, and with it its bang, for as long as it flies.
class ColorStrike : public WeaponGeneralCollision {
public:
    struct LevelSettings {
        void Describe(Fields& fields);

        int level = 0;        // for the reader: the first entry is level 1
        float maxDamage = 0;  // health points
    };
    void Describe(Fields& fields);

    Ref<TweenScale> tweenScale;
    Ref<TweenRotation> tweenRotation;
    float scaleDuration = 1;  // seconds
    float maxTrailScale = 1;
    float timeDamageMultiplier = 1.1f;
    float damageMultiplyingDelta = 0.2f;  // seconds
    std::vector<LevelSettings> levelSettings;

    void UpdateWeapon(float deltaTime) override;

protected:
    void StartMovingAction() override;
    void WeaponLevelActivity() override;

private:
    Routine DamageMultiplying();
    static void WidenTrail(SceneObject& trail, float factor);

    float maxDamageValue = 0;
    float scaleTime = 0;
};
