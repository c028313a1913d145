/*
 * Runs the frames of a world and the lives of its objects. Step moves the clocks, then calls the
 * hooks through one list per kind: fixed steps, starts, updates, late updates and rebuilds,
 * followed by due destructions, drawing and a change of scene. Destroying has two stages:
 * Dismantle calls the last hooks and marks the object as destroyed, while its memory waits in
 * remains until the end of the frame, so that loops still running can look at it. A new world
 * becomes the current one and remembers the former.
 */
#include "World.h"

#include "Resources.h"

static World* currentWorld = nullptr;

// Inside a function, so that the list exists as soon as a static BeforeFirstScene registers,
// whatever order the files are initialised in.
static std::vector<void (*)()>& Preparations() {
    static std::vector<void (*)()> functions;
    return functions;
}

BeforeFirstScene::BeforeFirstScene(void (*function)()) { Preparations().push_back(function); }

World::World()
    : lists{HookList(Component::FIXED_UPDATE), HookList(Component::UPDATE), HookList(Component::LATE_UPDATE),
            HookList(Component::START), HookList(Component::REBUILD)} {
    former = std::exchange(currentWorld, this);
}

World::~World() {
    // This world is current while it goes, since hooks called below may ask for World::Current.
    // Afterwards the former one returns, or the other one stays if that was current.
    World* const other = std::exchange(currentWorld, this);
    while (!roots.empty()) {
        DestroyNow(&roots.back()->Owner());
    }
    // Before the systems go, so that destructors can still reach them.
    FreeRemains();
    systemOrder.clear();
    systems.clear();
    currentWorld = other == this ? former : other;
}

World& World::Current() { return *currentWorld; }

void World::Step(float realSeconds) {
    isInFrame = true;
    ++frame;
    // A long pause counts as longestFrame, on the real clock too, which keeps fixed steps from
    // piling up.
    realDelta = std::min(realSeconds, longestFrame);
    delta = realDelta * timeScale;
    realNow += realDelta;
    now += delta;
    routines.BeginFrame(frame, now, realNow);

    RunFixedSteps();
    RunStarts();
    RunHook(lists[Component::UPDATE], &Component::Update);
    routines.ResumeAfterUpdate();
    RunHook(lists[Component::LATE_UPDATE], &Component::LateUpdate);
    RunRebuilds();
    DestroyWhatIsDue();
    ForEachSystem([](WorldSystem& system) { system.BeforeDraw(); });
    ForEachSystem([](WorldSystem& system) { system.Draw(); });
    routines.ResumeAtEndOfFrame();
    ChangeScene();
    for (HookList& list : lists) {
        list.Compact();
    }
    FreeRemains();
    isInFrame = false;
}

// Some may be made meanwhile.
template <class Call>
void World::ForEachSystem(Call call) {
    for (size_t i = 0; i < systemOrder.size(); ++i) {
        WorldSystem& system = *systemOrder[i];
        try {
            call(system);
        } catch (const std::exception& failure) {
            Log::Error("{} failed: {}", ReadableTypeName(typeid(system)), failure.what());
        }
    }
}

void World::Run(float seconds) {
    const int steps = RoundToInt(seconds / fixedStep);
    for (int i = 0; i < steps; ++i) {
        Step(fixedStep);
    }
}

void World::RunFixedSteps() {
    // The small share makes up for rounding, so that frames of one step each hold one step each.
    while (fixedNow + fixedStep <= now + fixedStep * 1e-3) {
        fixedNow += fixedStep;
        isInFixedStep = true;
        RunStarts();
        RunHook(lists[Component::FIXED_UPDATE], &Component::FixedUpdate);
        ForEachSystem([&](WorldSystem& system) { system.FixedStep(fixedStep); });
        isInFixedStep = false;
    }
}

void World::AddToSteps(Component& component) {
    component.hasStarted = true;
    for (const Component::Hook hook : {Component::FIXED_UPDATE, Component::UPDATE, Component::LATE_UPDATE}) {
        if (component.type->Has(hook)) {
            lists[hook].Add(component);
        }
    }
}

