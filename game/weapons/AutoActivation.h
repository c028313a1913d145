#pragma once

#include "SceneObject.h"

class WeaponGeneral;

// Lets a weapon fire its first trigger by itself, with some luck: for the computer, which can't tap.
class AutoActivation : public Component {
public:
    void Describe(Fields& fields);

    float activatePossibility = 50;  // percent

    // Draws anew; a failure silences the rule.
    bool AutoActivationEnabled();
    virtual void CalculateActivationTime(const WeaponGeneral& /*weapon*/, Vector3 /*startPosition*/,
                                         Vector3 /*enemyPosition*/) {}
    virtual bool IsNeedActivate(Vector3 /*position*/, Vector3 /*enemyPosition*/, float /*deltaTime*/) { return false; }
    // Seconds from the launch to the top of the arc.
    static float GetTimeForTrajectoryPeak(const WeaponGeneral& weapon);

protected:
    bool isActivationEnabled = false;
};

// Near the enemy.
class RadialAutoActivation : public AutoActivation {
public:
    void Describe(Fields& fields);

    float minRadius = 300, maxRadius = 500;

    void CalculateActivationTime(const WeaponGeneral& weapon, Vector3 startPosition, Vector3 enemyPosition) override;
    bool IsNeedActivate(Vector3 position, Vector3 enemyPosition, float deltaTime) override;

private:
    float activationRadius = 0;
};

// Soon after the top of the arc.
class PeakAutoActivation : public AutoActivation {
public:
    void Describe(Fields& fields);

    float minTimeAfterPeak = 0.3f, maxTimeAfterPeak = 0.5f;

    void CalculateActivationTime(const WeaponGeneral& weapon, Vector3 startPosition, Vector3 enemyPosition) override;
    bool IsNeedActivate(Vector3 position, Vector3 enemyPosition, float deltaTime) override;

private:
    float activationTime = 0;
};

// Above the enemy.
class HorizontalAutoActivation : public AutoActivation {
public:
    void Describe(Fields& fields);

    float activationWidth = 400;

    void CalculateActivationTime(const WeaponGeneral& weapon, Vector3 startPosition, Vector3 enemyPosition) override;
    bool IsNeedActivate(Vector3 position, Vector3 enemyPosition, float deltaTime) override;

private:
    Vector3 startPosition{0.0f};
    float activationPositionX = 0;
};
