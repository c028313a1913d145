/*
 * Keeps one pool per template, found by the template's instance id, and lends out and takes back
 * copies through static helpers. Taking an object asks the manager for the pool, which is looked
 * up or built on the spot, then pops an object and puts it under its new parent. The way back
 * doesn't touch the map: the object's own PoolableObjectInfo handles it, and a delayed return
 * passes through the Scheduler first.
 */
#include "PoolManager.h"

#include "CustomDebug.h"
#include "Scheduler.h"

COMPONENT(PoolManager);

// Goes round the creation in the base, which would hang the manager under a root that survives
// scene changes.
PoolManager* PoolManager::Instance() {
    PoolManager* const known = InstanceIfExist();
    return known ? known : SceneObject::Create("PoolManager")->Add<PoolManager>();
}

void PoolManager::Awake() {
    SingletonComponent::Awake();
    for (ObjectPool* pool : Owner().GetAllInChildren<ObjectPool>()) {
        if (!pool->objectTemplate) {
            CustomDebug::LogError("The pool {} has no template", pool->Owner().name);
        } else if (!poolMap.emplace(pool->objectTemplate->InstanceId(), pool).second) {
            // emplace keeps the pool that was found first; a second one for the same template
            // stays out of the map.
            CustomDebug::LogError("Duplicate : {}", pool->objectTemplate->name);
        }
    }
}

ObjectPool* PoolManager::FindPool(const SceneObject* objectTemplate) const {
    const auto known = poolMap.find(objectTemplate->InstanceId());
    return known == poolMap.end() ? nullptr : known->second.Get();
}

void PoolManager::RemoveObjectPool(const ObjectPool* pool) {
    std::erase_if(poolMap, [=](const auto& entry) { return entry.second == pool; });
}

ObjectPool* PoolManager::PoolForObject(const SceneObject* objectTemplate) {
    if (ObjectPool* const known = FindPool(objectTemplate)) {
        return known;
    }
    SceneObject* const object = SceneObject::Create(objectTemplate->name + "Pool", &GetTransform());
    object->GetTransform().SetPosition(Vector3(0.0f));
    ObjectPool* const pool = object->Add<ObjectPool>();
    pool->objectTemplate = const_cast<SceneObject*>(objectTemplate);
    pool->autoExtend = true;
    // Assigned, not emplaced: an entry whose pool is gone may still be there, and emplace would
    // leave it as it is.
    poolMap[objectTemplate->InstanceId()] = pool;
    return pool;
}

Transform& PoolManager::PoolObjectsRoot() {
    if (!poolObjectsRoot) {
        poolObjectsRoot = &SceneObject::Create("PoolObjectsRoot")->GetTransform();
    }
    return *poolObjectsRoot;
}

void ObjectPoolHelper::ReturnToPool(SceneObject* object) {
    if (!object) {
        return;
    }
    if (PoolableObjectInfo* const info = object->Get<PoolableObjectInfo>()) {
        info->ReturnToPool();
    } else {
        Destroy(object);
    }
}

void ObjectPoolHelper::ReturnToPool(SceneObject* object, float delay) {
    const PoolableObjectInfo* const info = object ? object->Get<PoolableObjectInfo>() : nullptr;
    // The hand-out number is noted now and compared when the time is up: if it was 3 and is 4 by
    // then, the object is left alone. The object is also the target of the task, so the pointers
    // aren't used once it is destroyed, and without an object the Scheduler drops the task.
    Scheduler::CallMethodWithDelay(
        object,
        [object, info, handOut = info ? info->handOut : 0] {
            if (!info || info->handOut == handOut) {
                ReturnToPool(object);
            }
        },
        delay);
}

SceneObject* ObjectPoolHelper::TakeFromPool(const SceneObject* objectTemplate, Transform* parent) {
    if (!objectTemplate) {
        return nullptr;
    }
    ObjectPool& pool = *PoolManager::Instance()->PoolForObject(objectTemplate);
    // Set here as well for pools that the scene brought along, whose own setting may differ.
    pool.autoExtend = true;
    SceneObject* const object = pool.Pop();
    object->GetTransform().SetParent(parent, false);
    object->GetTransform().SetLocalPosition(Vector3(0.0f));
    return object;
}

SceneObject* ObjectPoolHelper::ShowFor(float seconds, const SceneObject* objectTemplate, Transform* parent,
                                       const Vector3& position) {
    SceneObject* const object = TakeFromPool(objectTemplate, parent);
    if (object) {
        // Must follow TakeFromPool, which moves the object to its parent's origin.
        object->GetTransform().SetPosition(position);
        ReturnToPool(object, seconds);
    }
    return object;
}
