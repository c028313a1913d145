#pragma once

#include "Math.h"

// The window in reference pixels: what the interface is laid out in, whatever the window's real size.
class ScreenDimensions {
public:
    static constexpr Vector2 ANDROID_REFERENCE_SCREEN{2208, 1242};

    static int Width();
    static int Height();
    // Reference pixels to one pixel of the window.
    static float AndroidScreenMultiplier();
    // Longer than 1.9 to 1: the interface grows less there.
    static bool IsAndroidDeviceTall();

    // The same for the height as a whole, rounded as the layout rounds it.
    static float GuiScale();
};
