/*
 * Turns lists of types into things and animals on the current terrain and keeps each one it
 * creates in objectsOnTerrainList. Creation looks up a template by type, picks a surface point,
 * and ends in CreateObject, which clones the template under the terrain's objectsRoot and enters
 * it in the list. Terrain changes and explosions then walk that list and act only on entries that
 * are a DestructibleObject. RemoveObject takes a single entry out, and a change to the menu
 * empties the list.
 */
#include "ObjectsOnTerrainManager.h"

#include "ArrayExtention.h"
#include "DestructibleObject.h"
#include "GameManager.h"
#include "Physics.h"
#include "Retina.h"
#include "StonesOnTerrain.h"
#include "TerrainManager.h"

COMPONENT(ObjectsOnTerrainManager);

// Animals keep that far from the borders of the field.
static constexpr float MARGIN = 100;

// Needs a current terrain, since the pointer is dereferenced at once. Explode asks the
// TerrainManager itself, because it must also work without one.
static const TerrainBase& Terrain() { return *TerrainManager::Instance()->CurrentTerrain(); }

void ObjectsOnTerrainManager::Describe(Fields& fields) {
    FIELDS(objectOnTerrainTemplates, offsetPositionY, objectSpawnPositionZ, ignoredLayers);
}

void ObjectsOnTerrainManager::Awake() {
    SingletonComponent::Awake();
    const int ownLayer = Layers::Index("ObjectOnTerrain");
    // One pass over the 32 possible layers. Each layer in ignoredLayers stops colliding with the
    // layer of these objects.
    for (int layer = 0; layer < 32; ++layer) {
        if (ignoredLayers.Has(layer)) {
            Physics::SetLayersMeet(ownLayer, layer, false);
        }
    }
}

void ObjectsOnTerrainManager::OnEnable() {
    Listen(GameManager::OnGameStateChanged, &ObjectsOnTerrainManager::GameManager_OnGameStateChanged);
    Listen(TerrainManager::OnTerrainChanged, &ObjectsOnTerrainManager::TerrainManager_OnTerrainChanged);
}

void ObjectsOnTerrainManager::TerrainManager_OnTerrainChanged(Vector3 position, float radius) {
    constexpr float HALF_WIDTH = 250;  // of the widest thing
    for (const Ref<ObjectOnTerrain>& entry : objectsOnTerrainList) {
        DestructibleObject* const object = dynamic_cast<DestructibleObject*>(entry.Get());
        // Only the distance along x counts, so height makes no difference. With a radius of 100,
        // an object whose centre is less than 350 away loses its ground.
        if (object && std::abs(object->Position().x - position.x) < radius + HALF_WIDTH) {
            object->LoseGround();
        }
    }
}

void ObjectsOnTerrainManager::GameManager_OnGameStateChanged(GameState, GameState state) {
    if (state == GameState::Menu) {
        // Only the references are dropped here; the objects themselves are not destroyed by this.
        objectsOnTerrainList.clear();
    }
}

const ObjectOnTerrain* ObjectsOnTerrainManager::GetObjectOnTerrainByType(ObjectOnTerrainType type) const {
    // Empty template slots are skipped, and a type without a template gives null, which the
    // callers have to expect.
    const auto found = std::find_if(objectOnTerrainTemplates.begin(), objectOnTerrainTemplates.end(),
                                    [&](const auto& original) { return original && original->type == type; });
    return found == objectOnTerrainTemplates.end() ? nullptr : found->Get();
}

void ObjectsOnTerrainManager::CreateObjects(const std::vector<ObjectOnTerrainType>& types, float minOffset,
                                            float maxOffset) {
    std::vector<const ObjectOnTerrain*> originals;
    for (const ObjectOnTerrainType type : types) {
        const ObjectOnTerrain* const original = GetObjectOnTerrainByType(type);
        // Types that are listed twice or have no template are sorted out here. As the originals
        // are all different, taking one out of two or more below can never leave an empty choice.
        if (original && !Contains(originals, original)) {
            originals.push_back(original);
        }
    }
    if (originals.empty() || maxOffset <= 0) {
        return;
    }
    const Ground& ground = Terrain().GetGround();
    // Each step is at most maxOffset, or NEAREST if that is larger. With the last point at 5000
    // and a maxOffset of 400, the loop stops at 4600, so the last thing stands at 5000 at the
    // furthest.
    const float end = ground.SurfacePoint(ground.SurfaceCount() - 1).x - maxOffset;
    constexpr float NEAREST = 100;
    const ObjectOnTerrain* former = nullptr;
    for (float x = ground.SurfacePoint(1).x; x < end;) {
        std::vector<const ObjectOnTerrain*> choice = originals;
        if (choice.size() > 1) {
            // In the first round former is null and nothing is erased.
            std::erase(choice, former);
        }
        former = RandomObject(choice);
        // The step comes before the placing, so nothing stands on the starting point itself. The
        // lower bound also makes the loop end when minOffset is zero: a drawn 60 becomes 100.
        x += std::max(Random::Range(minOffset, maxOffset), NEAREST);
        // x is in the ground's own space, while SurfaceIndex is given a position that includes the
        // terrain's, as with the borders below.
        CreateAtPoint(*former, Terrain().SurfaceIndex(Terrain().Position().x + x));
    }
}

