#pragma once

#include <cstdint>

// The clocks of the current world, in seconds.
class Time {
public:
    // Inside a fixed step this is the fixed step.
    static float Delta();
    static float UnscaledDelta();
    static float FixedStep();
    // Since the start: game time follows the scale, real time doesn't.
    static float Now();
    static float RealNow();
    static int64_t Frame();

    static float Scale();
    static void SetScale(float scale);
};
