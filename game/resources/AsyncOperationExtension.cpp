/*
 * Runs routines on one component that outlives scenes, and calls `finished` once they end.
 * Conditions are first wrapped into a routine, so both ways of starting meet in RunToEnd.
 */
#include "AsyncOperationExtension.h"

#include "SceneObject.h"

static AsyncOperationBehaviour& Host() {
    static Ref<AsyncOperationBehaviour> behaviour;
    if (!behaviour) {
        SceneObject* const object = SceneObject::Create("AsyncOperationExtension_Routine");
        object->SurviveSceneChange();
        behaviour = object->Add<AsyncOperationBehaviour>();
    }
    return *behaviour;
}

static Routine WaitFor(std::function<bool()> isDone) {
    // Asked before the first wait: a condition that already holds costs no frame.
    while (!isDone()) {
        co_await NextFrame();
    }
}

static Routine RunToEnd(Routine routine, std::function<void()> finished) {
    co_await std::move(routine);
    if (finished) {
        finished();
    }
}

RoutineHandle AsyncOperationExtension::StartRoutine(std::function<bool()> isDone, std::function<void()> finished) {
    return StartRoutine(WaitFor(std::move(isDone)), std::move(finished));
}

RoutineHandle AsyncOperationExtension::StartRoutine(Routine routine, std::function<void()> finished) {
    return Host().StartRoutine(RunToEnd(std::move(routine), std::move(finished)));
}

void AsyncOperationExtension::StopRoutine(const RoutineHandle& routine) { Host().StopRoutine(routine); }