// Those that are made by a start begin in the same run.
void World::RunStarts() {
    HookList& starts = lists[Component::START];
    for (size_t i = 0; i < starts.Count(); ++i) {
        Component* const component = starts.At(i);
        if (!component) {
            continue;
        }
        // Off the list before Start runs, so that a failure doesn't start it again. It also joins
        // the step lists first, so that a Start that destroys its own component can take it off
        // them.
        starts.Remove(*component);
        AddToSteps(*component);
        component->Guard([&] { component->Start(); });
    }
    starts.Compact();
}

void World::RunHook(HookList& list, void (Component::*hook)()) {
    const size_t count = list.Count();
    for (size_t i = 0; i < count;) {
        // One frame of exception handling for all: after a failure the rest goes on.
        try {
            for (; i < count; ++i) {
                if (Component* const component = list.At(i)) {
                    (component->*hook)();
                }
            }
        } catch (const std::exception& failure) {
            // If entry 2 of 5 throws, it is reported and i++ moves on to 3, where the loop
            // resumes. The entry can be empty by now, when the component was removed by its own
            // hook before it failed.
            const Component* const component = list.At(i++);
            component ? component->Report(failure) : Log::Error("A component failed: {}", failure.what());
        }
    }
}

void World::RunRebuilds() {
    HookList& rebuilds = lists[Component::REBUILD];
    for (size_t i = 0; i < rebuilds.Count(); ++i) {
        if (Component* const component = rebuilds.At(i)) {
            // Taken off before the call, so that a new request made during Rebuild isn't wiped out
            // afterwards.
            rebuilds.Remove(*component);
            component->Guard([&] { component->Rebuild(); });
        }
    }
    rebuilds.Compact();
}

void World::DestroyWhatIsDue() {
    constexpr double ROUNDING = 1e-9;  // so that a delay takes the same number of frames whenever it begins
    for (size_t i = 0; i < toDestroy.size(); ++i) {
        if (toDestroy[i].time <= now + ROUNDING) {
            // Hooks may call Destroy and grow the list, so it is walked by index, and the entry is
            // emptied before the call; empty entries are swept out at the end.
            if (Object* const object = std::exchange(toDestroy[i].object, nullptr)) {
                DestroyObject(*object);
            }
        }
    }
    std::erase_if(toDestroy, [](const DelayedDestruction& entry) { return !entry.object; });
}

void World::DestroyObject(Object& object) {
    if (SceneObject* const sceneObject = dynamic_cast<SceneObject*>(&object)) {
        DestroyNow(sceneObject);
    } else {
        DestroyNow(static_cast<Component*>(&object));
    }
}

// Halt comes before OnDestroy, which only a component that has been awake gets. The mark is set
// last, so that these hooks still find it undestroyed. Nothing is freed here; that is left to
// DestroyNow.
void World::Dismantle(Component& component) {
    routines.StopAll(component);
    if (component.isRunning) {
        component.owner->Halt(component);
    }
    if (component.IsDestroyed()) {
        return;  // by what it did when it was disabled
    }
    if (component.isAwake) {
        component.Guard([&] { component.OnDestroy(); });
    }
    component.listeningWhileAlive.clear();
    for (HookList& list : lists) {
        list.Remove(component);
    }
    component.MarkDestroyed();
}

void World::Dismantle(SceneObject& object) {
    ForEachStable(object.transform.children, [&](Transform& child) { Dismantle(child.Owner()); });
    ForEachStable(object.components, [&](Component& component) {
        if (!component.IsDestroyed()) {
            Dismantle(component);
        }
    });
    object.MarkDestroyed();
}

void World::FreeRemains() {
    // Destructors may destroy others.
    while (!remains.empty()) {
        // The batch is freed at the end of each turn; what its destructors destroy lands in the
        // emptied remains and gets a turn of its own.
        const auto last = std::exchange(remains, {});
    }
}

void World::LoadScene(const std::string& path) {
    LoadSceneInBackground(path);
    // During a frame the change waits for the end of Step, because hooks of the old scene's
    // objects may still be running.
    if (!isInFrame) {
        ChangeScene();
        FreeRemains();
    }
}

std::shared_ptr<SceneLoad> World::LoadSceneInBackground(const std::string& path) {
    return sceneLoads.emplace_back(new SceneLoad{path});
}

