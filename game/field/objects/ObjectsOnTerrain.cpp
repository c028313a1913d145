/*
 * Has a terrain filled with things and animals when it starts, and adds more animals as the rounds
 * go by. The types, distances and numbers are fields set by content, and ObjectsOnTerrainManager
 * does the creating.
 */
#include "ObjectsOnTerrain.h"

#include "IBattle.h"
#include "ObjectsOnTerrainManager.h"
#include "Random.h"
#include "TerrainBase.h"

COMPONENT(ObjectsOnTerrain);

void ObjectsOnTerrain::Describe(Fields& fields) {
    FIELDS(typesBigObjectsOnTerrain, minDistanceFromBigObjects, maxDistanceFromBigObjects, typesSmallObjectsOnTerrain,
           minDistanceFromSmallObjects, maxDistanceFromSmallObjects, animals);
}

void ObjectsOnTerrain::OnEnable() {
    Listen(TerrainBase::OnTerrainStarted, &ObjectsOnTerrain::TerrainBase_OnTerrainStarted);
    Listen(IBattle::OnRoundChanged, &ObjectsOnTerrain::Level_OnRoundChanged);
}

void ObjectsOnTerrain::TerrainBase_OnTerrainStarted(TerrainBase* terrain) {
    // The event doesn't say whom it is meant for, so only the terrain on the same object counts.
    if (terrain == Get<TerrainBase>()) {
        SpawnObjectsOnTerrain();
    }
}

void ObjectsOnTerrain::Level_OnRoundChanged(int roundNumber) {
    constexpr int ROUNDS_BETWEEN_HERDS = 3;
    // Rounds 3, 6 and 9 each bring a herd on top of the one from the start.
    if (roundNumber % ROUNDS_BETWEEN_HERDS == 0) {
        SpawnAnimals();
    }
}

void ObjectsOnTerrain::SpawnObjectsOnTerrain() {
    ObjectsOnTerrainManager& manager = *ObjectsOnTerrainManager::Instance();
    manager.CreateObjects(typesBigObjectsOnTerrain, minDistanceFromBigObjects, maxDistanceFromBigObjects);
    manager.CreateObjects(typesSmallObjectsOnTerrain, minDistanceFromSmallObjects, maxDistanceFromSmallObjects);
    SpawnAnimals();
}

void ObjectsOnTerrain::SpawnAnimals() {
    for (const AnimalInfo& animal : animals) {
        // The number is drawn anew for each entry and each herd, so herds can differ in size.
        ObjectsOnTerrainManager::Instance()->CreateAnimals(animal.type,
                                                           Random::Range(animal.minSpawnCount, animal.maxSpawnCount));
    }
}
