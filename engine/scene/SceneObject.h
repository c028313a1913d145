#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Component.h"
#include "Layers.h"
#include "Transform.h"

// A thing in the scene: a name, a place, components, and children below it (see Transform).
// Templates are such objects too, outside of any world: they can be read, changed and cloned, but never run.
class SceneObject : public Object {
public:
    // Active at once, in the current world.
    static SceneObject* Create(std::string_view name, Transform* parent = nullptr);
    ~SceneObject() override;

    std::string name;
    int layer = 0;

    Transform& GetTransform() { return transform; }
    const Transform& GetTransform() const { return transform; }
    // Only for objects of the scene, not for templates.
    World& GetWorld() const { return *world; }
    bool IsTemplate() const { return world == nullptr; }

    // The own flag, and whether all above are active as well.
    bool IsActive() const { return isActive; }
    bool IsActiveInHierarchy() const { return isActiveInHierarchy; }
    void SetActive(bool value);

    // Stays when the scene changes. Moves the object to the root of the scene.
    void SurviveSceneChange();

    template <class T>
    T* Add() {
        return static_cast<T*>(Add(ComponentTypeOf<T>()));
    }
    Component* Add(const ComponentType& type);

    // By class, base class or interface; none when there is none.
    template <class T>
    T* Get() const;
    template <class T>
    T* GetOrAdd() {
        T* const found = Get<T>();
        return found ? found : Add<T>();
    }
    template <class T>
    std::vector<T*> GetAll() const;
    // This object first, then its descendants in the order of the hierarchy.
    template <class T>
    T* GetInChildren(bool includesInactive = false) const;
    template <class T>
    std::vector<T*> GetAllInChildren(bool includesInactive = false) const;
    // This object first, then the nearest above.
    template <class T>
    T* GetInParents() const;

    const std::vector<Component*>& Components() const { return components; }

    // Calls a function by its name on every component that has it.
    bool Call(std::string_view function);

    // Copies the whole tree: classes, described fields, and references inside it. Returns the copy of `wanted`, which
    // is this object or one of its components. See Clone below.
    Object* CloneTree(const Object& wanted, Transform* parent, const Vector3* position,
                      const Quaternion* rotation) const;
    // A copy that is a template again.
    SceneObject* CloneAsTemplate() const;

private:
    friend class Transform;
    friend class Component;
    friend class World;
    friend class TemplateFile;
    friend void DestroyNow(SceneObject*);
    friend void DestroyNow(Component*);

    SceneObject();
    void Attach(Component* component, const ComponentType& type);
    SceneObject* CopyShape() const;
    void CopyFields() const;
    void ForgetCopy() const;
    void Enter(World& newWorld);

    void UpdateActivity();
    void Wake(Component& component);
    void Run(Component& component);
    void Halt(Component& component);

    Transform transform;
    std::vector<Component*> components;  // the transform first
    World* world = nullptr;
    bool isActive = true;
    bool isActiveInHierarchy = false;
    bool survives = false;
};

// Copies an object, or the object of a component, with everything below it. The copy keeps its values below the
// new parent; with a position, it stands there in the world.
template <class T>
T* Clone(const T* original, Transform* parent = nullptr, const Vector3* position = nullptr,
         const Quaternion* rotation = nullptr) {
    if (!original) {
        return nullptr;
    }
    const SceneObject* object = nullptr;
    if constexpr (std::is_same_v<T, SceneObject>) {
        object = original;
    } else {
        object = &original->Owner();
    }
    return static_cast<T*>(object->CloneTree(*original, parent, position, rotation));
}
template <class T>
T* Clone(const Ref<T>& original, Transform* parent = nullptr) {
    return Clone<T>(original.Get(), parent);
}

// Takes effect at the end of the frame's updates, or after some seconds of game time.
void Destroy(SceneObject* object, float delay = 0.0f);
void Destroy(Component* component, float delay = 0.0f);
// At once: every Ref to it, and to anything below it, reads as none when this returns.
void DestroyNow(SceneObject* object);
void DestroyNow(Component* component);

// For lists that a hook may change while they are walked: none is left out when one goes away.
template <class T, class Call>
void ForEachStable(const std::vector<T*>& list, Call call) {
    for (size_t i = 0; i < list.size();) {
        T* const item = list[i];
        call(*item);
        i += i < list.size() && list[i] == item ? 1 : 0;
    }
}

template <class T>
T* SceneObject::Get() const {
    for (Component* component : components) {
        if (T* const found = dynamic_cast<T*>(component); found && !component->IsDestroyed()) {
            return found;
        }
    }
    return nullptr;
}

template <class T>
std::vector<T*> SceneObject::GetAll() const {
    std::vector<T*> all;
    for (Component* component : components) {
        if (T* const found = dynamic_cast<T*>(component); found && !component->IsDestroyed()) {
            all.push_back(found);
        }
    }
    return all;
}

template <class T>
T* SceneObject::GetInChildren(bool includesInactive) const {
    if (!includesInactive && !isActiveInHierarchy && !IsTemplate()) {
        return nullptr;
    }
    if (T* const own = Get<T>()) {
        return own;
    }
    for (const Transform* child : transform.Children()) {
        if (T* const found = child->Owner().GetInChildren<T>(includesInactive)) {
            return found;
        }
    }
    return nullptr;
}

template <class T>
std::vector<T*> SceneObject::GetAllInChildren(bool includesInactive) const {
    if (!includesInactive && !isActiveInHierarchy && !IsTemplate()) {
        return {};
    }
    std::vector<T*> all = GetAll<T>();
    for (const Transform* child : transform.Children()) {
        const std::vector<T*> below = child->Owner().GetAllInChildren<T>(includesInactive);
        all.insert(all.end(), below.begin(), below.end());
    }
    return all;
}

template <class T>
T* SceneObject::GetInParents() const {
    if (T* const own = Get<T>()) {
        return own;
    }
    const Transform* const parent = transform.Parent();
    return parent ? parent->Owner().GetInParents<T>() : nullptr;
}

template <class T>
T* Component::Get() const {
    return owner->Get<T>();
}
template <class T>
T* Component::GetInChildren(bool includesInactive) const {
    return owner->GetInChildren<T>(includesInactive);
}
template <class T>
T* Component::GetInParents() const {
    return owner->GetInParents<T>();
}