void World::ChangeScene() {
    for (const std::shared_ptr<SceneLoad>& load : std::vector(sceneLoads)) {
        if (!load->isActivationAllowed) {
            Resources::Load<SceneObject>(load->path);  // so that it comes at once when it may
            continue;
        }
        std::erase(sceneLoads, load);
        // Exchanged for an empty list, so that a preparation runs once and not again with the next
        // scene.
        for (const auto prepare : std::exchange(Preparations(), {})) {
            prepare();
        }
        // Loaded before anything is destroyed: a missing scene leaves the present one standing.
        const SceneObject* const scene = Resources::Load<SceneObject>(load->path);
        if (!scene) {
            Log::Error("There is no scene {}", load->path);
            continue;
        }
        for (Transform* root : std::vector(roots)) {
            // Destroying one root can destroy another in this copy; its memory lasts until
            // FreeRemains, so it can still be asked.
            if (!root->IsDestroyed() && !root->Owner().survives) {
                DestroyNow(&root->Owner());
            }
        }
        for (const Transform* child : scene->GetTransform().Children()) {
            Clone(&child->Owner());
        }
    }
}

SceneObject* World::Find(std::string_view name) const {
    const auto search = [&](const auto& self, const std::vector<Transform*>& objects) -> SceneObject* {
        for (const Transform* transform : objects) {
            SceneObject& object = transform->Owner();
            // An inactive object hides everything below it from the search.
            if (!object.IsActiveInHierarchy()) {
                continue;
            }
            if (object.name == name) {
                return &object;
            }
            if (SceneObject* const below = self(self, transform->Children())) {
                return below;
            }
        }
        return nullptr;
    };
    return search(search, roots);
}

template <class Call>
void World::ForEachRunningComponent(Call call) {
    for (Transform* root : std::vector(roots)) {
        if (root->IsDestroyed()) {
            continue;
        }
        for (Component* component : root->Owner().GetAllInChildren<Component>()) {
            if (component->isRunning) {
                component->Guard([&] { call(*component); });
            }
        }
    }
}

void World::SetPaused(bool isPaused) {
    ForEachRunningComponent([&](Component& component) { component.OnApplicationPause(isPaused); });
}
void World::SetFocus(bool hasFocus) {
    ForEachRunningComponent([&](Component& component) { component.OnApplicationFocus(hasFocus); });
}
void World::Quit() {
    ForEachRunningComponent([&](Component& component) { component.OnApplicationQuit(); });
}

void Destroy(SceneObject* object, float delay) {
    if (object && !object->IsDestroyed()) {
        World& world = object->GetWorld();
        // Counted in game time: at a scale of 0.5 a delay of 1 takes 2 real seconds, and at 0 it
        // doesn't run down.
        world.toDestroy.push_back({object, world.now + delay});
    }
}

void Destroy(Component* component, float delay) {
    if (component && !component->IsDestroyed()) {
        World& world = component->Owner().GetWorld();
        world.toDestroy.push_back({component, world.now + delay});
    }
}

void DestroyNow(SceneObject* object) {
    if (!object || object->IsDestroyed()) {
        return;
    }
    // A template goes at once, without hooks and without waiting in the world's remains.
    if (object->IsTemplate()) {
        delete object;
        return;
    }
    World& world = object->GetWorld();
    world.Dismantle(*object);
    Transform& transform = object->transform;
    // Unless one of its hooks did it before.
    if (std::erase(transform.Siblings(), &transform) > 0) {
        world.remains.emplace_back(object);
    }
}

void DestroyNow(Component* component) {
    if (!component || component->IsDestroyed()) {
        return;
    }
    SceneObject& owner = component->Owner();
    // A transform can't go alone: its object goes with it.
    if (component == &owner.GetTransform()) {
        DestroyNow(&owner);
        return;
    }
    if (!owner.IsTemplate()) {
        owner.GetWorld().Dismantle(*component);
    }
    // The count tells whether a hook has already destroyed it during Dismantle; only the call that
    // took it off the list hands it to remains, so that it is freed once.
    const bool isFirst = std::erase(owner.components, component) > 0;
    if (owner.IsTemplate()) {
        delete component;
    } else if (isFirst) {
        owner.GetWorld().remains.emplace_back(component);
    }
}
