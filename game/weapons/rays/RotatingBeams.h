#pragma once

#include "LevelBands.h"
#include "WeaponGeneral.h"

class TweenRotation;

// Stands still while its beams turn, and hits in every step the first tank that each of them touches. Its rotation
// tween tells what turns; the ends of the beams belong to that.
class RotatingBeams : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    float speedPerAngle = 0.1f;  // seconds for each degree

    void UpdateWeapon(float deltaTime) override;

protected:
    // How long the beam is that ends there.
    virtual float LengthTo(const Transform& end) const = 0;
    void StartBeams(std::vector<Ref<Transform>> ends, WeaponEffectType look, float lookAngle);
    void StartRotation(float endAngle, bool isReversed);
    void BeforeDestroyActions() override;
    ::TweenRotation& TweenRotation() { return *Owner().GetOrAdd<::TweenRotation>(); }

private:
    void RayHit();

    std::vector<Ref<Transform>> raydirections;  // none while it flies
    Ref<SceneObject> idleEffect;
};

class SpinnerShot : public WeaponGeneral {
protected:
    void CollisionActivity(const CollisionInfo& collision) override;
};

// Goes round and round, and then bursts.
class SpinnerShotEmpty : public RotatingBeams {
public:
    void Describe(Fields& fields);

    float raycastScale = 1000;  // length of its beams
    float rotationTime = 6;     // seconds until it bursts
    LevelBands<std::vector<Ref<Transform>>> rayDirection;
    LevelBands<WeaponEffectType> idleEffectType;

protected:
    void StartMovingAction() override;
    float LengthTo(const Transform&) const override { return raycastScale; }

private:
    void OnSpinnerShotEnd();
};

// Sweeps once from one side to the other where it lands.
class DeadZoneEmpty : public RotatingBeams {
public:
    void Describe(Fields& fields);

    float startRotationAngle = 0;
    float rotationAngle = 180;  // at the other end
    bool isReversed = true;     // sweeps from there back to the start
    Ref<Transform> rayDirection;

protected:
    void CollisionActivity(const CollisionInfo& collision) override;
    float LengthTo(const Transform& end) const override { return Length(XY(end.Position() - Position())); }
};
