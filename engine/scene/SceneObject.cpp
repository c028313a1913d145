/*
 * Builds, activates, copies and deletes trees of objects. An object without a world is a template;
 * Enter gives a tree its world, and only then can UpdateActivity wake and run its components.
 * Wake, Run and Halt keep the flags of a component, the world's lists and the hooks in step.
 * Cloning takes two passes, CopyShape and then CopyFields, joined by the CopyMap that leads from
 * each original to its copy; ForgetCopy clears it before any hook of the copy runs.
 */
#include "SceneObject.h"

#include "World.h"

SceneObject::SceneObject() {
    transform.owner = this;
    transform.type = &ComponentTypeOf<Transform>();
    components.push_back(&transform);
}

SceneObject::~SceneObject() {
    // Index 0 is the transform, a member of this object and not allocated on its own.
    for (size_t i = 1; i < components.size(); ++i) {
        delete components[i];
    }
    for (Transform* child : transform.children) {
        delete &child->Owner();
    }
}

SceneObject* SceneObject::Create(std::string_view name, Transform* parent) {
    SceneObject* const object = new SceneObject();
    object->name = name;
    // Below a template the new object becomes part of the template: it gets no world and no hook
    // runs.
    if (parent && parent->Owner().IsTemplate()) {
        object->transform.parent = parent;
        parent->children.push_back(&object->transform);
        return object;
    }
    object->transform.parent = parent;
    object->transform.isStale = parent != nullptr;
    object->Enter(World::Current());
    object->UpdateActivity();
    return object;
}

// The whole tree becomes part of a world, not active yet.
void SceneObject::Enter(World& newWorld) {
    // An object that already has a world is in a list already and must not be added twice; then
    // only the world pointers change.
    if (!world) {
        (transform.parent ? transform.parent->children : newWorld.roots).push_back(&transform);
    }
    const auto enter = [&](auto& self, SceneObject& object) -> void {
        object.world = &newWorld;
        for (Transform* child : object.transform.children) {
            self(self, child->Owner());
        }
    };
    enter(enter, *this);
}

void SceneObject::Attach(Component* component, const ComponentType& type) {
    component->owner = this;
    component->type = &type;
    components.push_back(component);
}

Component* SceneObject::Add(const ComponentType& type) {
    Component* const component = type.create();
    Attach(component, type);
    if (isActiveInHierarchy) {
        Wake(*component);
        // Read after Wake, because Awake may have disabled the component.
        if (component->isEnabled) {
            Run(*component);
        }
    }
    return component;
}

void SceneObject::SetActive(bool value) {
    if (isActive != value) {
        isActive = value;
        UpdateActivity();
    }
}

void SceneObject::SurviveSceneChange() {
    transform.SetParent(nullptr);
    survives = true;
}

// Brings this object and all below it in line with the flags. Hooks may change the tree while it is walked.
void SceneObject::UpdateActivity() {
    if (!world || IsDestroyed()) {
        return;
    }
    // An object whose own flag is on stays inactive below an inactive parent.
    const bool isNowActive = isActive && (!transform.parent || transform.parent->Owner().isActiveInHierarchy);
    if (isNowActive == isActiveInHierarchy) {
        return;
    }
    // Set before any hook runs, so a hook that calls SetActive compares with the new state. If it
    // flips the state, the nested call walks the components itself, and this walk passes over the
    // rest.
    isActiveInHierarchy = isNowActive;
    ForEachStable(components, [&](Component& component) {
        if (isActiveInHierarchy != isNowActive) {
            return;
        }
        if (!isNowActive) {
            // Done for disabled components as well, since their routines outlive disabling.
            world->routines.StopAll(component);
            if (component.isRunning) {
                Halt(component);
            }
            return;
        }
        Wake(component);
        if (component.isEnabled && isActiveInHierarchy) {
            Run(component);
        }
    });
    // The children read this object's flag, so they come after it. A child whose own state doesn't
    // change ends the walk for its branch.
    ForEachStable(transform.children, [](Transform& child) { child.Owner().UpdateActivity(); });
}

void SceneObject::Wake(Component& component) {
    if (!component.isAwake) {
        // Set before the call, so that an Awake that switches its object off and on again isn't
        // entered twice.
        component.isAwake = true;
        component.Guard([&] { component.Awake(); });
    }
}

void SceneObject::Run(Component& component) {
    if (component.isRunning || component.IsDestroyed()) {
        return;
    }
    // The flag and the lists come before OnEnable: if that hook disables the component, SetEnabled
    // sees it running and Halt can undo both.
    component.isRunning = true;
    // A component without a start of its own takes part in the next step at once.
    if (!component.hasStarted && component.type->Has(Component::START)) {
        world->lists[Component::START].Add(component);
    } else {
        world->AddToSteps(component);
    }
    component.Guard([&] { component.OnEnable(); });
}

