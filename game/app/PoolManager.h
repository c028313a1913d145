#pragma once

#include <unordered_map>

#include "ObjectPool.h"
#include "SingletonComponent.h"

// Short-lived objects are used again instead of being made anew:
//
//     SceneObject* dust = ObjectPoolHelper::TakeFromPool(dustTemplate, &GetTransform());
//     ObjectPoolHelper::ReturnToPool(dust);
class PoolManager : public SingletonComponent<PoolManager> {
public:
    // Lives with the scene, not with the other managers.
    static PoolManager* Instance();

    // The one pool of a template, made when it is first asked for.
    ObjectPool* PoolForObject(const SceneObject* objectTemplate);
    template <class T>
    ObjectPool* PoolForObject(const T* componentOfTemplate) {
        return PoolForObject(&componentOfTemplate->Owner());
    }
    ObjectPool* FindPool(const SceneObject* objectTemplate) const;
    // Its template gets a new one when it is next asked for.
    void RemoveObjectPool(const ObjectPool* pool);
    Transform& PoolObjectsRoot();

protected:
    void Awake() override;

private:
    std::unordered_map<int32_t, Ref<ObjectPool>> poolMap;  // by the number of the template
    Ref<Transform> poolObjectsRoot;
};

class ObjectPoolHelper {
public:
    // An idle copy or a new one, at its parent's place. None without a template.
    static SceneObject* TakeFromPool(const SceneObject* objectTemplate, Transform* parent);
    // At a place in the world, until it goes back after some game time.
    static SceneObject* ShowFor(float seconds, const SceneObject* objectTemplate, Transform* parent,
                                const Vector3& position);
    // Destroys what has no pool. A second return does no harm.
    static void ReturnToPool(SceneObject* object);
    // After some game time, unless it was returned before.
    static void ReturnToPool(SceneObject* object, float delay);
};
