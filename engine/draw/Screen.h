#pragma once

#include "Event.h"
#include "Image.h"
#include "Math.h"

// The picture that the game draws, in pixels. It fills the window, unless that is higher or wider than the game allows:
// then there are bars on both sides. Without a display it has a size all the same.
class Screen {
public:
    static int Width();
    static int Height();
    static inline Event<> OnSizeChanged;

    // Of the window.
    static void SetSize(int width, int height);
    // The greatest height for a width of 1. Any at first.
    static float MaxHeightToWidth();
    static void SetMaxHeightToWidth(float value);
    // The greatest width for a height of 1.
    static void SetMaxWidthToHeight(float value);
    // Both from the lower left; the place in the window goes from 0 to 1.
    static Vector2 PixelAt(Vector2 placeInWindow);

    // What the last frame of a hidden window showed; empty without graphics.
    static Image Capture();
};
