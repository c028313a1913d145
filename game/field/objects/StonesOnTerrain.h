#pragma once

#include "DamageInfo.h"
#include "SceneObject.h"

class DestroyTerrainEffect;
class Stone;
enum class DecalType;

// How many stones a crater leaves, by the mark that it has.
struct StoneSpawnInfo {
    void Describe(Fields& fields);

    DecalType DecalType{};
    int StoneCount = 0;
};

// The loose stones of one kind of ground; part of the ground's template. Craters that undercut the ground leave them.
class StonesOnTerrain : public Component {
public:
    void Describe(Fields& fields);

    std::vector<Ref<Stone>> stones;
    int stonesCountOnStart = 0;  // so many stay
    std::vector<StoneSpawnInfo> stoneDecalTypeInfo;
    // How far and how hard an explosion throws those that stay, and the others.
    float startStoneExplosionRadiusMultiple = 10;
    float startStoneExplosionForceMultiple = 10;
    float spawnStoneExplosionRadiusMultiple = 1;
    float spawnStoneExplosionForceMultiple = 1;

    void ExplodeStones(const DamageInfo& blow);
    // Those that lie about from the start, or else those of a crater: as long as some of the former are missing, they
    // take their places.
    void SpawnStones(const Vector3& position, DecalType decalType, bool startSpawn);
    int StoneCountByType(DecalType type) const;

    std::vector<Ref<Stone>> stonesOnScene;
    std::vector<Ref<Stone>> temporaryStones;

protected:
    void OnEnable() override;
    void Update() override;

private:
    void DestroyTerrainEffect_OnEarthFall(const DestroyTerrainEffect& earth);
    void AddStone(const Vector3& position, float scale, bool stays);
};
