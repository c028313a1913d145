#pragma once

#include "Event.h"

// Raised by the phone's library when the game goes to the background, and when it is back.
struct KxApplicationStateRegister {
    static inline Event<bool> OnApplicationEnteredBackground;
};
