#pragma once

#include "WeaponGeneral.h"

// What rolls along the ground until a tank, its distance or the end of the ground stops it. Kinds differ in when they
// begin to roll, in what they do to tanks, and in how they end.
class HeavyRoller : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    bool isBackRoller = false;            // towards its owner instead of away from him
    float speed = 10000;                  // units a second
    float slideRollAfterCollision = 140;  // lifts its trail above the ground
    float firstLevelMovingDistance = 1000;
    float secondLevelMovingDistance = 3000;  // from level 2 on

    bool IsMoveLeft = false;

    void UpdateWeapon(float deltaTime) override;
    void StartCollision(const CollisionInfo& collision) override;

protected:
    void StartMovingAction() override;
    void CollisionActivity(const CollisionInfo& collision) override;
    void PhysicActivity() override;
    void DestroyTerrainActivity() override;
    void BeforeDestroyActions() override;
    void WeaponLevelActivity() override;

    virtual void ActivateOnStart() { PhysicActivity(); }
    virtual bool MoveToLeft() const;
    virtual void OnCollision(const CollisionInfo& collision);
    virtual void OnCollisionWithTank() { PlayEffectHere(WeaponEffectType::OnHit); }

    // The action that follows when its distance is covered.
    void StartRolling(WeaponActionType lastAction);
    void ExplodeHere();
    // The surface point that it rolls to.
    int CurrentRoutIndex() const { return currentRoutIndex; }

    float movingDistance = 0;

private:
    void Move(float distance);

    bool isMove = false;
    int currentRoutIndex = 0;
};