void SceneObject::Halt(Component& component) {
    component.isRunning = false;
    // Remove passes over lists that the component isn't in, so there is no need to know which ones
    // hold it.
    for (HookList& list : world->lists) {
        list.Remove(component);
    }
    component.Guard([&] { component.OnDisable(); });
    // Comes after OnDisable, even when that hook throws a std::exception, because Guard catches
    // it. What was subscribed with ListenWhileAlive stays.
    component.listening.clear();
}

bool SceneObject::Call(std::string_view function) {
    bool isKnown = false;
    for (size_t i = 0; i < components.size(); ++i) {
        // The call stands on the left of ||, so a component is called even after an earlier one
        // knew the function.
        isKnown = components[i]->Call(function) || isKnown;
    }
    return isKnown;
}

// First pass of a copy: makes the objects and components and enters the pairs in CopyMap, but
// copies no described fields. The result has no world and isn't awake. The caller must run
// ForgetCopy on the original.
SceneObject* SceneObject::CopyShape() const {
    SceneObject* const copy = new SceneObject();
    copy->name = name;
    copy->layer = layer;
    copy->isActive = isActive;
    CopyMap::Set(*this, *copy);
    CopyMap::Set(transform, copy->transform);
    copy->transform.localPosition = transform.localPosition;
    copy->transform.localRotation = transform.localRotation;
    copy->transform.localScale = transform.localScale;
    copy->transform.isStale = true;
    copy->components.reserve(components.size());
    for (size_t i = 1; i < components.size(); ++i) {
        Component& component = *components[i];
        if (component.IsDestroyed()) {
            continue;
        }
        Component* const copyOfComponent = component.type->create();
        copy->Attach(copyOfComponent, *component.type);
        copyOfComponent->isEnabled = component.isEnabled;
        CopyMap::Set(component, *copyOfComponent);
    }
    copy->transform.children.reserve(transform.children.size());
    for (const Transform* child : transform.children) {
        SceneObject* const copyOfChild = child->Owner().CopyShape();
        copyOfChild->transform.parent = &copy->transform;
        copy->transform.children.push_back(&copyOfChild->transform);
    }
    return copy;
}

// Second pass, run on the original once the whole tree has its copies. A field may refer to a
// child further down, whose copy wouldn't exist yet if shape and fields were copied together.
void SceneObject::CopyFields() const {
    for (Component* component : components) {
        Component* const copy = static_cast<Component*>(CopyMap::Get(component));
        // Components that were already destroyed were left out by CopyShape.
        if (!copy) {
            continue;
        }
        const void* const from = component->type->self(component);
        void* const to = component->type->self(copy);
        for (const Field& field : component->type->fields->fields) {
            field.kind->copy(field.Of(from), field.Of(to));
        }
        component->type->fields->Redirect(to);
    }
    for (const Transform* child : transform.children) {
        child->Owner().CopyFields();
    }
}

void SceneObject::ForgetCopy() const {
    CopyMap::Clear(*this);
    for (Component* component : components) {
        CopyMap::Clear(*component);
    }
    for (const Transform* child : transform.children) {
        child->Owner().ForgetCopy();
    }
}

Object* SceneObject::CloneTree(const Object& wanted, Transform* parent, const Vector3* position,
                               const Quaternion* rotation) const {
    // Copies that are made while their original wakes up: a template that makes itself would never end.
    static int depth = 0;
    constexpr int DEEPEST = 50;
    // The depth grows only while a copy wakes up. A template that clones itself in Awake gets 50
    // nested copies, at depths 0 to 49; the next attempt throws, and the Guard around that Awake
    // reports it.
    if (depth >= DEEPEST) {
        throw std::runtime_error(fmt::format("\"{}\" makes copies of itself without an end", name));
    }
    SceneObject* const copy = CopyShape();
    CopyFields();
    // Has to be looked up before ForgetCopy empties the map.
    Object* const copyOfWanted = CopyMap::Get(&wanted);
    // Hooks of the copy may clone the same original again, so the map must be clear before
    // UpdateActivity.
    ForgetCopy();
    // Set before rotation and position, which are given in world terms and depend on the parent.
    // Enter adds the copy to the parent's children later.
    copy->transform.parent = parent;
    if (rotation) {
        copy->transform.SetRotation(*rotation);
    }
    if (position) {
        copy->transform.SetPosition(*position);
    }
    copy->Enter(World::Current());
    ++depth;
    // Comes last, so that Awake finds the fields, the place and the world all set.
    copy->UpdateActivity();
    --depth;
    return copyOfWanted;
}

SceneObject* SceneObject::CloneAsTemplate() const {
    // Without Enter the copy has no world, which is what makes it a template.
    SceneObject* const copy = CopyShape();
    CopyFields();
    ForgetCopy();
    return copy;
}
