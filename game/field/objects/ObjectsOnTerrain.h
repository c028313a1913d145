#pragma once

#include "ObjectOnTerrain.h"

class TerrainBase;

// So many animals of a kind come to the field; the upper number is never reached.
struct AnimalInfo {
    void Describe(Fields& fields) { FIELDS(minSpawnCount, maxSpawnCount, type); }

    int minSpawnCount = 0;
    int maxSpawnCount = 0;
    ObjectOnTerrainType type = ObjectOnTerrainType::None;
};

// What grows, stands and lives on one kind of ground; part of the ground's template.
class ObjectsOnTerrain : public Component {
public:
    void Describe(Fields& fields);

    // Two rows over the whole ground.
    std::vector<ObjectOnTerrainType> typesBigObjectsOnTerrain;
    float minDistanceFromBigObjects = 0;
    float maxDistanceFromBigObjects = 0;
    std::vector<ObjectOnTerrainType> typesSmallObjectsOnTerrain;
    float minDistanceFromSmallObjects = 0;
    float maxDistanceFromSmallObjects = 0;
    std::vector<AnimalInfo> animals;  // at the start, and again every third round

    void SpawnObjectsOnTerrain();
    void SpawnAnimals();

protected:
    void OnEnable() override;

private:
    void TerrainBase_OnTerrainStarted(TerrainBase* terrain);
    void Level_OnRoundChanged(int roundNumber);
};
