/*
 * Finds component classes by name and passes a component's requests on to its object and world.
 * Constructing a ComponentRegistration stores a function, and the first Find turns the stored
 * functions into a map. Most other methods work through `owner`, which is set after construction,
 * so a component's constructor can't use them. Enabling goes through the object's Run and Halt,
 * routines through the world's runner.
 */
#include "Component.h"

#include <map>

#include "SceneObject.h"
#include "World.h"

// Filled before main() by each COMPONENT line; the descriptions themselves are made when they are needed.
static std::vector<const ComponentType& (*)()>& RegisteredTypes() {
    static std::vector<const ComponentType& (*)()> types;
    return types;
}

ComponentRegistration::ComponentRegistration(const ComponentType& (*type)()) { RegisteredTypes().push_back(type); }

const ComponentType* ComponentType::Find(std::string_view name) {
    // Built once, in the first call: a class registered after that isn't found. Of two classes
    // with the same name, the one registered later wins.
    static const std::map<std::string, const ComponentType*, std::less<>> TYPES = [] {
        std::map<std::string, const ComponentType*, std::less<>> types;
        for (const auto type : RegisteredTypes()) {
            types[type().name] = &type();
        }
        return types;
    }();
    const auto found = TYPES.find(name);
    return found == TYPES.end() ? nullptr : found->second;
}

void Component::Report(const std::exception& failure) const {
    Log::Error("{} of \"{}\" failed: {}", type->name, owner->name, failure.what());
}

Transform& Component::GetTransform() const { return owner->GetTransform(); }

Vector3 Component::Position() const { return owner->GetTransform().Position(); }

void Component::SetPosition(const Vector3& position) { owner->GetTransform().SetPosition(position); }

bool Component::IsActiveAndEnabled() const { return isEnabled && owner->IsActiveInHierarchy() && !IsDestroyed(); }

// The flag is kept even when nothing can run yet; UpdateActivity and Add read it after Awake. So
// SetEnabled(false) inside Awake holds back OnEnable.
void Component::SetEnabled(bool value) {
    isEnabled = value;
    if (!owner || !owner->IsActiveInHierarchy() || !isAwake || IsDestroyed()) {
        return;
    }
    if (value && !isRunning) {
        owner->Run(*this);
    } else if (!value && isRunning) {
        owner->Halt(*this);
    }
}

RoutineHandle Component::StartRoutine(Routine routine) {
    if (IsDestroyed() || !owner->IsActiveInHierarchy()) {
        Log::Warning("\"{}\" is inactive: a routine of {} doesn't start", owner->name, type->name);
        return {};
    }
    return owner->GetWorld().routines.Start(std::move(routine), *this);
}

void Component::StopRoutine(const RoutineHandle& routine) {
    // A template has no world, so GetWorld would dereference null.
    if (!owner->IsTemplate()) {
        owner->GetWorld().routines.Stop(routine);
    }
}

void Component::StopAllRoutines() {
    if (!owner->IsTemplate()) {
        owner->GetWorld().routines.StopAll(*this);
    }
}

bool Component::Call(std::string_view function) {
    const auto found = type->fields->functions.find(function);
    if (found == type->fields->functions.end()) {
        return false;
    }
    found->second(type->self(this));
    return true;
}

void Component::RequestRebuild() {
    // Halt takes the component off this list too, so a request is dropped when the component is
    // disabled before the rebuild.
    if (isRunning && slots[REBUILD] < 0) {
        owner->GetWorld().lists[REBUILD].Add(*this);
    }
}
