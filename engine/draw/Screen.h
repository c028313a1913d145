#pragma once

#include "Event.h"
#include "Image.h"

// The window, in pixels. Without a display it has a size all the same.
class Screen {
public:
    static int Width();
    static int Height();
    static void SetSize(int width, int height);
    static inline Event<> OnSizeChanged;

    // What the last frame showed; empty without graphics.
    static Image Capture();
};
