#pragma once

#include <functional>

#include "Homing.h"

class TweenPosition;
class TweenRotation;

// A rocket that looks for its enemy around the place where it was let loose.
class Wildfire : public Homing {
public:
    void Describe(Fields& fields);

    float radius = 0;  // to each side

protected:
    void PhysicActivity() override;
};

// Their carrier: rights itself, hovers while it hands them out, and at high levels dives after them.
class WildfireBase : public WeaponGeneralCollision {
public:
    void Describe(Fields& fields);

    float radius = 2000;       // to each side, for its own dive
    float rotationSpeed = 50;  // degrees a second
    Ref<Transform> idleEffectRoot;
    Vector3 screwIdleLocalPosition{0.0f};

    void AfterDivideAction() override;

protected:
    void StartMovingAction() override;
    void DivideExplosionActivity() override;
    void BeforeDestroyActions() override;

private:
    void RotateToHorizont();
    void StartFlyUpDown();
    void MaxLevelAction();
    void Dive(float angle);
    // Turns it there in so many seconds, and then goes on.
    void Rotate(float begin, float end, float duration, const std::function<void()>& next);
    float Tilt() const;
    void ShowTrail(bool isShown);

    Ref<TweenPosition> hover;
    Ref<SceneObject> screw;
};
