#pragma once

#include "SceneObject.h"

// For components that want to hear when their object leaves its pool or comes back.
class IPoolCallback {
public:
    virtual ~IPoolCallback() = default;
    // All below the object hear these...
    virtual void OnCreateFromPool() {}
    virtual void OnReturnToPool() {}
    // ... and the object itself these.
    virtual void OnPop() {}
    virtual void OnPush() {}
};

// The idle copies of one template.
class ObjectPool : public Component {
public:
    void Describe(Fields& fields);

    Ref<SceneObject> objectTemplate;
    int preInstantiateCount = 0;
    bool autoExtend = false;  // makes a new one when none is idle

    // Active, where it was last: the caller puts it in its place. None when none is idle and none may be made.
    SceneObject* Pop(const std::function<void(SceneObject&)>& preAction = {});
    void Push(SceneObject* object);
    int GetObjectsCount() const { return static_cast<int>(stack.size()); }

protected:
    void Start() override;

private:
    SceneObject* CreateNewObject();

    std::vector<Ref<SceneObject>> stack;
    Ref<Transform> parent;
};

// Tells a pooled object where it belongs.
class PoolableObjectInfo : public Component {
public:
    Ref<ObjectPool> poolReference;
    bool inPool = false;
    int handOut = 0;  // counts the times it left the pool: a delayed return holds for one of them

    void ReturnToPool();
};
