#pragma once

// While this is on, frames last one fixed step each, whatever the display takes: devices that begin alike go on alike.
struct EvenFrames {
    static inline bool areOn = false;
};
