#pragma once

#include "HeavyRoller.h"

// Cuts through all tanks on its way, each of them once.
class BuzzSaw : public HeavyRoller {
public:
    void Describe(Fields& fields);

    Ref<SceneObject> additionalEffect;  // what it throws behind itself

protected:
    void PhysicActivity() override;
    void BeforeDestroyActions() override;
    void CollisionActivity(const CollisionInfo& collision) override;
    void OnCollision(const CollisionInfo&) override {}
    void OnCollisionWithTank() override {}
    void ExplosionActions() override;

private:
    void SetTrailAngle();

    std::vector<Ref<Tank>> damagetTanks;
};

// Flies first, and rolls on where it comes down. It ends by its division.
class FlameWall : public BuzzSaw {
protected:
    void ActivateOnStart() override {}
    void PhysicActivity() override;
    void CollisionActivity(const CollisionInfo& collision) override;
    void DestroyTerrainActivity() override {}
};

class Frostbite : public FlameWall {
protected:
    void CollisionActivity(const CollisionInfo& collision) override;
};

// Throws sparks from the start.
class FlameBall : public HeavyRoller {
public:
    void Describe(Fields& fields);

    float fourthLevelTerrainDestriyRadius = 2.5f;

protected:
    void ActivateOnStart() override;
    void WeaponLevelActivity() override;
};
