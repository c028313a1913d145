#pragma once

#include <map>
#include <memory>
#include <string>
#include <typeindex>
#include <vector>

#include "HookList.h"
#include "Routine.h"
#include "SceneObject.h"

// Takes part in the frame of a world: physics, drawing, sound. Made when it is first asked for.
class WorldSystem {
public:
    virtual ~WorldSystem() = default;
    virtual void FixedStep(float /*step*/) {}  // after the components' fixed steps
    virtual void BeforeDraw() {}               // after everything has moved and was rebuilt
    virtual void Draw() {}
};

// A scene on its way into the world. It is read at once, and takes the former one's place as soon as it may.
struct SceneLoad {
    std::string path;
    bool isActivationAllowed = true;
};

// Everything that lives and the clock that moves it. One world is the current one: the last that was made.
// A frame runs the fixed steps that are due (components, then physics and contacts), updates, routines, late
// updates, rebuilding, destruction, drawing, and the routines that wait for its end.
class World {
public:
    World();
    ~World();
    World(const World&) = delete;

    static World& Current();

    // One frame that took so many seconds of real time.
    void Step(float realSeconds);
    // Frames of one fixed step each: for tests and replays.
    void Run(float seconds);

    template <class S>
    S& System() {
        std::unique_ptr<WorldSystem>& system = systems[typeid(S)];
        if (!system) {
            system = std::make_unique<S>();
            systemOrder.push_back(system.get());
        }
        return static_cast<S&>(*system);
    }

    // The first active object of exactly that name.
    SceneObject* Find(std::string_view name) const;
    template <class T>
    T* FindFirst(bool includesInactive = false) const {
        for (const Transform* root : roots) {
            if (T* const found = root->Owner().GetInChildren<T>(includesInactive)) {
                return found;
            }
        }
        return nullptr;
    }

    // A scene is a template whose children are put into the world. What doesn't survive leaves before that.
    // Inside a frame the change comes with its end.
    void LoadScene(const std::string& path);
    std::shared_ptr<SceneLoad> LoadSceneInBackground(const std::string& path);

    void SetPaused(bool isPaused);
    void SetFocus(bool hasFocus);
    void Quit();

    // Time, in seconds.
    float timeScale = 1.0f;
    float fixedStep = 0.02f;
    float longestFrame = 1.0f / 3.0f;
    // Frames last one fixed step each, whatever the display takes: devices that begin alike go on alike.
    bool hasEvenFrames = false;

private:
    friend class SceneObject;
    friend class Component;
    friend class Transform;
    friend class Time;
    friend void Destroy(SceneObject*, float);
    friend void Destroy(Component*, float);
    friend void DestroyNow(SceneObject*);
    friend void DestroyNow(Component*);

    struct DelayedDestruction {
        Ref<Object> object;
        double time;
    };

    // From now on, each frame and each fixed step call the component.
    void AddToSteps(Component& component);
    void RunStarts();
    void RunHook(HookList& list, void (Component::*hook)());
    void RunRebuilds();
    void RunFixedSteps();
    void DestroyWhatIsDue();
    void DestroyObject(Object& object);
    void Dismantle(SceneObject& object);
    void Dismantle(Component& component);
    void FreeRemains();
    void ChangeScene();
    template <class Call>
    void ForEachSystem(Call call);
    template <class Call>
    void ForEachRunningComponent(Call call);

    std::vector<Transform*> roots;
    HookList lists[Component::HOOK_COUNT];
    RoutineRunner routines;
    std::vector<DelayedDestruction> toDestroy;
    std::vector<std::unique_ptr<Object>> remains;  // destroyed, but perhaps still on the call stack
    std::map<std::type_index, std::unique_ptr<WorldSystem>> systems;
    std::vector<WorldSystem*> systemOrder;
    std::vector<std::shared_ptr<SceneLoad>> sceneLoads;

    double now = 0;
    double realNow = 0;
    double fixedNow = 0;
    float delta = 0;
    float realDelta = 0;
    int64_t frame = 0;
    bool isInFrame = false;
    bool isInFixedStep = false;
    World* former = nullptr;
};

// Runs once, before the first scene loads: static const BeforeFirstScene PREPARE([] { ... });
struct BeforeFirstScene {
    explicit BeforeFirstScene(void (*function)());
};
