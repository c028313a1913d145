#pragma once

#include "EmissionTile.h"
#include "GeyserStrike.h"

// Stands on its tip and digs; then its drills come up from below, one after the other from left to right.
class AugerStrike : public GeyserStrike {
public:
    void Describe(Fields& fields);

    float spawnChildWeaponDelay = 0.1f;  // weapon seconds

protected:
    void CollisionActivity(const CollisionInfo& collision) override;
    void AirStrikeActivity() override;

private:
    Routine SpawnChildWeapon();
};

// Drills upwards, and explodes where it comes out of the ground.
class AugerStrikeEmpty : public WeaponGeneral {
public:
    void UpdateWeapon(float deltaTime) override;
    void StartCollision(const CollisionInfo& collision) override;

protected:
    void Awake() override;
    void StartMovingAction() override;
    virtual void OnActivate() { BlowUp(); }

private:
    bool IsInTerrain(Vector3 position) const;

    int routIndex = 0;  // of the column of ground that it drills through
    Beside<EmissionTile> emissionTile;
};

// Comes up, stays on the ground, and erupts through its emitter, which ends it.
class VulcanoFirstDivide : public AugerStrikeEmpty {
protected:
    void OnActivate() override;

private:
    bool isActivated = false;
};
