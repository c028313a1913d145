/*
 * Keeps idle copies of a template on a stack and hands out the one returned last. Pop activates a
 * copy, lets the caller prepare it and then tells its listeners; Push tells the listeners, parks
 * the copy and switches it off. Each copy carries a PoolableObjectInfo, through which it finds its
 * way back.
 */
#include "ObjectPool.h"

#include "PoolManager.h"

COMPONENT(ObjectPool);
COMPONENT(PoolableObjectInfo);

// Out of every camera's sight.
static const Vector3 GO_POOL_POSITION{0, 0, -1000};

void ObjectPool::Describe(Fields& fields) {
    // "template" is a keyword in C++, so the field's name in the data differs from its name in the
    // code.
    fields.Add("template", objectTemplate);
    FIELDS(preInstantiateCount, autoExtend);
}

void ObjectPool::Start() {
    parent = &GetTransform();
    for (int i = 0; i < preInstantiateCount; ++i) {
        // Without a template this pushes null, which Push ignores.
        Push(CreateNewObject());
    }
}

SceneObject* ObjectPool::CreateNewObject() {
    SceneObject* const created = Clone(objectTemplate);
    if (!created) {
        Log::Error("The pool {} has no template", Owner().name);
        return nullptr;
    }
    created->GetOrAdd<PoolableObjectInfo>()->poolReference = this;
    return created;
}

SceneObject* ObjectPool::Pop(const std::function<void(SceneObject&)>& preAction) {
    SceneObject* object = nullptr;
    // Idle objects may have been destroyed together with what they stood under.
    while (!object && !stack.empty()) {
        object = stack.back();
        stack.pop_back();
    }
    if (!object && autoExtend) {
        object = CreateNewObject();
    }
    if (!object) {
        return nullptr;
    }
    object->SetActive(true);
    PoolableObjectInfo& info = *object->Get<PoolableObjectInfo>();
    // Cleared before preAction and the listeners run, since ReturnToPool does nothing while it is
    // set.
    info.inPool = false;
    ++info.handOut;
    if (preAction) {
        // Runs before the listeners, so they find the object as the caller has prepared it.
        preAction(*object);
    }
    for (IPoolCallback* listener : object->GetAllInChildren<IPoolCallback>()) {
        listener->OnCreateFromPool();
    }
    for (IPoolCallback* listener : object->GetAll<IPoolCallback>()) {
        listener->OnPop();
    }
    return object;
}

void ObjectPool::Push(SceneObject* object) {
    if (!object) {
        return;
    }
    object->GetOrAdd<PoolableObjectInfo>()->inPool = true;
    // Nothing here checks whether the object is idle already. A second Push would put it on the
    // stack twice, for two users at once; ReturnToPool asks inPool first.
    stack.emplace_back(object);
    for (IPoolCallback* listener : object->GetAllInChildren<IPoolCallback>()) {
        listener->OnReturnToPool();
    }
    for (IPoolCallback* listener : object->GetAll<IPoolCallback>()) {
        listener->OnPush();
    }
    Transform& transform = object->GetTransform();
    // Before Start has run there is no parent yet, and the object goes under the PoolManager's
    // root.
    transform.SetParent(parent ? parent.Get() : &PoolManager::Instance()->PoolObjectsRoot());
    transform.SetPosition(GO_POOL_POSITION);
    // The next one to use it mustn't inherit how this one turned it, or that it vanished with its weapon.
    if (objectTemplate) {
        // Set after the change of parent, because local values count from the new one.
        transform.SetLocalRotation(objectTemplate->GetTransform().LocalRotation());
        transform.SetLocalScale(objectTemplate->GetTransform().LocalScale());
    }
    // Comes last: the listeners above still hear of the return while the object is active.
    object->SetActive(false);
}

void PoolableObjectInfo::ReturnToPool() {
    if (!poolReference) {
        Destroy(&Owner());  // a copy of one that has a pool
    } else if (!inPool) {
        poolReference->Push(&Owner());
    }
}
