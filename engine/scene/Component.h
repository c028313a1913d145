#pragma once

#include <memory>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "Event.h"
#include "Fields.h"
#include "Log.h"
#include "Math.h"
#include "Object.h"
#include "Routine.h"

class Component;
class SceneObject;
class Transform;
class World;
struct Contact;

// What the engine knows of a class of components. A class that content names is entered in the list of all
// classes by one line in its source file: COMPONENT(Grave);
struct ComponentType {
    std::string name;
    Component* (*create)();
    void* (*self)(Component*);  // to the object that the fields belong to
    const ClassFields* fields;
    unsigned hooks;      // a bit for each Component::Hook that the class overrides
    bool hearsContacts;  // overrides any hook of contacts

    bool Has(unsigned hook) const { return (hooks >> hook & 1u) != 0; }
    static const ComponentType* Find(std::string_view name);
};

// A part of an object of the scene. It has the hooks below; one that a class doesn't override costs nothing.
class Component : public Object {
public:
    SceneObject& Owner() const { return *owner; }
    Transform& GetTransform() const;
    const ComponentType& Type() const { return *type; }

    bool IsEnabled() const { return isEnabled; }
    void SetEnabled(bool value);
    bool IsActiveAndEnabled() const;

    Vector3 Position() const;
    void SetPosition(const Vector3& position);

    // The first component of a class, base class or interface: here, below, above. None when there is none.
    template <class T>
    T* Get() const;
    template <class T>
    T* GetInChildren(bool includesInactive = false) const;
    template <class T>
    T* GetInParents() const;

    // Runs up to the first wait inside this call. Deactivating the object ends its routines for good;
    // disabling the component doesn't.
    RoutineHandle StartRoutine(Routine routine);
    void StopRoutine(const RoutineHandle& routine);
    void StopAllRoutines();

    // For the few places where data names a function. False when the class has none of that name.
    bool Call(std::string_view function);

    // Calls something in the name of this component: what it throws is reported, and goes no further.
    template <class Call>
    void Guard(Call call) const {
        try {
            call();
        } catch (const std::exception& failure) {
            Report(failure);
        }
    }
    void Report(const std::exception& failure) const;

protected:
    Component() = default;

    virtual void Awake() {}        // once, inside the call that creates or first activates the object
    virtual void OnEnable() {}     // as Awake, and whenever it becomes active again
    virtual void Start() {}        // once, before the first step
    virtual void FixedUpdate() {}  // each fixed step of game time, before the physics
    virtual void Update() {}       // each frame
    virtual void LateUpdate() {}   // each frame, after all updates and routines
    virtual void Rebuild() {}      // once in a frame in which RequestRebuild was called, before drawing
    virtual void OnDisable() {}
    virtual void OnDestroy() {}

    virtual void OnContactBegin(const Contact&) {}
    virtual void OnContactPersist(const Contact&) {}
    virtual void OnTriggerBegin(const Contact&) {}

    virtual void OnApplicationPause(bool /*isPaused*/) {}
    virtual void OnApplicationFocus(bool /*hasFocus*/) {}
    virtual void OnApplicationQuit() {}

    // Listens until the component is disabled or gone.
    template <class T, class... Args, class... Parameters>
    void Listen(Event<Args...>& event, void (T::*handler)(Parameters...)) {
        event.Subscribe(static_cast<T*>(this), handler);
        listening.emplace_back(event.Listeners(), ListenerKey::Of(static_cast<T*>(this), handler));
    }
    // Listens until the component is destroyed, also while it is disabled.
    template <class T, class... Args, class... Parameters>
    void ListenWhileAlive(Event<Args...>& event, void (T::*handler)(Parameters...)) {
        event.Subscribe(static_cast<T*>(this), handler);
        listeningWhileAlive.emplace_back(event.Listeners(), ListenerKey::Of(static_cast<T*>(this), handler));
    }

    void RequestRebuild();

private:
    friend class SceneObject;
    friend class World;
    friend class HookList;
    friend class Physics;
    template <class T>
    friend struct HookProbe;

    // What each frame calls; also the number of the list in which the component stands for it.
    enum Hook { FIXED_UPDATE, UPDATE, LATE_UPDATE, START, REBUILD, HOOK_COUNT };

    SceneObject* owner = nullptr;
    const ComponentType* type = nullptr;
    std::vector<Subscription> listening;
    std::vector<Subscription> listeningWhileAlive;
    int slots[HOOK_COUNT] = {-1, -1, -1, -1, -1};
    bool isEnabled = true;
    bool isAwake = false;
    bool isRunning = false;  // between OnEnable and OnDisable
    bool hasStarted = false;
};

// Looks at a class from the inside, where its protected hooks can be named.
template <class T>
struct HookProbe : T {
    template <class Pointer>
    static constexpr bool IsOwn(Pointer) {
        return !std::is_same_v<Pointer, void (Component::*)()> &&
               !std::is_same_v<Pointer, void (Component::*)(const Contact&)>;
    }
    static constexpr unsigned Hooks() {
        return (IsOwn(&HookProbe::FixedUpdate) ? 1u << Component::FIXED_UPDATE : 0u) |
               (IsOwn(&HookProbe::Update) ? 1u << Component::UPDATE : 0u) |
               (IsOwn(&HookProbe::LateUpdate) ? 1u << Component::LATE_UPDATE : 0u) |
               (IsOwn(&HookProbe::Start) ? 1u << Component::START : 0u);
    }
    static constexpr bool HearsContacts() {
        return IsOwn(&HookProbe::OnContactBegin) || IsOwn(&HookProbe::OnContactPersist) ||
               IsOwn(&HookProbe::OnTriggerBegin);
    }
};

template <class T>
const ComponentType& ComponentTypeOf() {
    static const ComponentType TYPE{ReadableTypeName(typeid(T)),
                                    [] { return static_cast<Component*>(new T()); },
                                    [](Component* component) { return static_cast<void*>(static_cast<T*>(component)); },
                                    &FieldsOf<T>(),
                                    HookProbe<T>::Hooks(),
                                    HookProbe<T>::HearsContacts()};
    return TYPE;
}

struct ComponentRegistration {
    explicit ComponentRegistration(const ComponentType& (*type)());
};
#define COMPONENT(Class) static const ComponentRegistration Class##Registration(&ComponentTypeOf<Class>)
