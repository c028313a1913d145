#pragma once

#include "Bounce.h"
#include "LevelBands.h"

// Explodes wherever it touches something, tanks included. This one does so once; the kinds below go on.
class BounceExplosion : public Bounce {
public:
    void HandleCollision(const CollisionInfo& collision) override;

protected:
    void WeaponLevelActivity() override;
    virtual LevelBands<int> BouncesByLevel() const { return {}; }
    void CollisionActivity(const CollisionInfo& collision) override;

    // Back the way it came at a fixed speed, so that it runs to and fro.
    void RunBack(float deviation);
};

// A heavy rock: rams whatever is in its way, and bursts in the end.
class Boulder : public BounceExplosion {
public:
    void Describe(Fields& fields);

    int firstLevelBounceCount = 3;
    int secondLevelBounceCount = 0;                // from level 2 on
    float fourthLevelTerrainDestroyRadius = 2.5f;  // of the last crater, from level 5 on

protected:
    void CollisionActivity(const CollisionInfo& collision) override;
    void Relaunch() override;
    void EndBouncing() override;
    bool FliesOutLastBounce() const override { return true; }
    LevelBands<int> BouncesByLevel() const override {
        return {firstLevelBounceCount, secondLevelBounceCount, secondLevelBounceCount};
    }
};

// Hops to and fro, and never quite back to where it was.
class Bounsplode : public BounceExplosion {
public:
    void Describe(Fields& fields);

    int firstLevelBounceCount = 3;
    int secondLevelBounceCount = 4;  // at levels 2 and 3
    int thirdLevelBounceCount = 5;

protected:
    void CollisionActivity(const CollisionInfo& collision) override;
    void Relaunch() override;
    LevelBands<int> BouncesByLevel() const override {
        return {firstLevelBounceCount, secondLevelBounceCount, thirdLevelBounceCount};
    }
};

// Jumps straight up from its crater, to dig the next one below it.
class MegaDigger : public BounceExplosion {
public:
    void Describe(Fields& fields);

    float velocityRatioOnStartBounce = 0.35f;  // of the first jump, to the full speed
    int firstLevelBounceCount = 3;
    int secondLevelBounceCount = 4;  // at levels 2 and 3
    int fourthLevelBounceCount = 5;

protected:
    void CollisionActivity(const CollisionInfo& collision) override;
    void Relaunch() override;
    LevelBands<int> BouncesByLevel() const override {
        return {firstLevelBounceCount, secondLevelBounceCount, fourthLevelBounceCount};
    }
};
