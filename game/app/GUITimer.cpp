/*
 * Counts down while active and fires OnTimerChanged when the whole part of the time changes, and
 * with 0 at the end.
 */
#include "GUITimer.h"

void GUITimer::UpdateTimer(float deltaTime) {
    if (!isTimerActive || timerInSeconds <= 0) {
        return;
    }
    const int shown = static_cast<int>(timerInSeconds);
    timerInSeconds -= deltaTime;
    if (timerInSeconds <= 0) {
        timerInSeconds = 0;
        isTimerActive = false;
        OnTimerChanged(0);
    } else if (static_cast<int>(timerInSeconds) != shown) {
        // From 2.1 to 1.9 this tells 2: the time left, rounded up.
        OnTimerChanged(shown);
    }
}
