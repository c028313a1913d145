#pragma once

#include "Component.h"

// Waits that outlive the scene, and whoever began them. What is over at once is finished inside the call.
class AsyncOperationExtension {
public:
    static RoutineHandle StartRoutine(std::function<bool()> isDone, std::function<void()> finished);
    static RoutineHandle StartRoutine(Routine routine, std::function<void()> finished);
    // Only for routines that were started here.
    static void StopRoutine(const RoutineHandle& routine);
};

class AsyncOperationBehaviour : public Component {};
