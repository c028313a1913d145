/*
 * Works out the size of the picture from that of the window and two limits on its shape. Both
 * limit setters run SetSize again with the stored window size, so a looser limit gives back what
 * was cut off. PixelAt takes the bars into account.
 */
#include "Screen.h"

#include "GraphicsCard.h"

static int width = 2208;
static int height = 1242;
static int windowWidth = width;
static int windowHeight = height;
static float maxHeightToWidth = INFINITY;
static float maxWidthToHeight = INFINITY;

int Screen::Width() { return width; }
int Screen::Height() { return height; }

// What is left of a side next to the other one.
static int Limit(int side, int other, float maxToOther) {
    // For a window of 1000 by 2000 and a height limit of 1.5, the height is min(2000, 1500) =
    // 1500. At least one pixel is left.
    return static_cast<int>(std::min(static_cast<float>(side), std::max(maxToOther * static_cast<float>(other), 1.0f)));
}

void Screen::SetSize(int newWidth, int newHeight) {
    windowWidth = std::max(newWidth, 1);
    windowHeight = std::max(newHeight, 1);
    newWidth = Limit(windowWidth, windowHeight, maxWidthToHeight);
    newHeight = Limit(windowHeight, windowWidth, maxHeightToWidth);
    // Listeners hear only of real changes, and after both sides are stored.
    if (newWidth != width || newHeight != height) {
        width = newWidth;
        height = newHeight;
        OnSizeChanged();
    }
}

float Screen::MaxHeightToWidth() { return maxHeightToWidth; }

void Screen::SetMaxHeightToWidth(float value) {
    maxHeightToWidth = value;
    SetSize(windowWidth, windowHeight);
}

void Screen::SetMaxWidthToHeight(float value) {
    maxWidthToHeight = value;
    SetSize(windowWidth, windowHeight);
}

Vector2 Screen::PixelAt(Vector2 placeInWindow) {
    // With a window 2000 high and a picture 1500 high, each bar is 250, so the bottom of the
    // window gives y = -250.
    const Vector2 bars = Vector2(windowWidth - width, windowHeight - height) / 2.0f;
    return placeInWindow * Vector2(windowWidth, windowHeight) - bars;
}

Image Screen::Capture() {
    const GraphicsCard* const card = GraphicsCard::Current();
    return card ? card->ReadFrame() : Image();
}
