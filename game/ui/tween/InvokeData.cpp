/*
 * Makes one call for each request: the named function if there is a component and a name, else the
 * stored action.
 */
#include "InvokeData.h"

void InvokeData::Describe(Fields& fields) { FIELDS(script, method, delay, isTrigger); }

// Takes its arguments by value, because a routine outlives the call that started it.
static Routine CallLater(Ref<Component> script, std::string method, float delay) {
    co_await Seconds(delay);
    script->Call(method);
}

bool InvokeData::Call(float delay) {
    if (script && !method.empty()) {
        if (delay > 0) {
            script->StartRoutine(CallLater(script, method, delay));
        } else {
            script->Call(method);
        }
        return true;
    }
    if (toDo) {
        const std::function<void()> action = toDo;
        action();
        return true;
    }
    if (isTrigger) {
        Reset();
    }
    return false;
}

void InvokeData::Reset() {
    script = nullptr;
    method.clear();
    toDo = nullptr;
}
