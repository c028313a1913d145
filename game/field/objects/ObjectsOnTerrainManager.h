#pragma once

#include "DamageInfo.h"
#include "GameState.h"
#include "Layers.h"
#include "ObjectOnTerrain.h"
#include "SingletonComponent.h"

// Puts things and animals onto the ground of a battle, knows them while they live, and lets explosions reach them.
class ObjectsOnTerrainManager : public SingletonComponent<ObjectsOnTerrainManager> {
public:
    void Describe(Fields& fields);

    std::vector<Ref<ObjectOnTerrain>> objectOnTerrainTemplates;  // the first of a type serves
    float offsetPositionY = 15;                                  // above the ground, onto which they drop
    float objectSpawnPositionZ = 200;
    LayerMask ignoredLayers;  // which they pass through

    // Lines the ground with things, at distances between the two. Neighbours differ when there is a choice.
    void CreateObjects(const std::vector<ObjectOnTerrainType>& types, float minOffset, float maxOffset);
    void CreateAnimals(ObjectOnTerrainType type, int spawnCount);
    // The place is one of the ground's own space.
    ObjectOnTerrain* CreateObject(const ObjectOnTerrain& original, const Vector3& position);
    void RemoveObject(ObjectOnTerrain& object);
    const ObjectOnTerrain* GetObjectOnTerrainByType(ObjectOnTerrainType type) const;

    // The surface points between which animals live.
    static int StartIndexBorder();
    static int EndIndexBorder();

    // Loose stones first, then what stands on the ground.
    void Explode(const DamageInfo& blow);

    std::vector<Ref<ObjectOnTerrain>> objectsOnTerrainList;

protected:
    void Awake() override;
    void OnEnable() override;

private:
    void GameManager_OnGameStateChanged(GameState previous, GameState state);
    void TerrainManager_OnTerrainChanged(Vector3 position, float radius);
    void ExplodeDestructableObjects(const DamageInfo& blow);
    ObjectOnTerrain* CreateAtPoint(const ObjectOnTerrain& original, int index);
};
