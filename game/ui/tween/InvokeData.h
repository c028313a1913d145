#pragma once

#include <functional>
#include <string>

#include "Component.h"

// A call that data describes: a function of a component by its name, or an action that code has set.
class InvokeData {
public:
    void Describe(Fields& fields);

    Ref<Component> script;
    std::string method;
    float delay = 0;  // for Call(delay), when the caller wants it
    std::function<void()> toDo;
    bool isTrigger = false;  // forgets everything after a call that found nothing to do

    // Whether there was anything to call. Only functions by name wait for the delay.
    bool Call(float delay = 0);
    void Reset();
};