void ObjectsOnTerrainManager::CreateAnimals(ObjectOnTerrainType type, int spawnCount) {
    const ObjectOnTerrain* const original = GetObjectOnTerrainByType(type);
    // Without a template for the type the loop does not run at all.
    for (int i = 0; original && i < spawnCount; ++i) {
        CreateAtPoint(*original, Random::Range(StartIndexBorder(), EndIndexBorder()));
    }
}

ObjectOnTerrain* ObjectsOnTerrainManager::CreateAtPoint(const ObjectOnTerrain& original, int index) {
    const Vector2 point = Terrain().GetGround().SurfacePoint(index);
    // The extra height is scaled with the screen's multiplier: 15 becomes 30 where that is 2.
    const float height = point.y + offsetPositionY * Retina::Multiplier();
    return CreateObject(original, {point.x, height, objectSpawnPositionZ});
}

ObjectOnTerrain* ObjectsOnTerrainManager::CreateObject(const ObjectOnTerrain& original, const Vector3& position) {
    ObjectOnTerrain* const object = Clone(&original, Terrain().objectsRoot.Get());
    object->GetTransform().SetLocalPosition(position);
    objectsOnTerrainList.push_back(object);
    return object;
}

void ObjectsOnTerrainManager::RemoveObject(ObjectOnTerrain& object) {
    // The entry goes first, so that later walks over the list do not meet an object that is being
    // destroyed.
    std::erase_if(objectsOnTerrainList, [&](const auto& entry) { return entry.Get() == &object; });
    object.Owner().SetActive(false);  // nothing touches it any more
    Destroy(&object.Owner());
}

// Both borders move inwards by MARGIN: a left border at 0 gives the index at 100, a right one at
// 4000 the index at 3900.
int ObjectsOnTerrainManager::StartIndexBorder() { return Terrain().SurfaceIndex(Terrain().leftBorder + MARGIN); }
int ObjectsOnTerrainManager::EndIndexBorder() { return Terrain().SurfaceIndex(Terrain().rightBorder - MARGIN); }

void ObjectsOnTerrainManager::Explode(const DamageInfo& blow) {
    const TerrainBase* const terrain = TerrainManager::Instance()->CurrentTerrain();
    // Without a terrain, or with one that has no StonesOnTerrain, only the objects in the list are
    // reached.
    if (StonesOnTerrain* const stones = terrain ? terrain->Get<StonesOnTerrain>() : nullptr) {
        stones->ExplodeStones(blow);
    }
    ExplodeDestructableObjects(blow);
}

void ObjectsOnTerrainManager::ExplodeDestructableObjects(const DamageInfo& blow) {
    // A copy: what breaks adds its pieces to the list, and this blow is not for them.
    const std::vector<Ref<ObjectOnTerrain>> objects = objectsOnTerrainList;
    for (const Ref<ObjectOnTerrain>& entry : objects) {
        DestructibleObject* const object = dynamic_cast<DestructibleObject*>(entry.Get());
        if (!object) {
            continue;
        }
        // Measured in the plane of the field, because objects and explosions may differ in z.
        const float distance = Length(XY(object->Position() - blow.position));
        if (distance < object->explosionRadius) {
            object->DestroyObject();
        } else if (distance < object->jumpRadius) {
            // The ratio is below 1 and grows with the distance. With an explosionRadius of 100 and
            // a jumpRadius of 300, a distance of 80 destroys, 150 gives a jump with 0.5, and 300
            // does nothing.
            object->Jump(distance / object->jumpRadius);
        }
    }
}
