/*
 * Holds the managers of a world in a list where each class has a fixed index. Current finds the
 * Singletons of the current world, and Get answers from the entry or creates the manager under a
 * root that survives scene changes. Managers enter and leave through Register and Unregister,
 * which count them per class.
 */
#include "Singletons.h"

#include "CustomDebug.h"

static constexpr std::string_view ROOT_NAME = "AutoSingletons";

// Asked for many times a frame, so the last answer is kept.
static const World* lastWorld = nullptr;
static Singletons* lastSingletons = nullptr;

Singletons::~Singletons() {
    // A later world could lie at the same address, and Current would then hand out the destroyed
    // Singletons.
    if (lastSingletons == this) {
        lastWorld = nullptr;
        lastSingletons = nullptr;
    }
}

Singletons& Singletons::Current() {
    World& world = World::Current();
    if (lastWorld != &world) {
        lastSingletons = &world.System<Singletons>();
        lastWorld = &world;
    }
    return *lastSingletons;
}

size_t Singletons::NextPlace() {
    static size_t count = 0;
    return count++;
}

Singletons::Entry& Singletons::At(size_t place) {
    if (place >= entries.size()) {
        entries.resize(place + 1);
    }
    return entries[place];
}

Component* Singletons::Get(size_t place, const ComponentType& type, bool autoCreate) {
    if (Component* const known = At(place).instance) {
        return known;
    }
    if (!autoCreate || At(place).isGone) {
        return nullptr;
    }
    CustomDebug::LogWarning("Create singleton : {}", type.name);
    SceneObject* const object = SceneObject::Create(type.name);
    Component* const created = object->Add(type);
    object->GetTransform().SetParent(&Root());
    // The entry is looked up again, not held as a reference from before: adding the component may
    // bring in other managers and grow the list, which moves the entries.
    At(place).instance = created;
    return created;
}

Transform& Singletons::Root() {
    if (!root) {
        SceneObject* object = World::Current().Find(ROOT_NAME);
        if (!object) {
            object = SceneObject::Create(ROOT_NAME);
            object->SurviveSceneChange();
        }
        root = &object->GetTransform();
    }
    return *root;
}

void Singletons::Register(size_t place, Component& instance) {
    Entry& entry = At(place);
    if (++entry.count > 1) {
        CustomDebug::LogWarning("There is more than one {}", instance.Type().name);
        return;
    }
    entry.instance = &instance;
}

void Singletons::Unregister(size_t place) {
    Entry& entry = At(place);
    if (--entry.count == 0) {
        // This bars only the creation in Get. A manager that a scene brings along later still
        // registers and is found.
        entry.isGone = true;
        entry.instance = nullptr;
    }
}
