#pragma once

#include "DamageInfo.h"
#include "SceneObject.h"

class DestroyTerrainEffect;
class Stone;

// The loose stones of one kind of ground; part of the ground's template. Craters that undercut the ground leave them.
class StonesOnTerrain : public Component {
public:
    void Describe(Fields& fields);

    std::vector<Ref<Stone>> stones;
    int stonesCountOnStart = 0;  // so many stay
    // How far and how hard an explosion throws those that stay, and the others.
    float startStoneExplosionRadiusMultiple = 10;
    float startStoneExplosionForceMultiple = 10;
    float spawnStoneExplosionRadiusMultiple = 1;
    float spawnStoneExplosionForceMultiple = 1;

    void ExplodeStones(const DamageInfo& blow);

    std::vector<Ref<Stone>> stonesOnScene;
    std::vector<Ref<Stone>> temporaryStones;

protected:
    void OnEnable() override;
    void Update() override;

private:
    void DestroyTerrainEffect_OnEarthFall(const DestroyTerrainEffect& earth);
    void AddStone(const Vector3& position, float scale);
};
