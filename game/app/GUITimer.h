#pragma once

#include "Event.h"

// Counts down and tells the whole seconds that a player reads. Whoever has it chooses the clock.
class GUITimer {
public:
    Event<int> OnTimerChanged;

    void InitializeTimer(float defaultTimerStartValue, bool isActive) {
        isTimerActive = isActive;
        timerInSeconds = defaultTimerStartValue;
    }
    void UpdateTimer(float deltaTime);

    float TimerInSeconds() const { return timerInSeconds; }
    void SetTimerInSeconds(float value) { timerInSeconds = value; }
    bool IsTimerActive() const { return isTimerActive; }
    void SetIsTimerActive(bool value) { isTimerActive = value; }

private:
    float timerInSeconds = 0;
    bool isTimerActive = false;
};
