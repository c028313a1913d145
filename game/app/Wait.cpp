/*
 * Switches its object off two seconds of game time after Start.
 */
#include "Wait.h"

#include "Scheduler.h"

COMPONENT(Wait);

void Wait::Start() {
    constexpr float SECONDS = 2;
    Scheduler::CallMethodWithDelay(this, &Wait::ClosePanel, SECONDS);
}

void Wait::ClosePanel() { Owner().SetActive(false); }
